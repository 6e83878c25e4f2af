using System.Numerics;

namespace Engine;

/// <summary>Draws canvases: those of a camera when it is that camera's turn, the others over the finished picture.</summary>
public static class InterfaceDrawing
{
    /// <summary>Draws what has no camera of its own, over the whole window.</summary>
    public static void DrawOverlay() => Draw(null, InterfaceSpace.View, Host.Platform.ScreenSize, InterfaceSpace.Viewport);

    /// <summary>Draws the canvases of a camera.</summary>
    /// <param name="camera">None for the overlay.</param>
    /// <param name="view">From the world to the clip space of the target, for row vectors.</param>
    /// <param name="target">The size in pixels of the window or texture that is drawn into.</param>
    /// <param name="viewport">The part of the target outside of which nothing is drawn. The clip space covers all of the target nevertheless.</param>
    public static void Draw(Component? camera, in Matrix4x4 view, Vector2 target, PixelRect viewport)
    {
        var bounds = new Box(new Vector2(viewport.X, viewport.Y), new Vector2(viewport.X + viewport.Width, viewport.Y + viewport.Height));
        var isWhole = bounds.Min == Vector2.Zero && bounds.Max == target;
        foreach (var canvas in Canvases.All)
            if (Living(canvas.Camera) == camera) Draw(canvas, view, target, bounds, isWhole);
    }

    private static void Draw(Canvas canvas, in Matrix4x4 view, Vector2 target, in Box bounds, bool isWhole)
    {
        foreach (var batch in canvas.Content.Batches)
        {
            PixelRect? clip = null;
            if (batch.Clip != Box.Everything || !isWhole)
            {
                var part = batch.Clip == Box.Everything ? bounds : bounds.Shared(ToPixels(batch.Clip, view, target));
                if (part.IsEmpty) continue;
                clip = Round(part);
            }
            Host.Platform.Graphics.DrawTriangles(batch.Mesh.Vertices, batch.Mesh.Indices, batch.Texture?.Handle ?? 0, view, clip, look: batch.Look);
        }
    }

    private static Box ToPixels(in Box world, in Matrix4x4 view, Vector2 target)
    {
        var clip = Box.Around(world.Min, world.Max, view);
        return new Box((clip.Min + Vector2.One) * target / 2, (clip.Max + Vector2.One) * target / 2);
    }

    private static PixelRect Round(in Box box)
    {
        var (x, y) = ((int)MathF.Round(box.Min.X), (int)MathF.Round(box.Min.Y));
        return new PixelRect(x, y, (int)MathF.Round(box.Max.X) - x, (int)MathF.Round(box.Max.Y) - y);
    }
}

using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Keeps the picture of a room, with its depth, while the window's camera rests: where the main processor draws, that is most of the work,
/// and only people and what else moves are then drawn anew. Drawn once in twice its size, it has soft edges.
/// </summary>
internal static class StillPicture
{
    /// <summary>A camera that has rested for so many frames is likely to rest on.</summary>
    private const int Patience = 8;

    private static Texture? _kept;
    private static int _look, _restingFor;
    private static bool _isReady;

    public static void Reset()
    {
        _kept?.Release();
        (_kept, _isReady, _restingFor, _look) = (null, false, 0, 0);
    }

    /// <summary>Begins the pass with everything that <see cref="Has"/> names in the picture already, or tells that it doesn't.</summary>
    public static bool Begin(in DrawPass pass, List<DrawItem> items)
    {
        var device = Host.Platform.Graphics;
        if (!device.IsMainProcessor || pass.Target is not null || pass.Clear != ClearMode.Color) return false;
        var look = Describe(pass, items);
        if (look != _look)
        {
            // The next camera that rests makes it anew; until then nobody needs its memory.
            Reset();
            _look = look;
            return false;
        }
        if (++_restingFor < Patience) return false;
        if (!_isReady) Draw(pass, items);
        device.BeginPass(pass with { Clear = ClearMode.Nothing });
        device.CopyPicture(_kept!, pass.Viewport);
        return true;
    }

    /// <summary>Solid things whose light is in their colours look the same until they or the camera move.</summary>
    public static bool Has(in DrawItem item) => item is { Renderer: MeshRenderer, Material: { IsSeeThrough: false, Shader: "Baked" } };

    private static void Draw(in DrawPass pass, List<DrawItem> items)
    {
        var (width, height) = (pass.Viewport.Width, pass.Viewport.Height);
        _kept = new Texture(width, height) { IsTarget = true };
        var fine = new Texture(width * 2, height * 2) { IsTarget = true };
        Draw(pass, items, fine);
        // Depth can't be mixed of four, so it is drawn in its own size.
        Draw(pass, items, _kept);
        var smaller = new Material("Picture");
        smaller.SetTexture(Material.MainTexture, fine);
        Host.Platform.Graphics.DrawPicture(smaller);
        fine.Release();
        _isReady = true;
    }

    private static void Draw(in DrawPass pass, List<DrawItem> items, Texture target)
    {
        Host.Platform.Graphics.BeginPass(pass with { Target = target, Viewport = new PixelRect(0, 0, target.Width, target.Height) });
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
            if (Has(item)) item.Draw();
    }

    /// <summary>Changes with whatever could change the picture.</summary>
    private static int Describe(in DrawPass pass, List<DrawItem> items)
    {
        var hash = new HashCode();
        hash.Add(pass.View);
        hash.Add(pass.Viewport);
        hash.Add(pass.Background);
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
        {
            if (!Has(item)) continue;
            hash.Add(item.Renderer.MeshToDraw);
            hash.Add(item.Part);
            hash.Add(item.Material);
            hash.Add(item.Material!.LookVersion);
            hash.Add(item.Renderer.Transform.World);
        }
        return hash.ToHashCode();
    }
}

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
    private const int Patience = 3;

    /// <summary>Each of the next frames makes one strip, so that none of them is late.</summary>
    private const int Strips = 4;

    /// <summary>What has moved may stop only for a moment.</summary>
    private const int Calm = 120;

    private static readonly Material Smaller = new("Picture");

    /// <summary>A hundredth of a pixel: a resting camera still trembles by the last digit, as it looks at people who breathe.</summary>
    private const float Tremble = 1e-4f;

    private static Texture? _kept, _fine;
    private static Matrix4x4 _view;
    private static int _look, _restingFor;

    /// <summary>There was no memory for it: until the next scene everything is drawn anew in each frame.</summary>
    private static bool _hasNoRoom;

    public static void Reset()
    {
        _kept?.Release();
        _fine?.Release();
        (_kept, _fine, _restingFor, _look, _hasNoRoom) = (null, null, 0, 0, false);
    }

    /// <summary>Both stay from one rest to the next: to get their memory anew takes longer than to draw.</summary>
    private static Texture Fit(ref Texture? target, int width, int height)
    {
        if (target?.Size == new Vector2(width, height)) return target;
        target?.Release();
        return target = new Texture(width, height) { IsTarget = true };
    }

    /// <summary>Begins the pass with everything that <see cref="Has"/> names in the picture already, or tells that it doesn't.</summary>
    public static bool Begin(in DrawPass pass, List<DrawItem> items)
    {
        var device = Host.Platform.Graphics;
        if (!device.IsMainProcessor || _hasNoRoom || pass.Target is not null || pass.Clear != ClearMode.Color) return false;
        var look = Describe(pass, items);
        if (look != _look)
        {
            (_restingFor, _look) = (0, look);
            return false;
        }
        var step = ++_restingFor - Patience;
        if (step < 0) return false;
        var upsideDown = pass with { View = pass.View * Matrix4x4.CreateScale(1, -1, 1), IsMirrored = !pass.IsMirrored };
        try
        {
            if (step == 0) DrawWhole(upsideDown, items);
            else if (step <= Strips) DrawStrip(upsideDown, items, step - 1);
        }
        catch (OutOfMemoryException)
        {
            Reset();
            _hasNoRoom = true;
            return false;
        }
        if (step < Strips) return false;
        device.BeginPass(pass with { Clear = ClearMode.Nothing });
        device.CopyPicture(_kept!, pass.Viewport);
        return true;
    }

    /// <summary>Stiff things look the same until they or the camera move, or their look changes; see-through ones may have somebody behind them.</summary>
    public static bool Has(in DrawItem item) =>
        item is { Renderer: MeshRenderer renderer, Material: { } material } && (!material.IsSeeThrough || renderer.IsBackground)
        && Time.FrameCount - renderer.ChangedIn > Calm;

    /// <summary>Depth can't be mixed of four, so it is drawn in its own size.</summary>
    private static void DrawWhole(in DrawPass pass, List<DrawItem> items)
    {
        var target = Fit(ref _kept, pass.Viewport.Width, pass.Viewport.Height);
        Draw(pass with { Target = target, Viewport = new PixelRect(0, 0, target.Width, target.Height) }, items);
    }

    /// <summary>Colours, drawn in twice their size.</summary>
    private static void DrawStrip(in DrawPass pass, List<DrawItem> items, int index)
    {
        var (width, height) = (_kept!.Width, _kept.Height);
        // All are as high: the last one begins within the one before, if it must.
        var high = (height + Strips - 1) / Strips;
        var low = Math.Min(index * high, height - high);
        var fine = Fit(ref _fine, width * 2, high * 2);
        var stretch = Matrix4x4.CreateScale(1, (float)height / high, 1);
        stretch.M42 = (float)(height - high - 2 * low) / high;
        Draw(pass with { Target = fine, Viewport = new PixelRect(0, 0, fine.Width, fine.Height), View = pass.View * stretch }, items);
        Host.Platform.Graphics.BeginPass(pass with { Target = _kept, Viewport = new PixelRect(0, low, width, high), Clear = ClearMode.Nothing });
        Smaller.SetTexture(Material.MainTexture, fine);
        Host.Platform.Graphics.DrawPicture(Smaller);
    }

    private static void Draw(in DrawPass pass, List<DrawItem> items)
    {
        Host.Platform.Graphics.BeginPass(pass);
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
            if (Has(item)) item.Draw();
    }

    private static bool IsNear(in Matrix4x4 one, in Matrix4x4 other)
    {
        for (var row = 0; row < 4; row++)
            for (var column = 0; column < 4; column++)
                if (MathF.Abs(one[row, column] - other[row, column]) > Tremble) return false;
        return true;
    }

    /// <summary>Changes with whatever could change the picture.</summary>
    private static int Describe(in DrawPass pass, List<DrawItem> items)
    {
        var hash = new HashCode();
        if (!IsNear(pass.View, _view)) _view = pass.View;
        hash.Add(_view);
        hash.Add(pass.Viewport);
        hash.Add(pass.Background);
        hash.Add(pass.Light);
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Renderer is MeshRenderer renderer) renderer.NoteLook();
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

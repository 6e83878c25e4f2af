using System.Numerics;
using System.Runtime.InteropServices;
using Engine;

namespace Lumora.Content;

/// <summary>
/// What all paint kits share: a working copy of one texture of a material, and strokes of stamps on it. A stroke is a row of
/// <see cref="Paint(Vector2)"/> calls up to <see cref="PaintEnd"/>. Colours are four bytes, red in the lowest.
/// </summary>
public abstract class PaintKit
{
    /// <summary>A finger that jumps further, as a share of the texture, was lifted meanwhile.</summary>
    private const float LongestStep = 0.25f;

    private readonly PaintPixelDelegate _paint, _erase;
    private readonly Action _post, _postNotSave;
    private Vector2? _lastPoint;
    private PixelRect _changed;

    private protected PaintKit()
    {
        (_paint, _erase, _post, _postNotSave) = (PaintPixel, ErasePixel, PaintPost, PaintPostNotSave);
        PaintPixelFunc = _paint;
    }

    /// <summary>Gives the new colour of a pixel.</summary>
    /// <param name="pixel">Its colour so far.</param>
    /// <param name="mask">How well paint sticks there; with 0 nothing changes.</param>
    /// <param name="brush">How strong the brush is there; with 0 nothing changes.</param>
    /// <param name="mix">The brush's <see cref="LumoMakeupBrush.MixColor"/>.</param>
    /// <param name="pattern">The pattern's colour there.</param>
    public delegate uint PaintPixelDelegate(uint pixel, byte mask, byte brush, uint mix, uint pattern);

    /// <summary>The object whose renderer shows it, when the kit was made for one.</summary>
    public SceneObject? Target { get; private set; }

    public Material? TargetMaterial { get; private protected set; }

    public LumoMakeupBrush? CurrentBrush { get; set; }

    public LumoMakeupPattern? CurrentPattern { get; set; }

    public LumoMakeupMask? CurrentPaintMask { get; set; }

    /// <summary>Strokes then take paint away.</summary>
    public bool IsEraseMode { get; set; }

    /// <summary>What strokes do to a pixel, <see cref="PaintPixel"/> at first.</summary>
    public PaintPixelDelegate PaintPixelFunc { get; set; }

    private protected string Property { get; private set; } = Material.MainTexture;

    private protected Texture? Texture { get; private set; }

    /// <summary>What shows.</summary>
    private protected Span<uint> Shown => MemoryMarshal.Cast<byte, uint>(Texture!.Pixels.AsSpan());

    /// <summary>What stamps change.</summary>
    private protected abstract Span<uint> Canvas { get; }

    /// <summary>For constructors.</summary>
    private protected void InitFor(SceneObject target, string property)
    {
        if (target.Get<Renderer>() is not { SharedMaterial: not null } renderer)
        {
            Log.Error($"{GetType().FullName}->Constructor: target material not found in object !");
            return;
        }
        Target = target;
        if (Init(renderer.Material, property)) InitTexture();
    }

    /// <summary>Begins anew on a material: without brush, pattern, mask and texture.</summary>
    /// <param name="material">Its property needs no texture yet.</param>
    /// <param name="property">Empty for the main texture.</param>
    public virtual bool Init(Material? material, string property)
    {
        if (material is null)
        {
            Log.Error($"{GetType().FullName}->InitMaterial: target material or property not found !");
            return false;
        }
        (TargetMaterial, Property) = (material, property.Length == 0 ? Material.MainTexture : property);
        (CurrentBrush, CurrentPattern, CurrentPaintMask, IsEraseMode, PaintPixelFunc) = (null, null, null, false, _paint);
        return true;
    }

    /// <summary>Puts a copy of the texture that the material shows in its place.</summary>
    public void InitTexture()
    {
        if (TargetMaterial?.GetTexture(Property) is { } shown) Take(shown.Copy());
        else TellNoTexture();
    }

    /// <summary>Puts a new texture of one colour on the material.</summary>
    public void InitTexture(int width, int height, Color color)
    {
        var texture = new Texture(width, height);
        MemoryMarshal.Cast<byte, uint>(texture.Pixels.AsSpan()).Fill(color.ToBytes());
        Take(texture);
    }

    private protected virtual void TellNoTexture() => Log.Error($"{GetType().FullName}->InitTarget: target texture not found !");

    /// <summary>Makes a texture the working one and shows it.</summary>
    private protected virtual void Take(Texture texture)
    {
        CleanTexture();
        Texture = texture;
        TargetMaterial?.SetTexture(Property, texture);
    }

    /// <summary>Frees the working texture; the material goes on showing its last look.</summary>
    public void CleanTexture()
    {
        Texture?.Release();
        (Texture, _changed) = (null, default);
    }

    public virtual bool CanPaint() => Texture is not null && CurrentBrush is not null && CurrentPattern is not null && CurrentPaintMask is not null;

    /// <summary>Goes on with the stroke to a texture coordinate.</summary>
    public void Paint(Vector2 point) => Paint(point, save: true);

    /// <param name="point">A texture coordinate.</param>
    /// <param name="save">Otherwise it shows with the next call that does.</param>
    public void Paint(Vector2 point, bool save) => PaintProcess(point, IsEraseMode ? _erase : PaintPixelFunc, null, save ? _post : _postNotSave);

    public void PaintEnd() => _lastPoint = null;

    /// <summary>Goes on with the stroke in a way of its own; the actions come before the first and after the last stamp.</summary>
    public void PaintProcess(Vector2 point, PaintPixelDelegate paint, Action? before = null, Action? after = null)
    {
        if (!CanPaint())
        {
            PaintEnd();
            return;
        }
        var size = Texture!.Size;
        var to = point * size;
        var from = _lastPoint ?? to;
        before?.Invoke();
        var (way, spacing, half) = (to - from, CurrentBrush!.PointMaxSpacing, CurrentBrush.Size / 2);
        var stamps = 1;
        if (MathF.Abs(way.X) < LongestStep * size.X && MathF.Abs(way.Y) < LongestStep * size.Y)
            stamps = Math.Max(1, (int)MathF.Ceiling(MathF.Max(MathF.Abs(way.X) / spacing.X, MathF.Abs(way.Y) / spacing.Y)));
        var area = default(PixelRect);
        for (var i = 1; i < stamps; i++) area = Around(area, Stamp(from + way * i / stamps - half, paint));
        Show(Around(area, Stamp(to - half, paint)));
        after?.Invoke();
        _lastPoint = to;
    }

    /// <summary>Moves the stroke on without any stamp.</summary>
    public void PaintProcessNew(Vector2 point, PaintPixelDelegate paint, Action? before = null, Action? after = null)
    {
        if (!CanPaint())
        {
            PaintEnd();
            return;
        }
        before?.Invoke();
        after?.Invoke();
        _lastPoint = point * Texture!.Size;
    }

    /// <summary>One stamp.</summary>
    /// <param name="corner">Its lower left one, in pixels of the texture.</param>
    /// <param name="paint">What happens to each pixel.</param>
    public void PaintTap(Vector2 corner, PaintPixelDelegate paint)
    {
        if (CanPaint()) Show(Stamp(corner, paint));
    }

    private PixelRect Stamp(Vector2 corner, PaintPixelDelegate paint)
    {
        var stamp = new PaintStamp(Texture!.Size, corner, CurrentBrush!, CurrentPaintMask!, CurrentPattern!);
        // The usual ways are built in: calling a function for every pixel takes several times as long.
        if (paint == _paint) PressPaint(stamp);
        else if (paint != _erase) PressOwn(stamp, new OwnChange(paint));
        else if (IsSoft) stamp.Press(Canvas, new SoftTaking());
        else stamp.Press(Canvas, new TakenPaint());
        return stamp.Area;
    }

    private protected bool IsSoft => CurrentBrush is { IsSoft: true };

    private protected bool IsPatternPerStamp => CurrentPattern is { PatternFillMode: LumoMakeupPattern.FillMode.BrushArea };

    private protected abstract void PressPaint(in PaintStamp stamp);

    private protected abstract void PressOwn(in PaintStamp stamp, OwnChange change);

    /// <summary>What strokes do at first: the pattern's colour, mixed with the brush's.</summary>
    public abstract uint PaintPixel(uint pixel, byte mask, byte brush, uint mix, uint pattern);

    /// <summary>What strokes do in erase mode: takes as much as the brush is strong.</summary>
    public uint ErasePixel(uint pixel, byte mask, byte brush, uint mix, uint pattern) =>
        IsSoft ? new SoftTaking().Of(pixel, mask, brush, mix, pattern) : new TakenPaint().Of(pixel, mask, brush, mix, pattern);

    /// <summary>Called when the canvas changed; what shows must follow, and <see cref="Mark"/> be called.</summary>
    private protected abstract void Show(PixelRect area);

    private protected void Mark(PixelRect area) => _changed = Around(_changed, area);

    /// <summary>In pixels; zero without a texture.</summary>
    public Vector2 TextureSize => Texture?.Size ?? default;

    private protected PixelRect WholeArea => new(0, 0, Texture!.Width, Texture.Height);

    /// <summary>Hands what changed to the graphics processor.</summary>
    public void PaintPost()
    {
        if (Texture is not null && _changed.Width > 0) Texture.Upload(_changed.X, _changed.Y, _changed.Width, _changed.Height);
        _changed = default;
    }

    /// <summary>Leaves what changed to the next <see cref="PaintPost"/>.</summary>
    public void PaintPostNotSave() { }

    private static PixelRect Around(PixelRect a, PixelRect b)
    {
        if (a.Width <= 0 || a.Height <= 0) return b;
        if (b.Width <= 0 || b.Height <= 0) return a;
        var (x, y) = (Math.Min(a.X, b.X), Math.Min(a.Y, b.Y));
        return new PixelRect(x, y, Math.Max(a.X + a.Width, b.X + b.Width) - x, Math.Max(a.Y + a.Height, b.Y + b.Height) - y);
    }
}

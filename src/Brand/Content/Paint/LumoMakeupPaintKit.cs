using System.Runtime.CompilerServices;
using Engine;

namespace Lumora.Content;

/// <summary>Paints on a texture of a material in layers, of which higher ids cover lower ones; the texture's first look lies below all.</summary>
public sealed class LumoMakeupPaintKit : PaintKit
{
    private readonly List<LumoMakeupCanvasLayer> _sorted = [];

    /// <summary>The layers' pixels, the top one first.</summary>
    private uint[][] _fromTop = [];

    private uint[] _origin = [];

    /// <summary>What is left of the first look; the same array as long as nothing takes its place.</summary>
    private uint[] _ground = [];

    private QVPaintMode _mixMode;

    /// <summary>Paints on nothing until <see cref="PaintKit.Init"/> and a texture were given.</summary>
    public LumoMakeupPaintKit() { }

    /// <summary>Paints on a copy of the texture that an object's material shows; an empty property means its main one.</summary>
    public LumoMakeupPaintKit(SceneObject target, string property = "") => InitFor(target, property);

    /// <inheritdoc cref="LumoMakeupPaintKit(SceneObject, string)"/>
    public LumoMakeupPaintKit(Material? material, string property)
    {
        if (Init(material, property)) InitTexture();
    }

    /// <summary>Paints on a new texture of one colour.</summary>
    public LumoMakeupPaintKit(Material? material, string property, int width, int height, Color color)
    {
        if (Init(material, property)) InitTexture(width, height, color);
    }

    public LumoMakeupCanvasLayer? CurrentCanvasLayer { get; private set; }

    private protected override Span<uint> Canvas => CurrentCanvasLayer!.LayerPixels;

    public override bool Init(Material? material, string property)
    {
        if (!base.Init(material, property)) return false;
        CurrentCanvasLayer = null;
        _sorted.Clear();
        _fromTop = [];
        return true;
    }

    public override bool CanPaint() => base.CanPaint() && CurrentCanvasLayer is not null;

    public void SetMixMode(QVPaintMode mode)
    {
        _mixMode = mode;
        _ground = mode == QVPaintMode.MixOrigin ? _origin : [.. _ground];
    }

    /// <summary>Makes the layer when it is new.</summary>
    public void SetCurrentCanvasLayer(int layerId)
    {
        CurrentCanvasLayer = _sorted.Find(l => l.LayerId == layerId);
        if (CurrentCanvasLayer is not null) return;
        _sorted.Add(CurrentCanvasLayer = new LumoMakeupCanvasLayer(layerId, _origin.Length));
        SortLayers();
    }

    private void SortLayers()
    {
        _sorted.Sort();
        _fromTop = [.. _sorted.Select(static l => l.LayerPixels).Reverse()];
    }

    /// <summary>Empties the current layer: what lies below it is back, the first look, too.</summary>
    public void ResetCurrentLayer()
    {
        if (CurrentCanvasLayer is null || Texture is null) return;
        CurrentCanvasLayer.Reset();
        if (_ground != _origin) _origin.CopyTo(_ground, 0);
        Show(WholeArea);
        PaintPost();
    }

    /// <summary>The current layer's paint, to be put back with <see cref="PutLayer"/>.</summary>
    public uint[] CopyLayer() => CurrentCanvasLayer is null ? [] : [.. Canvas];

    /// <summary>Instead of what the current layer holds.</summary>
    /// <param name="paint">Of a canvas of the same size.</param>
    public void PutLayer(uint[] paint)
    {
        if (CurrentCanvasLayer is null || Texture is null || paint.Length != Canvas.Length) return;
        paint.CopyTo(Canvas);
        Show(WholeArea);
        PaintPost();
    }

    /// <summary>Empties all layers: the first look is back.</summary>
    public void Reset()
    {
        foreach (var layer in _sorted) layer.Reset();
        if (Texture is null) return;
        if (_ground != _origin) _origin.CopyTo(_ground, 0);
        _origin.CopyTo(Shown);
        Mark(WholeArea);
        PaintPost();
    }

    /// <summary>Makes the look of now the first look, and empties all layers.</summary>
    public void ApplyToTarget()
    {
        if (Texture is null) return;
        Shown.CopyTo(_origin);
        Reset();
    }

    /// <summary>Begins anew on a picture; all layers are empty then.</summary>
    public void ResetByTexture(Texture texture) => Take(texture.Copy());

    private protected override void Take(Texture texture)
    {
        base.Take(texture);
        _ground = _origin = [.. Shown];
        SetMixMode(_mixMode);
        var current = CurrentCanvasLayer?.LayerId;
        // A picture of another size needs other layers.
        for (var i = 0; i < _sorted.Count; i++) _sorted[i] = new LumoMakeupCanvasLayer(_sorted[i].LayerId, _origin.Length);
        SortLayers();
        CurrentCanvasLayer = _sorted.Find(l => l.LayerId == current);
    }

    private protected override void TellNoTexture() => Log.Error($"{GetType().FullName}->InitTarget: target texture not found ! = {Property}");

    public override uint PaintPixel(uint pixel, byte mask, byte brush, uint mix, uint pattern) =>
        IsSoft ? new SoftPaint().Of(pixel, mask, brush, mix, pattern) : new AddedPaint(IsPatternPerStamp).Of(pixel, mask, brush, mix, pattern);

    private protected override void PressPaint(in PaintStamp stamp)
    {
        Uncover(stamp);
        if (IsSoft) stamp.Press(Canvas, new SoftPaint());
        else stamp.Press(Canvas, new AddedPaint(IsPatternPerStamp));
    }

    private protected override void PressOwn(in PaintStamp stamp, OwnChange change)
    {
        Uncover(stamp);
        stamp.Press(Canvas, change);
    }

    private void Uncover(in PaintStamp stamp)
    {
        if (_mixMode == QVPaintMode.NonMixOrigin) stamp.Press(_ground, new Uncovering());
    }

    /// <summary>Puts the layers of one pixel together again.</summary>
    /// <param name="index">Row by row from the lower left.</param>
    /// <param name="reset">Also brings back the first look where paint took its place.</param>
    public void UpdateTargetPixel(int index, bool reset = false)
    {
        if (Texture is null) return;
        if (reset) _ground[index] = _origin[index];
        Show(new PixelRect(index % Texture.Width, index / Texture.Width, 1, 1));
    }

    /// <summary>Puts the layers of a part together again.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // The first strokes must not stutter.
    private protected override void Show(PixelRect area)
    {
        if (area.Width <= 0 || area.Height <= 0) return;
        Span<(uint Color, int Weight)> mix = stackalloc (uint, int)[_fromTop.Length + 1];
        var shown = Shown;
        var width = Texture!.Width;
        for (var y = area.Y; y < area.Y + area.Height; y++)
            for (int i = y * width + area.X, end = i + area.Width; i < end; i++) shown[i] = Compose(_fromTop, _ground, i, mix);
        Mark(area);
    }

    /// <summary>From the top layer down, each gives as much as those above it have left of 255.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static uint Compose(uint[][] layers, uint[] ground, int i, Span<(uint Color, int Weight)> mix)
    {
        var (count, used) = (0, 0);
        for (var k = 0; k <= layers.Length && used < 255; k++)
        {
            var color = k < layers.Length ? layers[k][i] : ground[i];
            var weight = Math.Min((int)(color >> 24), 255 - used);
            if (weight == 0) continue;
            mix[count++] = (color, weight);
            used += weight;
        }
        if (count == 0) return ground[i];
        var alpha = Math.Max((uint)used, ground[i] >> 24) << 24;
        if (count == 1) return mix[0].Color & 0xFFFFFF | alpha;
        int red = 0, green = 0, blue = 0;
        foreach (var (color, weight) in mix[..count])
        {
            var part = weight * 255;
            red += (int)(color & 255) * part / used;
            green += (int)(color >> 8 & 255) * part / used;
            blue += (int)(color >> 16 & 255) * part / used;
        }
        return (uint)(red / 255 | green / 255 << 8 | blue / 255 << 16) | alpha;
    }
}

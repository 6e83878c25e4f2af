using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine;

namespace Lumora.Content;

/// <summary>
/// Paints on a texture of a material in layers, of which higher ids cover lower ones; the texture's first look lies below all.
/// A stroke is a row of <see cref="Paint"/> calls up to <see cref="PaintEnd"/>. Colours are four bytes, red in the lowest.
/// </summary>
public sealed class LumoMakeupPaintKit
{
    /// <summary>A finger that jumps further, as a share of the texture, was lifted meanwhile.</summary>
    private const float LongestStep = 0.25f;

    private readonly SortedList<int, uint[]> _layers = [];

    /// <summary>The same, the top one first.</summary>
    private uint[][] _fromTop = [];

    private readonly Texture? _texture;
    private readonly uint[] _origin = [];
    private uint[]? _layer;
    private Vector2? _lastPoint;

    /// <summary>Paints on a copy of the texture that an object's material shows; an empty property means its main one.</summary>
    public LumoMakeupPaintKit(SceneObject target, string property = "")
    {
        if (property.Length == 0) property = Material.MainTexture;
        if (target.Get<Renderer>()?.Material is not { } material || material.GetTexture(property) is not { } shown)
        {
            Log.Error($"{nameof(LumoMakeupPaintKit)}->InitTarget: target texture not found ! = {property}");
            return;
        }
        _texture = new Texture(shown.Width, shown.Height, [.. shown.Pixels]) { IsRepeating = shown.IsRepeating };
        _origin = [.. Target];
        material.SetTexture(property, _texture);
    }

    /// <summary>Paints on a new texture of one colour.</summary>
    public LumoMakeupPaintKit(Material material, string property, int width, int height, Color color)
    {
        _texture = new Texture(width, height);
        Target.Fill(color.ToBytes());
        _origin = [.. Target];
        material.SetTexture(property, _texture);
    }

    public LumoMakeupBrush? CurrentBrush { get; set; }

    public LumoMakeupPattern? CurrentPattern { get; set; }

    public LumoMakeupMask? CurrentPaintMask { get; set; }

    /// <summary>Strokes then take paint away from the current layer.</summary>
    public bool IsEraseMode { get; set; }

    /// <summary>What shows.</summary>
    private Span<uint> Target => MemoryMarshal.Cast<byte, uint>(_texture!.Pixels.AsSpan());

    /// <summary>Makes the layer when it is new.</summary>
    public void SetCurrentCanvasLayer(int layerId)
    {
        if (_layers.TryGetValue(layerId, out _layer)) return;
        _layers.Add(layerId, _layer = new uint[_origin.Length]);
        _fromTop = [.. _layers.Values.Reverse()];
    }

    /// <summary>Empties the current layer.</summary>
    public void ResetCurrentLayer()
    {
        if (_layer is null || _texture is null) return;
        Array.Clear(_layer);
        Show(new PixelRect(0, 0, _texture.Width, _texture.Height));
    }

    /// <summary>Empties all layers: the first look is back.</summary>
    public void Reset()
    {
        foreach (var layer in _layers.Values) Array.Clear(layer);
        if (_texture is null) return;
        _origin.CopyTo(Target);
        _texture.Upload();
    }

    /// <summary>Frees the texture; the kit can't be used afterwards.</summary>
    public void CleanTexture() => _texture?.Release();

    public void PaintEnd() => _lastPoint = null;

    /// <summary>Goes on with the stroke to a texture coordinate.</summary>
    public void Paint(Vector2 point)
    {
        if (_texture is null || _layer is null || CurrentBrush is not { } brush || CurrentPattern is not { } pattern || CurrentPaintMask is not { } mask)
        {
            PaintEnd();
            return;
        }
        var to = point * _texture.Size;
        var from = _lastPoint ?? to;
        var way = to - from;
        var stamps = 1;
        if (MathF.Abs(way.X) < LongestStep * _texture.Width && MathF.Abs(way.Y) < LongestStep * _texture.Height)
            stamps = Math.Max(1, (int)MathF.Ceiling(MathF.Max(MathF.Abs(way.X) / brush.Spacing.X, MathF.Abs(way.Y) / brush.Spacing.Y)));
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 1; i <= stamps; i++)
        {
            var corner = (stamps == 1 ? to : from + way * i / stamps) - brush.Size / 2;
            new PaintStamp(_layer, _texture, corner, brush, mask, pattern, IsEraseMode).Press();
            (low, high) = (Vector2.Min(low, corner), Vector2.Max(high, corner + brush.Size));
        }
        _lastPoint = to;
        low = Vector2.Clamp(low, Vector2.Zero, _texture.Size);
        high = Vector2.Clamp(high + Vector2.One, Vector2.Zero, _texture.Size);
        Show(new PixelRect((int)low.X, (int)low.Y, (int)high.X - (int)low.X, (int)high.Y - (int)low.Y));
    }

    /// <summary>Puts the layers of a part together again and hands it to the graphics processor.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // The first strokes must not stutter.
    private void Show(PixelRect part)
    {
        if (part.Width <= 0 || part.Height <= 0) return;
        Span<(uint Color, int Weight)> mix = stackalloc (uint, int)[_fromTop.Length + 1];
        var target = Target;
        for (var y = part.Y; y < part.Y + part.Height; y++)
            for (int i = y * _texture!.Width + part.X, end = i + part.Width; i < end; i++) target[i] = Compose(_fromTop, i, mix);
        _texture!.Upload(part.X, part.Y, part.Width, part.Height);
    }

    /// <summary>From the top layer down, each gives as much as those above it have left of 255.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private uint Compose(uint[][] layers, int i, Span<(uint Color, int Weight)> mix)
    {
        var (count, used) = (0, 0);
        for (var k = 0; k <= layers.Length && used < 255; k++)
        {
            var color = k < layers.Length ? layers[k][i] : _origin[i];
            var weight = Math.Min((int)(color >> 24), 255 - used);
            if (weight == 0) continue;
            mix[count++] = (color, weight);
            used += weight;
        }
        if (count == 0) return _origin[i];
        var alpha = Math.Max((uint)used, _origin[i] >> 24) << 24;
        if (count == 1) return mix[0].Color & 0xFFFFFF | alpha;
        int red = 0, green = 0, blue = 0;
        foreach (var (color, weight) in mix[..count])
        {
            red += (int)(color & 255) * weight;
            green += (int)(color >> 8 & 255) * weight;
            blue += (int)(color >> 16 & 255) * weight;
        }
        return (uint)(red / used | green / used << 8 | blue / used << 16) | alpha;
    }
}

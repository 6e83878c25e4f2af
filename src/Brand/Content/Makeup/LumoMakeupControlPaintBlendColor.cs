using Engine;

namespace Lumora.Content;

/// <summary>Paints under the finger in the colours of the pattern, tinted.</summary>
public sealed class LumoMakeupControlPaintBlendColor : LumoMakeupControlPaint
{
    /// <inheritdoc cref="LumoMakeupControlPaint(SceneObject, string, bool, Texture?)"/>
    public LumoMakeupControlPaintBlendColor(SceneObject target, string property, bool usesSecondPoints = false, Texture? sample = null)
        : base(target, property, usesSecondPoints, sample) => PaintKit!.PaintPixelFunc = PaintPixelBlendColor;

    /// <summary>The tint, red in the lowest byte.</summary>
    public uint BlendColor { get; set; } = uint.MaxValue;

    public uint PaintPixelBlendColor(uint pixel, byte mask, byte brush, uint mix, uint pattern)
    {
        var tinted = pattern & 0xFF000000;
        for (var i = 0; i < 24; i += 8) tinted |= (pattern >> i & 255) * (BlendColor >> i & 255) / 255 << i;
        return PaintKit!.PaintPixel(pixel, mask, brush, mix, tinted);
    }
}

namespace Lumora.Content;

/// <summary>What a stamp does to one pixel. Structs, so that the loop over them is compiled for each.</summary>
internal interface IPixelChange
{
    /// <inheritdoc cref="PaintKit.PaintPixelDelegate"/>
    uint Of(uint pixel, byte mask, byte brush, uint mix, uint pattern);
}

/// <summary>Paint that gets thicker with each stamp. A pattern that lies under the whole canvas shows no more of itself than it has.</summary>
internal readonly struct AddedPaint(bool perStamp) : IPixelChange
{
    public uint Of(uint pixel, byte mask, byte brush, uint mix, uint pattern) => mask == 0 || brush == 0
        ? pixel
        : Overlay(pattern, mix) | Math.Min((pixel >> 24) + brush, perStamp ? 255 : pattern >> 24) << 24;

    /// <summary>Dark parts of the pattern get darker, light ones lighter, as far as the mixed colour is from grey.</summary>
    public static uint Overlay(uint pattern, uint mix) =>
        Part(pattern & 255, mix & 255) | Part(pattern >> 8 & 255, mix >> 8 & 255) << 8 | Part(pattern >> 16 & 255, mix >> 16 & 255) << 16;

    private static uint Part(uint p, uint m) => p < 128 ? 2 * p * m / 255 : 255 - 2 * (255 - p) * (255 - m) / 255;
}

/// <summary>Takes paint away with each stamp.</summary>
internal readonly struct TakenPaint : IPixelChange
{
    public uint Of(uint pixel, byte mask, byte brush, uint mix, uint pattern) =>
        mask == 0 ? pixel : pixel & 0xFFFFFF | (uint)Math.Max(0, (int)(pixel >> 24) - brush) << 24;
}

/// <summary>Covers as much as the brush does there, however many stamps come.</summary>
internal readonly struct SoftPaint : IPixelChange
{
    public uint Of(uint pixel, byte mask, byte brush, uint mix, uint pattern)
    {
        var (share, full, old) = (mask * brush / 255, (int)(pattern >> 24), (int)(pixel >> 24));
        if (share == 0) return pixel;
        var color = AddedPaint.Overlay(pattern, mix);
        if (old == 0) return color | (uint)(full * share / 255) << 24;
        var alpha = full < old ? old + (full - old) * share / 255 : Math.Max(old, full * share / 255);
        // What the pattern hardly shows has no say in the colour.
        return Between(pixel, color, share * full / 255) | (uint)alpha << 24;
    }

    private static uint Between(uint from, uint to, int share)
    {
        // A new colour must arrive in the end, so no step rounds back to the old one.
        var mixed = 0u;
        for (var i = 0; i < 24; i += 8)
        {
            var (a, b) = ((int)(from >> i & 255), (int)(to >> i & 255));
            var way = (b - a) * share;
            mixed |= (uint)(a + (way >= 0 ? way + 254 : way - 254) / 255) << i;
        }
        return mixed;
    }
}

/// <summary>Leaves no more than the brush lets through.</summary>
internal readonly struct SoftTaking : IPixelChange
{
    public uint Of(uint pixel, byte mask, byte brush, uint mix, uint pattern) =>
        pixel & 0xFFFFFF | Math.Min(pixel >> 24, 255u - (uint)(mask * brush / 255)) << 24;
}

/// <summary>A way of its own that somebody gave to a kit.</summary>
internal readonly struct OwnChange(PaintKit.PaintPixelDelegate change) : IPixelChange
{
    public uint Of(uint pixel, byte mask, byte brush, uint mix, uint pattern) => change(pixel, mask, brush, mix, pattern);
}

/// <summary>Whatever is painted straight into a picture takes nothing of its alpha.</summary>
internal readonly struct Lasting<T>(T change) : IPixelChange where T : struct, IPixelChange
{
    public uint Of(uint pixel, byte mask, byte brush, uint mix, uint pattern)
    {
        var painted = change.Of(pixel, mask, brush, mix, pattern);
        return painted & 0xFFFFFF | Math.Max(painted >> 24, pixel >> 24) << 24;
    }
}

/// <summary>Paint that is as thick as the brush.</summary>
internal readonly struct LaidPaint(bool perStamp) : IPixelChange
{
    public uint Of(uint pixel, byte mask, byte brush, uint mix, uint pattern) => mask == 0 || brush == 0
        ? pixel
        : AddedPaint.Overlay(pattern, mix) | (perStamp ? brush : Math.Min(pattern >> 24, brush)) << 24;
}

/// <summary>Empties whatever the brush touches.</summary>
internal readonly struct Uncovering : IPixelChange
{
    public uint Of(uint pixel, byte mask, byte brush, uint mix, uint pattern) => mask == 0 || brush == 0 ? pixel : 0;
}

namespace Lumora.Content;

/// <summary>
/// What a pixel of a made picture is meant to hold. Textures keep 32 bits a pixel in any case; what a format lacks is white or solid there.
/// </summary>
public enum TextureFormat
{
    Alpha8,
    RGB24,
    RGBA32,
    ARGB32,
    RGBAHalf,
    RGBAFloat,
}

public static class TextureFormatExtensions
{
    public static void Fit(this TextureFormat format, Span<uint> pixels)
    {
        var full = format switch { TextureFormat.Alpha8 => 0x00FFFFFFu, TextureFormat.RGB24 => 0xFF000000u, _ => 0u };
        if (full == 0) return;
        foreach (ref var pixel in pixels) pixel |= full;
    }
}

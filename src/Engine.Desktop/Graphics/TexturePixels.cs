using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Pixels of four bytes as the graphics device wants them, and back.</summary>
internal static class TexturePixels
{
    /// <summary>Soft edges only blend well when colours carry their share of alpha.</summary>
    public static void Premultiply(ReadOnlySpan<byte> from, Span<byte> to)
    {
        var straight = MemoryMarshal.Cast<byte, uint>(from);
        var ready = MemoryMarshal.Cast<byte, uint>(to);
        for (var i = 0; i < straight.Length; i++)
        {
            var color = straight[i];
            var alpha = color >> 24;
            ready[i] = alpha switch { 255 => color, 0 => 0, _ => alpha << 24 | Share(color >> 16, alpha) << 16 | Share(color >> 8, alpha) << 8 | Share(color, alpha) };
        }
    }

    private static uint Share(uint color, uint alpha) => ((color & 255) * alpha + 127) / 255;

    /// <summary>One pixel from the device, back without its share.</summary>
    public static void CopyStraight(ReadOnlySpan<byte> from, Span<byte> to)
    {
        var alpha = from[3];
        to[3] = alpha;
        if (alpha == 0) return;
        for (var i = 0; i < 3; i++) to[i] = alpha == 255 ? from[i] : (byte)Math.Min(255, from[i] * 255 / alpha);
    }

    /// <summary>In place; each pixel is the mean of four.</summary>
    public static void Halve(byte[] pixels, int width, int height)
    {
        var all = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        for (var y = 0; y < height; y++)
        {
            var lower = all.Slice(y * 4 * width, width * 2);
            var upper = all.Slice((y * 4 + 2) * width, width * 2);
            var to = all.Slice(y * width, width);
            for (var x = 0; x < to.Length; x++) to[x] = Mean(lower[2 * x], lower[2 * x + 1], upper[2 * x], upper[2 * x + 1]);
        }
    }

    /// <summary>Two of the four channels at a time.</summary>
    private static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint even = 0x00FF00FF, half = 0x00020002;
        var low = (a & even) + (b & even) + (c & even) + (d & even) + half;
        var high = (a >> 8 & even) + (b >> 8 & even) + (c >> 8 & even) + (d >> 8 & even) + half;
        return low >> 2 & even | (high >> 2 & even) << 8;
    }
}

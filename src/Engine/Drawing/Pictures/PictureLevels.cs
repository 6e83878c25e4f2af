using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Pixels as a device takes them: colours carry their share of alpha, so that soft edges blend well, and copies of half the size, a
/// quarter and so on follow, for what is drawn smaller. On any thread.
/// </summary>
public static class PictureLevels
{
    /// <summary>Down to a single pixel.</summary>
    public static int Count(int width, int height) => int.Log2(Math.Max(width, height)) + 1;

    /// <param name="straight">With straight alpha.</param>
    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="hasSmaller">Otherwise the picture stands alone.</param>
    public static byte[] Of(ReadOnlySpan<byte> straight, int width, int height, bool hasSmaller)
    {
        var all = new byte[BytesOf(width, height, hasSmaller ? Count(width, height) : 1)];
        Premultiply(straight, all);
        AddSmaller(all, width, height);
        return all;
    }

    /// <summary>Room for a picture and its copies; <see cref="Finish"/> makes them when the picture is there, so that none lies in memory twice.</summary>
    public static byte[] Reserve(int width, int height) => GC.AllocateUninitializedArray<byte>(BytesOf(width, height, Count(width, height)));

    /// <param name="all">From <see cref="Reserve"/>, beginning with the picture in straight alpha.</param>
    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    public static byte[] Finish(byte[] all, int width, int height)
    {
        var picture = all.AsSpan(0, width * height * 4);
        Premultiply(picture, picture);
        AddSmaller(all, width, height);
        return all;
    }

    private static void AddSmaller(byte[] all, int width, int height)
    {
        for (int from = 0, to = width * height * 4; to < all.Length; (from, to) = (to, to + width * height * 4))
        {
            Halve(Pixels(all, from), width, height, Pixels(all, to));
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
    }

    private static int BytesOf(int width, int height, int count)
    {
        var bytes = 0;
        for (var level = 0; level < count; level++) bytes += Math.Max(1, width >> level) * Math.Max(1, height >> level) * 4;
        return bytes;
    }

    private static Span<uint> Pixels(byte[] all, int from) => MemoryMarshal.Cast<byte, uint>(all.AsSpan(from));

    /// <summary>Each pixel is the mean of four. The last column or row of an odd number falls away.</summary>
    private static void Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> to)
    {
        var (right, up) = (width > 1 ? 1 : 0, height > 1 ? width : 0);
        for (var y = 0; y < Math.Max(1, height / 2); y++)
        {
            var row = from[(y * 2 * width)..];
            var half = to.Slice(y * Math.Max(1, width / 2), Math.Max(1, width / 2));
            for (var x = 0; x < half.Length; x++) half[x] = Mean(row[2 * x], row[2 * x + right], row[2 * x + up], row[2 * x + right + up]);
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

    /// <summary>A row or a whole picture.</summary>
    public static void Premultiply(ReadOnlySpan<byte> straight, Span<byte> ready)
    {
        var from = MemoryMarshal.Cast<byte, uint>(straight);
        var to = MemoryMarshal.Cast<byte, uint>(ready);
        for (var i = 0; i < from.Length; i++)
        {
            var color = from[i];
            var alpha = color >> 24;
            to[i] = alpha switch { 255 => color, 0 => 0, _ => alpha << 24 | Share(color >> 16, alpha) << 16 | Share(color >> 8, alpha) << 8 | Share(color, alpha) };
        }
    }

    private static uint Share(uint color, uint alpha) => ((color & 255) * alpha + 127) / 255;
}

using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// The copies of a texture for whatever is drawn smaller than it is, each with half the width and height of the one before. They are made
/// here where the main processor draws: its graphics library takes a hundred times as long.
/// </summary>
internal sealed unsafe class SmallerCopies : IDisposable
{
    private readonly ProcessorDrawing _processor;
    private readonly int _width, _height;

    /// <summary>Of the first and largest copy. Not from a pool, which would keep megabytes for the next texture.</summary>
    private readonly uint* _pixels;

    /// <param name="processor">Knows how to hand them over.</param>
    /// <param name="width">Of the texture itself.</param>
    /// <param name="height">Of the texture itself.</param>
    public SmallerCopies(ProcessorDrawing processor, int width, int height)
    {
        (_processor, _width, _height) = (processor, width, height);
        _pixels = (uint*)NativeMemory.Alloc((nuint)(Math.Max(1, width / 2) * Math.Max(1, height / 2)), sizeof(uint));
    }

    /// <summary>With the texture itself; the last copy is a single pixel.</summary>
    public static int Count(int width, int height) => 1 + int.Log2(Math.Max(width, height));

    /// <summary>All rows come once, from the lowest up.</summary>
    /// <param name="rows">Ready to be shown.</param>
    /// <param name="first">The number of the lowest, which is even.</param>
    public void Add(ReadOnlySpan<uint> rows, int first)
    {
        var count = rows.Length / _width;
        if (count == 1 && _height > 1) return;
        var to = new Span<uint>(_pixels + first / 2 * Math.Max(1, _width / 2), Math.Max(1, count / 2) * Math.Max(1, _width / 2));
        Halve(rows, _width, count, to);
    }

    public void Upload(uint texture)
    {
        Rlgl.EnableTexture(texture);
        var (width, height) = (_width, _height);
        for (var level = 1; width > 1 || height > 1; level++)
        {
            var (wider, higher) = (width, height);
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            var copy = new Span<uint>(_pixels, width * height);
            if (level > 1) Halve(new ReadOnlySpan<uint>(_pixels, wider * higher), wider, higher, copy);
            _processor.WriteCopy(level, width, height, _pixels);
        }
        Rlgl.DisableTexture();
    }

    /// <summary>Each pixel is the mean of four, or of two in a single row or column; what an odd number leaves over isn't seen. The same memory may take the outcome.</summary>
    public static void Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> to)
    {
        var (newWidth, newHeight) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        var right = width > 1 ? 1 : 0;
        for (var y = 0; y < newHeight; y++)
        {
            var lower = from.Slice(2 * y * width, width);
            var upper = height > 1 ? from.Slice((2 * y + 1) * width, width) : lower;
            var row = to.Slice(y * newWidth, newWidth);
            for (var x = 0; x < row.Length; x++) row[x] = Mean(lower[2 * x], lower[2 * x + right], upper[2 * x], upper[2 * x + right]);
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

    public void Dispose() => NativeMemory.Free(_pixels);
}

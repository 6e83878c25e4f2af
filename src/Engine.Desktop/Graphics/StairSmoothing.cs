using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine.Desktop;

/// <summary>
/// Softens the stairs of slanting edges in a finished picture. Along each edge it looks for both ends of the stair on which a pixel
/// lies, and mixes in as much of the colour beyond the edge as a finer picture would have had there. What lies within an area stays sharp.
/// </summary>
internal sealed class StairSmoothing
{
    /// <summary>Pixels whose neighbours differ less than this in brightness, of 255, lie on no edge.</summary>
    private const byte Least = 20;

    private const int Reach = 8, Whole = 256;

    private readonly List<(int At, uint Color)> _changes = [];
    private byte[] _light = [];

    /// <summary>Parts of the picture that changed, <see cref="BlockWidth"/> by <see cref="BlockHeight"/> pixels each, row by row.</summary>
    public bool[] ChangedBlocks { get; private set; } = [];

    public const int BlockWidth = 32, BlockHeight = 8;

    public static int Columns(int width) => (width + BlockWidth - 1) / BlockWidth;

    /// <param name="pixels">Four bytes each, green among the middle two.</param>
    /// <param name="width">Pixels in a row.</param>
    /// <param name="height">Rows.</param>
    /// <param name="still">As many pixels that are smooth already wherever the picture is the same; or none.</param>
    public void Smooth(Span<uint> pixels, int width, int height, ReadOnlySpan<uint> still = default)
    {
        var blocks = Columns(width) * ((height + BlockHeight - 1) / BlockHeight);
        if (_light.Length != pixels.Length) _light = new byte[pixels.Length];
        if (ChangedBlocks.Length != blocks) ChangedBlocks = new bool[blocks];
        Array.Clear(ChangedBlocks);
        _changes.Clear();
        ReadLight(pixels, _light);
        for (var y = 1; y < height - 1; y++) FindEdges(pixels, width, height, y, still);
        // Only now, since neighbours mix with what was there before.
        foreach (var (at, color) in CollectionsMarshal.AsSpan(_changes))
            pixels[at] = color;
    }

    /// <summary>Half green, a quarter each of red and blue.</summary>
    private static void ReadLight(ReadOnlySpan<uint> pixels, Span<byte> light)
    {
        var colors = MemoryMarshal.Cast<uint, Vector<uint>>(pixels);
        var lights = MemoryMarshal.Cast<byte, Vector<byte>>(light);
        for (var i = 0; i < lights.Length; i++)
        {
            var four = colors.Slice(i * 4, 4);
            lights[i] = Vector.Narrow(Vector.Narrow(Light(four[0]), Light(four[1])), Vector.Narrow(Light(four[2]), Light(four[3])));
        }
        for (var i = lights.Length * Vector<byte>.Count; i < light.Length; i++)
            light[i] = (byte)((pixels[i] & 255) + (pixels[i] >> 7 & 510) + (pixels[i] >> 16 & 255) >> 2);
    }

    private static Vector<uint> Light(Vector<uint> colors)
    {
        var part = new Vector<uint>(255);
        return (colors & part) + ((colors >> 8 & part) << 1) + (colors >> 16 & part) >> 2;
    }

    private void FindEdges(ReadOnlySpan<uint> pixels, int width, int height, int y, ReadOnlySpan<uint> still)
    {
        var (size, least) = (Vector128<byte>.Count, Vector128.Create(Least));
        for (var x = 1; x < width - 1; x += size)
        {
            // The last step goes back a little, and passes over what it has seen already.
            var from = Math.Min(x, width - 1 - size);
            if (from < 1) return;
            var at = y * width + from;
            var (middle, up, down, left, right) = (Load(at), Load(at + width), Load(at - width), Load(at - 1), Load(at + 1));
            var edges = (Steps(middle, up, down, least) | Steps(middle, left, right, least)).ExtractMostSignificantBits() >> x - from << x - from;
            if (edges == 0 || (!still.IsEmpty && IsStill(pixels, still, at, width))) continue;
            for (; edges != 0; edges &= edges - 1) Soften(pixels, width, height, from + BitOperations.TrailingZeroCount(edges), y);
        }
    }

    /// <summary>With the neighbours around.</summary>
    private static bool IsStill(ReadOnlySpan<uint> pixels, ReadOnlySpan<uint> still, int at, int width)
    {
        for (var row = at - width - 1; row <= at + width; row += width)
            if (!pixels.Slice(row, Vector128<byte>.Count + 2).SequenceEqual(still.Slice(row, Vector128<byte>.Count + 2))) return false;
        return true;
    }

    /// <summary>Beyond a true edge lies another colour, before it much the same one; all else is shade or pattern.</summary>
    private static Vector128<byte> Steps(Vector128<byte> middle, Vector128<byte> one, Vector128<byte> other, Vector128<byte> least)
    {
        var (first, second) = (Difference(middle, one), Difference(middle, other));
        var (high, low) = (Vector128.Max(first, second), Vector128.Min(first, second));
        return Vector128.GreaterThan(high, least) & Vector128.GreaterThan(high - low, low);
    }

    private static Vector128<byte> Difference(Vector128<byte> a, Vector128<byte> b) => Vector128.Max(a, b) - Vector128.Min(a, b);

    private Vector128<byte> Load(int at) => Vector128.LoadUnsafe(ref _light[at]);

    private void Soften(ReadOnlySpan<uint> pixels, int width, int height, int x, int y)
    {
        var at = y * width + x;
        ref var light = ref _light[at];
        int middle = light, up = At(ref light, width), down = At(ref light, -width), left = At(ref light, -1), right = At(ref light, 1);
        int upLeft = At(ref light, width - 1), upRight = At(ref light, width + 1), downLeft = At(ref light, -width - 1), downRight = At(ref light, 1 - width);
        // At the corner of a stair only the neighbours' neighbours tell which way the edge runs.
        var level = Math.Abs(upLeft + downLeft - 2 * left) + 2 * Math.Abs(up + down - 2 * middle) + Math.Abs(upRight + downRight - 2 * right);
        var upright = Math.Abs(upLeft + upRight - 2 * up) + 2 * Math.Abs(left + right - 2 * middle) + Math.Abs(downLeft + downRight - 2 * down);
        var isLevel = level >= upright;
        var (ahead, behind) = isLevel ? (up, down) : (right, left);
        var isAhead = Math.Abs(ahead - middle) >= Math.Abs(behind - middle);
        var (beyond, step) = (isAhead ? ahead : behind, isLevel ? 1 : width);
        var across = (isLevel ? width : 1) * (isAhead ? 1 : -1);
        var difference = Math.Abs(beyond - middle);

        var (place, length) = isLevel ? (x, width) : (y, height);
        var (before, lightBefore) = FindEnd(ref light, -step, across, middle + beyond, difference, Math.Min(Reach, place));
        var (after, lightAfter) = FindEnd(ref light, step, across, middle + beyond, difference, Math.Min(Reach, length - 1 - place));
        var (near, lightAtEnd) = before < after ? (before, lightBefore) : (after, lightAfter);
        // The stair goes up at one end and down at the other: only the half where this pixel reaches over the true edge is mixed.
        if (lightAtEnd == 0 || lightAtEnd < 0 == middle < beyond) return;
        var share = Whole / 2 - Whole * (2 * near - 1) / (2 * (before + after - 1));
        if (share <= 8) return;
        _changes.Add((at, Mix(pixels[at], pixels[at + across], (uint)share)));
        ChangedBlocks[y / BlockHeight * Columns(width) + x / BlockWidth] = true;
    }

    /// <summary>How many pixels away the edge ends, and whether it is lighter or darker there; 0 where it goes on.</summary>
    private static (int Distance, int Light) FindEnd(ref byte light, int step, int across, int pair, int difference, int reach)
    {
        for (var i = 1; i <= reach; i++)
        {
            var change = At(ref light, i * step) + At(ref light, i * step + across) - pair;
            if (2 * Math.Abs(change) >= difference) return (i, change);
        }
        return (reach + 1, 0);
    }

    private static int At(ref byte light, int offset) => Unsafe.Add(ref light, offset);

    /// <summary>Two of the four channels at a time.</summary>
    private static uint Mix(uint color, uint other, uint share)
    {
        const uint even = 0x00FF00FF;
        var low = (color & even) * (Whole - share) + (other & even) * share;
        var high = (color >> 8 & even) * (Whole - share) + (other >> 8 & even) * share;
        return low >> 8 & even | high & ~even;
    }
}

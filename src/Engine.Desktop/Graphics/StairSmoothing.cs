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

    /// <summary>Of each pixel. Around them is room for looking along an edge that ends at the picture's.</summary>
    private byte[] _light = [];
    private int _first;

    /// <param name="pixels">Four bytes each, green among the middle two.</param>
    /// <param name="width">Pixels in a row.</param>
    /// <param name="height">Rows.</param>
    /// <param name="still">As many pixels that are smooth already wherever the picture is the same; or none.</param>
    /// <returns>The first row that has changed, and the one behind the last.</returns>
    public (int First, int End) Smooth(Span<uint> pixels, int width, int height, ReadOnlySpan<uint> still = default)
    {
        _first = Reach * width + Reach;
        if (_light.Length != pixels.Length + 2 * _first) _light = new byte[pixels.Length + 2 * _first];
        _changes.Clear();
        ReadLight(pixels, _light.AsSpan(_first, pixels.Length));
        for (var y = 1; y < height - 1; y++) FindEdges(pixels, width, height, y, still);
        // Only now, since neighbours mix with what was there before.
        foreach (var (at, color) in CollectionsMarshal.AsSpan(_changes))
            pixels[at] = color;
        return _changes.Count == 0 ? default : (_changes[0].At / width, _changes[^1].At / width + 1);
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

    private Vector128<byte> Load(int at) => Vector128.LoadUnsafe(ref _light[_first + at]);

    private void Soften(ReadOnlySpan<uint> pixels, int width, int height, int x, int y)
    {
        var at = y * width + x;
        ref var light = ref _light[_first + at];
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
    }

    /// <summary>How many pixels away the edge ends, and whether it is lighter or darker there; 0 where it goes on.</summary>
    private static (int Distance, int Light) FindEnd(ref byte light, int step, int across, int pair, int difference, int reach)
    {
        var changes = Vector128.Abs(PairsAlong(ref light, step, across) - Vector128.Create((short)pair));
        var ends = Vector128.GreaterThanOrEqual(changes + changes, Vector128.Create((short)difference)).ExtractMostSignificantBits() & (1u << reach) - 1;
        if (ends == 0) return (reach + 1, 0);
        var distance = BitOperations.TrailingZeroCount(ends) + 1;
        return (distance, At(ref light, distance * step) + At(ref light, distance * step + across) - pair);
    }

    /// <summary>The next pixels along an edge, each with its neighbour beyond it. All at once, since nobody could guess where an edge ends.</summary>
    private static Vector128<short> PairsAlong(ref byte light, int step, int across)
    {
        if (step is 1 or -1)
        {
            ref var first = ref Unsafe.Add(ref light, step == 1 ? 1 : -Reach);
            var sums = Eight(ref first) + Eight(ref Unsafe.Add(ref first, across));
            return step == 1 ? sums : Vector128.Shuffle(sums, Vector128.Create(7, 6, 5, 4, 3, 2, 1, 0));
        }
        ref var left = ref Unsafe.Add(ref light, Math.Min(across, 0));
        var pairs = Vector128.Create(Two(ref left, step), Two(ref left, 2 * step), Two(ref left, 3 * step), Two(ref left, 4 * step),
            Two(ref left, 5 * step), Two(ref left, 6 * step), Two(ref left, 7 * step), Two(ref left, 8 * step));
        return ((pairs & Vector128.Create((ushort)255)) + (pairs >>> 8)).AsInt16();
    }

    private static Vector128<short> Eight(ref byte light) => Vector128.WidenLower(Vector128.CreateScalarUnsafe(Unsafe.ReadUnaligned<ulong>(ref light)).AsByte()).AsInt16();

    private static ushort Two(ref byte light, int offset) => Unsafe.ReadUnaligned<ushort>(ref Unsafe.Add(ref light, offset));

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

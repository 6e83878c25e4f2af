using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>A row of a PNG picture holds differences to what lies left of it and above.</summary>
internal static class PngFilter
{
    /// <param name="filter">The row's first byte in the file.</param>
    /// <param name="row">Differences, then the row itself.</param>
    /// <param name="above">The row before, zeros at first.</param>
    /// <param name="pixelBytes">How far back a byte's left neighbour lies.</param>
    public static void Undo(int filter, Span<byte> row, ReadOnlySpan<byte> above, int pixelBytes)
    {
        switch (filter)
        {
            case 0:
                break;
            case 1:
                for (var i = pixelBytes; i < row.Length; i++) row[i] += row[i - pixelBytes];
                break;
            case 2:
                AddAbove(row, above);
                break;
            case 3:
                for (var i = 0; i < row.Length; i++) row[i] += (byte)(((i < pixelBytes ? 0 : row[i - pixelBytes]) + above[i]) / 2);
                break;
            case 4 when pixelBytes == 4:
                AddNearestOfPixels(MemoryMarshal.Cast<byte, uint>(row), MemoryMarshal.Cast<byte, uint>(above));
                break;
            case 4:
                AddNearest(row, above, pixelBytes);
                break;
            default:
                throw new InvalidDataException($"A PNG picture has no filter {filter}");
        }
    }

    private static void AddAbove(Span<byte> row, ReadOnlySpan<byte> above)
    {
        var i = 0;
        for (; i <= row.Length - Vector128<byte>.Count; i += Vector128<byte>.Count)
            (Vector128.Create<byte>(row[i..]) + Vector128.Create(above[i..])).CopyTo(row[i..]);
        for (; i < row.Length; i++) row[i] += above[i];
    }

    /// <summary>Of the three neighbours left, above and between, the one that is nearest to left + above - between.</summary>
    private static void AddNearest(Span<byte> row, ReadOnlySpan<byte> above, int pixelBytes)
    {
        for (var i = 0; i < row.Length; i++)
        {
            int left = i < pixelBytes ? 0 : row[i - pixelBytes], up = above[i], between = i < pixelBytes ? 0 : above[i - pixelBytes];
            var (toLeft, toUp, toBetween) = (Math.Abs(up - between), Math.Abs(left - between), Math.Abs(left + up - 2 * between));
            row[i] += (byte)(toLeft <= toUp && toLeft <= toBetween ? left : toUp <= toBetween ? up : between);
        }
    }

    /// <summary>The same for the four channels of a pixel at once.</summary>
    private static void AddNearestOfPixels(Span<uint> row, ReadOnlySpan<uint> above)
    {
        var (left, between) = (Vector128<short>.Zero, Vector128<short>.Zero);
        for (var x = 0; x < row.Length; x++)
        {
            var up = Widen(above[x]);
            var (toLeft, toUp) = (Vector128.Abs(up - between), Vector128.Abs(left - between));
            var toBetween = Vector128.Abs(left + up - between - between);
            var isLeft = Vector128.LessThanOrEqual(toLeft, Vector128.Min(toUp, toBetween));
            var nearest = Vector128.ConditionalSelect(isLeft, left, Vector128.ConditionalSelect(Vector128.LessThanOrEqual(toUp, toBetween), up, between));
            left = (Widen(row[x]) + nearest) & Vector128.Create((short)255);
            row[x] = Vector128.Narrow(left.AsUInt16(), left.AsUInt16()).AsUInt32().ToScalar();
            between = up;
        }
    }

    private static Vector128<short> Widen(uint pixel) => Vector128.WidenLower(Vector128.CreateScalar(pixel).AsByte()).AsInt16();
}

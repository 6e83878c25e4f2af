using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// Follows a JPEG file from part to part up to its end. The library that reads such files looks for a part that is missing for ever, and the
/// game would stand still with it.
/// </summary>
internal static class JpegParts
{
    private const byte Mark = 0xFF, Start = 0xD8, End = 0xD9, Scan = 0xDA;

    /// <summary>In pixels; none for whatever is no JPEG file.</summary>
    /// <exception cref="InvalidDataException">A part is missing, or would reach beyond the end.</exception>
    public static (int Width, int Height)? Measure(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith<byte>([Mark, Start])) return null;
        var size = (0, 0);
        for (var at = 2; ;)
        {
            var kind = ReadMark(file, ref at);
            if (kind == End) return size;
            var length = at + 2 <= file.Length ? BinaryPrimitives.ReadUInt16BigEndian(file[at..]) : 0;
            if (length < 2 || length > file.Length - at) throw new InvalidDataException("A part of a JPEG picture is cut off");
            if (size == default && IsFrame(kind) && length >= 7) size = (BinaryPrimitives.ReadUInt16BigEndian(file[(at + 5)..]), BinaryPrimitives.ReadUInt16BigEndian(file[(at + 3)..]));
            at += length;
            if (kind == Scan) SkipPixels(file, ref at);
        }
    }

    /// <summary>The part that tells how the picture is packed, and how large it is. Among its sixteen kinds are three other parts.</summary>
    private static bool IsFrame(byte kind) => kind is >= 0xC0 and <= 0xCF and not (0xC4 or 0xC8 or 0xCC);

    private static byte ReadMark(ReadOnlySpan<byte> file, ref int at)
    {
        var first = at;
        while (at < file.Length && file[at] == Mark) at++;
        if (at == first || at == file.Length) throw new InvalidDataException("A part of a JPEG picture is missing");
        return file[at++];
    }

    /// <summary>Among them the mark stands for itself before a 0, and for a new beginning before eight other numbers.</summary>
    private static void SkipPixels(ReadOnlySpan<byte> file, ref int at)
    {
        while (true)
        {
            var way = file[at..].IndexOf(Mark);
            if (way < 0 || at + way + 1 == file.Length) throw new InvalidDataException("A JPEG picture has no end");
            at += way;
            if (file[at + 1] is not (0 or >= 0xD0 and <= 0xD7)) return;
            at += 2;
        }
    }
}

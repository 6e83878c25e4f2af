using System.Buffers.Binary;

namespace Engine;

/// <summary>
/// Follows a JPEG file from part to part up to its end. The library that reads such files looks for a part that is missing for ever, and the
/// game would stand still with it.
/// </summary>
internal static class JpegParts
{
    private const byte Mark = 0xFF, Start = 0xD8, End = 0xD9, Scan = 0xDA;

    /// <summary>Passes whatever is no JPEG file.</summary>
    /// <exception cref="InvalidDataException">A part is missing, or would reach beyond the end.</exception>
    public static void Check(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith<byte>([Mark, Start])) return;
        for (var at = 2; ;)
        {
            var kind = ReadMark(file, ref at);
            if (kind == End) return;
            var length = at + 2 <= file.Length ? BinaryPrimitives.ReadUInt16BigEndian(file[at..]) : 0;
            if (length < 2 || length > file.Length - at) throw new InvalidDataException("A part of a JPEG picture is cut off");
            at += length;
            if (kind == Scan) SkipPixels(file, ref at);
        }
    }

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

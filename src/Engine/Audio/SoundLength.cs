using System.Buffers.Binary;

namespace Engine;

/// <summary>Reads how long a sound file plays without decoding it.</summary>
internal static class SoundLength
{
    public static float Read(string file)
    {
        using var stream = Resources.OpenFile(file);
        Span<byte> start = stackalloc byte[58];
        stream.ReadAtLeast(start, start.Length, throwOnEndOfStream: false);
        if (start.StartsWith("OggS"u8)) return OfOgg(stream, BinaryPrimitives.ReadInt32LittleEndian(start[40..]));
        if (start.StartsWith("RIFF"u8)) return OfWave(stream);
        throw new InvalidDataException("This is neither an Ogg nor a WAV sound");
    }

    /// <summary>The last page tells how many samples there are up to its end.</summary>
    private static float OfOgg(Stream stream, int rate)
    {
        var tail = new byte[Math.Min(stream.Length, 70000)];
        stream.Position = stream.Length - tail.Length;
        stream.ReadExactly(tail);
        var page = tail.AsSpan().LastIndexOf("OggS"u8);
        return page < 0 || rate <= 0 ? 0 : BinaryPrimitives.ReadInt64LittleEndian(tail.AsSpan(page + 6)) / (float)rate;
    }

    private static float OfWave(Stream stream)
    {
        stream.Position = 12;
        Span<byte> head = stackalloc byte[8];
        Span<byte> format = stackalloc byte[16];
        var bytesPerSecond = 0;
        while (stream.ReadAtLeast(head, 8, throwOnEndOfStream: false) == 8)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(head[4..]);
            if (head.StartsWith("data"u8)) return bytesPerSecond <= 0 ? 0 : Math.Min(size, stream.Length - stream.Position) / (float)bytesPerSecond;
            var next = stream.Position + size + size % 2;
            if (head.StartsWith("fmt "u8))
            {
                stream.ReadExactly(format);
                bytesPerSecond = BinaryPrimitives.ReadInt32LittleEndian(format[8..]);
            }
            stream.Position = next;
        }
        return 0;
    }
}

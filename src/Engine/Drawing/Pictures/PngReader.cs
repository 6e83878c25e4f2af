using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Reads the kinds of PNG that the game's own pictures have, several times as fast as the library that reads all others: a scene opens
/// with dozens of them, and an old computer would stand still meanwhile.
/// </summary>
internal sealed class PngReader
{
    private const int Grey = 0, Colored = 2, WithPalette = 3, ColoredWithAlpha = 6;
    private const int HeaderBytes = 13, PartBytes = 12;

    /// <summary>As many tell how large a picture is.</summary>
    public const int StartBytes = 8 + PartBytes + HeaderBytes;

    private readonly int _width, _height, _depth, _kind;
    private readonly uint[] _palette = new uint[256];
    private readonly MemoryStream _data = new();
    private readonly bool _isKnown;

    private PngReader(ReadOnlySpan<byte> file)
    {
        (_width, _height, _depth, _kind) = (ReadNumber(file, 16), ReadNumber(file, 20), file[24], file[25]);
        var isPlain = file[26..29].IndexOfAnyExcept((byte)0) < 0;
        _isKnown = isPlain && (_kind == WithPalette || (_depth == 8 && _kind is Grey or Colored or ColoredWithAlpha));
        for (var at = StartBytes; _isKnown && at + PartBytes <= file.Length;)
        {
            var length = ReadNumber(file, at);
            if (length < 0 || length > file.Length - at - PartBytes) throw new InvalidDataException("A part of a PNG picture is cut off");
            var part = file.Slice(at + 8, length);
            var name = file.Slice(at + 4, 4);
            if (name.SequenceEqual("IDAT"u8)) _data.Write(part);
            else if (name.SequenceEqual("PLTE"u8)) ReadPalette(part);
            // In pictures without a palette it names one colour that is clear.
            else if (name.SequenceEqual("tRNS"u8)) _isKnown = _kind == WithPalette && ReadAlpha(part);
            at += PartBytes + part.Length;
        }
        _data.Position = 0;
    }

    private static ReadOnlySpan<byte> Signature => [0x89, (byte)'P', (byte)'N', (byte)'G', (byte)'\r', (byte)'\n', 0x1A, (byte)'\n'];

    private int Channels => _kind switch { Colored => 3, ColoredWithAlpha => 4, _ => 1 };

    /// <summary>In pixels; none for whatever is no PNG file.</summary>
    /// <param name="start">At least its first <see cref="StartBytes"/>.</param>
    public static (int Width, int Height)? Measure(ReadOnlySpan<byte> start) =>
        start.Length >= StartBytes && start.StartsWith(Signature) && start[12..].StartsWith("IHDR"u8) ? (ReadNumber(start, 16), ReadNumber(start, 20)) : null;

    /// <summary>Straight alpha, row 0 at the bottom; null for whatever isn't one of ours.</summary>
    /// <exception cref="EndOfStreamException">The file ends too early.</exception>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static (int Width, int Height, byte[] Pixels)? Read(ReadOnlySpan<byte> file)
    {
        if (Measure(file) is null) return null;
        var reader = new PngReader(file);
        return reader._isKnown ? (reader._width, reader._height, reader.ReadPixels()) : null;
    }

    private static int ReadNumber(ReadOnlySpan<byte> file, int at) => BinaryPrimitives.ReadInt32BigEndian(file[at..]);

    private void ReadPalette(ReadOnlySpan<byte> colors)
    {
        for (var i = 0; i < colors.Length / 3; i++) _palette[i] = Opaque(colors[(i * 3)..]);
    }

    private bool ReadAlpha(ReadOnlySpan<byte> alpha)
    {
        for (var i = 0; i < alpha.Length; i++) _palette[i] = _palette[i] & 0xFFFFFF | (uint)alpha[i] << 24;
        return true;
    }

    private static uint Opaque(ReadOnlySpan<byte> color) => color[0] | (uint)color[1] << 8 | (uint)color[2] << 16 | 0xFF000000;

    private byte[] ReadPixels()
    {
        var pixels = GC.AllocateUninitializedArray<byte>(_width * _height * 4);
        var rowBytes = (_width * Channels * _depth + 7) / 8;
        var pixelBytes = Math.Max(1, Channels * _depth / 8);
        var (row, above) = (new byte[rowBytes], new byte[rowBytes]);
        // A row is too short to ask the unpacker for each.
        using var data = new BufferedStream(new ZLibStream(_data, CompressionMode.Decompress), 1 << 16);
        for (var y = _height - 1; y >= 0; y--)
        {
            var filter = data.ReadByte();
            data.ReadExactly(row);
            PngFilter.Undo(filter, row, above, pixelBytes);
            Unpack(row, MemoryMarshal.Cast<byte, uint>(pixels.AsSpan(y * _width * 4, _width * 4)));
            (row, above) = (above, row);
        }
        return pixels;
    }

    private void Unpack(ReadOnlySpan<byte> row, Span<uint> pixels)
    {
        switch (_kind)
        {
            case ColoredWithAlpha:
                MemoryMarshal.Cast<byte, uint>(row).CopyTo(pixels);
                break;
            case Colored:
                for (var x = 0; x < pixels.Length; x++) pixels[x] = Opaque(row.Slice(x * 3, 3));
                break;
            case Grey:
                for (var x = 0; x < pixels.Length; x++) pixels[x] = 0xFF000000 | row[x] * 0x010101u;
                break;
            default:
                if (_depth == 8)
                    for (var x = 0; x < pixels.Length; x++) pixels[x] = _palette[row[x]];
                else
                    for (var x = 0; x < pixels.Length; x++) pixels[x] = _palette[row[x * _depth / 8] >> (8 - _depth - x * _depth % 8) & ((1 << _depth) - 1)];
                break;
        }
    }
}

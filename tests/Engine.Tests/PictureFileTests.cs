/*
 * Checks what PictureFile makes of good, damaged and foreign picture files. A small painted
 * picture goes through PngWriter or JpegWriter and is decoded again. For the other kinds of PNG,
 * Scribble builds a file by hand, with Write framing its chunks, and StbImageSharp serves as the
 * second opinion. Files that PictureFile must refuse have to end in InvalidDataException,
 * whichever way they are opened.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Threading.Tasks;
using StbImageSharp;

namespace Engine.Tests;

public sealed class PictureFileTests
{
    /// <summary>19 x 13: red grows to the right, green upwards, and the lower left corner is see-through.</summary>
    private static byte[] Paint()
    {
        // Four bytes a pixel, bottom row first. Pixel 20 is column 1 of row 1 and gets red 12 and
        // green 18; both colours end at 216, so neither overflows its byte.
        var pixels = new byte[19 * 13 * 4];
        for (var i = 0; i < 19 * 13; i++)
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = ((byte)(i % 19 * 12), (byte)(i / 19 * 18), 60, (byte)(i == 0 ? 0 : 255));
        return pixels;
    }

    [Fact]
    public void A_png_comes_back_as_it_was()
    {
        var (width, height, pixels) = PictureFile.Decode(PngWriter.Encode(19, 13, Paint()));
        Assert.Equal((19, 13), (width, height));
        Assert.Equal(Paint(), pixels);
    }

    [Fact]
    public void A_jpeg_looks_the_same()
    {
        var (width, height, pixels) = PictureFile.Decode(JpegWriter.Encode(19, 13, Paint(), 90));
        Assert.Equal((19, 13), (width, height));
        var expected = Paint();
        // JPEG keeps no alpha, so the see-through corner is expected back as opaque white.
        expected.AsSpan(0, 4).Fill(255);
        // The white corner colours its own block a little.
        var off = pixels.Zip(expected, (a, b) => Math.Abs(a - b)).ToList();
        // JPEG loses detail, so this allows a small average error and fewer than 12 strongly wrong
        // bytes among the 988.
        Assert.True(off.Average() < 4 && off.Count(o => o > 24) < 12, $"{off.Average()}, {off.Max()}");
    }

    /// <summary>A bad disk changes single bytes of a photograph: here the length of its first part, and its height.</summary>
    [Theory]
    [InlineData(64, 4, 0x55)]
    [InlineData(1920, 163, 0xFF)]
    public async Task A_damaged_photograph_is_none_and_holds_nobody_up(int size, int at, byte damage)
    {
        var photograph = JpegWriter.Encode(size, size, new byte[size * size * 4]);
        // Opening the file before the damage shows that the one changed byte causes the exceptions
        // below.
        Assert.Equal(size, PictureFile.Open(photograph).Width);
        // Bytes 4 and 5 hold the first part's length, high byte first: 0x55 at 4 makes it claim at
        // least 21,760 bytes.
        photograph[at] = damage;
        var file = Path.GetTempFileName();
        File.WriteAllBytes(file, photograph);
        Action[] ways = [() => PictureFile.Open(photograph), () => PictureFile.Open(file), () => PictureFile.Decode(photograph)];
        // A decoder that hangs ends in a TimeoutException after 20 seconds. That is the wrong
        // exception, so the test fails instead of waiting for good.
        foreach (var way in ways) await Assert.ThrowsAsync<InvalidDataException>(() => Task.Run(way).WaitAsync(TimeSpan.FromSeconds(20)));
        File.Delete(file);
    }

    /// <summary>The library would read them, and needs minutes for some that are damaged.</summary>
    [Fact]
    public void Other_kinds_of_pictures_are_none()
    {
        // One pixel of 24 bits: 54 bytes of headers and a row padded to 4 bytes make the 58 that
        // the header states.
        byte[] bitmap = [(byte)'B', (byte)'M', 58, 0, 0, 0, 0, 0, 0, 0, 54, 0, 0, 0, 40, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 24, 0, .. new byte[28]];
        // Shows that the bitmap itself is sound, so its refusal is PictureFile's own decision.
        Assert.NotNull(ImageResult.FromMemory(bitmap));
        Assert.Throws<InvalidDataException>(() => PictureFile.Open(bitmap));
        Assert.Throws<InvalidDataException>(() => PictureFile.Decode(bitmap));
    }

    [Theory]
    [InlineData(0, 8, 1)]
    [InlineData(2, 8, 3)]
    [InlineData(3, 8, 1)]
    [InlineData(3, 4, 1)]
    [InlineData(3, 1, 1)]
    [InlineData(6, 8, 4)]
    public void Each_kind_of_png_looks_as_another_reader_shows_it(byte kind, byte depth, int channels)
    {
        // A row's bits are rounded up to whole bytes: 19 pixels of 1 bit take (19 + 7) / 8 = 3
        // bytes, of 4 bits 10.
        var file = Scribble(19, 13, kind, depth, (19 * channels * depth + 7) / 8);
        // The library puts the top row first and PictureFile the bottom one, so the rows of 76
        // bytes are turned round.
        var expected = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha).Data.Chunk(19 * 4).Reverse().SelectMany(static row => row);
        Assert.Equal(expected, PictureFile.Decode(file).Pixels);
    }

    /// <summary>Any bytes are a picture, whichever filter their row names.</summary>
    private static byte[] Scribble(int width, int height, byte kind, byte depth, int rowBytes)
    {
        var random = new Random(5);
        // The palette has a colour for each index that the depth allows, 16 at depth 4, so random
        // pixels can't point past it. Each row has one more byte in front for its filter.
        var (colors, alpha, rows) = (new byte[3 << depth], new byte[1 << depth], new byte[(rowBytes + 1) * height]);
        random.NextBytes(colors);
        random.NextBytes(alpha);
        random.NextBytes(rows);
        // PNG knows the filters 0 to 4; 13 rows use each at least twice.
        for (var y = 0; y < height; y++) rows[y * (rowBytes + 1)] = (byte)(y % 5);
        var packed = new MemoryStream();
        // The stream must be closed before packed is read, as closing writes its last bytes.
        using (var zip = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true)) zip.Write(rows);
        var file = new MemoryStream();
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        Write(file, "IHDR"u8, [0, 0, 0, (byte)width, 0, 0, 0, (byte)height, depth, kind, 0, 0, 0]);
        if (kind == 3) Write(file, "PLTE"u8, colors);
        if (kind == 3) Write(file, "tRNS"u8, alpha);
        // In two pieces, as large pictures have many.
        Write(file, "IDAT"u8, packed.ToArray()[..20]);
        Write(file, "IDAT"u8, packed.ToArray()[20..]);
        Write(file, "IEND"u8, []);
        return file.ToArray();
    }

    /// <summary>
    /// Writes one chunk: the length of the data alone, the name, the data, and four zeros in place
    /// of the checksum, which both readers have to let pass.
    /// </summary>
    private static void Write(MemoryStream file, ReadOnlySpan<byte> name, ReadOnlySpan<byte> part)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, part.Length);
        file.Write(number);
        file.Write(name);
        file.Write(part);
        file.Write([0, 0, 0, 0]);
    }
}

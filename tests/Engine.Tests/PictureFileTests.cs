namespace Engine.Tests;

public sealed class PictureFileTests
{
    /// <summary>19 x 13: red grows to the right, green upwards, and the lower left corner is see-through.</summary>
    private static byte[] Paint()
    {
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
        expected.AsSpan(0, 4).Fill(255);
        // The white corner colours its own block a little.
        var off = pixels.Zip(expected, (a, b) => Math.Abs(a - b)).ToList();
        Assert.True(off.Average() < 4 && off.Count(o => o > 24) < 12, $"{off.Average()}, {off.Max()}");
    }
}

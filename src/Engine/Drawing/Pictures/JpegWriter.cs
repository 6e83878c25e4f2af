namespace Engine;

/// <summary>Writes JPEG files: baseline, full colour resolution. What is see-through lies on white.</summary>
public static class JpegWriter
{
    public static byte[] Encode(Texture texture, int quality = 75) => Encode(texture.Width, texture.Height, texture.Pixels, quality);

    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="pixels">Straight alpha, row 0 at the bottom.</param>
    /// <param name="quality">1 to 100.</param>
    public static byte[] Encode(int width, int height, ReadOnlySpan<byte> pixels, int quality = 75)
    {
        var (light, colour) = (JpegTables.Scale(JpegTables.LightSteps, quality), JpegTables.Scale(JpegTables.ColourSteps, quality));
        var file = new MemoryStream();
        file.Write([0xFF, 0xD8, 0xFF, 0xE0, 0, 16, .. "JFIF\0"u8, 1, 1, 0, 0, 1, 0, 1, 0, 0]);
        WriteSteps(file, 0, light);
        WriteSteps(file, 1, colour);
        file.Write([0xFF, 0xC0, 0, 17, 8, (byte)(height >> 8), (byte)height, (byte)(width >> 8), (byte)width, 3, 1, 0x11, 0, 2, 0x11, 1, 3, 0x11, 1]);
        foreach (var code in JpegTables.Codes) file.Write([0xFF, 0xC4, 0, (byte)(19 + code.Values.Length), code.Id, .. code.Counts, .. code.Values]);
        file.Write([0xFF, 0xDA, 0, 12, 3, 1, 0x00, 2, 0x11, 3, 0x11, 0, 63, 0]);
        WriteBlocks(new JpegBits(file), width, height, pixels, light, colour);
        file.Write([0xFF, 0xD9]);
        return file.ToArray();
    }

    private static void WriteSteps(Stream file, byte id, byte[] steps)
    {
        file.Write([0xFF, 0xDB, 0, 67, id]);
        foreach (var at in JpegTables.ZigZag) file.WriteByte(steps[at]);
    }

    private static void WriteBlocks(JpegBits bits, int width, int height, ReadOnlySpan<byte> pixels, byte[] light, byte[] colour)
    {
        Span<float> y = stackalloc float[64], blue = stackalloc float[64], red = stackalloc float[64];
        var last = (Y: 0, Blue: 0, Red: 0);
        for (var top = 0; top < height; top += 8)
            for (var left = 0; left < width; left += 8)
            {
                for (var i = 0; i < 64; i++)
                {
                    // Blocks that reach over the edge repeat its last pixels.
                    var (column, row) = (Math.Min(left + i % 8, width - 1), height - 1 - Math.Min(top + i / 8, height - 1));
                    var pixel = pixels.Slice((row * width + column) * 4, 4);
                    var (alpha, white) = (pixel[3] / 255f, 255f - pixel[3]);
                    var (r, g, b) = (pixel[0] * alpha + white, pixel[1] * alpha + white, pixel[2] * alpha + white);
                    y[i] = 0.299f * r + 0.587f * g + 0.114f * b - 128;
                    blue[i] = -0.168736f * r - 0.331264f * g + 0.5f * b;
                    red[i] = 0.5f * r - 0.418688f * g - 0.081312f * b;
                }
                last.Y = bits.WriteBlock(y, light, last.Y, JpegTables.Codes[0], JpegTables.Codes[1]);
                last.Blue = bits.WriteBlock(blue, colour, last.Blue, JpegTables.Codes[2], JpegTables.Codes[3]);
                last.Red = bits.WriteBlock(red, colour, last.Red, JpegTables.Codes[2], JpegTables.Codes[3]);
            }
        bits.End();
    }
}

/*
 * Supplies what packing a block needs: the order in which its 64 waves are written, the steps that
 * they are divided by, and the codes for the symbols that result. Step tables run row after row,
 * like the strengths in JpegBits, and ZigZag turns a place in the stream into such an index. Scale
 * derives the steps for a chosen quality from a base table, which stays unchanged.
 */
namespace Engine;

/// <summary>The tables that the JPEG standard proposes.</summary>
internal static class JpegTables
{
    /// <summary>From coarse to fine waves.</summary>
    public static readonly byte[] ZigZag =
    [
        0, 1, 8, 16, 9, 2, 3, 10, 17, 24, 32, 25, 18, 11, 4, 5,
        12, 19, 26, 33, 40, 48, 41, 34, 27, 20, 13, 6, 7, 14, 21, 28,
        35, 42, 49, 56, 57, 50, 43, 36, 29, 22, 15, 23, 30, 37, 44, 51,
        58, 59, 52, 45, 38, 31, 39, 46, 53, 60, 61, 54, 47, 55, 62, 63,
    ];

    /// <summary>How exactly each wave of the brightness is kept, row after row.</summary>
    public static readonly byte[] LightSteps =
    [
        16, 11, 10, 16, 24, 40, 51, 61, 12, 12, 14, 19, 26, 58, 60, 55,
        14, 13, 16, 24, 40, 57, 69, 56, 14, 17, 22, 29, 51, 87, 80, 62,
        18, 22, 37, 56, 68, 109, 103, 77, 24, 35, 55, 64, 81, 104, 113, 92,
        49, 64, 78, 87, 103, 121, 120, 101, 72, 92, 95, 98, 112, 100, 103, 99,
    ];

    /// <summary>
    /// Laid out like LightSteps. Where the step is 99, a strength of 49 already rounds to 0.
    /// </summary>
    public static readonly byte[] ColourSteps =
    [
        17, 18, 24, 47, 99, 99, 99, 99, 18, 21, 26, 66, 99, 99, 99, 99,
        24, 26, 56, 99, 99, 99, 99, 99, 47, 66, 99, 99, 99, 99, 99, 99,
        99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99,
        99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99, 99,
    ];

    /// <summary>For brightness and for colour: first the averages of blocks, then their waves.</summary>
    public static readonly JpegCode[] Codes =
    [
        new(0x00, [0, 1, 5, 1, 1, 1, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0], [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]),
        new(0x10, [0, 2, 1, 3, 3, 2, 4, 3, 5, 5, 4, 4, 0, 0, 1, 125], Convert.FromHexString(
            "01020300041105122131410613516107227114328191A1082342B1C11552D1F02433627282090A161718191A25262728292A34353637"
            + "38393A434445464748494A535455565758595A636465666768696A737475767778797A838485868788898A92939495969798999AA2A3"
            + "A4A5A6A7A8A9AAB2B3B4B5B6B7B8B9BAC2C3C4C5C6C7C8C9CAD2D3D4D5D6D7D8D9DAE1E2E3E4E5E6E7E8E9EAF1F2F3F4F5F6F7F8F9FA")),
        new(0x01, [0, 3, 1, 1, 1, 1, 1, 1, 1, 1, 1, 0, 0, 0, 0, 0], [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]),
        new(0x11, [0, 2, 1, 2, 4, 4, 3, 4, 7, 5, 4, 4, 0, 1, 2, 119], Convert.FromHexString(
            "000102031104052131061241510761711322328108144291A1B1C109233352F0156272D10A162434E125F11718191A262728292A3536"
            + "3738393A434445464748494A535455565758595A636465666768696A737475767778797A82838485868788898A92939495969798999A"
            + "A2A3A4A5A6A7A8A9AAB2B3B4B5B6B7B8B9BAC2C3C4C5C6C7C8C9CAD2D3D4D5D6D7D8D9DAE2E3E4E5E6E7E8E9EAF2F3F4F5F6F7F8F9FA")),
    ];

    /// <summary>
    /// Gives a new table, still row after row; a JPEG file lists its steps in zigzag order.
    /// </summary>
    public static byte[] Scale(byte[] steps, int quality)
    {
        // A quality of 0 would divide by zero below, and one above 100 would make the scale
        // negative.
        quality = Math.Clamp(quality, 1, 100);
        // In per cent: quality 25 gives 200, 75 gives 50, and at 50 both formulas meet at 100,
        // which keeps the steps as they are.
        var scale = quality < 50 ? 5000 / quality : 200 - quality * 2;
        // Adding 50 rounds to the nearest: at quality 75 a step of 16 becomes 850 / 100 = 8. The
        // lower limit matters at quality 100, where the scale is 0 and Transform would divide by
        // 0; the upper one keeps a step within its byte, as 99 at quality 10 would be 495.
        return Array.ConvertAll(steps, step => (byte)Math.Clamp((step * scale + 50) / 100, 1, 255));
    }
}

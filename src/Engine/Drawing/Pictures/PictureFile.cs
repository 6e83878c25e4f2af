using StbImageSharp;

namespace Engine;

/// <summary>Turns the bytes of a PNG or JPEG file into textures; the content tells which it is, not the name.</summary>
public static class PictureFile
{
    internal static readonly string[] Endings = [".png", ".jpg", ".jpeg"];

    /// <summary>No picture is larger; more pixels are damage, for which there would be no memory.</summary>
    private const int MostPixels = 1 << 26;

    /// <summary>A texture that decodes its pixels when they are needed.</summary>
    /// <exception cref="InvalidDataException">It is damaged, or no picture.</exception>
    public static Texture Open(string file, bool isRepeating = false)
    {
        // A scene opens dozens of PNG files: their first bytes are enough.
        Span<byte> start = stackalloc byte[PngReader.StartBytes];
        using (var stream = Resources.OpenFile(file)) start = start[..stream.ReadAtLeast(start, start.Length, throwOnEndOfStream: false)];
        var (width, height) = PngReader.Measure(start) is { } size ? Check(size) : Measure(Resources.ReadFile(file));
        return PictureReader.Open(width, height, () => Resources.ReadFile(file), isRepeating);
    }

    /// <exception cref="InvalidDataException">It is damaged, or no picture.</exception>
    public static Texture Open(byte[] bytes, bool isRepeating = false)
    {
        var (width, height) = Measure(bytes);
        return PictureReader.Open(width, height, () => bytes, isRepeating);
    }

    /// <summary>Lets nothing pass at which the library that reads pictures would stand still.</summary>
    private static (int Width, int Height) Measure(ReadOnlySpan<byte> file) =>
        Check(PngReader.Measure(file) ?? JpegParts.Measure(file) ?? throw new InvalidDataException("This is neither a PNG nor a JPEG picture"));

    private static (int Width, int Height) Check((int Width, int Height) size) =>
        size is { Width: > 0, Height: > 0 } && (long)size.Width * size.Height <= MostPixels ? size : throw new InvalidDataException($"No picture has {size.Width} x {size.Height} pixels");

    /// <summary>
    /// For frames that nobody sees, after a scene was made: settles one of the large pictures that it has opened but not shown yet.
    /// False when none is left.
    /// </summary>
    public static bool SettleNext() => PictureReader.SettleNext();

    /// <summary>Straight alpha, row 0 at the bottom.</summary>
    public static (int Width, int Height, byte[] Pixels) Decode(byte[] bytes)
    {
        Measure(bytes);
        if (PngReader.Read(bytes) is { } ours) return ours;
        var picture = ImageResult.FromMemory(bytes, ColorComponents.RedGreenBlueAlpha);
        FlipRows(picture.Data, picture.Width * 4);
        return (picture.Width, picture.Height, picture.Data);
    }

    internal static void FlipRows(byte[] pixels, int rowBytes)
    {
        var spare = new byte[rowBytes];
        for (int low = 0, high = pixels.Length - rowBytes; low < high; low += rowBytes, high -= rowBytes)
        {
            Buffer.BlockCopy(pixels, low, spare, 0, rowBytes);
            Buffer.BlockCopy(pixels, high, pixels, low, rowBytes);
            Buffer.BlockCopy(spare, 0, pixels, high, rowBytes);
        }
    }
}

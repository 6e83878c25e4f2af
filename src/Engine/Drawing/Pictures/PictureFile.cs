using StbImageSharp;

namespace Engine;

/// <summary>Turns the bytes of a PNG or JPEG file into textures; the content tells which it is, not the name.</summary>
public static class PictureFile
{
    internal static readonly string[] Endings = [".png", ".jpg", ".jpeg"];

    /// <summary>No picture is larger; more pixels are damage, for which there would be no memory.</summary>
    internal const int MostPixels = 1 << 26;

    /// <summary>A texture that decodes its pixels when they are needed.</summary>
    public static Texture Open(string file, bool isRepeating = false)
    {
        using var stream = Resources.OpenFile(file);
        return Open(ImageInfo.FromStream(stream), () => Resources.ReadFile(file), isRepeating);
    }

    /// <exception cref="InvalidDataException">It is damaged, or no picture.</exception>
    public static Texture Open(byte[] bytes, bool isRepeating = false)
    {
        JpegParts.Check(bytes);
        return Open(ImageInfo.FromStream(new MemoryStream(bytes)), () => bytes, isRepeating);
    }

    private static Texture Open(ImageInfo? info, Func<byte[]> file, bool isRepeating)
    {
        if (info is not { } about) throw new InvalidDataException("This is neither a PNG nor a JPEG picture");
        if (about.Width <= 0 || about.Height <= 0 || (long)about.Width * about.Height > MostPixels)
            throw new InvalidDataException($"No picture has {about.Width} x {about.Height} pixels");
        return PictureReader.Open(about.Width, about.Height, file, isRepeating);
    }

    /// <summary>
    /// For frames that nobody sees, after a scene was made: settles one of the large pictures that it has opened but not shown yet.
    /// False when none is left.
    /// </summary>
    public static bool SettleNext() => PictureReader.SettleNext();

    /// <summary>Straight alpha, row 0 at the bottom.</summary>
    public static (int Width, int Height, byte[] Pixels) Decode(byte[] bytes)
    {
        if (PngReader.Read(bytes) is { } ours) return ours;
        JpegParts.Check(bytes);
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

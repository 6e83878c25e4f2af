using StbImageSharp;

namespace Engine;

/// <summary>Turns the bytes of a PNG or JPEG file into textures; the content tells which it is, not the name.</summary>
public static class PictureFile
{
    internal static readonly string[] Endings = [".png", ".jpg", ".jpeg"];

    /// <summary>A texture that decodes its pixels when they are needed.</summary>
    public static Texture Open(string file, bool isRepeating = false)
    {
        using var stream = Resources.OpenFile(file);
        return Open(ImageInfo.FromStream(stream), () => Resources.ReadFile(file), isRepeating);
    }

    public static Texture Open(byte[] bytes, bool isRepeating = false) =>
        Open(ImageInfo.FromStream(new MemoryStream(bytes)), () => bytes, isRepeating);

    private static Texture Open(ImageInfo? info, Func<byte[]> file, bool isRepeating)
    {
        if (info is not { } about) throw new InvalidDataException("This is neither a PNG nor a JPEG picture");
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

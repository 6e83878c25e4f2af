using System.Numerics;
using Engine;

namespace Lumora.App;

/// <summary>Pictures from files, and how they fit.</summary>
public static partial class QVTool
{
    public static Sprite? TextureToSprite(Texture? texture) =>
        texture is null ? null : new Sprite(texture, new PixelRect(0, 0, texture.Width, texture.Height));

    /// <summary>None when there is no such file, or no picture in it.</summary>
    /// <param name="path">A PNG or JPEG file.</param>
    /// <param name="nonReandable">Keeps its pixels only on the graphics processor.</param>
    public static Sprite? GetSprite(string path, bool nonReandable)
    {
        if (!File.Exists(path)) return null;
        var bytes = File.ReadAllBytes(path);
        try
        {
            var (width, height, pixels) = PictureFile.Decode(bytes);
            byte[]? first = pixels;
            return TextureToSprite(nonReandable
                ? new Texture(width, height, () => Interlocked.Exchange(ref first, null) ?? PictureFile.Decode(bytes).Pixels) { HasMipmaps = true }
                : new Texture(width, height, pixels));
        }
        catch (Exception)
        {
            Log.Error($"{Path.GetFileName(path)} holds no whole picture");
            return null;
        }
    }

    /// <summary>Shows a file as large as its shape allows in a slot.</summary>
    public static bool SetImageSprite(Image? image, string path, Vector2 slot)
    {
        if (!Alive(image) || GetSprite(path, nonReandable: true) is not { } sprite) return false;
        image.Sprite = sprite;
        var size = sprite.Texture.Size;
        image.Rect.Size = size * Math.Min(slot.X / size.X, slot.Y / size.Y);
        return true;
    }

    /// <summary>The part of a texture that fills a rectangle: see <see cref="TextureImage.Part"/>.</summary>
    public static Vector4 AutoAdaptImage(InterfaceRect rect, Texture texture) => AutoAdaptImage(rect.Size, texture.Size);

    /// <summary>The part of a picture (left, bottom, width, height as shares) that fills a frame; what sticks out is cut off on both sides.</summary>
    public static Vector4 AutoAdaptImage(Vector2 frame, Vector2 picture)
    {
        var part = frame / picture;
        part /= Math.Max(part.X, part.Y);
        return new Vector4((1 - part.X) / 2, (1 - part.Y) / 2, part.X, part.Y);
    }
}

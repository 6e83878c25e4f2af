using System.Numerics;
using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>
/// Photographs to keep: what a camera sees, and pictures as files. Each photograph renders once, and leaves the camera without a target,
/// so take it with a camera of its own when the first one draws into a texture. Rectangles are left, bottom, width, height.
/// </summary>
public static class QVShot
{
    /// <summary>Of the layout that widths are given in, whatever the window's height.</summary>
    private const float LayoutHeight = 768;

    private static Vector2 Screen => Host.Platform.ScreenSize;

    /// <summary>The main camera's picture, smaller or larger than the window.</summary>
    public static Texture GetScreenShot(float ratio) => Shoot(Screen * ratio, Main(null), Vector2.Zero, Screen * ratio, TextureFormat.RGB24);

    /// <summary>An upright band from the middle; where the window is narrower, what lies beside it stays empty.</summary>
    /// <param name="width">Of the band, in a layout 768 high.</param>
    /// <param name="camera">None for the main one.</param>
    /// <param name="format">What a pixel can hold.</param>
    public static Texture GetScreenShotWithWidth(float width, Camera? camera = null, TextureFormat format = TextureFormat.RGB24)
    {
        var band = new Vector2((int)(Screen.Y / LayoutHeight * width), Screen.Y);
        return Shoot(Screen, Main(camera), new Vector2((Screen.X - band.X) / 2, 0), band, format);
    }

    /// <summary>All that the camera sees, in the size of the rectangle.</summary>
    public static Texture GetScreenShotWithRect(Vector4 rect, Camera? camera = null, TextureFormat format = TextureFormat.RGB24)
    {
        var size = new Vector2(rect.Z, rect.W);
        return Shoot(size, Main(camera), Vector2.Zero, size, format);
    }

    /// <summary>A rectangle of what the camera sees when it draws in a size of its own. Soft also where it is shown small.</summary>
    /// <param name="isSmooth">Edges are soft in its full size, too, which takes four times as long.</param>
    public static Texture GetScreenShotOfPart(Vector2 whole, Vector4 rect, Camera camera, bool isSmooth = false)
    {
        var size = new Vector2(rect.Z, rect.W);
        var own = camera.OwnProjection;
        camera.OwnProjection = camera.Projection * CutTo(whole, rect);
        try
        {
            var picture = Shoot(size, [camera], Vector2.Zero, size, TextureFormat.RGB24, isSmooth);
            return new Texture(picture.Width, picture.Height, picture.Pixels) { HasMipmaps = true };
        }
        finally
        {
            camera.OwnProjection = own;
        }
    }

    /// <summary>From the clip space of a whole picture to that of a rectangle of it: nothing beside it is drawn.</summary>
    private static Matrix4x4 CutTo(Vector2 whole, Vector4 rect)
    {
        var scale = whole / new Vector2(rect.Z, rect.W);
        var middle = (new Vector2(rect.X, rect.Y) * 2 + new Vector2(rect.Z, rect.W)) / whole - Vector2.One;
        var matrix = Matrix4x4.CreateScale(scale.X, scale.Y, 1);
        (matrix.M41, matrix.M42) = (-middle.X * scale.X, -middle.Y * scale.Y);
        return matrix;
    }

    /// <summary>What lies in a rectangle of the screen, with soft edges.</summary>
    public static Texture GetScreenShotWithRectaa(Vector4 rect, Camera? camera = null) =>
        Shoot(Screen, Main(camera), new Vector2(rect.X, rect.Y), new Vector2(rect.Z, rect.W), TextureFormat.RGB24, isSmooth: true);

    /// <summary>A rectangle of what several cameras draw over each other.</summary>
    public static Texture CaptureCameras(Vector4 rect, IEnumerable<Camera?> cameras) =>
        Shoot(Screen, cameras, new Vector2(rect.X, rect.Y), new Vector2(rect.Z, rect.W), TextureFormat.RGB24);

    private static Camera[] Main(Camera? camera) => [camera ?? Camera.Main ?? throw new InvalidOperationException("There is no camera to take a picture with")];

    private static Texture Shoot(Vector2 whole, IEnumerable<Camera?> cameras, Vector2 corner, Vector2 size, TextureFormat format, bool isSmooth = false)
    {
        var target = new Texture((int)whole.X, (int)whole.Y) { IsTarget = true, IsSmooth = isSmooth };
        try
        {
            foreach (var camera in cameras)
            {
                if (!Alive(camera)) continue;
                camera.Target = target;
                try
                {
                    camera.Render();
                }
                finally
                {
                    camera.Target = null;
                }
            }
            target.ReadBack();
        }
        finally
        {
            target.Release();
        }
        var picture = Cut(target, (int)corner.X, (int)corner.Y, (int)size.X, (int)size.Y);
        format.Fit(LumoTexture.PixelsOf(picture));
        return picture;
    }

    private static Texture Cut(Texture from, int left, int bottom, int width, int height)
    {
        var part = new Texture(width, height);
        var source = LumoTexture.PixelsOf(from);
        var pixels = LumoTexture.PixelsOf(part);
        var (start, end) = (Math.Max(0, -left), Math.Min(width, from.Width - left));
        for (var y = Math.Max(0, -bottom); y < Math.Min(height, from.Height - bottom) && start < end; y++)
            source.Slice((bottom + y) * from.Width + left + start, end - start).CopyTo(pixels[(y * width + start)..]);
        return part;
    }

    /// <summary>A copy in another size, each pixel mixed from four. For small pictures: shrinking to less than half skips pixels.</summary>
    public static Texture ScaleTexture(Texture source, int width, int height)
    {
        var scaled = new Texture(width, height);
        var to = LumoTexture.PixelsOf(scaled);
        for (var y = 0; y < height; y++)
        {
            var (row, nextRow, up) = Between((float)y / height, source.Height);
            for (var x = 0; x < width; x++)
            {
                var (column, nextColumn, right) = Between((float)x / width, source.Width);
                var lower = Color.Lerp(At(source, column, row), At(source, nextColumn, row), right);
                var upper = Color.Lerp(At(source, column, nextRow), At(source, nextColumn, nextRow), right);
                to[y * width + x] = Color.Lerp(lower, upper, up).ToBytes();
            }
        }
        return scaled;
    }

    private static Color At(Texture texture, int x, int y) => Color.FromBytes(LumoTexture.PixelsOf(texture)[y * texture.Width + x]);

    /// <summary>The two pixels whose middles a share of a side lies between, and how near the second one is.</summary>
    private static (int First, int Second, float Share) Between(float share, int count)
    {
        var at = Math.Max(0, share * count - 0.5f);
        return ((int)at, Math.Min((int)at + 1, count - 1), at - (int)at);
    }

    /// <summary>Writes a PNG picture, whatever the name ends with, into the folder for passing things. Gives the file's path, and "" without a picture.</summary>
    public static string SaveTexture(string fileName, Texture? texture)
    {
        if (texture is null) return "";
        var path = Path.Combine(Host.Settings.CacheFolder, fileName);
        SafeFile.Write(path, PngWriter.Encode(texture));
        return path;
    }

    /// <summary>Where a picture lies that is to stay, among the player's own things.</summary>
    public static string GetTexturePersistentDataPath(string name) => Path.Combine(Host.Settings.DataFolder, $"{name}.png");

    public static void SaveTextureToPersistentDataPath(Texture texture, string name) =>
        SafeFile.Write(GetTexturePersistentDataPath(name), PngWriter.Encode(texture));

    public static void DeleteTextureInPersistentDataPath(string name)
    {
        if (File.Exists(GetTexturePersistentDataPath(name))) File.Delete(GetTexturePersistentDataPath(name));
    }
}

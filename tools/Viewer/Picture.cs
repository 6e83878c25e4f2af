using Engine;

namespace Viewer;

internal static class Picture
{
    public static void Save(string file)
    {
        var size = Host.Platform.ScreenSize;
        var shot = Texture.OfScreen(new PixelRect(0, 0, (int)size.X, (int)size.Y));
        SafeFile.Write(Path.GetFullPath(file), PngWriter.Encode(shot));
    }
}

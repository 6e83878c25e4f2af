using Engine;

namespace Viewer;

internal static class Picture
{
    public static void Save(string file)
    {
        var size = Host.Platform.ScreenSize;
        var shot = new Texture((int)size.X, (int)size.Y);
        Host.Platform.Graphics.ReadPixels(null, new PixelRect(0, 0, shot.Width, shot.Height), shot.Pixels);
        SafeFile.Write(Path.GetFullPath(file), PngWriter.Encode(shot));
    }
}

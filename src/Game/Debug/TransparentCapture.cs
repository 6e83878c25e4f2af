using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Debug;

/// <summary>Photographs of what the main camera sees, without its background: taken over black and over white, which tells how clear each pixel is.</summary>
public static class TransparentCapture
{
    /// <summary>Writes the whole screen as a picture into a folder among the player's data.</summary>
    public static void captureScreenshot(string category, string fileName)
    {
        var path = Path.Combine(Host.Settings.DataFolder, category, fileName);
        var picture = captureScreenshot();
        Log.Info($"capture path = {path}");
        FileWork.DoUnwatched("The picture can't be written", () => SafeFile.Write(path, PngWriter.Encode(picture)));
    }

    public static Texture captureScreenshot() => capture(new Vector4(0, 0, Host.Platform.ScreenSize.X, Host.Platform.ScreenSize.Y));

    /// <param name="rect">Left, bottom, width and height in pixels.</param>
    public static Texture capture(Vector4 rect) => Shoot(rect, fixAlpha: true);

    /// <summary>As the main camera shows it now.</summary>
    public static Texture captureView(Vector4 rect) => Shoot(rect, fixAlpha: false);

    private static Texture Shoot(Vector4 rect, bool fixAlpha) =>
        LumoShot.CaptureScreen(rect, fixAlpha: fixAlpha) ?? throw new InvalidOperationException("There is no camera to take a picture with");

    /// <summary>The colour that looks like the first over black and like the second over white.</summary>
    public static Color getColor(Color b, Color w)
    {
        LumoShot.CorrectWhiteBgColor(ref w, b);
        return w;
    }

    public static float getAlpha(float b, float w) => 1 + b - w;
}

using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>
/// Photographs of what a camera sees, in memory. A rectangle is left, bottom, width, height in the camera's pixels.
/// </summary>
public static class LumoShot
{
    /// <summary>Renders now, in a size of its own, without a trace on the window.</summary>
    /// <param name="capture">Which part.</param>
    /// <param name="camera">None for the main one.</param>
    /// <param name="scale">How much larger than on the screen.</param>
    /// <param name="format">What a pixel of the result can hold.</param>
    /// <param name="antiAliasing">More than 1 for soft edges.</param>
    /// <param name="fixAlpha">Cuts out what the camera sees: its background becomes see-through.</param>
    public static Texture? CaptureScreen(
        Vector4 capture, Camera? camera = null, float scale = 1, TextureFormat format = TextureFormat.ARGB32, int antiAliasing = 1, bool fixAlpha = false)
    {
        camera ??= Camera.Main;
        if (camera is null)
        {
            Log.Error("LumoShot->CaptureScreenshot: NO available camera!");
            return null;
        }
        if (RetainRenderTexture(ref capture, camera, scale, format, antiAliasing) is not { } target) return null;
        var before = camera.Target;
        camera.Target = target;
        try
        {
            return fixAlpha ? CaptureRectFixAlphaTexture(capture, camera, format) : CaptureRectTexture(capture, camera, format);
        }
        finally
        {
            camera.Target = before;
            ReleaseRenderTexture(target);
        }
    }

    /// <summary>A texture for the camera to draw into; the rectangle changes with its scale.</summary>
    public static Texture? RetainRenderTexture(ref Vector4 capture, Camera camera, float scale, TextureFormat format, int antiAliasing)
    {
        if (format == TextureFormat.Alpha8)
        {
            Log.Error($"LumoShot->CaptureScreenshot: texture format [{format}] NOT supported!");
            return null;
        }
        var size = new Vector2(camera.PixelArea.Width, camera.PixelArea.Height);
        if (MathF.Abs(scale - 1) > 1e-6f)
        {
            size = LumoMath.Round(size * scale);
            capture = LumoMath.Scale(capture, scale);
        }
        capture = LumoMath.Round(capture);
        return new Texture((int)size.X, (int)size.Y) { IsTarget = true, IsSmooth = antiAliasing > 1 };
    }

    public static void ReleaseRenderTexture(Texture texture) => texture.Release();

    /// <summary>Renders, and takes a part of the camera's target, or of the window when it has none.</summary>
    public static Texture CaptureRectTexture(Vector4 rect, Camera camera, TextureFormat format)
    {
        camera.Render();
        var picture = new Texture((int)rect.Z, (int)rect.W);
        Host.Platform.Graphics.ReadPixels(camera.Target, new PixelRect((int)rect.X, (int)rect.Y, picture.Width, picture.Height), picture.Pixels);
        format.Fit(LumoTexture.PixelsOf(picture));
        return picture;
    }

    /// <summary>Renders on black and on white: where both differ, the background shines through.</summary>
    public static Texture CaptureRectFixAlphaTexture(Vector4 rect, Camera camera, TextureFormat format)
    {
        var (clear, background) = (camera.Clear, camera.Background);
        try
        {
            camera.Clear = ClearMode.Color;
            camera.Background = Color.Black;
            var black = CaptureRectTexture(rect, camera, format);
            camera.Background = Color.White;
            var white = CaptureRectTexture(rect, camera, format);
            CorrectWhiteBgTextureColors(white, black);
            return white;
        }
        finally
        {
            (camera.Clear, camera.Background) = (clear, background);
        }
    }

    /// <summary>Writes the picture without a background into the white one.</summary>
    public static void CorrectWhiteBgTextureColors(Texture white, Texture black)
    {
        var onWhite = LumoTexture.PixelsOf(white);
        var onBlack = LumoTexture.PixelsOf(black);
        for (var i = 0; i < onWhite.Length; i++)
        {
            if (onBlack[i] == 0) continue;
            var color = Color.FromBytes(onWhite[i]);
            CorrectWhiteBgColor(ref color, Color.FromBytes(onBlack[i]));
            onWhite[i] = color.ToBytes();
        }
    }

    /// <summary>The colour that looks like the one on white and like the other on black.</summary>
    public static void CorrectWhiteBgColor(ref Color white, Color black)
    {
        var alpha = black.R + 1 - white.R;
        white = alpha <= 0 ? Color.Clear : new Color(black.R / alpha, black.G / alpha, black.B / alpha, alpha);
    }

    /// <summary>At the end of the frame while the game runs, at once otherwise.</summary>
    public static void DestroyObject(EngineObject target)
    {
        if (Host.IsRunning) SceneObject.Destroy(target);
        else SceneObject.DestroyNow(target);
    }
}

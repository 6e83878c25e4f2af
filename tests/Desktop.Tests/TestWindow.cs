using System.Numerics;
using Engine;
using Engine.Desktop;

namespace Desktop.Tests;

/// <summary>One real window for all tests: 400 by 300 pixels, everything 10 units high, plain black behind.</summary>
internal static class TestWindow
{
    public const int Width = 400, Height = 300;

    private static DesktopPlatform? _platform;
    private static bool _isTried;

    /// <summary>Starts the engine anew with one camera at the origin that looks along -Z.</summary>
    public static Camera Open()
    {
        if (!_isTried)
        {
            _isTried = true;
            if (VirtualScreen.Start()) _platform = new DesktopPlatform(new DesktopSettings { Title = "Tests", Width = Width, Height = Height, IsSmooth = false });
        }
        Assert.SkipWhen(_platform is null, "there is no screen, and no Xvfb to pretend one");
        Host.Start(_platform, new HostSettings { DataFolder = Path.Combine(Path.GetTempPath(), "confetti-window-tests") });
        Time.TargetFrameRate = 0;
        return new SceneObject("Camera").Add<Camera>(c => (c.IsOrthographic, c.OrthographicSize, c.NearPlane, c.Background) = (true, 5, -50, Color.Black));
    }

    /// <summary>Of the last frame.</summary>
    public static int DrawCalls => _platform!.DrawCalls;

    /// <summary>Runs two frames and reads the picture.</summary>
    public static Texture Picture()
    {
        Texture? picture = null;
        _platform!.Frame(1 / 60d);
        _platform.Frame(1 / 60d, () => picture = Texture.OfScreen(new PixelRect(0, 0, Width, Height)));
        return picture!;
    }

    /// <summary>The colour at a point of the world, as "#RRGGBB".</summary>
    public static string At(this Texture picture, float x, float y)
    {
        var pixel = new Vector2(Width / 2f, Height / 2f) + new Vector2(x, y) * (Height / 10f);
        var i = ((int)pixel.Y * Width + (int)pixel.X) * 4;
        return $"#{picture.Pixels[i]:X2}{picture.Pixels[i + 1]:X2}{picture.Pixels[i + 2]:X2}";
    }
}

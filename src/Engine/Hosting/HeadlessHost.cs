using System.Numerics;

namespace Engine;

/// <summary>Runs the whole game without a window: time passes only when a test says so, and a hand taps where it points.</summary>
public sealed class HeadlessHost : IDisposable
{
    private const double FrameTime = 1 / 60d;

    private readonly string? _ownFolder;

    /// <param name="settings">Without a data folder the host makes a temporary one and removes it at the end.</param>
    public HeadlessHost(HostSettings? settings = null)
    {
        settings ??= new HostSettings();
        if (settings.DataFolder.Length == 0)
            settings = settings with { DataFolder = _ownFolder = Directory.CreateTempSubdirectory("confetti-").FullName };
        Host.Start(Platform, settings);
    }

    public HeadlessPlatform Platform { get; } = new();

    public void Frames(int count)
    {
        for (var i = 0; i < count && !Host.QuitAsked; i++)
        {
            Platform.RealTime += FrameTime;
            Host.Frame(FrameTime);
        }
    }

    public void Seconds(double seconds) => Frames((int)Math.Ceiling(seconds / FrameTime));

    /// <summary>Runs until the test holds; false when it doesn't within the given game time.</summary>
    public bool Until(Func<bool> test, double seconds = 30)
    {
        for (var left = seconds; left > 0; left -= FrameTime)
        {
            if (test()) return true;
            Frames(1);
        }
        return test();
    }

    /// <summary>Presses at a point of the screen (pixels, origin bottom left), and releases two frames later.</summary>
    public void Tap(Vector2 at) => Drag(at, at, 2);

    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        Platform.Next.Pointer = from;
        Frames(1);
        Platform.Next.PointerDown = true;
        for (var i = 1; i <= frames; i++)
        {
            Frames(1);
            Platform.Next.Pointer = Vector2.Lerp(from, to, (float)i / frames);
        }
        Frames(1);
        Platform.Next.PointerDown = false;
        Frames(1);
    }

    /// <summary>Presses and releases Escape.</summary>
    public void Back()
    {
        Platform.Next.BackDown = true;
        Frames(1);
        Platform.Next.BackDown = false;
        Frames(1);
    }

    public void Dispose()
    {
        Host.Quit();
        if (_ownFolder is not null) Directory.Delete(_ownFolder, recursive: true);
    }
}

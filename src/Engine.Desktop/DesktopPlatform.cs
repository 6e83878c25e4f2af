using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>The game's window, and the loop that runs the engine in it.</summary>
public sealed class DesktopPlatform : IPlatform, IDisposable
{
    /// <summary>After a closed lid or a slow load the game goes on where it was, instead of leaping.</summary>
    private const double LongestStep = 0.25;

    private readonly DesktopGraphics _graphics;
    private readonly DesktopAudio _audio;
    private readonly System.Diagnostics.Stopwatch _clock = System.Diagnostics.Stopwatch.StartNew();
    private bool _isFocused = true, _isMinimized;
    private int _frameRate;
    private double _lastFrame;

    public DesktopPlatform(DesktopSettings settings)
    {
        DesktopWindow.Open(settings);
        _graphics = new DesktopGraphics(settings.IsSmooth);
        _audio = new DesktopAudio();
    }

    public double RealTime => _clock.Elapsed.TotalSeconds;

    public Vector2 ScreenSize => new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());

    public float DotsPerInch => 96 * Math.Max(1, Raylib.GetWindowScaleDPI().Y);

    public string SystemLanguage => CultureInfo.CurrentUICulture.Name.Replace('-', '_');

    public IGraphicsDevice Graphics => _graphics;

    public IAudioDevice Audio => _audio;

    public int DrawCalls => _graphics.DrawCalls;

    /// <summary>Takes the place of mouse and keyboard, for pictures of a scene that somebody is playing.</summary>
    public Action<InputFrame>? InputFrom { get; set; }

    public void ReadInput(InputFrame input)
    {
        if (InputFrom is not null) InputFrom(input);
        else DesktopInput.Read(input);
    }

    public void OpenAddress(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "https" or "http") Raylib.OpenURL(uri.AbsoluteUri);
    }

    /// <summary>Runs until the window is closed or the game asks to end.</summary>
    public void Run()
    {
        // A log-off or Ctrl+C ends the game as properly as its close button does.
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndProperly);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndProperly);
        _lastFrame = RealTime;
        while (!Host.QuitAsked && !Raylib.WindowShouldClose())
        {
            WatchWindow();
            if (_isMinimized)
            {
                Thread.Sleep(50);
                Raylib.PollInputEvents();
                continue;
            }
            var now = RealTime;
            Frame(Math.Min(now - _lastFrame, LongestStep));
            _lastFrame = now;
        }
    }

    private static void EndProperly(PosixSignalContext signal)
    {
        signal.Cancel = true;
        Host.AskQuit();
    }

    /// <summary>One frame of a given length.</summary>
    /// <param name="step">Seconds.</param>
    /// <param name="onDrawn">Runs while the finished picture can still be read.</param>
    public void Frame(double step, Action? onDrawn = null)
    {
        if (_frameRate != Time.TargetFrameRate) Raylib.SetTargetFPS(_frameRate = Time.TargetFrameRate);
        Raylib.BeginDrawing();
        _graphics.NextFrame();
        Host.Frame(step);
        onDrawn?.Invoke();
        Raylib.EndDrawing();
        // Closing, minimising and focus arrive with the events that the line above has read.
        WatchWindow();
    }

    private void WatchWindow()
    {
        if (_isFocused != Raylib.IsWindowFocused()) Host.Focus(_isFocused = !_isFocused);
        if (_isMinimized != Raylib.IsWindowMinimized()) Host.Pause(_isMinimized = !_isMinimized);
    }

    public void Dispose()
    {
        Host.Quit();
        _audio.Dispose();
        Raylib.CloseWindow();
    }
}

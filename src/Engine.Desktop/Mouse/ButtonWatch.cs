using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;

namespace Engine.Desktop;

/// <summary>
/// Hears on a thread of its own when and where the main button goes down and up. raylib only tells how things stand when a frame
/// begins: on a slow laptop half of a child's taps would be lost, or would hit what the mouse has come to meanwhile.
/// </summary>
internal static class ButtonWatch
{
    /// <summary>After a long load nobody remembers what was clicked before; but the first pictures of a page may take half a second each.</summary>
    private static readonly TimeSpan Longest = TimeSpan.FromSeconds(1);

    private static readonly ConcurrentQueue<ButtonChange> Heard = new();
    private static bool _isStarted;

    /// <summary>It works here: what raylib knows comes from here, too, sooner or later.</summary>
    public static bool HasHeard { get; private set; }

    /// <summary>The oldest change that nobody has taken yet.</summary>
    public static bool TryTake(out ButtonChange change)
    {
        if (!_isStarted) Start();
        while (Heard.TryDequeue(out change))
            if (!change.IsDown || Stopwatch.GetElapsedTime(change.At) < Longest) return true;
        return false;
    }

    private static void Start()
    {
        _isStarted = true;
        try
        {
            Action? listen = OperatingSystem.IsLinux() ? X11Record.Open(Tell) ?? X11Button.Open(Tell)
                : OperatingSystem.IsWindows() ? () => SampledButton.Watch(WindowsButton.Ask, Tell)
                : OperatingSystem.IsMacOS() ? () => SampledButton.Watch(MacButton.Ask, Tell) : null;
            if (listen is not null) new Thread(() => Listen(listen)) { IsBackground = true, Name = "Mouse button" }.Start();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Warning($"Very quick taps can't be heard: {e.Message}");
        }
    }

    /// <summary>Without the thread there is still what raylib tells.</summary>
    private static void Listen(Action listen)
    {
        try
        {
            listen();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            Console.Error.WriteLine($"Very quick taps can't be heard: {e.Message}");
        }
    }

    private static void Tell(bool isDown, Vector2 place)
    {
        HasHeard = true;
        Heard.Enqueue(new ButtonChange(isDown, place, Stopwatch.GetTimestamp()));
    }
}

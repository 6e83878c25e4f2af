using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// At a log-in, or just after another program has left it, an X server may answer a few seconds later than the game starts. The window library
/// asks it only once.
/// </summary>
internal static partial class LateScreen
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10), Pause = TimeSpan.FromMilliseconds(100);

    /// <summary>Ends at once where no screen is to be expected.</summary>
    /// <returns>A connection to be closed when the window is open: without any, the server may begin anew.</returns>
    public static nint Await()
    {
        if (!OperatingSystem.IsLinux() || string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))) return 0;
        try
        {
            for (var began = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(began) < Patience; Thread.Sleep(Pause))
                if (XOpenDisplay(0) is var screen and not 0) return screen;
        }
        catch (DllNotFoundException e)
        {
            Console.Error.WriteLine($"Nobody can be asked whether there is a screen: {e.Message}");
        }
        return 0;
    }

    public static void Release(nint screen)
    {
        if (screen != 0) _ = XCloseDisplay(screen);
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}

using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Lets the system keep the screen on for whoever watches without touching anything. Where it can't, nothing happens.</summary>
internal static partial class ScreenSaver
{
    private const uint UntilChanged = 0x80000000, NeedsScreen = 2;

    private static nint _display;

    public static void Suspend(bool isSuspended)
    {
        try
        {
            if (OperatingSystem.IsWindows()) _ = SetThreadExecutionState(UntilChanged | (isSuspended ? NeedsScreen : 0));
            else if (OperatingSystem.IsLinux()) SuspendX(isSuspended);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Debug($"The screen can't be kept on: {e.Message}");
        }
    }

    /// <summary>The server forgets the wish with the connection that made it.</summary>
    private static void SuspendX(bool isSuspended)
    {
        if (_display == 0) _display = XOpenDisplay(0);
        if (_display == 0 || XScreenSaverQueryExtension(_display, out _, out _) == 0) return;
        XScreenSaverSuspend(_display, isSuspended ? 1 : 0);
        _ = XFlush(_display);
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libXss.so.1")]
    private static partial int XScreenSaverQueryExtension(nint display, out int firstEvent, out int firstError);

    [LibraryImport("libXss.so.1")]
    private static partial void XScreenSaverSuspend(nint display, int isSuspended);
}

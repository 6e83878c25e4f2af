using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Finds the taps that begin and end between two frames. Raylib tells only how the mouse button stands at a frame's start,
/// so a tap on a touchpad, or any tap in a slow moment, would go unheard; the system itself has counted it.
/// </summary>
internal static partial class QuickTaps
{
    private const int LeftButton = 1, RightButton = 2, ButtonsAreSwapped = 23, CombinedSession = 0, LeftMouseDown = 1;

    private static LinuxPresses? _presses;
    private static uint _counted;
    private static bool _wasDown;

    public static void Listen()
    {
        if (OperatingSystem.IsLinux()) _presses ??= LinuxPresses.TryOpen();
        WasPressed();
    }

    /// <summary>Whether the button counts as down in this frame; to be asked once a frame.</summary>
    public static bool IsDown()
    {
        var wasTapped = WasPressed() && !_wasDown && Raylib.IsWindowFocused() && Raylib.IsCursorOnScreen();
        return _wasDown = Raylib.IsMouseButtonDown(MouseButton.Left) || wasTapped;
    }

    /// <summary>Whether the main button went down since the last call, wherever the pointer was.</summary>
    private static bool WasPressed()
    {
        if (OperatingSystem.IsWindows())
            return (GetAsyncKeyState(GetSystemMetrics(ButtonsAreSwapped) == 0 ? LeftButton : RightButton) & 1) != 0;
        if (!OperatingSystem.IsMacOS()) return _presses?.Take() ?? false;
        var before = _counted;
        _counted = CGEventSourceCounterForEventType(CombinedSession, LeftMouseDown);
        return _counted != before;
    }

    [LibraryImport("user32")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("user32")]
    private static partial int GetSystemMetrics(int index);

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static partial uint CGEventSourceCounterForEventType(int source, int type);
}

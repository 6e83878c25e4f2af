using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Hears presses that end before the next frame, as a tap on a touchpad does: raylib only tells how a button stands when it looks,
/// and on a slow laptop half of a child's taps would be lost. The system is asked itself.
/// </summary>
internal static unsafe partial class QuickPress
{
    private const int MainButton = 1, SecondButton = 2;

    private static readonly Func<bool> Ask = Choose();

    /// <summary>Whether the main button went down since the last call, here or anywhere else on the screen.</summary>
    public static bool Take() => Ask();

    private static Func<bool> Choose()
    {
        try
        {
            if (OperatingSystem.IsWindows()) return AskWindows();
            if (OperatingSystem.IsMacOS()) return AskMac();
            if (OperatingSystem.IsLinux() && X11Presses.TryOpen()) return X11Presses.Take;
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Warning($"Very quick taps can't be heard: {e.Message}");
        }
        return static () => false;
    }

    private static Func<bool> AskWindows()
    {
        // It counts the buttons of the mouse itself; left-handed people may have them swapped.
        const int AreSwapped = 23;
        var button = GetSystemMetrics(AreSwapped) != 0 ? SecondButton : MainButton;
        return () => (GetAsyncKeyState(button) & 1) != 0;
    }

    private static Func<bool> AskMac()
    {
        const int Hardware = 1, LeftDown = 1;
        var known = CGEventSourceCounterForEventType(Hardware, LeftDown);
        return () =>
        {
            var (before, now) = (known, CGEventSourceCounterForEventType(Hardware, LeftDown));
            known = now;
            return now != before;
        };
    }

    [LibraryImport("user32")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("user32")]
    private static partial int GetSystemMetrics(int index);

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static partial uint CGEventSourceCounterForEventType(int state, int type);

    /// <summary>A connection of its own, on which the X server tells every press.</summary>
    private static partial class X11Presses
    {
        private const int GenericEvent = 35, RawButtonPress = 15, AllMasterDevices = 1;

        /// <summary>Places in the server's records.</summary>
        private const int KindAt = 36, DataAt = 48, ButtonAt = 56;

        private static nint _display;

        public static bool TryOpen()
        {
            _display = XOpenDisplay(0);
            if (_display == 0 || XQueryExtension(_display, "XInputExtension", out _, out _, out _) == 0) return false;
            var (major, minor) = (2, 2);
            if (XIQueryVersion(_display, ref major, ref minor) != 0) return false;
            var kinds = stackalloc byte[2] { 0, 1 << (RawButtonPress - 8) };
            var wanted = new EventMask { Device = AllMasterDevices, Length = 2, Kinds = kinds };
            XISelectEvents(_display, XDefaultRootWindow(_display), &wanted, 1);
            XFlush(_display);
            return true;
        }

        public static bool Take()
        {
            var pressed = false;
            var record = stackalloc byte[192];
            while (XPending(_display) > 0)
            {
                XNextEvent(_display, record);
                if (*(int*)record != GenericEvent || XGetEventData(_display, record) == 0) continue;
                pressed |= *(int*)(record + KindAt) == RawButtonPress && *(int*)(*(nint*)(record + DataAt) + ButtonAt) == MainButton;
                XFreeEventData(_display, record);
            }
            return pressed;
        }

        [StructLayout(LayoutKind.Sequential)]
        private struct EventMask
        {
            public int Device;
            public int Length;
            public byte* Kinds;
        }

        [LibraryImport("libX11.so.6")]
        private static partial nint XOpenDisplay(nint name);

        [LibraryImport("libX11.so.6")]
        private static partial nint XDefaultRootWindow(nint display);

        [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
        private static partial int XQueryExtension(nint display, string name, out int code, out int firstEvent, out int firstError);

        [LibraryImport("libX11.so.6")]
        private static partial int XFlush(nint display);

        [LibraryImport("libX11.so.6")]
        private static partial int XPending(nint display);

        [LibraryImport("libX11.so.6")]
        private static partial int XNextEvent(nint display, byte* record);

        [LibraryImport("libX11.so.6")]
        private static partial int XGetEventData(nint display, byte* record);

        [LibraryImport("libX11.so.6")]
        private static partial void XFreeEventData(nint display, byte* record);

        [LibraryImport("libXi.so.6")]
        private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

        [LibraryImport("libXi.so.6")]
        private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
    }
}

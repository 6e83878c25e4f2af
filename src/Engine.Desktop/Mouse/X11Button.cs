using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>A connection of its own, on which the X server tells every press and release; where it keeps no <see cref="X11Record"/>.</summary>
internal static unsafe partial class X11Button
{
    private const int GenericEvent = 35, RawButtonPress = 15, RawButtonRelease = 16, AllMasterDevices = 1, MainButton = 1;

    /// <summary>Places in the server's records.</summary>
    private const int KindAt = 36, DataAt = 48, ButtonAt = 56;

    /// <summary>Gives what listens for ever; none when the server can't tell.</summary>
    public static Action? Open(Action<bool, Vector2> tell)
    {
        var display = XOpenDisplay(0);
        if (display == 0 || XQueryExtension(display, "XInputExtension", out _, out _, out _) == 0) return null;
        var (major, minor) = (2, 2);
        if (XIQueryVersion(display, ref major, ref minor) != 0) return null;
        var kinds = stackalloc byte[3] { 0, 1 << (RawButtonPress - 8), 1 << (RawButtonRelease - 16) };
        var wanted = new EventMask { Device = AllMasterDevices, Length = 3, Kinds = kinds };
        XISelectEvents(display, XDefaultRootWindow(display), &wanted, 1);
        XFlush(display);
        return () => Listen(display, tell);
    }

    private static void Listen(nint display, Action<bool, Vector2> tell)
    {
        var record = stackalloc byte[192];
        while (true)
        {
            XNextEvent(display, record);
            if (*(int*)record != GenericEvent || XGetEventData(display, record) == 0) continue;
            var (kind, button) = (*(int*)(record + KindAt), *(int*)(*(nint*)(record + DataAt) + ButtonAt));
            XFreeEventData(display, record);
            if (button != MainButton || kind is not (RawButtonPress or RawButtonRelease)) continue;
            // Raw records have no place; the pointer is still where it was a moment ago.
            XQueryPointer(display, XDefaultRootWindow(display), out _, out _, out var x, out var y, out _, out _, out _);
            tell(kind == RawButtonPress, new Vector2(x, y));
        }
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

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int code, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, byte* record);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, byte* record);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, byte* record);

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryPointer(nint display, nint window, out nint root, out nint child, out int rootX, out int rootY, out int x, out int y, out uint buttons);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}

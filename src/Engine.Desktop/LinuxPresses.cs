using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>A second line to the X server that hears each press of a mouse button, however short it was.</summary>
internal sealed unsafe partial class LinuxPresses
{
    private const int RawButtonPress = 15, MasterDevices = 1, GenericEvent = 35, MainButton = 1;

    private readonly nint _display;
    private readonly int _extension;

    private LinuxPresses(nint display, int extension) => (_display, _extension) = (display, extension);

    /// <summary>Nothing where there is no X server, or one that is too old.</summary>
    public static LinuxPresses? TryOpen()
    {
        try
        {
            var display = XOpenDisplay(null);
            if (display == 0) return null;
            var (major, minor) = (2, 0);
            if (XQueryExtension(display, "XInputExtension", out var extension, out _, out _) != 0 && XIQueryVersion(display, ref major, ref minor) == 0)
            {
                var kinds = stackalloc byte[4] { 0, 1 << (RawButtonPress - 8), 0, 0 };
                var mask = new EventMask { Device = MasterDevices, Length = 4, Kinds = kinds };
                _ = XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
                _ = XFlush(display);
                return new LinuxPresses(display, extension);
            }
            _ = XCloseDisplay(display);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Then the game hears only what lasts a frame.
        }
        return null;
    }

    /// <summary>Whether the main button was pressed since the last call.</summary>
    public bool Take()
    {
        var isPressed = false;
        while (XPending(_display) > 0)
        {
            EventData e;
            _ = XNextEvent(_display, &e);
            if (e.Type != GenericEvent || e.Extension != _extension || XGetEventData(_display, &e) == 0) continue;
            isPressed |= e.Kind == RawButtonPress && e.Press->Button == MainButton;
            XFreeEventData(_display, &e);
        }
        return isPressed;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct EventMask
    {
        public int Device, Length;
        public byte* Kinds;
    }

    /// <summary>The library writes 24 long words, whatever the event.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    private struct EventData
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public uint Cookie;
        public PressData* Press;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct PressData
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public nuint Time;
        public int Device, Source, Button;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, EventData* e);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, EventData* e);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, EventData* e);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nuint window, EventMask* masks, int count);
}

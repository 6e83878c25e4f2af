using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>The X server's own record of every press and release, each with its place: also on a computer that is too busy to ask at once.</summary>
internal static unsafe partial class X11Record
{
    private const int ButtonPress = 4, ButtonRelease = 5, AllClients = 3, FromServer = 0, MainButton = 1;

    /// <summary>Where the server's events have their place.</summary>
    private const int XAt = 20, YAt = 22;

    private static Action<bool, Vector2> _tell = static (_, _) => { };

    /// <summary>Gives what listens for ever; none when the server keeps no record.</summary>
    public static Action? Open(Action<bool, Vector2> tell)
    {
        try
        {
            var (control, data) = (XOpenDisplay(0), XOpenDisplay(0));
            if (control == 0 || data == 0 || XRecordQueryVersion(control, out _, out _) == 0) return null;
            var range = XRecordAllocRange();
            (range->FirstEvent, range->LastEvent) = (ButtonPress, ButtonRelease);
            nuint clients = AllClients;
            var record = XRecordCreateContext(control, 0, &clients, 1, &range, 1);
            _ = XSync(control, 0);
            if (record == 0) return null;
            _tell = tell;
            return () => XRecordEnableContext(data, record, &Hear, 0);
        }
        catch (DllNotFoundException)
        {
            return null;
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(nint closure, Entry* entry)
    {
        var e = entry->Event;
        if (entry->Category == FromServer && e is not null && e[1] == MainButton && e[0] is ButtonPress or ButtonRelease)
            _tell(e[0] == ButtonPress, new Vector2(*(short*)(e + XAt), *(short*)(e + YAt)));
        XRecordFreeData(entry);
    }

    [StructLayout(LayoutKind.Explicit, Size = 32)]
    private struct EventRange
    {
        [FieldOffset(18)] public byte FirstEvent;
        [FieldOffset(19)] public byte LastEvent;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Entry
    {
        public nuint Client, Time, Sequence;
        public int Category, IsSwapped;
        public byte* Event;
        public nuint Length;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);

    [LibraryImport("libXtst.so.6")]
    private static partial int XRecordQueryVersion(nint display, out int major, out int minor);

    [LibraryImport("libXtst.so.6")]
    private static partial EventRange* XRecordAllocRange();

    [LibraryImport("libXtst.so.6")]
    private static partial nuint XRecordCreateContext(nint display, int flags, nuint* clients, int clientCount, EventRange** ranges, int rangeCount);

    [LibraryImport("libXtst.so.6")]
    private static partial int XRecordEnableContext(nint display, nuint context, delegate* unmanaged[Cdecl]<nint, Entry*, void> hear, nint closure);

    [LibraryImport("libXtst.so.6")]
    private static partial void XRecordFreeData(Entry* entry);
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>What Linux's sound libraries must be told before the device is opened.</summary>
internal static unsafe class LinuxSound
{
    public static void Prepare()
    {
        if (!OperatingSystem.IsLinux()) return;
        BeQuiet();
        // They would give a busy machine 30 ms to come back to us; nobody hears that a click sounds a moment later.
        LibraryEnvironment.Set("PULSE_LATENCY_MSEC\0"u8, "80\0"u8);
    }

    /// <summary>Without a sound card they print a page of complaints; one line in our log is enough.</summary>
    private static void BeQuiet()
    {
        if (!NativeLibrary.TryLoad("libasound.so.2", out var library)) return;
        if (!NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setter)) return;
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>, int>)setter)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* format)
    {
    }
}

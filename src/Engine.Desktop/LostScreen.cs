using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>When an X server goes, as it does at a log-off, its library ends the program at once. What is to be kept is stored before.</summary>
internal static unsafe partial class LostScreen
{
    private static int _gameThread;
    private static bool _isLost;

    /// <summary>To be called on the game's own thread.</summary>
    public static void Watch()
    {
        if (!OperatingSystem.IsLinux()) return;
        _gameThread = Environment.CurrentManagedThreadId;
        try
        {
            XSetIOErrorHandler(&Store);
        }
        catch (DllNotFoundException e)
        {
            Log.Debug($"The end of the screen can't be heard: {e.Message}");
        }
    }

    /// <summary>The program ends when this returns.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Store(nint display)
    {
        // Whoever listens for clicks notices it first.
        if (Environment.CurrentManagedThreadId != _gameThread) Thread.Sleep(Timeout.Infinite);
        if (_isLost) return 0;
        _isLost = true;
        Host.StoreAll();
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}

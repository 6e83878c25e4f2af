using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace ConfettiDays;

/// <summary>Says that a game has the player's folder open. The system takes it away when the program ends, however it ends.</summary>
internal static class FolderLock
{
    private const string SystemLibrary = "libc";
    private const int ExclusiveOrNothing = 2 | 4;

    /// <summary>The program has the system's library already. By its name it would be looked for in a dozen places.</summary>
    static FolderLock() => NativeLibrary.SetDllImportResolver(typeof(FolderLock).Assembly,
        static (name, _, _) => name == SystemLibrary ? NativeLibrary.GetMainProgramHandle() : 0);

    /// <summary>None when another game has the folder open.</summary>
    public static IDisposable? TryTake(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Where nothing can be stored two games don't harm each other.
            return Stream.Null;
        }
        return OperatingSystem.IsWindows() ? TryMark(folder) : TryLockItself(folder);
    }

    /// <summary>The folder itself: whoever cleans up in it can't remove the lock, and nobody else's rights can hide it.</summary>
    private static IDisposable? TryLockItself(string folder)
    {
        // A browser that the game opens must not go on holding it.
        var closedForOthers = OperatingSystem.IsMacOS() ? 0x1000000 : 0x80000;
        var handle = new SafeFileHandle(Open(folder, closedForOthers), ownsHandle: true);
        if (!handle.IsInvalid && Lock(handle, ExclusiveOrNothing) == 0) return handle;
        var isTaken = !handle.IsInvalid && Marshal.GetLastPInvokeError() == (OperatingSystem.IsMacOS() ? 35 : 11);
        handle.Dispose();
        // Some network drives lock only files.
        return isTaken ? null : TryMark(folder);
    }

    private static Stream? TryMark(string folder, bool isNew = false)
    {
        var mark = Path.Combine(folder, "open");
        try
        {
            return new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(mark))
        {
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It may belong to a parent who once started the game as administrator.
            return !isNew && TryDelete(mark) ? TryMark(folder, isNew: true) : Stream.Null;
        }
    }

    private static bool TryDelete(string file)
    {
        try
        {
            File.Delete(file);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    [DllImport(SystemLibrary, EntryPoint = "open", SetLastError = true)]
    private static extern int Open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);

    [DllImport(SystemLibrary, EntryPoint = "flock", SetLastError = true)]
    private static extern int Lock(SafeFileHandle file, int operation);
}

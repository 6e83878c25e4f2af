using Engine;

namespace Zelvora.Persistence;

/// <summary>The steps by which files change at the start. The program may be killed before and after each.</summary>
internal static class StoreSteps
{
    /// <summary>For tests: called before each step.</summary>
    internal static Action? Before { get; set; }

    /// <summary>As opposed to <see cref="File.Exists"/>, which also says no when nobody may look.</summary>
    /// <exception cref="StoreOutOfReachException">Nobody can tell.</exception>
    public static bool IsThere(string path)
    {
        try
        {
            File.GetAttributes(path);
            return true;
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StoreOutOfReachException(e);
        }
    }

    public static void Delete(string file)
    {
        if (!File.Exists(file)) return;
        Before?.Invoke();
        File.Delete(file);
    }

    public static void Move(string file, string target)
    {
        Before?.Invoke();
        File.Move(file, target, overwrite: true);
    }

    /// <summary>Copies the bytes only: the shipped file may be marked read-only, and the copy must not be.</summary>
    public static void Copy(string file, string target)
    {
        Before?.Invoke();
        try
        {
            using var from = File.OpenRead(file);
            using var to = File.Create(target);
            from.CopyTo(to);
            Before?.Invoke();
            to.Flush(flushToDisk: true);
        }
        catch
        {
            SafeFile.Discard(target);
            throw;
        }
    }
}

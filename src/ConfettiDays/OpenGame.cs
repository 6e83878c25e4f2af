namespace ConfettiDays;

/// <summary>
/// Marks the player's folder as in use. A child clicks the icon twice, and two games on one database would save over each other.
/// The system takes the mark away when the program ends, however it ends.
/// </summary>
public static class OpenGame
{
    /// <summary>None when another game has the folder open.</summary>
    public static IDisposable? TryEnter(string folder)
    {
        var mark = Path.Combine(folder, "open");
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Where nothing can be saved, two games do no harm.
            return File.Exists(mark) && CanWrite(folder) ? null : Stream.Null;
        }
    }

    private static bool CanWrite(string folder)
    {
        try
        {
            using var trial = new FileStream(Path.Combine(folder, Path.GetRandomFileName()), FileMode.CreateNew, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}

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
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(Path.Combine(folder, "open"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (UnauthorizedAccessException)
        {
            // Nothing can be saved there, so two games do no harm.
            return Stream.Null;
        }
        catch (IOException) when (File.Exists(Path.Combine(folder, "open")))
        {
            return null;
        }
        catch (IOException)
        {
            return Stream.Null;
        }
    }
}

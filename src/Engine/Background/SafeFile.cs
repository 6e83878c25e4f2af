namespace Engine;

/// <summary>Writes files that are whole at every moment: beside the old one, flushed to the disk, then moved over it.</summary>
public static class SafeFile
{
    public static void Write(string file, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var beside = file + ".new";
        try
        {
            using (var stream = new FileStream(beside, FileMode.Create, FileAccess.Write))
            {
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
            }
            File.Move(beside, file, overwrite: true);
        }
        catch
        {
            Discard(beside);
            throw;
        }
    }

    /// <summary>For what is left after a failure: on a full disk it would take the last space from files that still matter.</summary>
    public static void Discard(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It stays; what went wrong before is what counts.
        }
    }
}

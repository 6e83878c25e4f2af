namespace Engine;

/// <summary>Writes files that are whole at every moment: beside the old one, flushed to the disk, then moved over it.</summary>
public static class SafeFile
{
    /// <summary>The end of what is being written, beside the file. A program that is killed leaves it there.</summary>
    public const string Unfinished = ".new";

    private const int MostTries = 6;

    public static void Write(string file, ReadOnlySpan<byte> bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var beside = file + Unfinished;
        try
        {
            using (var stream = new FileStream(beside, FileMode.Create, FileAccess.Write))
            {
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
            }
            Patiently(() => File.Move(beside, file, overwrite: true));
        }
        catch
        {
            Discard(beside);
            throw;
        }
    }

    /// <summary>Waits for a file that another program holds.</summary>
    public static byte[] Read(string file)
    {
        byte[] bytes = [];
        Patiently(() => bytes = File.ReadAllBytes(file));
        return bytes;
    }

    /// <summary>A virus scanner holds what was just written for some moments, which must not cost a photograph.</summary>
    private static void Patiently(Action work)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                work();
                return;
            }
            catch (Exception e) when (tries < MostTries && e is IOException or UnauthorizedAccessException && e is not (FileNotFoundException or DirectoryNotFoundException))
            {
                Thread.Sleep(50 * tries);
            }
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

using System.IO.Compression;

namespace Engine;

/// <summary>
/// A packed file of resources. Opening unpacks it into the cache, once for each version of the file; into memory where nothing can be
/// written, or a full disk would keep the player out of the game.
/// </summary>
public sealed class ResourceBundle
{
    private readonly ResourceFiles _files;
    private readonly Dictionary<(string, Type), object> _loaded = [];

    private ResourceBundle(ResourceFiles files) => _files = files;

    /// <exception cref="InvalidDataException">The file is broken.</exception>
    /// <exception cref="IOException">It can't be read.</exception>
    public static ResourceBundle Open(string file)
    {
        var version = File.GetLastWriteTimeUtc(file).Ticks ^ new FileInfo(file).Length;
        var all = Path.Combine(Host.Settings.CacheFolder, "bundles", Path.GetFileName(file));
        var folder = Path.Combine(all, version.ToString("x", System.Globalization.CultureInfo.InvariantCulture));
        try
        {
            if (!Directory.Exists(folder) || !IsWhole(folder, file)) Unpack(file, all, folder);
            return new ResourceBundle(new ResourceFiles(folder));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The bundle {file} stays in memory: {e.Message}");
            return new ResourceBundle(new ResourceFiles(folder, Hold(file, folder)));
        }
    }

    /// <param name="file">The bundle.</param>
    /// <param name="all">Its folder with all versions; the others go.</param>
    /// <param name="folder">The place of this version.</param>
    private static void Unpack(string file, string all, string folder)
    {
        if (Directory.Exists(all)) Directory.Delete(all, recursive: true);
        // Complete or not there at all, however the program ends.
        var unfinished = folder + ".new";
        Directory.CreateDirectory(all);
        try
        {
            ZipFile.ExtractToDirectory(file, unfinished);
            Directory.Move(unfinished, folder);
        }
        catch
        {
            // On a full disk the rest would take the last space from the player's save.
            Directory.Delete(all, recursive: true);
            throw;
        }
    }

    /// <returns>The names that the files would have in the folder.</returns>
    private static List<string> Hold(string file, string folder)
    {
        using var package = ZipFile.OpenRead(file);
        var names = new List<string>();
        foreach (var entry in package.Entries)
        {
            if (entry.Name.Length == 0) continue;
            using var from = entry.Open();
            var content = new byte[entry.Length];
            from.ReadExactly(content);
            var name = Path.Combine(folder, entry.FullName);
            Resources.Hold(name, content);
            names.Add(name);
        }
        return names;
    }

    /// <summary>A full disk or a cleaning program may have emptied a file since it was unpacked.</summary>
    private static bool IsWhole(string folder, string file)
    {
        using var package = ZipFile.OpenRead(file);
        foreach (var entry in package.Entries)
        {
            if (entry.Name.Length == 0) continue;
            var unpacked = new FileInfo(Path.Combine(folder, entry.FullName));
            if (!unpacked.Exists || unpacked.Length != entry.Length) return false;
        }
        return true;
    }

    /// <summary>Before a <see cref="Load"/> that can wait.</summary>
    public ResourceReading ReadAhead(string name, Type type) =>
        _loaded.ContainsKey((name, type)) ? new ResourceReading(null) : Resources.ReadAheadFrom(_files, name, type);

    /// <param name="name">The last part of the resource's path.</param>
    /// <param name="type">What to load it as.</param>
    public object? Load(string name, Type type)
    {
        if (_loaded.TryGetValue((name, type), out var known)) return known;
        if (Resources.ReadFrom(_files, name, type) is not { } found) return null;
        if (found is Resource { Name: "" } resource) resource.Name = name;
        _loaded.Add((name, type), found);
        return found;
    }
}

using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Finds resources by path without ending ("Sounds/bgm/office"): recipes first, then files below the resources root, compared with
/// case first and, when nothing fits, without it. What is missing gives none, and is noted once in <see cref="Missing"/>.
/// </summary>
public static class Resources
{
    private static readonly Dictionary<Type, Loader> Loaders = [];
    private static readonly Dictionary<(Type, string), object> Cache = [];
    private static int _round;
    private static readonly SortedSet<string> MissingPaths = new(StringComparer.Ordinal);
    private static readonly ConcurrentDictionary<string, byte[]> Held = new(StringComparer.Ordinal);
    private static ResourceFiles _files = new("");

    private sealed record Loader(
        string[] Endings, Func<string, string, object?> Load, Func<string, object?>? FindByPath, Func<string, IEnumerable<object>>? LoadAll, bool IsHeavy);

    /// <summary>Everything that was asked for and not found, as "Type path".</summary>
    public static IReadOnlyCollection<string> Missing => MissingPaths;

    public static string Root => _files.Root;

    /// <summary>Says how files become resources of a class. The function gets the file's full name and the resource's path.</summary>
    /// <param name="findByPath">Asked before the files, for what lies together in one of them.</param>
    /// <param name="loadAll">For files that hold several; gives nothing for a path that is no file.</param>
    /// <param name="isHeavy">Takes much memory and may be let go, see <see cref="ReleaseUnused"/>.</param>
    public static void AddLoader<T>(
        string[] endings, Func<string, string, T?> load, Func<string, T?>? findByPath = null, Func<string, IEnumerable<T>>? loadAll = null, bool isHeavy = false)
        where T : class =>
        Loaders[typeof(T)] = new Loader(endings, load, findByPath, loadAll, isHeavy);

    /// <summary>For loaders: a file by its full name, wherever it lies. On any thread.</summary>
    public static Stream OpenFile(string file) => Held.TryGetValue(file, out var content) ? new MemoryStream(content, writable: false) : _files.Open(file);

    /// <inheritdoc cref="OpenFile"/>
    public static byte[] ReadFile(string file) => Held.TryGetValue(file, out var content) ? content : _files.Read(file);

    /// <summary>Keeps a file in memory that finds no room on the disk. On any thread.</summary>
    /// <param name="file">The full name that it would have.</param>
    /// <param name="content">All of it; not to be changed.</param>
    internal static void Hold(string file, byte[] content) => Held[file] = content;

    public static T? Load<T>(string path) where T : class => Load(path, typeof(T)) as T;

    public static object? Load(string path, Type type) => Find(path, type) ?? Miss(path, type);

    /// <summary>Before a <see cref="Load(string, Type)"/> that can wait.</summary>
    public static ResourceReading ReadAhead(string path, Type type) => IsLoaded(path, type) ? new(null) : ReadAheadFrom(_files, path, type);

    /// <inheritdoc cref="ReadFrom"/>
    internal static ResourceReading ReadAheadFrom(ResourceFiles files, string path, Type type) =>
        new(Loaders.TryGetValue(type, out var loader) ? files.Find(path, loader.Endings) : null);

    /// <summary>Like <see cref="Load{T}"/>, for what may be absent.</summary>
    public static T? TryLoad<T>(string path) where T : class => Find(path, typeof(T)) as T;

    /// <summary>Whatever lies there: what a recipe makes, or else the first class that has a file of that name.</summary>
    public static object? TryLoadAny(string path) =>
        Find(path, typeof(object)) ?? Loaders.Keys.ToList().Select(type => Find(path, type)).FirstOrDefault(static found => found is not null);

    public static bool Exists<T>(string path) where T : class => TryLoad<T>(path) is not null;

    /// <summary>All resources of a class in one file, or directly in a folder.</summary>
    public static List<T> LoadAll<T>(string folder) where T : class
    {
        if (!Loaders.TryGetValue(typeof(T), out var loader)) return [];
        if (loader.LoadAll?.Invoke(folder).Cast<T>().ToList() is { Count: > 0 } inFile) return inFile;
        return [.. _files.In(folder, loader.Endings).Select(path => Find(path, typeof(T))).OfType<T>()];
    }

    /// <summary>
    /// Has another thread read the models that are about to be loaded, so that the game's own thread only puts them together. For those
    /// that are loaded for certain.
    /// </summary>
    public static void ReadModelsAhead(IEnumerable<string> paths)
    {
        foreach (var path in paths)
            if (!IsLoaded(path, typeof(SceneObject)) && _files.Find(path, [".glb"]) is { } file) ModelFile.ReadAhead(file);
    }

    private static bool IsLoaded(string path, Type type) =>
        Cache.TryGetValue((type, path), out var known) && (known is HeavyResource heavy ? heavy.Ask(_round) : known) is not null;

    /// <summary>Drops a loaded file so that the next load reads it anew; what is in use stays alive.</summary>
    public static void Forget<T>(string path) => Cache.Remove((typeof(T), path));

    /// <summary>
    /// Lets models, pictures and clips from files go that nobody uses any more, unless they were asked for since the last call:
    /// the next scene often shows the same people. Costs next to nothing: the memory comes back when it is needed, and until then a
    /// new load finds them still there. Templates go with the scene that used them.
    /// </summary>
    public static void ReleaseUnused()
    {
        foreach (var loaded in Cache.Values)
            if (loaded is HeavyResource heavy) heavy.Release(unlessAskedIn: _round);
        _round++;
        Recipes.ReleaseUnused();
    }

    private static object? Find(string path, Type type)
    {
        if (Cache.TryGetValue((type, path), out var known) && (known is HeavyResource old ? old.Ask(_round) : known) is { } alive) return alive;
        var found = Recipes.Find(path);
        if (found is not null && !type.IsInstanceOfType(found)) found = null;
        // The recipes keep it, as long as a scene needs it.
        if (found is SceneObject) return found;
        var isHeavy = false;
        if (found is null && Loaders.TryGetValue(type, out var loader)) (found, isHeavy) = (Read(loader, path), loader.IsHeavy);
        if (found is null) return null;
        if (found is Resource { Name: "" } resource) resource.Name = path[(path.LastIndexOf('/') + 1)..];
        Cache[(type, path)] = isHeavy ? new HeavyResource(found, _round) : found;
        return found;
    }

    private static object? Read(Loader loader, string path) => Read(loader, path, _files);

    /// <summary>For files that lie elsewhere, as in a bundle.</summary>
    /// <param name="files">Where to look.</param>
    /// <param name="path">Without ending.</param>
    /// <param name="type">What to load it as; object for the first class that has a file of that name.</param>
    internal static object? ReadFrom(ResourceFiles files, string path, Type type)
    {
        if (type == typeof(object)) return Loaders.Values.ToList().Select(any => Read(any, path, files)).FirstOrDefault(static found => found is not null);
        return Loaders.TryGetValue(type, out var loader) ? Read(loader, path, files) : null;
    }

    private static object? Read(Loader loader, string path, ResourceFiles files)
    {
        try
        {
            if (files == _files && loader.FindByPath?.Invoke(path) is { } found) return found;
            return files.Find(path, loader.Endings) is { } file ? loader.Load(file, path) : null;
        }
        catch (Exception e)
        {
            Log.Error($"The resource {path} can't be read: {e.Message}");
            return null;
        }
    }

    private static object? Miss(string path, Type type)
    {
        if (MissingPaths.Add($"{type.Name} {path}")) Log.Warning($"There is no {type.Name} at {path}");
        return null;
    }

    /// <summary>Adds what the shipped content lacks to the list that the variable MISSING_RESOURCES names; the checks read it.</summary>
    internal static void ReportMissing()
    {
        var isShipped = Root.EndsWith(Path.Combine("content", "resources"), StringComparison.Ordinal);
        if (isShipped && MissingPaths.Count > 0 && Environment.GetEnvironmentVariable("MISSING_RESOURCES") is { Length: > 0 } list)
            File.AppendAllLines(list, MissingPaths);
    }

    private static ResourcePack? OpenPack(string file, string root)
    {
        if (file.Length == 0) return null;
        try
        {
            var pack = new ResourcePack(file, root);
            pack.ReadThrough();
            return pack;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"The resources can't be opened: {e.Message}");
            return null;
        }
    }

    internal static void Reset(string root, string pack)
    {
        Loaders.Clear();
        Cache.Clear();
        Held.Clear();
        ModelFile.Reset();
        MissingPaths.Clear();
        _files = new ResourceFiles(root, OpenPack(pack, root));
        AddLoader(TextResource.Endings, TextResource.Read);
    }
}

namespace Engine;

/// <summary>An index of the files below the resources root by path without ending.</summary>
internal sealed class ResourceFiles
{
    private readonly Dictionary<string, string[]> _byPath = new(StringComparer.Ordinal);
    private readonly Dictionary<string, string[]> _byAnyCase = new(StringComparer.OrdinalIgnoreCase);

    private readonly ResourcePack? _pack;

    /// <param name="root">The folder.</param>
    /// <param name="pack">Stands for all that is in it; the folder need not be there.</param>
    public ResourceFiles(string root, ResourcePack? pack = null)
        : this(root, pack?.Files ?? (Directory.Exists(root) ? Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories) : [])) => _pack = pack;

    /// <param name="root">The folder; it need not be there.</param>
    /// <param name="files">The full names that its files have, or would have.</param>
    public ResourceFiles(string root, IEnumerable<string> files)
    {
        Root = root;
        foreach (var file in files)
        {
            var name = Path.GetRelativePath(root, file).Replace('\\', '/');
            var dot = name.LastIndexOf('.');
            var path = dot > name.LastIndexOf('/') ? name[..dot] : name;
            Add(_byPath, path, file);
            Add(_byAnyCase, path, file);
        }
    }

    public string Root { get; }

    public Stream Open(string file) => _pack?.Has(file) == true ? _pack.Open(file) : File.OpenRead(file);

    public byte[] Read(string file) => _pack?.Has(file) == true ? _pack.Read(file) : File.ReadAllBytes(file);

    public string? Find(string path, string[] endings) => Pick(_byPath, path, endings) ?? Pick(_byAnyCase, path, endings);

    public IEnumerable<string> In(string folder, string[] endings) => _byPath
        .Where(e => e.Key.StartsWith(folder + "/", StringComparison.Ordinal) && e.Key.IndexOf('/', folder.Length + 1) < 0
            && Pick(_byPath, e.Key, endings) is not null)
        .Select(e => e.Key).Order(StringComparer.Ordinal);

    private static string? Pick(Dictionary<string, string[]> index, string path, string[] endings)
    {
        if (!index.TryGetValue(path, out var files)) return null;
        foreach (var ending in endings)
            foreach (var file in files)
                if (file.EndsWith(ending, StringComparison.OrdinalIgnoreCase)) return file;
        return null;
    }

    private static void Add(Dictionary<string, string[]> index, string path, string file) =>
        index[path] = index.TryGetValue(path, out var others) ? [.. others, file] : [file];
}

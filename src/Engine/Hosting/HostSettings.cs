namespace Engine;

public sealed record HostSettings
{
    public string ProductName { get; init; } = "";
    public string Version { get; init; } = "1.0";

    /// <summary>Holds resources by path.</summary>
    public string ResourcesFolder { get; init; } = "";

    /// <summary>Read-only files that are opened as files: the shipped database, bundles.</summary>
    public string PackagedFolder { get; init; } = "";

    /// <summary>The player's own: database, pictures, preferences.</summary>
    public string DataFolder { get; init; } = "";

    /// <summary>Repeats a run: see <see cref="Chance"/>. None for a new one each time.</summary>
    public int? Seed { get; init; }

    public string CacheFolder => Path.Combine(DataFolder, "cache");
}

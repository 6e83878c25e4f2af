namespace Engine;

public sealed record HostSettings
{
    public string ProductName { get; init; } = "";
    public string Version { get; init; } = "1.0";

    /// <summary>Holds resources by path.</summary>
    public string ResourcesFolder { get; init; } = "";

    /// <summary>One file with all of them, which is quicker to read; none where they lie in their folder.</summary>
    public string ResourcePack { get; init; } = "";

    /// <summary>Read-only files that are opened as files: the shipped database, bundles.</summary>
    public string PackagedFolder { get; init; } = "";

    /// <summary>The player's own: database, pictures, preferences.</summary>
    public string DataFolder { get; init; } = "";

    /// <summary>The user's own pictures, where the game puts copies on request; among the player's data when none is given.</summary>
    public string PicturesFolder { get => field.Length > 0 ? field : Path.Combine(DataFolder, "pictures"); init; } = "";

    /// <summary>Repeats a run: see <see cref="Chance"/>. None for a new one each time.</summary>
    public int? Seed { get; init; }

    /// <summary>The log tells of settings that recipes forgot. Costs some milliseconds at each new template, so players go without.</summary>
    public bool ChecksRecipes { get; init; } = true;

    /// <summary>A developer plays: the log tells everything, and tools to look inside are there. Off for players.</summary>
    public bool IsDebug { get; init; }

    /// <summary>The program is a tool that the game is made with; it may change what ships.</summary>
    public bool IsAuthoring { get; init; }

    public string CacheFolder => Path.Combine(DataFolder, "cache");
}

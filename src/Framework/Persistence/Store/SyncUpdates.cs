namespace Zelvora.Persistence;

/// <summary>Rows that changed here, as JSON texts, on their way to the server.</summary>
public sealed class SyncUpdates
{
    /// <summary>By state name.</summary>
    public Dictionary<string, string> playerData = [];

    /// <summary>By table; tables without changes are absent.</summary>
    public Dictionary<string, List<string>> listStateData = [];
}

namespace Zelvora.Persistence;

/// <summary>How a stored row stands towards the server; the number is stored.</summary>
public enum SyncStatus
{
    Updated = 0,

    /// <summary>Changed here and not yet sent.</summary>
    Outdated = 1,

    /// <summary>Sent and not yet confirmed.</summary>
    InProgress = 2,

    /// <summary>Never stored.</summary>
    NoChange = 3,
}

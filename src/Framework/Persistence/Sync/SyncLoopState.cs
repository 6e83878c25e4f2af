namespace Zelvora.Persistence;

public enum SyncLoopState
{
    LoggingIn,
    GettingSync,
    Connected,

    /// <summary>A request failed: no more are sent until the next run. What changes meanwhile goes out then.</summary>
    DisconnectedOnHold,
}

namespace Zelvora.Persistence;

internal readonly record struct StateRow(string Data, SyncStatus Sync);

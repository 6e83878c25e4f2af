namespace Zelvora.Persistence;

/// <summary>
/// The player's save can't be read now: another program locks it, rights are missing, the disk fails. That says nothing about what it
/// holds, so nothing may take its place; try again.
/// </summary>
public sealed class StoreOutOfReachException(Exception reason) : IOException(reason.Message, reason);

namespace Zelvora.Persistence;

/// <param name="Text">A JSON record, or a plain value of the server client's memory. May be made when it is first needed, by whichever thread needs it.</param>
/// <param name="Sync">Stays <see cref="SyncStatus.Updated"/> in tables that don't take part in the exchange with the server.</param>
internal readonly record struct StoreRow(Lazy<string> Text, SyncStatus Sync)
{
    public StoreRow(string data, SyncStatus sync = SyncStatus.Updated) : this(new Lazy<string>(data), sync) { }

    public string Data => Text.Value;
}

namespace Zelvora.Persistence;

/// <param name="Text">May be made when it is first needed, by whichever thread needs it.</param>
internal readonly record struct StateRow(Lazy<string> Text, SyncStatus Sync)
{
    public StateRow(string data, SyncStatus sync) : this(new Lazy<string>(data), sync) { }

    public string Data => Text.Value;
}

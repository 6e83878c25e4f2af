namespace Zelvora.Persistence;

/// <summary>A row of a synchronised table as it is stored, for tools.</summary>
public sealed class StateRawData(string id)
{
    public string ID = id;
    public string RawData = "{}";
    public SyncStatus Sync = SyncStatus.Updated;

    /// <summary>The id under which the row is stored now; saving moves it to <see cref="ID"/>.</summary>
    public string OriginalId = id;

    public string GetTableName() => StoreTable.States;

    public StateRawData Clone() => new(ID) { RawData = RawData, Sync = Sync };
}

/*
 * Serves the configuration tables, the shared tables and the server client's key-value memory from
 * the rows held in memory. Typed loads all end in LoadRows, while saves and deletes go through
 * Put, which changes the row and wakes the writer. A shared row carries a SyncStatus: a local
 * change makes it Outdated, GetOutdatedData hands it out and marks it InProgress, and
 * SetSyncStatus moves it on. InitDB has to run first, since it fills both the rows and
 * _sharedTables.
 */
using System.Text.Json;
using Engine;

namespace Zelvora.Persistence;

/// <summary>Configuration tables, shared tables and the server client's memory.</summary>
public sealed partial class GameDB
{
    /// <summary>Shared tables that take part in the exchange with the server.</summary>
    private readonly List<string> _sharedTables = [];

    /// <summary>
    /// The new instance only supplies the table name, which is an instance member. LoadRows
    /// compares the operation name to choose the wording of its error.
    /// </summary>
    public IReadOnlyList<T> LoadConfig<T>() where T : class, IConfigData, new() => LoadRows<T>(new T().GetTableName(), nameof(LoadConfig));

    public IReadOnlyList<T> LoadSharedState<T>() where T : class, ISharedData, new()
    {
        StatesWanted?.Invoke();
        return LoadRows<T>(new T().GetTableName(), nameof(LoadSharedState));
    }

    public List<string> GetAllConfigTableNames() => _rows.FindTables(StoreTable.ConfigEnding);

    public bool SaveConfig(string configTable, string configId, string configData)
    {
        if (GetAllConfigTableNames().Contains(configTable)) return Put(configTable, configId, new StoreRow(configData));
        Log.Warning($"GameDB - Skipping save of non existing config table: {configTable}");
        return false;
    }

    public bool RegisterAndInitSharedState(string tableName)
    {
        if (_sharedTables.Contains(tableName)) return false;
        _sharedTables.Add(tableName);
        // Rows still InProgress from an earlier run would otherwise never be picked up, because
        // GetOutdatedData takes Outdated ones only. A repeated registration returns before this
        // step and so leaves rows that are being sent alone.
        if (_rows.ChangeSync(tableName, SyncStatus.InProgress, SyncStatus.Outdated).Count > 0) _writer.Wake();
        return true;
    }

    public bool UpdateSharedState<T>(T shared) where T : class, ISharedData =>
        SaveSharedState(shared, SyncStatus.Outdated);

    public bool SyncSharedState<T>(T shared) where T : class, ISharedData
    {
        // Changes held back are handed in first, so that none of them lands on top of the server's
        // record afterwards.
        StatesWanted?.Invoke();
        return SaveSharedState(shared, SyncStatus.Updated);
    }

    public bool SaveSharedState<T>(T shared, SyncStatus sharedSync) where T : class, ISharedData =>
        SaveSharedState(shared.GetTableName(), shared.GetId(), JsonMapper.ToJson(shared), sharedSync);

    public bool SaveSharedState(string table, string id, string data)
    {
        StatesWanted?.Invoke();
        // One that is on its way may come back changed by the server.
        var sync = _rows.Find(table, id)?.Sync ?? SyncStatus.Updated;
        // An Outdated row refuses the server's data, an InProgress row takes it and stays
        // InProgress, and a missing row is stored as Updated.
        return sync != SyncStatus.Outdated && SaveSharedState(table, id, data, sync);
    }

    public bool DeleteSharedState<T>(T shared) where T : class, ISharedData => Put(shared.GetTableName(), shared.GetId(), null);

    public bool ClearSharedStateData<T>() where T : class, ISharedData, new()
    {
        var table = new T().GetTableName();
        if (!_rows.Has(table)) return false;
        var rows = _rows.All(table);
        // Grouping the removals means a crash can't leave half of the table on the disk.
        SaveTogether(() => rows.ForEach(row => Put(table, row.Key, null)));
        Log.Info($"Clear shared table \"{table}\" - {rows.Count} rows");
        return true;
    }

    public string LoadSyncInfo(string key)
    {
        if (_rows.Find(StoreTable.Memory, key) is { } row)
        {
            // Without its first letter the ordinal ending matches both "Token" and "token", so
            // such values are masked in the log.
            if (DebugQueries) Log.Info($"GameDB Loaded sync info: \"{key}\"=\"{(key.EndsWith("oken", StringComparison.Ordinal) ? "***" : row.Data)}\"");
            return row.Data;
        }
        Log.Error($"Missing key in sync_info table :{key}");
        return "";
    }

    /// <summary>
    /// Only a key that already has a row can be saved; an unknown one gives false and adds nothing.
    /// </summary>
    public bool SaveSyncInfo(string key, string value) => _rows.Find(StoreTable.Memory, key) is not null && Put(StoreTable.Memory, key, new StoreRow(value));

    public SyncUpdates GetOutdatedData()
    {
        var updates = new SyncUpdates();
        // Comes first because this overload raises StatesWanted, so changes held back are in their
        // rows before the shared tables are searched.
        GetOutdatedData(updates.playerData);
        foreach (var table in _sharedTables)
        {
            // Rows are picked and marked in one call. If one is changed while it is being sent,
            // UpdateSharedState makes it Outdated again, and a later move from InProgress to
            // Updated passes it by.
            var rows = _rows.ChangeSync(table, SyncStatus.Outdated, SyncStatus.InProgress);
            if (rows.Count > 0) updates.listStateData[table] = [.. rows.Select(row => row.Value.Data)];
            // What friends are called stays out of a log that nobody asked for.
            foreach (var (id, row) in rows) Log.Info($"GameDB Syncing shared to server: id={id} data={(DebugQueries ? row.Data : "...")}");
            if (DebugQueries) Log.Info($"GameDB GetOutdatedData (got {rows.Count}shared records): {table}");
        }
        // A table gets an entry only when it had rows to send, so an empty list means that no
        // shared status changed. The overload has already woken the writer for states.
        if (updates.listStateData.Count > 0) _writer.Wake();
        return updates;
    }

    public int GetOutdatedData(Dictionary<string, string> outdated)
    {
        StatesWanted?.Invoke();
        var rows = _rows.ChangeSync(StoreTable.States, SyncStatus.Outdated, SyncStatus.InProgress);
        foreach (var (id, row) in rows)
        {
            outdated[id] = row.Data;
            if (DebugQueries) Log.Info($"GameDB Syncing state to server: id={id} data={row.Data}");
        }
        if (DebugQueries) Log.Info($"GameDB GetOutdatedData (got {rows.Count}state records): {StoreTable.States}");
        if (rows.Count > 0) _writer.Wake();
        return rows.Count;
    }

    public int SetSyncStatus(SyncStatus from, SyncStatus to)
    {
        StatesWanted?.Invoke();
        var changed = 0;
        // States aren't among _sharedTables, so their table is put in front. For example, InitDB
        // calls this with InProgress and Outdated to send interrupted rows again.
        foreach (var table in _sharedTables.Prepend(StoreTable.States)) changed += _rows.ChangeSync(table, from, to).Count;
        if (changed > 0) _writer.Wake();
        return changed;
    }

    public bool SetStateDataAsOutdated()
    {
        // Rows that are InProgress keep that status, and shared tables aren't touched.
        if (_rows.ChangeSync(StoreTable.States, SyncStatus.Updated, SyncStatus.Outdated).Count > 0) _writer.Wake();
        Log.Info("GameDB - set all updated states as outdated to force sync of all states");
        return true;
    }

    private bool SaveSharedState(string table, string id, string data, SyncStatus sync)
    {
        // Checks the tables that the store has, not _sharedTables, so a row can be saved before
        // its table is registered for the exchange.
        if (_rows.FindTables(StoreTable.SharedEnding).Contains(table)) return Put(table, id, new StoreRow(data, sync));
        Log.Warning($"GameDB - Skipping save of non existing state table: {table}");
        return false;
    }

    /// <summary>A row that can't be read is skipped, so that it doesn't take the whole table with it.</summary>
    private List<T> LoadRows<T>(string table, string operation) where T : class
    {
        var rows = new List<T>();
        var stored = _rows.All(table);
        if (DebugQueries) Log.Info($"GameDB {operation} (got {stored.Count} records): {table}");
        foreach (var (_, row) in stored)
        {
            try
            {
                // A text that yields null is left out without an error, so the result can be
                // shorter than the count logged above.
                if (JsonMapper.FromServer<T>(row.Data) is { } record) rows.Add(record);
            }
            catch (JsonException e)
            {
                Log.Error($"{typeof(T).FullName}:GameDB Loading {(operation == nameof(LoadConfig) ? "config item failed by model" : "shared item failed by ")} exception:" +
                    $"\nException message: {e.Message}\nSkipped item: {row.Data}");
            }
        }
        return rows;
    }
}

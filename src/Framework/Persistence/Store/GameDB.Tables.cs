using System.Text.Json;
using Engine;
using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>Configuration tables, shared tables and the server client's memory.</summary>
public sealed partial class GameDB
{
    /// <summary>Shared tables that take part in the exchange with the server.</summary>
    private readonly List<string> _sharedTables = [];

    public IReadOnlyList<T> LoadConfig<T>() where T : class, IConfigData, new() => LoadRows<T>(new T().GetTableName());

    public IReadOnlyList<T> LoadSharedState<T>() where T : class, ISharedData, new() => LoadRows<T>(new T().GetTableName());

    public List<string> GetAllConfigTableNames() => FindTables("_config");

    public bool SaveConfig(string configTable, string configId, string configData)
    {
        if (GetAllConfigTableNames().Contains(configTable)) return SaveRow(configTable, configId, configData, null);
        Log.Warning($"GameDB - Skipping save of non existing config table: {configTable}");
        return false;
    }

    public bool RegisterAndInitSharedState(string tableName)
    {
        if (_sharedTables.Contains(tableName)) return false;
        _sharedTables.Add(tableName);
        ChangeSync(tableName, SyncStatus.InProgress, SyncStatus.Outdated);
        return true;
    }

    public bool UpdateSharedState<T>(T shared) where T : class, ISharedData =>
        SaveRow(shared.GetTableName(), shared.GetId(), JsonMapper.ToJson(shared), SyncStatus.Outdated);

    public bool SaveSharedState(string table, string id, string data)
    {
        if (FindTables("_state").Contains(table)) return !IsUnsent(table, id) && SaveRow(table, id, data, null);
        Log.Warning($"GameDB - Skipping save of non existing state table: {table}");
        return false;
    }

    public bool DeleteSharedState<T>(T shared) where T : class, ISharedData
    {
        var table = shared.GetTableName();
        return Use($"delete from {table}", false, connection =>
            connection.Execute($"DELETE FROM {table.Quoted()} WHERE {$"{table}_id".Quoted()} = $1", shared.GetId()) > 0);
    }

    public bool ClearSharedStateData<T>() where T : class, ISharedData, new()
    {
        var table = new T().GetTableName();
        return Use($"clear {table}", false, connection =>
        {
            var count = connection.Execute($"DELETE FROM {table.Quoted()}");
            Log.Info($"Clear shared table \"{table}\" - {count} rows");
            return true;
        });
    }

    public string LoadSyncInfo(string key)
    {
        var value = Use($"read \"{key}\"", "", connection => connection.Read<string>("SELECT sync_info_value FROM sync_info WHERE sync_info_key = $1", key));
        if (value is null) Log.Error($"Missing key in sync_info table :{key}");
        return value ?? "";
    }

    public bool SaveSyncInfo(string key, string value) => Use($"save \"{key}\"", false, connection =>
        connection.Execute("UPDATE sync_info SET sync_info_value = $1 WHERE sync_info_key = $2", value, key) > 0);

    public SyncUpdates GetOutdatedData()
    {
        StatesWanted?.Invoke();
        var updates = new SyncUpdates();
        foreach (var (id, row) in _states.ChangeSync(SyncStatus.Outdated, SyncStatus.InProgress)) updates.playerData[id] = row.Data;
        if (updates.playerData.Count > 0) _saving.Wake();
        foreach (var table in _sharedTables)
        {
            // Read and marked in one piece of work, so that no change can come in between.
            var rows = Use($"read the changes of {table}", [], connection =>
            {
                var found = connection.ReadAll($"SELECT {$"{table}_data".Quoted()} FROM {table.Quoted()} WHERE {$"{table}_sync".Quoted()} = $1",
                    row => row.GetString(0), (int)SyncStatus.Outdated);
                if (found.Count > 0) ChangeSync(connection, table, SyncStatus.Outdated, SyncStatus.InProgress);
                return found;
            });
            if (rows.Count > 0) updates.listStateData[table] = rows;
        }
        return updates;
    }

    public void SetSyncStatus(SyncStatus from, SyncStatus to)
    {
        if (_states.ChangeSync(from, to).Count > 0) _saving.Wake();
        foreach (var table in _sharedTables) ChangeSync(table, from, to);
    }

    public void SetStateDataAsOutdated()
    {
        if (_states.ChangeSync(SyncStatus.Updated, SyncStatus.Outdated).Count > 0) _saving.Wake();
        Log.Info("GameDB - set all updated states as outdated to force sync of all states");
    }

    private void ChangeSync(string table, SyncStatus from, SyncStatus to)
    {
        if (!_file.ReadOnly) Use($"change the status of {table}", 0, connection => ChangeSync(connection, table, from, to));
    }

    private static int ChangeSync(SqliteConnection connection, string table, SyncStatus from, SyncStatus to)
    {
        var column = $"{table}_sync".Quoted();
        return connection.Execute($"UPDATE {table.Quoted()} SET {column} = $1 WHERE {column} = $2", (int)to, (int)from);
    }

    /// <summary>A row on its way may come back changed by the server.</summary>
    private bool IsUnsent(string table, string id) => Use($"read \"{id}\" in {table}", true, connection => connection.Read<long>(
        $"SELECT {$"{table}_sync".Quoted()} FROM {table.Quoted()} WHERE {$"{table}_id".Quoted()} = $1", id) == (long)SyncStatus.Outdated);

    /// <summary>Updates or inserts. Without a status the row keeps the one it has.</summary>
    private bool SaveRow(string table, string id, string data, SyncStatus? sync) => Use($"save \"{id}\" in {table}", false, connection =>
    {
        var (idColumn, dataColumn, syncColumn) = ($"{table}_id".Quoted(), $"{table}_data".Quoted(), $"{table}_sync".Quoted());
        var update = $"ON CONFLICT ({idColumn}) DO UPDATE SET {dataColumn} = excluded.{dataColumn}";
        return sync is null
            ? connection.Execute($"INSERT INTO {table.Quoted()} ({idColumn}, {dataColumn}) VALUES ($1, $2) {update}", id, data) > 0
            : connection.Execute($"INSERT INTO {table.Quoted()} ({idColumn}, {dataColumn}, {syncColumn}) VALUES ($1, $2, $3) " +
                $"{update}, {syncColumn} = excluded.{syncColumn}", id, data, (int)sync) > 0;
    });

    /// <summary>A row that can't be read is skipped, so that it doesn't take the whole table with it.</summary>
    private List<T> LoadRows<T>(string table) where T : class
    {
        var texts = Use($"read {table}", [], connection =>
            connection.ReadAll($"SELECT {$"{table}_data".Quoted()} FROM {table.Quoted()} ORDER BY rowid", row => row.GetString(0)));
        var rows = new List<T>(texts.Count);
        foreach (var text in texts)
        {
            try
            {
                if (JsonMapper.FromJson<T>(text) is { } row) rows.Add(row);
            }
            catch (JsonException e)
            {
                Log.Error($"GameDB - skipped an item of {table}: {e.Message}\nSkipped item: {text}");
            }
        }
        return rows;
    }

    private List<string> FindTables(string ending) => Use("read the table names", [], connection =>
        connection.ReadAll("SELECT name FROM sqlite_master WHERE type = 'table'", row => row.GetString(0)))
        .FindAll(name => name.EndsWith(ending, StringComparison.Ordinal));
}

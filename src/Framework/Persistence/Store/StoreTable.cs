using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>A table's names and statements: table N has the columns N_id, N_data and, where rows go to the server, N_sync.</summary>
internal sealed class StoreTable
{
    public const string States = "state", Memory = "sync_info", ConfigEnding = "_config", SharedEnding = "_state";

    private readonly string _select, _save, _delete;
    private readonly bool _hasSync;

    public StoreTable(string name)
    {
        Name = name;
        _hasSync = name == States || name.EndsWith(SharedEnding, StringComparison.Ordinal);
        var (table, key, value, sync) = (name.Quoted(), Column(name == Memory ? "key" : "id"), Column(name == Memory ? "value" : "data"), Column("sync"));
        _select = $"SELECT {key}, {value}{(_hasSync ? $", {sync}" : "")} FROM {table} ORDER BY rowid";
        _save = _hasSync
            ? $"INSERT INTO {table} ({key}, {value}, {sync}) VALUES ($1, $2, $3) ON CONFLICT ({key}) DO UPDATE SET {value} = excluded.{value}, {sync} = excluded.{sync}"
            : $"INSERT INTO {table} ({key}, {value}) VALUES ($1, $2) ON CONFLICT ({key}) DO UPDATE SET {value} = excluded.{value}";
        _delete = $"DELETE FROM {table} WHERE {key} = $1";
    }

    public string Name { get; }

    public static bool IsOurs(string name) => name is States or Memory
        || name.EndsWith(SharedEnding, StringComparison.Ordinal) || name.EndsWith(ConfigEnding, StringComparison.Ordinal);

    public List<KeyValuePair<string, StoreRow>> Read(SqliteConnection connection) => connection.ReadAll(_select, row => KeyValuePair.Create(
        row.GetString(0),
        new StoreRow(row.IsDBNull(1) ? "" : row.GetString(1), _hasSync && !row.IsDBNull(2) ? (SyncStatus)row.GetInt32(2) : SyncStatus.Updated)));

    /// <param name="connection">Inside the transaction of the whole save.</param>
    /// <param name="id">Of the row.</param>
    /// <param name="row">None deletes it.</param>
    /// <returns>What was done, and to how many rows.</returns>
    public (string Statement, int Rows) Write(SqliteConnection connection, string id, StoreRow? row)
    {
        if (row is not { } changed) return (_delete, connection.Execute(_delete, id));
        return (_save, _hasSync ? connection.Execute(_save, id, changed.Data, (int)changed.Sync) : connection.Execute(_save, id, changed.Data));
    }

    private string Column(string part) => $"{Name}_{part}".Quoted();
}

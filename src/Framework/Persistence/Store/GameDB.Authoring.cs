using System.Diagnostics.CodeAnalysis;
using Engine;
using Microsoft.Data.Sqlite;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>For the tools that the game is made with: rows as they are stored, and the shipped database itself.</summary>
public sealed partial class GameDB
{
    /// <summary>Works on the shipped file in place, instead of <see cref="InitDB"/>.</summary>
    public void InitLocalDB()
    {
        AssertAuthoring();
        _writer.OpenPackaged();
        SetupDbConnectionAndStatus();
    }

    /// <summary>The content version of a database file; 0 when it can't be read.</summary>
    public static int CheckDBVersion(string path)
    {
        try
        {
            var content = new StoreFile(path, readOnly: true).Read();
            if (content.Damage is null) return content.Version;
            Log.Info($"GameDB CheckDBVersion - no db, assuming version 0.\n{content.Damage}");
        }
        catch (StoreOutOfReachException e)
        {
            Log.Info($"GameDB CheckDBVersion - no db, assuming version 0.\n{e.Message}");
        }
        return 0;
    }

    /// <summary>Makes players' databases take over the shipped one at their next start.</summary>
    public void IncrementLocalDBVersion()
    {
        AssertAuthoring();
        try
        {
            _writer.Execute("UPDATE db_version SET db_version_version = db_version_version + 1");
        }
        catch (SqliteException e)
        {
            Log.Error($"GameDB IncrementLocalDBVersion - no db, assuming version 0.\n{e.Message}");
        }
    }

    /// <summary>For a start that finds neither a file of the player's nor a shipped one: there is no place to fetch one from.</summary>
    [DoesNotReturn]
    public static void DownloadDefaultDB() => throw new InvalidOperationException($"{nameof(GameDB)}.{nameof(DownloadDefaultDB)}() - not supported.");

    /// <summary>Runs one statement, which the log tells.</summary>
    public static void ExecuteDBCommand(SqliteConnection connection, string statement)
    {
        Log.Info($"GameDB - {statement}");
        connection.Execute(statement);
    }

    public bool TableExists(string tableName) => _rows.Has(tableName);

    public List<string> GetAllStateTableNames() => _rows.FindTables(StoreTable.SharedEnding);

    public List<StateRawData> LoadStateRawData() =>
        [.. _rows.All(StoreTable.States).Select(static row => new StateRawData(row.Key) { RawData = row.Value.Data, Sync = row.Value.Sync })];

    /// <summary>Updates the row stored under the record's original id, or adds one.</summary>
    public bool SaveStateRawData(string stateTable, StateRawData state)
    {
        if (!TableExists(stateTable))
        {
            Log.Warning($"GameDB - Skipping save of non existing state table: {stateTable}");
            return false;
        }
        SaveTogether(() =>
        {
            if (state.OriginalId != state.ID) Put(stateTable, state.OriginalId, null);
            Put(stateTable, state.ID, new StoreRow(state.RawData, state.Sync));
        });
        state.OriginalId = state.ID;
        return true;
    }

    public bool DeleteStateRawData(string stateTable, string stateId) => DeleteConfig(stateTable, stateId);

    public bool DeleteAllStateRawDatas(string stateTable) => DeleteAllConfigs(stateTable);

    public bool DeleteConfig(string configTable, string configId)
    {
        if (!MayDelete(configTable)) return false;
        if (Put(configTable, configId, null)) return true;
        Log.Info($"GameDB Delete failed ({configId}), config already deleted or did not exist");
        return false;
    }

    public bool DeleteAllConfigs(string configTable)
    {
        if (!MayDelete(configTable)) return false;
        var rows = _rows.All(configTable);
        SaveTogether(() => rows.ForEach(row => Put(configTable, row.Key, null)));
        if (rows.Count == 0) Log.Info("GameDB Delete failed, table already empty");
        return rows.Count > 0;
    }

    /// <summary>Tells everything about an error in lines of their own.</summary>
    public static void PrintException(Exception e)
    {
        Log.Info($"Caught exception: {e.GetType()}");
        Log.Info($"Message: {e.Message}");
        Log.Info($"InnerException: {e.InnerException}");
        Log.Info($"Source: {e.Source}");
        Log.Info($"Data: {string.Join(", ", e.Data.Keys.Cast<object>().Select(key => $"{key}={e.Data[key]}"))}");
        Log.Info($"StackTrace: {e.StackTrace}");
    }

    private bool MayDelete(string table)
    {
        AssertAuthoring();
        if (TableExists(table)) return true;
        Log.Warning($"GameDB - Skipping delete from non existing config table: {table}");
        return false;
    }

    private static void AssertAuthoring() => Debugger.Assert(Host.Settings.IsAuthoring, "Only the tools that make the game may do this to its database");
}

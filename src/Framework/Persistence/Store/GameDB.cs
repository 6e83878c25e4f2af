using System.Text.Json;
using Engine;
using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>
/// The store over SQLite. <see cref="InitDB"/> reads the whole file or nothing; from then on all rows live in memory (<see cref="StoreRows"/>)
/// and a thread of its own writes what changes (<see cref="SavingThread"/>), since a disk may take longer than a frame. So no lock and
/// no failing disk can make the game take a record for missing and save a new one over it.
/// </summary>
public sealed partial class GameDB : IGameDB
{
    private readonly StoreRows _rows = new();
    private readonly SavingThread _saving;
    private readonly StoreInstaller _installer;
    private readonly string _packagedFile;

    /// <summary>Held for each whole piece of work on the file.</summary>
    private readonly Lock _access = new();

    /// <summary>None until the start has read it.</summary>
    private StoreFile? _file;
    private volatile bool _backUpWanted;
    private volatile bool _backUpMade;

    /// <summary>The file was replaced under the running game, and no save has succeeded since.</summary>
    private bool _wasReplaced;

    /// <summary>The progress that the last backup holds, for each state that can tell.</summary>
    private readonly Dictionary<string, int> _backedUp = [];

    /// <param name="dataFolder">The player's own folder.</param>
    /// <param name="packagedFolder">Holds the shipped database.</param>
    public GameDB(string dataFolder, string packagedFolder)
    {
        _packagedFile = Path.Combine(packagedFolder, "DB", "game.db");
        _installer = new StoreInstaller(Path.Combine(dataFolder, "DB"), _packagedFile);
        _saving = new SavingThread(SaveAndBackUp);
    }

    public bool CanSave { get; private set; } = true;

    /// <summary>A newer version of the game has saved in the player's folder. That save stays as it is, and this game has its own.</summary>
    public bool PlaysApart => _installer.PlaysApart;

    /// <summary>The log tells of each look-up, save and row for the server.</summary>
    public bool DebugQueries { get; set; }

    public event Action<bool>? CanSaveChanged;

    public event Action? StatesWanted;

    /// <summary>Installs or upgrades the file and reads it; before any model loads. When it fails it may be called again, on any thread.</summary>
    /// <param name="forceReset">Takes over the shipped content in any case.</param>
    /// <param name="hasWaited">Several tries have failed: what a bad disk can't read is given up for the newest good backup.</param>
    /// <exception cref="StoreOutOfReachException">The player's save can't be read now.</exception>
    /// <exception cref="InvalidOperationException">There is neither a file of the player's nor a shipped one.</exception>
    public void InitDB(bool forceReset = false, bool hasWaited = false)
    {
        lock (_access)
        {
            var (file, content) = _installer.Install(forceReset, hasWaited);
            SetupDbConnectionAndStatus(file, content);
        }
    }

    private void SetupDbConnectionAndStatus(StoreFile file, StoreContent content)
    {
        _rows.Fill(content);
        foreach (var (id, row) in content.States) _backedUp[id] = StateRecords.Progress(id, row.Data);
        _sharedTables.Clear();
        _sharedTables.AddRange(_rows.FindTables(StoreTable.SharedEnding));
        _file = file;
        if (file.ReadOnly) ReportSaving(false, "the player's folder can't be used");
        SetSyncStatus(SyncStatus.InProgress, SyncStatus.Outdated);
    }

    /// <summary>Saves what is left. What is saved afterwards is written at once.</summary>
    public void Terminate()
    {
        Log.Info("GameDB.Terminate()");
        _saving.Close();
        // Another program's lock is over in moments, and nobody tries again later.
        for (var tries = 1; !Flush() && tries < 5; tries++) { }
    }

    /// <summary>From now on nothing reaches the disk, so that the player's save can be deleted.</summary>
    public void StopSaving()
    {
        _saving.Close();
        lock (_access) _file = null;
    }

    /// <summary>
    /// Keeps a copy of the whole file, for a start that finds it damaged. Call it when the game has started well; whenever the player
    /// has got on (<see cref="ICheckedState.Progress"/>) it happens by itself.
    /// </summary>
    public void BackUp()
    {
        _backUpWanted = true;
        _saving.Wake();
    }

    public bool IsBackUpWaiting => _backUpWanted;

    public bool IsBackedUp => !_backUpWanted && _backUpMade;

    public T? LoadState<T>() where T : class, IStateData, new()
    {
        StatesWanted?.Invoke();
        var id = new T().GetStateName();
        if (DebugQueries) Log.Info($"GameDB Activating query: {StoreTable.States} {id}");
        if (_rows.Find(StoreTable.States, id) is not { Data: var text })
        {
            Log.Error($"GameDB failed loading state: {id}");
            return null;
        }
        try
        {
            var record = JsonMapper.FromJson<T>(text.Length > 0 ? text : "{}");
            return record is ICheckedState { IsPossible: false } ? throw new JsonException("it holds impossible values") : record;
        }
        catch (Exception e)
        {
            // A record's own check may stumble over what it checks.
            Log.Error($"GameDB failed loading state: {id}: {e.Message}");
            // The game goes on with a new record and will save it; the old text must not be lost with that.
            Put(StoreTable.States, id + ".unreadable", new StoreRow(text));
            return null;
        }
    }

    public void AddMissingState(string stateId)
    {
        if (_rows.Find(StoreTable.States, stateId) is null) Put(StoreTable.States, stateId, new StoreRow("{}"));
    }

    public bool UpdateState(string stateId, string data) => SaveState(stateId, data, SyncStatus.Outdated);

    public bool UpdateState(string stateId, Lazy<string> data) => SaveState(stateId, new StoreRow(data, SyncStatus.Outdated));

    public bool SyncState(string stateId, string data)
    {
        StatesWanted?.Invoke();
        return _rows.Find(StoreTable.States, stateId) is not { Sync: not SyncStatus.Updated } && SaveState(stateId, data, SyncStatus.Updated);
    }

    public void SaveTogether(Action action)
    {
        try
        {
            _rows.ChangeTogether(action);
        }
        finally
        {
            // What was changed before the action had to wait for its end.
            _saving.Wake();
        }
    }

    public bool Flush()
    {
        StatesWanted?.Invoke();
        return Save();
    }

    public bool SaveState(string stateId, string data, SyncStatus stateSync) => SaveState(stateId, new StoreRow(data, stateSync));

    private bool SaveState(string id, StoreRow row)
    {
        if (_rows.Find(StoreTable.States, id) is not null) return Put(StoreTable.States, id, row);
        Log.Error($"GameDB - the state \"{id}\" has no row and was not saved");
        return false;
    }

    private bool Put(string table, string id, StoreRow? row)
    {
        if (!_rows.Change(table, id, row)) return false;
        _saving.Wake();
        return true;
    }

    private bool SaveAndBackUp()
    {
        // Asked for during the save, it would lack what came last; the thread has been woken once more then.
        var backsUp = _backUpWanted;
        if (!Save()) return false;
        if (!backsUp) return true;
        // In this order, or an older copy would pass for the one that was asked for.
        _backUpMade = false;
        _backUpWanted = false;
        lock (_access)
        {
            try
            {
                _installer.BackUp();
                _backUpMade = true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or SqliteException)
            {
                Log.Warning($"GameDB - no backup could be made: {e.Message}");
            }
        }
        return true;
    }

    /// <summary>Writes all changed rows in one step. Runs on the saving thread, or on whichever waits for the disk.</summary>
    private bool Save()
    {
        lock (_access)
        {
            if (_file is null || _file.ReadOnly && !MakeOwnFile()) return false;
            var rows = _rows.TakeUnsaved();
            if (rows.Count == 0) return CanSave;
            try
            {
                ExecuteQueryWithLockCheck(_file, rows);
                _wasReplaced = false;
                ReportSaving(true, "");
                NoteProgress(rows);
                return true;
            }
            catch (Exception e)
            {
                _rows.PutBack(rows);
                if (e is SqliteException { MeansFullDisk: true } && _installer.MakeRoom()) return Save();
                var isBad = e is SqliteException { MeansDamage: true } || !File.Exists(_file.Path);
                if (isBad && !_wasReplaced && _file.Path != _packagedFile && ReplaceFile(e.Message)) return Save();
                ReportSaving(false, e.Message);
                return false;
            }
        }
    }

    /// <summary>All rows reach the file or none does. Another program's lock is waited for, for a second; the saving thread tries again later.</summary>
    private void ExecuteQueryWithLockCheck(StoreFile file, List<(string Table, string Id, StoreRow? Row)> rows)
    {
        using var connection = file.ConnectDB();
        using var transaction = connection.BeginTransaction();
        foreach (var changed in rows.GroupBy(static row => row.Table))
        {
            var table = new StoreTable(changed.Key);
            foreach (var (_, id, row) in changed)
            {
                var (statement, count) = table.Write(connection, id, row);
                if (DebugQueries) Log.Info($"GameDB Activated query (affected {count} rows):\n{statement}\n{id}");
            }
        }
        transaction.Commit();
    }

    private void NoteProgress(List<(string Table, string Id, StoreRow? Row)> saved)
    {
        foreach (var (table, id, row) in saved)
        {
            if (table != StoreTable.States || row is not { Data: var text }) continue;
            var progress = StateRecords.Progress(id, text);
            if (progress > _backedUp.GetValueOrDefault(id)) BackUp();
            _backedUp[id] = progress;
        }
    }

    /// <summary>
    /// The file went bad under the running game, which still knows everything and writes it to a new one. Not twice without a good save
    /// in between, or a disk that damages everything would fill up with files kept aside.
    /// </summary>
    private bool ReplaceFile(string damage)
    {
        try
        {
            _rows.PutBackAll(_installer.Replace(damage));
            return _wasReplaced = true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            Log.Error($"GameDB - the database can't be replaced: {e.Message}");
            return false;
        }
    }

    private bool MakeOwnFile()
    {
        try
        {
            if (_installer.MakeOwn() is not { } own) return false;
            _file = own.File;
            _rows.PutBackAll(own.Content);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            return false;
        }
    }

    private void ReportSaving(bool works, string problem)
    {
        if (works == CanSave) return;
        CanSave = works;
        if (works) Log.Info("GameDB - saving works again");
        else Log.Error($"GameDB - saving fails, the store keeps trying: {problem}");
        MainThread.Post(() => Guard.Raise(CanSaveChanged, works));
    }
}

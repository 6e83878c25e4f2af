using System.Text.Json;
using Engine;
using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>
/// The store over SQLite. States live in memory and are written by a thread of their own (<see cref="StateTable"/>,
/// <see cref="SavingThread"/>), since a disk may take longer than a frame. All other tables are read and written at once.
/// </summary>
public sealed partial class GameDB : IGameDB
{
    private readonly StateTable _states = new();
    private readonly SavingThread _saving;
    private readonly StoreInstaller _installer;

    /// <summary>Held for each whole piece of work on the file.</summary>
    private readonly Lock _access = new();

    private StoreFile _file = null!;
    private volatile bool _backUpWanted;
    private bool _wasReplaced;

    /// <param name="dataFolder">The player's own folder.</param>
    /// <param name="packagedFolder">Holds the shipped database.</param>
    public GameDB(string dataFolder, string packagedFolder)
    {
        _installer = new StoreInstaller(Path.Combine(dataFolder, "DB"), Path.Combine(packagedFolder, "DB", "game.db"));
        _saving = new SavingThread(SaveAndBackUp);
    }

    public bool CanSave { get; private set; } = true;

    public event Action<bool>? CanSaveChanged;

    public event Action? StatesWanted;

    /// <summary>Installs or upgrades the file and reads the states; once, before any model loads.</summary>
    /// <exception cref="InvalidOperationException">There is neither a file of the player's nor a shipped one.</exception>
    public void InitDB(bool forceReset = false)
    {
        _file = _installer.Install(forceReset);
        if (_file.ReadOnly) ReportSaving(false, "the player's folder can't be used");
        ReadStates();
        _sharedTables.AddRange(FindTables("_state"));
        SetSyncStatus(SyncStatus.InProgress, SyncStatus.Outdated);
    }

    /// <summary>Saves what is left. What is saved afterwards is written at once.</summary>
    public void Terminate()
    {
        Log.Info("GameDB.Terminate()");
        _saving.Close();
        Flush();
    }

    /// <summary>Keeps a copy of the whole file, for a start that finds it damaged. Call it when the game has started well.</summary>
    public void BackUp()
    {
        _backUpWanted = true;
        _saving.Wake();
    }

    public T? LoadState<T>() where T : class, IStateData, new()
    {
        StatesWanted?.Invoke();
        var id = new T().GetStateName();
        if (_states.Find(id) is not { } text) return null;
        try
        {
            return JsonMapper.FromJson<T>(text.Length > 0 ? text : "{}");
        }
        catch (JsonException e)
        {
            Log.Error($"GameDB failed loading state: {id}: {e.Message}");
            // The game goes on with a new record and will save it; the old text must not be lost with that.
            AddMissingState(id + ".unreadable");
            Write(id + ".unreadable", new StateRow(text, SyncStatus.Updated));
            return null;
        }
    }

    public void AddMissingState(string stateId)
    {
        if (_states.Add(stateId, new StateRow("{}", SyncStatus.Updated))) _saving.Wake();
    }

    public bool UpdateState(string stateId, string data) => Write(stateId, new StateRow(data, SyncStatus.Outdated));

    public bool UpdateState(string stateId, Lazy<string> data) => Write(stateId, new StateRow(data, SyncStatus.Outdated));

    public bool SyncState(string stateId, string data)
    {
        StatesWanted?.Invoke();
        return !_states.IsUnsent(stateId) && Write(stateId, new StateRow(data, SyncStatus.Updated));
    }

    public void SaveTogether(Action action)
    {
        _states.ChangeTogether(action);
        _saving.Wake();
    }

    public bool Flush()
    {
        StatesWanted?.Invoke();
        return Save();
    }

    private bool Write(string id, StateRow row)
    {
        if (!_states.Set(id, row))
        {
            Log.Error($"GameDB - the state \"{id}\" has no row and was not saved");
            return false;
        }
        _saving.Wake();
        return true;
    }

    private bool SaveAndBackUp()
    {
        if (!Save()) return false;
        if (!_backUpWanted) return true;
        _backUpWanted = false;
        lock (_access)
        {
            try
            {
                _installer.BackUp();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or SqliteException)
            {
                Log.Warning($"GameDB - no backup could be made: {e.Message}");
            }
        }
        return true;
    }

    private void ReadStates() => _states.Fill(Use("read the states", [], connection => connection.ReadAll(
        "SELECT state_id, state_data, state_sync FROM state",
        row => KeyValuePair.Create(row.GetString(0), new StateRow(row.GetString(1), (SyncStatus)row.GetInt32(2))))));

    /// <summary>Writes all changed states in one step. Runs on the saving thread, or on whichever waits for the disk.</summary>
    private bool Save()
    {
        lock (_access)
        {
            var rows = _states.TakeUnsaved();
            if (rows.Count == 0) return CanSave;
            if (_file.ReadOnly) return false;
            try
            {
                using var connection = _file.Open();
                using var transaction = connection.BeginTransaction();
                foreach (var (id, row) in rows)
                {
                    connection.Execute(
                        "INSERT INTO state (state_id, state_data, state_sync) VALUES ($1, $2, $3) " +
                        "ON CONFLICT (state_id) DO UPDATE SET state_data = excluded.state_data, state_sync = excluded.state_sync",
                        id, row.Data, (int)row.Sync);
                }
                transaction.Commit();
                ReportSaving(true, "");
                return true;
            }
            catch (SqliteException e)
            {
                _states.PutBack(rows);
                ReportSaving(false, e.Message);
                if (!_wasReplaced && (e.MeansDamage || !_file.Exists)) ReplaceFile(e.Message);
                return false;
            }
        }
    }

    /// <summary>
    /// The file went bad under the running game, which still knows all states: the next try writes them to a new one. Once in a run,
    /// or a disk that damages everything would fill up with files kept aside.
    /// </summary>
    private void ReplaceFile(string damage)
    {
        _wasReplaced = true;
        try
        {
            _installer.Replace(damage);
            _states.PutBackAll();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            Log.Error($"GameDB - the database can't be replaced: {e.Message}");
        }
    }

    private void ReportSaving(bool works, string problem)
    {
        if (works == CanSave) return;
        CanSave = works;
        if (works) Log.Info("GameDB - saving works again");
        else Log.Error($"GameDB - saving fails, the store keeps trying: {problem}");
        MainThread.Post(() => CanSaveChanged?.Invoke(works));
    }

    /// <summary>One piece of work with a connection of its own.</summary>
    private T Use<T>(string purpose, T failure, Func<SqliteConnection, T> work)
    {
        lock (_access)
        {
            try
            {
                using var connection = _file.Open();
                return work(connection);
            }
            catch (SqliteException e)
            {
                Log.Error($"GameDB can't {purpose}: {e.Message}");
                return failure;
            }
        }
    }
}

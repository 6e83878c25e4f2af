using System.Text.Json;
using System.Threading.Tasks;
using Engine;
using Microsoft.Data.Sqlite;

namespace Zelvora.Persistence;

/// <summary>
/// The store over SQLite. <see cref="InitDB"/> reads the whole file or nothing; from then on all rows live in memory (<see cref="StoreRows"/>)
/// and a thread of its own writes what changes (<see cref="StoreWriter"/>), since a disk may take longer than a frame. So no lock and
/// no failing disk can make the game take a record for missing and save a new one over it.
/// </summary>
public sealed partial class GameDB : IGameDB
{
    private static GameDB? _early;

    private readonly StoreRows _rows = new();
    private readonly StoreWriter _writer;
    private readonly string _folder;
    private Task? _begun;

    /// <param name="dataFolder">The player's own folder.</param>
    /// <param name="packagedFolder">Holds the shipped database.</param>
    public GameDB(string dataFolder, string packagedFolder)
    {
        _folder = Path.Combine(dataFolder, "DB");
        _writer = new StoreWriter(_rows, _folder, Path.Combine(packagedFolder, "DB", "game.db"));
    }

    /// <summary>
    /// Has another thread begin with <see cref="InitDB"/>, for a program that knows its folders before the engine runs. Once the assemblies
    /// with all records are loaded.
    /// </summary>
    public static void InitEarly(string dataFolder, string packagedFolder)
    {
        LoadLibraries();
        var store = new GameDB(dataFolder, packagedFolder);
        store._begun = Task.Run(() => store.InitDB());
        _early = store;
        Task.Run(StateRecords.GetReady);
    }

    /// <summary>
    /// Only one can be loaded at a time, and meanwhile no function is found in another: on an old disk the save would come seconds later if it
    /// had to wait for the window's. So a database in memory has its functions found before.
    /// </summary>
    private static void LoadLibraries()
    {
        try
        {
            using var connection = new SqliteConnection("Data Source=:memory:;Pooling=False");
            connection.Open();
            using var moment = connection.BeginTransaction(deferred: true);
            connection.ReadAll("SELECT 'a', 1", static row => (row.IsDBNull(0), row.GetString(0), row.GetInt32(1)));
        }
        catch (Exception e) when (e is TypeInitializationException or SqliteException)
        {
            // Whoever opens the store will meet it again, and tell.
        }
    }

    /// <summary>The one that has begun already, or a new one.</summary>
    internal static GameDB Take(string dataFolder, string packagedFolder)
    {
        var store = new GameDB(dataFolder, packagedFolder);
        return Interlocked.Exchange(ref _early, null) is { } early && early._folder == store._folder ? early : store;
    }

    /// <summary>Waits for <see cref="InitEarly"/>, and fails as <see cref="InitDB"/> does.</summary>
    /// <returns>False when nothing has begun.</returns>
    internal bool FinishEarly()
    {
        if (_begun is not { } begun) return false;
        _begun = null;
        begun.GetAwaiter().GetResult();
        return true;
    }

    public bool CanSave => _writer.CanSave;

    /// <summary>A newer version of the game has saved in the player's folder. That save stays as it is, and this game has its own.</summary>
    public bool PlaysApart => _writer.PlaysApart;

    /// <summary>The log tells of each look-up, save and row for the server.</summary>
    public bool DebugQueries
    {
        get => _writer.TellsStatements;
        set => _writer.TellsStatements = value;
    }

    public event Action<bool>? CanSaveChanged
    {
        add => _writer.CanSaveChanged += value;
        remove => _writer.CanSaveChanged -= value;
    }

    public event Action? StatesWanted;

    /// <summary>Installs or upgrades the file and reads it; before any model loads. When it fails it may be called again, on any thread.</summary>
    /// <param name="forceReset">Takes over the shipped content in any case.</param>
    /// <param name="hasWaited">Several tries have failed: what a bad disk can't read is given up for the newest good backup.</param>
    /// <exception cref="StoreOutOfReachException">The player's save can't be read now.</exception>
    /// <exception cref="InvalidOperationException">There is neither a file of the player's nor a shipped one.</exception>
    public void InitDB(bool forceReset = false, bool hasWaited = false)
    {
        _writer.Open(forceReset, hasWaited);
        SetupDbConnectionAndStatus();
    }

    /// <summary>What was on its way to the server when the last run ended goes there again.</summary>
    private void SetupDbConnectionAndStatus()
    {
        _sharedTables.Clear();
        _sharedTables.AddRange(_rows.FindTables(StoreTable.SharedEnding));
        SetSyncStatus(SyncStatus.InProgress, SyncStatus.Outdated);
    }

    /// <summary>Saves what is left. What is saved afterwards is written at once.</summary>
    public void Terminate()
    {
        Log.Info("GameDB.Terminate()");
        _writer.Close();
        // Another program's lock is over in moments. If it isn't, the next start takes over what is left.
        if (!Flush()) Flush();
    }

    /// <summary>From now on nothing reaches the disk, so that the player's save can be deleted.</summary>
    public void StopSaving() => _writer.Stop();

    /// <summary>
    /// Keeps a copy of the whole file, for a start that finds it damaged. Call it when the game has started well; whenever the player
    /// has got on (<see cref="ICheckedState.Progress"/>) it happens by itself.
    /// </summary>
    public void BackUp() => _writer.BackUp();

    public bool IsBackUpWaiting => _writer.IsBackUpWaiting;

    public bool IsBackedUp => _writer.IsBackedUp;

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
            var record = (T?)StateRecords.Read(typeof(T), text);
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
        data = StateRecords.FillGaps(stateId, data);
        if (_rows.Find(StoreTable.States, stateId) is not { } own) return SaveState(stateId, data, SyncStatus.Updated);
        if (own.Sync != SyncStatus.Updated) return false;
        if (StateRecords.FindFault(stateId, data) is not { } fault) return SaveState(stateId, data, SyncStatus.Updated);
        Log.Error($"GameDB - the server gets the player's own state again, since of what it sent {fault}");
        Put(StoreTable.States, stateId, own with { Sync = SyncStatus.Outdated });
        return false;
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
            _writer.Wake();
        }
    }

    public bool Flush()
    {
        StatesWanted?.Invoke();
        return _writer.Save();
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
        _writer.Wake();
        return true;
    }
}

namespace Zelvora.Persistence;

/// <summary>
/// The game's store: one JSON record for each state, rows of shared tables (names ending in "_state"), configuration tables (ending
/// in "_config") and what the server client remembers. All of it is in memory: reading and changing never wait for the disk.
/// After <see cref="InitDB"/> operations never raise: what fails is logged and answers false or nothing.
/// </summary>
public interface IGameDB
{
    /// <summary>False while saving fails, as on a full disk. Nothing is lost then: the store keeps trying, and what is left at the end the next start takes over.</summary>
    bool CanSave { get; }

    /// <summary>Raised on the main thread whenever <see cref="CanSave"/> changes.</summary>
    event Action<bool>? CanSaveChanged;

    /// <summary>Raised before records are read, sent or flushed: whoever still holds changes back hands them in.</summary>
    event Action? StatesWanted;

    /// <summary>Brings the player's file into place and reads it. The application's start does this before any model loads.</summary>
    void InitDB(bool forceReset = false, bool hasWaited = false);

    /// <summary>For tools that the game is made with: works on the shipped file in place.</summary>
    void InitLocalDB();

    /// <summary>Saves what is left, at the application's end.</summary>
    void Terminate();

    /// <summary>The stored record; none when the state has no row yet or its text can't be read.</summary>
    T? LoadState<T>() where T : class, IStateData, new();

    /// <summary>Gives a state its row. Only states with a row can be saved; a model does this when it loads.</summary>
    void AddMissingState(string stateId);

    /// <summary>A change made here, to be sent to the server. It reaches the disk within moments, without keeping the game waiting.</summary>
    /// <returns>False when the state has no row.</returns>
    bool UpdateState(string stateId, string data);

    /// <inheritdoc cref="UpdateState(string, string)"/>
    /// <param name="data">Made when it is needed, on any thread: it must not look at anything that changes.</param>
    bool UpdateState(string stateId, Lazy<string> data);

    /// <summary>
    /// A record as the server has it. False when a change made here still waits to be sent, or the server's can't be right: the one that is here stays.
    /// </summary>
    bool SyncState(string stateId, string data);

    /// <summary>
    /// All states saved inside the action reach the disk in one step: after a crash or a power cut either all of them are there or
    /// none. When the action fails, none of them is saved.
    /// </summary>
    void SaveTogether(Action action);

    /// <summary>Waits until everything saved so far is on the disk; false when it can't be.</summary>
    bool Flush();

    /// <summary>Keeps a copy of the whole file as it is once all changes so far are saved.</summary>
    void BackUp();

    /// <summary>Changes made while this is true may still get into the copy.</summary>
    bool IsBackUpWaiting { get; }

    /// <summary>The copy that was asked for last is on the disk.</summary>
    bool IsBackedUp { get; }

    IReadOnlyList<T> LoadConfig<T>() where T : class, IConfigData, new();

    bool SaveConfig(string configTable, string configId, string configData);

    List<string> GetAllConfigTableNames();

    bool TableExists(string tableName);

    /// <summary>Lets a table take part in the exchange with the server; false when it already does.</summary>
    bool RegisterAndInitSharedState(string tableName);

    IReadOnlyList<T> LoadSharedState<T>() where T : class, ISharedData, new();

    bool UpdateSharedState<T>(T shared) where T : class, ISharedData;

    /// <summary>Stores a record that agrees with the server's.</summary>
    bool SyncSharedState<T>(T shared) where T : class, ISharedData;

    /// <summary>
    /// Stores a row that the server sent, without a change of its status. False when a change made here still waits to be sent: that one stays.
    /// </summary>
    bool SaveSharedState(string table, string id, string data);

    bool DeleteSharedState<T>(T shared) where T : class, ISharedData;

    bool ClearSharedStateData<T>() where T : class, ISharedData, new();

    /// <summary>The value under a key of the server client's memory; empty when there is none.</summary>
    string LoadSyncInfo(string key);

    bool SaveSyncInfo(string key, string value);

    /// <summary>Everything that changed here and was not sent, marked as being sent.</summary>
    SyncUpdates GetOutdatedData();

    /// <summary>The same for states alone.</summary>
    /// <param name="outdated">Gets their JSON texts by name.</param>
    /// <returns>How many there were.</returns>
    int GetOutdatedData(Dictionary<string, string> outdated);

    /// <summary>Moves all rows, of states and shared tables, from one status to another, and tells how many there were.</summary>
    int SetSyncStatus(SyncStatus from, SyncStatus to);

    /// <summary>Makes all states go to the server again.</summary>
    /// <returns>Always true.</returns>
    bool SetStateDataAsOutdated();
}

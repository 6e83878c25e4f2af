using Engine;

namespace Zelvora.Persistence;

/// <summary>
/// Owns one stored record. Derived models change <see cref="_data"/> and call <see cref="Save"/> after every change, which costs next to
/// nothing; changes that belong together go into <see cref="RecordChanges.Change"/>.
/// </summary>
public abstract class StateModel<T> : IStoredRecord where T : class, IStateData, new()
{
    [Inject] public IGameDB _gameDB = null!;
    [Inject] public SyncStatesSignal syncStateSignal = null!;
    [Inject] public RecordChanges recordChanges = null!;

    /// <summary>A new record when none was stored yet. It and its objects stay the same for the whole run, whatever fills them.</summary>
    protected T _data = new();

    protected string Tag => GetType().Name;

    [PostConstruct]
    public virtual void Init()
    {
        Log.Debug($"Name is {Tag}");
        _gameDB.AddMissingState(_data.GetStateName());
        _data = Read() ?? _data;
        recordChanges.Add(this);
        OnLoaded();
        ValidateInit();
        syncStateSignal.AddListener(OnStateSync);
    }

    /// <summary>The record is stored as it is at the end of this frame.</summary>
    /// <returns><see cref="IGameDB.CanSave"/></returns>
    public virtual bool Save()
    {
        recordChanges.NoteChange(this);
        return _gameDB.CanSave;
    }

    /// <summary>For properties and setters that save.</summary>
    /// <returns><see cref="IGameDB.CanSave"/></returns>
    protected bool Set<TValue>(out TValue field, TValue value)
    {
        field = value;
        return Save();
    }

    /// <summary>A copy: changing it changes nothing here.</summary>
    public T GetState() => (T)_data.Clone();

    /// <summary>Runs once, after the first load.</summary>
    protected virtual void ValidateInit() { }

    /// <summary>Runs after each load that the server caused.</summary>
    protected virtual void PerformAfterSync() { }

    /// <summary>Runs after every load: the first, the server's, and the one that takes a failed change back.</summary>
    protected virtual void OnLoaded() { }

    /// <summary>Gives the record the stored content and keeps its objects.</summary>
    protected virtual void Fill(T stored) => RecordFiller.Fill(_data, stored);

    /// <summary>The record's text. A long one may leave the joining of its parts for later, to the thread that saves.</summary>
    protected virtual Lazy<string> Write() => new(JsonMapper.ToJson(_data));

    void IStoredRecord.Store() => _gameDB.UpdateState(_data.GetStateName(), Write());

    void IStoredRecord.Reload() => Load();

    private T? Read()
    {
        var stored = _gameDB.LoadState<T>();
        if (Log.Least == LogLevel.Debug)
            Log.Debug(stored is null ? $"Loaded empty data for : {Tag}" : $"LOAD STATE ({Tag}) {stored.ToLogString()}");
        return stored;
    }

    /// <summary>Fills the record with what the store has; happens by itself when the server has changed it.</summary>
    /// <returns>False when that can't be read; then the record stays as it is.</returns>
    public bool Load()
    {
        if (Read() is not { } stored) return false;
        Fill(stored);
        OnLoaded();
        return true;
    }

    private void OnStateSync(IReadOnlyCollection<string> affectedStateIds)
    {
        if (!affectedStateIds.Contains(_data.GetStateName())) return;
        // What the server sent can't be read: the player goes on with what is here, and the server gets that.
        if (!Load()) Save();
        PerformAfterSync();
    }
}

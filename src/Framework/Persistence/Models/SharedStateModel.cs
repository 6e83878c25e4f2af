using Engine;

namespace Zelvora.Persistence;

/// <summary>
/// Owns the records of one shared table and hands out copies; a change counts when the changed copy is saved. It reaches the store with all
/// other changes of the same frame and is undone with them: see <see cref="RecordChanges"/>.
/// </summary>
public abstract class SharedStateModel<T> : IStoredRecord where T : class, ISharedData, new()
{
    [Inject] public IGameDB _gameDB = null!;
    [Inject] public SyncSharedStateSignal syncSharedStateSignal = null!;
    [Inject] public RecordChanges recordChanges = null!;

    private static readonly string Table = new T().GetTableName();

    /// <summary>The log of a load tells only the number of items.</summary>
    protected bool _shortLoadLog;

    /// <summary>Items that the store doesn't have yet, or still has, by their id.</summary>
    private readonly Dictionary<string, T> _changed = [];

    private List<T> _sharedStateItems = [];

    protected string Tag => GetType().Name;

    [PostConstruct]
    public void Init()
    {
        _gameDB.RegisterAndInitSharedState(Table);
        recordChanges.Add(this);
        Load();
        ValidateInit();
        syncSharedStateSignal.AddListener(OnSharedStateSync);
    }

    /// <summary>Adds the record, or puts it in the place of the one with its id.</summary>
    /// <returns>False when there is no table for it.</returns>
    public bool Save(T shared)
    {
        if (!_gameDB.TableExists(Table)) return false;
        var saved = (T)shared.Clone();
        var place = Find(saved.GetId());
        if (place < 0) _sharedStateItems.Add(saved);
        else _sharedStateItems[place] = saved;
        NoteChange(saved);
        return true;
    }

    /// <summary>Stores several in one step.</summary>
    /// <returns>False when there is no table for them.</returns>
    public bool Save(IReadOnlyCollection<T> shared) => shared.All(Save);

    /// <returns>False when there is no record with its id.</returns>
    public bool DeleteSharedState(T shared)
    {
        var place = Find(shared.GetId());
        if (place < 0) return false;
        var deleted = _sharedStateItems[place];
        _sharedStateItems.RemoveAt(place);
        NoteChange(deleted);
        return true;
    }

    /// <summary>Can't be undone.</summary>
    public void OnClearSharedState()
    {
        _changed.Clear();
        _sharedStateItems.Clear();
        _gameDB.ClearSharedStateData<T>();
    }

    /// <summary>They may be saved and deleted while one goes through them.</summary>
    public IEnumerable<T> GetAllSharedState() => _sharedStateItems.ConvertAll(static item => (T)item.Clone());

    public virtual T? GetSharedStateItem(string id) => (T?)_sharedStateItems.Find(item => item.GetId() == id)?.Clone();

    protected virtual void ValidateInit() { }

    protected virtual void ValidateAfterSync() { }

    /// <summary>Runs after every load: the first, the server's, and the one that takes a failed change back.</summary>
    protected virtual void OnLoaded() { }

    void IStoredRecord.Store()
    {
        foreach (var (id, item) in _changed)
        {
            if (Find(id) >= 0) _gameDB.UpdateSharedState(item);
            else _gameDB.DeleteSharedState(item);
        }
        _changed.Clear();
    }

    void IStoredRecord.Reload() => Read();

    private int Find(string id) => _sharedStateItems.FindIndex(item => item.GetId() == id);

    private void NoteChange(T item)
    {
        _changed[item.GetId()] = item;
        recordChanges.NoteChange(this);
    }

    /// <summary>Reads the table anew; happens by itself when the server has changed it.</summary>
    /// <returns>Always true.</returns>
    public bool Load()
    {
        Read();
        if (Log.Least <= LogLevel.Info) TellLoad();
        return true;
    }

    private void Read()
    {
        // Other changes of this frame are stored by that.
        _sharedStateItems = [.. _gameDB.LoadSharedState<T>()];
        _changed.Clear();
        OnLoaded();
    }

    private void TellLoad()
    {
        var items = _shortLoadLog
            ? ".\n(Set _fullLoadLog=true to get full loading log)"
            : ":" + string.Concat(_sharedStateItems.Select(static item => "\n" + item.ToLogString()));
        Log.Info($"LOAD SHAREDSTATE ({Tag}) got {_sharedStateItems.Count} sharedStates{items}");
    }

    private void OnSharedStateSync(IReadOnlyCollection<string> affectedTables)
    {
        if (!affectedTables.Contains(Table)) return;
        Load();
        ValidateAfterSync();
    }
}

using Engine;

namespace Zelvora.Persistence;

/// <summary>Owns the records of one shared table and hands out copies; a change counts when the changed copy is saved.</summary>
public abstract class SharedStateModel<T> where T : class, ISharedData, new()
{
    [Inject] public IGameDB _gameDB = null!;
    [Inject] public SyncSharedStateSignal syncSharedStateSignal = null!;

    private static readonly string Table = new T().GetTableName();

    /// <summary>The log of a load tells only the number of items.</summary>
    protected bool _shortLoadLog;

    private List<T> _sharedStateItems = [];

    protected string Tag => GetType().Name;

    [PostConstruct]
    public void Init()
    {
        _gameDB.RegisterAndInitSharedState(Table);
        Load();
        ValidateInit();
        syncSharedStateSignal.AddListener(OnSharedStateSync);
    }

    public bool Save(T shared)
    {
        if (!_gameDB.UpdateSharedState(shared)) return false;
        Load();
        return true;
    }

    /// <summary>Stores several in one step.</summary>
    /// <returns>False when one of them can't be stored.</returns>
    public bool Save(IReadOnlyCollection<T> shared)
    {
        var areSaved = true;
        _gameDB.SaveTogether(() =>
        {
            foreach (var item in shared) areSaved &= _gameDB.UpdateSharedState(item);
        });
        Load();
        return areSaved;
    }

    public bool DeleteSharedState(T shared)
    {
        _sharedStateItems.RemoveAll(item => item.GetId() == shared.GetId());
        return _gameDB.DeleteSharedState(shared);
    }

    public void OnClearSharedState()
    {
        _sharedStateItems.Clear();
        _gameDB.ClearSharedStateData<T>();
    }

    public IEnumerable<T> GetAllSharedState() => _sharedStateItems.Select(item => (T)item.Clone());

    public virtual T? GetSharedStateItem(string id) => (T?)_sharedStateItems.Find(item => item.GetId() == id)?.Clone();

    protected virtual void ValidateInit() { }

    protected virtual void ValidateAfterSync() { }

    private void Load()
    {
        _sharedStateItems = [.. _gameDB.LoadSharedState<T>()];
        var items = _shortLoadLog ? "" : string.Concat(_sharedStateItems.Select(static item => "\n" + item.ToLogString()));
        Log.Info($"LOAD SHAREDSTATE ({Tag}) got {_sharedStateItems.Count} sharedStates{items}");
    }

    private void OnSharedStateSync(IReadOnlyCollection<string> affectedTables)
    {
        if (!affectedTables.Contains(Table)) return;
        Load();
        ValidateAfterSync();
    }
}

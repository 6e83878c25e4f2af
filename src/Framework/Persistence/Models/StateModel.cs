using Engine;

namespace Zelvora.Persistence;

/// <summary>
/// Owns one stored record. Derived models change <see cref="_data"/> and call <see cref="Save"/> after every change, which costs no
/// time on the disk; changes that belong together go into <see cref="IGameDB.SaveTogether"/>.
/// </summary>
public abstract class StateModel<T> where T : class, IStateData, new()
{
    [Inject] public IGameDB _gameDB = null!;
    [Inject] public SyncStatesSignal syncStateSignal = null!;

    /// <summary>A new record when none was stored yet.</summary>
    protected T _data = new();

    protected string Tag => GetType().Name;

    [PostConstruct]
    public virtual void Init()
    {
        _gameDB.AddMissingState(_data.GetStateName());
        Load();
        ValidateInit();
        syncStateSignal.AddListener(OnStateSync);
    }

    public bool Save() => _gameDB.UpdateState(_data.GetStateName(), JsonMapper.ToJson(_data));

    /// <summary>A copy: changing it changes nothing here.</summary>
    public T GetState() => (T)_data.Clone();

    /// <summary>Runs once, after the first load.</summary>
    protected virtual void ValidateInit() { }

    /// <summary>Runs after each load that the server caused.</summary>
    protected virtual void PerformAfterSync() { }

    private void Load() => _data = _gameDB.LoadState<T>() ?? new T();

    private void OnStateSync(IReadOnlyCollection<string> affectedStateIds)
    {
        if (!affectedStateIds.Contains(_data.GetStateName())) return;
        Load();
        PerformAfterSync();
    }
}

using Engine;
using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>The records of one configuration table.</summary>
public abstract class ConfigModel<T> where T : class, IConfigData, new()
{
    [Inject] public IGameDB _gameDB = null!;
    [Inject] public SyncConfigsSignal syncConfigsSignal = null!;

    private static readonly string Table = new T().GetTableName();

    /// <summary>The model's own module of the log, under its name.</summary>
    protected int _loggerModule;

    /// <summary>So many records stand in the log of a load.</summary>
    protected int _maxLogItems = 25;

    /// <summary>Only their number does.</summary>
    protected bool _shortLoadLog;

    /// <summary>The held records themselves: for reading only.</summary>
    protected IReadOnlyList<T> Configs { get; private set; } = [];

    protected string Tag => GetType().Name;

    [PostConstruct]
    public void Init()
    {
        _loggerModule = CoreLogger.RegisterModule(Tag);
        Load();
        syncConfigsSignal.AddListener(OnConfigSync);
    }

    public IEnumerable<T> GetAllConfigs() => Configs.Select(config => (T)config.Clone());

    /// <exception cref="InvalidOperationException">There is no such record.</exception>
    public T GetConfig(string id)
    {
        var config = Find(id);
        Debugger.Assert(config is not null, $"{Tag}.GetConfig(id) - Request for config data with illegal id: {id}");
        return (T)config.Clone();
    }

    /// <summary>For answers that the caller may keep and change.</summary>
    protected static T? Copy(T? config) => (T?)config?.Clone();

    /// <summary>For questions about one value: a record that doesn't exist has the defaults of a new one.</summary>
    protected T Read(string id) => Find(id) ?? new();

    protected T? Find(string id) => Configs.FirstOrDefault(config => config.GetId() == id);

    /// <summary>Reads the table anew; happens by itself when the server has changed it.</summary>
    /// <returns>Always true.</returns>
    public bool Load()
    {
        Configs = _gameDB.LoadConfig<T>();
        if (CoreLogger.Enabled) TellLoad();
        return true;
    }

    private void TellLoad()
    {
        var text = $"LOAD CONFIG ({Tag}) got {Configs.Count} configs";
        if (_shortLoadLog) text += ".\n(Set _fullLoadLog=true to get full loading log)";
        else text += ":" + string.Concat(Configs.Take(_maxLogItems).Select(static config => "\n" + config.ToLogString()));
        if (!_shortLoadLog && Configs.Count > _maxLogItems)
            text += $"\n.... (Reached maximum items to display. Displayed {_maxLogItems} items out of {Configs.Count})";
        CoreLogger.LogInfo(_loggerModule, text);
    }

    private void OnConfigSync(IReadOnlyCollection<string> affectedTables)
    {
        if (affectedTables.Contains(Table)) Load();
    }
}

using Engine;

namespace Zelvora.Kernel;

/// <summary>Collects the modules below the application object, prepares them by stages and starts those that succeeded.</summary>
public sealed class ModuleContainer : IModuleContainer
{
    private readonly List<IModule> _available;
    private readonly List<IModule> _modules = [];
    private readonly ITaskFactory _taskFactory;
    private bool _isStarted;

    public ModuleContainer(TaskFactory application, IServiceResolver resolver)
    {
        _taskFactory = application;
        ServiceResolver = resolver;
        _available = application.Object.GetAllInChildren<IModule>();
        if (_available.GroupBy(m => m.GetType()).FirstOrDefault(g => g.Count() > 1) is { } twice)
            throw new InvalidOperationException($"There are two modules of the class {twice.Key.Name}");
    }

    public IServiceResolver ServiceResolver { get; }

    /// <summary>Modules that could not be prepared, with how they ended.</summary>
    public Dictionary<IModule, TaskEnding> Failed { get; } = [];

    public T? Get<T>() where T : class, IModule => _modules.Find(m => m.GetType() == typeof(T)) as T;

    /// <summary>Prepares the modules of a range of stages side by side.</summary>
    public void Init(int fromStage, int toStage, Action done)
    {
        var group = _available.FindAll(m => m.Stage >= fromStage && m.Stage <= toStage);
        _available.RemoveAll(group.Contains);
        var remaining = group.Count;
        var initializers = new List<ITask>();
        foreach (var module in group)
        {
            var name = module.GetType().Name;
            var initializer = module.GetInitializer(this);
            initializer.Done += ending =>
            {
                remaining--;
                Debug($"{(ending.IsOk() ? "successfully done" : "failed")} with module {name} ({ending}); {remaining} modules remaining");
                if (ending.IsOk()) _modules.Add(module);
                else Failed.Add(module, ending);
            };
            initializers.Add(initializer);
            Debug($"located module {name} - starting init");
        }
        _taskFactory.Parallelize(initializers).Start(_ => done());
    }

    public void Start()
    {
        if (_isStarted)
        {
            CoreLogger.LogWarning(LoggerModules.GameApplication, "Start called twice!");
            return;
        }
        _isStarted = true;
        foreach (var module in _modules)
        {
            var name = module.GetType().Name;
            Debug($"starting module {name}");
            try
            {
                module.StartModule();
            }
            catch (Exception e)
            {
                CoreLogger.LogError(LoggerModules.GameApplication, $"failed to initialize module {name}:{e}");
            }
        }
    }

    private static void Debug(string message) => CoreLogger.LogDebug(LoggerModules.GameApplication, message);
}

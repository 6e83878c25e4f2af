using Engine;

namespace Zelvora.Kernel;

/// <summary>Collects the modules below the application object, prepares them by stages or when asked, and starts those that succeeded.</summary>
public sealed class ModuleContainer : IModuleContainer
{
    private readonly List<IModule> _modules = [];

    /// <summary>Those that nobody has tried yet.</summary>
    private readonly List<IModule> _availableModules;
    private readonly Dictionary<IModule, ITask> _modulesInInitState = [];
    private bool _started, _stopped;

    public ModuleContainer(TaskFactory application, IServiceResolver resolver)
    {
        TaskFactory = application;
        ServiceResolver = resolver;
        _availableModules = application.Object.GetAllInChildren<IModule>();
        if (_availableModules.GroupBy(m => m.GetType()).FirstOrDefault(g => g.Count() > 1) is { } twice)
            throw new InvalidOperationException($"There are two modules of the class {twice.Key.Name}");
    }

    public IServiceResolver ServiceResolver { get; }

    public ITaskFactory TaskFactory { get; }

    /// <summary>Those that are prepared.</summary>
    public IEnumerable<IModule> Modules => _modules;

    /// <summary>Modules that could not be prepared, with how they ended. They are not tried again.</summary>
    public Dictionary<IModule, TaskEnding> Failed { get; } = [];

    public T? Get<T>() where T : class, IModule
    {
        if (Find<T>(_modules) is { } module) return module;
        if (Find<T>(_modulesInInitState.Keys) is not null)
        {
            Error($"module {typeof(T).Name} is initializing and cannot be retrieved at the moment");
            return null;
        }
        if (Find<T>(_availableModules) is not { } found || Begin(found) is not { } initializer) return null;
        End(found, RunNow(initializer));
        return Find<T>(_modules);
    }

    public void Get<T>(Action<TaskEnding, T?> handler) where T : class, IModule
    {
        if (Find<T>(_modules) is { } module) handler(TaskEnding.Done, module);
        else if (Find<T>(_modulesInInitState.Keys) is { } running) _modulesInInitState[running].Done += Answer;
        else if (Find<T>(_availableModules) is not { } found || Begin(found) is not { } initializer) handler(TaskEnding.Cancelled, null);
        else initializer.Start(ending => End(found, ending, Answer));

        void Answer(TaskEnding ending) => handler(ending, Find<T>(_modules));
    }

    /// <summary>Prepares the modules of a range of stages within this call, one after another.</summary>
    public void Init(int fromStage, int toStage)
    {
        Debug($"requested blocking initialization of modules stages {fromStage} to {toStage}");
        foreach (var module in FindStages(fromStage, toStage))
        {
            Debug($"located module {module.GetType().Name}");
            if (Begin(module) is { } initializer) End(module, RunNow(initializer));
        }
    }

    /// <summary>Prepares the modules of a range of stages side by side.</summary>
    public void Init(int fromStage, int toStage, Action done)
    {
        Debug($"requesgted non blocking initialization of modules stages {fromStage} to {toStage}; total available: {_availableModules.Count}");
        var initializers = new List<ITask>();
        var remaining = 0;
        foreach (var module in FindStages(fromStage, toStage))
        {
            if (Begin(module) is not { } initializer) continue;
            var name = module.GetType().Name;
            remaining++;
            initializer.Done += ending =>
            {
                remaining--;
                Debug($"{(ending.IsOk() ? "successfully done" : "failed")} with module {name} ({ending}); {remaining} modules remaining");
                End(module, ending);
            };
            initializers.Add(initializer);
            Debug($"located module {name} - starting init");
        }
        // Somebody has asked for the others already; the group waits for them, too.
        var others = _modulesInInitState.Values.Except(initializers).ToList();
        if (others.Count > 0) initializers.Add(TaskFactory.FromPredicate(() => others.TrueForAll(static task => task.State.IsDone())));
        TaskFactory.Parallelize(initializers).Start(_ => done());
    }

    public void Start()
    {
        if (_started)
        {
            Warn("Start called twice!");
            return;
        }
        _started = true;
        foreach (var module in _modules.ToList()) Start(module);
    }

    public void Stop()
    {
        if (!_started || _stopped)
        {
            Warn(_started ? "Stop called twice!" : "Stop called before Start!");
            return;
        }
        _stopped = true;
        foreach (var module in _modules)
        {
            Debug($"stopping and terminating module {module.GetType().Name}");
            Guard.Call(module, static m => m.StopModule());
            Guard.Call(module, static m => m.Terminate());
        }
    }

    private static T? Find<T>(IEnumerable<IModule> modules) where T : class
    {
        foreach (var module in modules)
            if (module.GetType() == typeof(T)) return (T)module;
        return null;
    }

    /// <summary>Without those that another one asks for while the range is gone through.</summary>
    private IEnumerable<IModule> FindStages(int fromStage, int toStage) =>
        _availableModules.FindAll(module => module.Stage >= fromStage && module.Stage <= toStage).Where(_availableModules.Contains);

    /// <summary>From now on the module is being prepared, by the task that this returns; none when it has failed already.</summary>
    private ITask? Begin(IModule module)
    {
        _availableModules.Remove(module);
        try
        {
            if (module.GetInitializer(this) is { } initializer) return _modulesInInitState[module] = initializer;
            Error($"failed to retrieve initializer for module {module.GetType().Name}");
        }
        catch (Exception e)
        {
            Error($"failed to retrieve initializer for module {module.GetType().Name}: {e}");
        }
        Failed.Add(module, TaskEnding.Cancelled);
        return null;
    }

    /// <summary>An error counts as a failed preparation, as it does in one over frames.</summary>
    private static TaskEnding RunNow(ITask initializer)
    {
        try
        {
            return initializer.Handle();
        }
        catch (Exception e)
        {
            Error($"{initializer.Name}: {e}");
            return TaskEnding.Exception;
        }
    }

    /// <param name="module">Starts at once when the others run already.</param>
    /// <param name="ending">How its preparation ended.</param>
    /// <param name="answer">Whoever asked for the module gets it before it starts.</param>
    private void End(IModule module, TaskEnding ending, Action<TaskEnding>? answer = null)
    {
        var isLate = _started;
        _modulesInInitState.Remove(module);
        if (ending.IsOk())
        {
            Debug($"successfully initialized module {module.GetType().Name}");
            _modules.Add(module);
        }
        else
        {
            Debug($"failed to initalize module {module.GetType().Name}: {ending}");
            Failed.Add(module, ending);
        }
        answer?.Invoke(ending);
        if (isLate && ending.IsOk()) Start(module);
    }

    private static void Start(IModule module)
    {
        var name = module.GetType().Name;
        Debug($"starting module {name}");
        try
        {
            module.StartModule();
        }
        catch (Exception e)
        {
            Error($"failed to initialize module {name}:{e}");
        }
    }

    private static void Debug(string message) => CoreLogger.LogDebug(LoggerModules.GameApplication, message);

    private static void Warn(string message) => CoreLogger.LogWarning(LoggerModules.GameApplication, message);

    private static void Error(string message) => CoreLogger.LogError(LoggerModules.GameApplication, message);
}

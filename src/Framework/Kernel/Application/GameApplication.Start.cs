using System.Collections;
using Engine;
using Zelvora.Scenes;

namespace Zelvora.Kernel;

public sealed partial class GameApplication
{
    private bool _stepsDone;

    /// <summary>The staged start. Each step begins only after the one before has ended; a step that fails is logged and the start goes on.</summary>
    public IEnumerator Init()
    {
        if (Instance is not null && Alive(Instance))
        {
            Error("attempt to initialize kernel while already doing so!");
            yield break;
        }
        Time.TargetFrameRate = targetFrameRate;
        Instance = this;
        var queue = Object.GetOrAdd<TaskQueue>();
        QueueSteps(queue);
        var began = Time.Now;
        while (!_stepsDone)
        {
            if (Time.Now - began > initTimeout)
            {
                CoreLogger.LogWarning(LoggerModules.GameApplication, "timeout in creating GameApplication object");
                began = Time.Now;
            }
            yield return null;
        }
        if (ModuleContainer.Failed.Count > 0)
        {
            Error($"the game can't start without {string.Join(", ", ModuleContainer.Failed.Keys.Select(module => module.GetType().Name))}");
            InitFailed?.Invoke();
            yield break;
        }
        ModuleContainer.Start();
        yield return WaitForContexts();
        InitDone?.Invoke();
        Debug("GameApplication succesfully finished Init!");
    }

    private void QueueSteps(TaskQueue queue)
    {
        queue.Enqueue(() =>
        {
            foreach (var provider in Object.GetAllInChildren<IService>()) _serviceResolver.AddProvider(provider);
        }, "Add Service Providers to Service Resolver");
        queue.Enqueue(LoadLoggerConfig);
        QueueModules(queue, int.MinValue, -1);
        QueueService<ISceneManager>(queue, manager => SceneManager = manager);
        QueueModules(queue, 0, 0);
        QueueModules(queue, 1, int.MaxValue);
        queue.Enqueue(LoadLoggerConfig);
        queue.Enqueue(() => _stepsDone = true);
    }

    /// <summary>A service that nobody provides keeps its default.</summary>
    private void QueueService<T>(TaskQueue queue, Action<T> set) where T : class
    {
        var found = false;
        queue.Enqueue(() => _serviceResolver.Get<T>((_, service) =>
        {
            if (service is not null) set(service);
            found = true;
        }));
        queue.EnqueueWait(() => found, $"find service {typeof(T).Name}");
    }

    private void QueueModules(TaskQueue queue, int fromStage, int toStage)
    {
        var ready = false;
        queue.Enqueue(() => ModuleContainer.Init(fromStage, toStage, () => ready = true));
        queue.EnqueueWait(() => ready, $"modules of stages {fromStage} to {toStage}");
    }

    private IEnumerator WaitForContexts()
    {
        var began = Time.Now;
        while (!ContextServicesInitDone)
        {
            if (Time.Now - began > initTimeout)
            {
                Error("the contexts did not report their services ready; an error in the start commands stands above");
                InitFailed?.Invoke();
                began = double.MaxValue;
            }
            yield return null;
        }
    }

    private static void Debug(string message) => CoreLogger.LogDebug(LoggerModules.GameApplication, message);

    private static void Error(string message) => CoreLogger.LogError(LoggerModules.GameApplication, message);
}

/*
 * Runs the start of the application over frames or within one step. Init fills a TaskQueue through
 * QueueSteps, waits until the last step sets _stepsDone, starts the modules, waits for the
 * contexts and then raises InitDone. In the queue, service lookups and module stages alternate:
 * the providers come first because the lookups need them, and the asset and scene managers are
 * looked up before the modules of stage 0 are prepared.
 */
using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Scenes;

namespace Zelvora.Kernel;

public sealed partial class GameApplication
{
    private static bool _earlyAccess = true, _initInProgress;

    private bool _stepsDone;

    public IEnumerator Init() => Init(block: false);

    /// <summary>The staged start. Each step begins only after the one before has ended; a step that fails is logged and the start goes on.</summary>
    /// <param name="block">All within the first step, without <see cref="InitDone"/>, which comes with the contexts.</param>
    public IEnumerator Init(bool block)
    {
        // _initInProgress is static and stays set when the object is destroyed in mid-start; the
        // Alive check lets a new object start then. _stepsDone belongs to this object, which can't
        // be started again once its steps are done.
        if (_stepsDone || (_initInProgress && Alive(Registered)))
        {
            Error("attempt to initialize kernel while already doing so!");
            yield break;
        }
        Time.TargetFrameRate = targetFrameRate;
        Registered = this;
        _initInProgress = true;
        var queue = Object.GetOrAdd<TaskQueue>();
        // Inactive while it is filled, so that the whole order stands before the queue is switched
        // on.
        queue.Active = false;
        QueueSteps(queue, block);
        queue.Active = true;
        if (block)
        {
            queue.HandleAll();
            TryStartModules();
            yield break;
        }
        var began = Time.Now;
        while (!_stepsDone)
        {
            // The timeout only warns: the clock begins anew and the wait goes on, so with 20
            // seconds a start that hangs warns about every 20.
            if (Time.Now - began > initTimeout)
            {
                CoreLogger.LogWarning(LoggerModules.GameApplication, "timeout in creating GameApplication object");
                began = Time.Now;
            }
            yield return null;
        }
        if (!TryStartModules()) yield break;
        yield return WaitForContextServiceProviderInit();
        InitDone?.Invoke();
        Debug("GameApplication succesfully finished Init!");
    }

    private void QueueSteps(TaskQueue queue, bool block)
    {
        queue.Enqueue(() => _serviceResolver.AddProviders(Object.GetAllInChildren<IService>()), "Add Service Providers to Service Resolver")
            .Done += static ending => Debug($"done finding service providers: {ending}");
        QueueService<IConfigurationService>(queue, service => Configuration = service, block);
        QueueService<IModalityManager>(queue, service => ModalityManager = service, block);
        QueueService<IBackButtonService>(queue, service => BackButtonService = service, block);
        QueueService<IGeneralDialogService>(queue, service => GeneralDialog = service, block);
        queue.Enqueue(LoadLoggerConfig);
        // A module of stage -5 is prepared here, one of stage 0 after both managers have been
        // looked up, one of stage 3 last.
        QueueModules(queue, int.MinValue, -1, block);
        QueueService<IAssetManager>(queue, service => AssetManager = service, block);
        QueueService<ISceneManager>(queue, service => SceneManager = service, block);
        QueueModules(queue, 0, 0, block);
        QueueModules(queue, 1, int.MaxValue, block);
        // Run again for logger modules registered since the first time, as the default threshold
        // goes only to those known at the call.
        queue.Enqueue(LoadLoggerConfig);
        queue.Enqueue(() =>
        {
            _earlyAccess = _initInProgress = false;
            _stepsDone = true;
        });
    }

    /// <summary>A service that nobody provides keeps its default.</summary>
    private void QueueService<T>(TaskQueue queue, Action<T> set, bool block) where T : class
    {
        if (block)
        {
            queue.Enqueue(() => Set(_serviceResolver.Get<T>()));
            return;
        }
        // The answer may come later than the request, so a second step waits for found. That turns
        // true for a null answer too, so a missing service doesn't hold up the queue.
        var found = false;
        T? provider = null;
        queue.Enqueue(() => _serviceResolver.Get<T>((_, service) =>
        {
            Set(provider = service);
            found = true;
        }));
        queue.Parallelize(() => found, -1, $"find service {typeof(T).Name}").Done += ending =>
            Debug($"done preparing service {typeof(T).Name}: {ending}; provider is: {provider?.GetType().Name ?? "null"}");

        void Set(T? service)
        {
            if (service is not null) set(service);
        }
    }

    private void QueueModules(TaskQueue queue, int fromStage, int toStage, bool block)
    {
        if (block)
        {
            queue.Enqueue(() => ModuleContainer.Init(fromStage, toStage));
            return;
        }
        // Set when the whole range has ended, failures included; TryStartModules deals with those
        // later.
        var ready = false;
        queue.Enqueue(() => ModuleContainer.Init(fromStage, toStage, () => ready = true));
        queue.Parallelize(() => ready, -1, $"modules of stages {fromStage} to {toStage}");
    }

    /// <summary>A game without its store would look as if everything were lost, so all modules must be there.</summary>
    private bool TryStartModules()
    {
        // Failed also holds modules that were asked for through Get, whatever their stage. A
        // single one keeps all from starting.
        if (ModuleContainer.Failed.Count > 0)
        {
            Error($"the game can't start without {string.Join(", ", ModuleContainer.Failed.Keys.Select(module => module.GetType().Name))}");
            InitFailed?.Invoke();
            return false;
        }
        ModuleContainer.Start();
        return true;
    }

    private IEnumerator WaitForContextServiceProviderInit()
    {
        var began = Time.Now;
        while (!ContextServicesInitDone)
        {
            if (Time.Now - began > initTimeout)
            {
                Error("the contexts did not report their services ready; an error in the start commands stands above");
                InitFailed?.Invoke();
                // Makes the difference negative from now on, so the failure is told once while the
                // wait goes on; contexts that report late still lead to InitDone.
                began = double.MaxValue;
            }
            yield return null;
        }
    }

    private static void Debug(string message) => CoreLogger.LogDebug(LoggerModules.GameApplication, message);

    private static void Error(string message) => CoreLogger.LogError(LoggerModules.GameApplication, message);
}

/*
 * Runs the start of the application as a queue of steps, then starts the modules, waits for the
 * contexts and raises InitDone. The queue creates the resolver and container, collects providers,
 * resolves services and initializes modules in three ranges of stages; its last step sets the flag
 * that Init waits for. In blocking mode the same steps run within one call, and therefore use
 * variants that don't wait for a callback. Failed modules end the start with InitFailed, while
 * late contexts raise it and are still waited for.
 */
using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Scenes;

namespace Zelvora.Kernel;

public sealed partial class GameApplication
{
    /// <summary>
    /// Static, so that it also stops a second application object from starting while the first is
    /// busy. It counts only as long as the registered object is alive, so a destroyed one doesn't
    /// block its successor.
    /// </summary>
    private static bool _initInProgress;

    /// <summary>
    /// Says that the queue has come to its end, not that each step succeeded; failed modules are
    /// looked up afterwards in the container.
    /// </summary>
    private bool _stepsDone;
    private double _lastProgress;

    /// <summary>For start commands that may take long, as those that wait for a server: as long as they go on, the start hasn't failed.</summary>
    public void NoteProgress() => _lastProgress = Math.Max(_lastProgress, Time.Now);

    public IEnumerator Init() => Init(block: false);

    /// <summary>The staged start. Each step begins only after the one before has ended; a step that fails is logged and the start goes on.</summary>
    /// <param name="block">All within the first step, without <see cref="InitDone"/>, which comes with the contexts.</param>
    public IEnumerator Init(bool block)
    {
        if (_stepsDone || (_initInProgress && Alive(Registered)))
        {
            Error("attempt to initialize kernel while already doing so!");
            yield break;
        }
        Time.TargetFrameRate = targetFrameRate;
        Registered = this;
        _initInProgress = true;
        var queue = Object.GetOrAdd<TaskQueue>();
        // Held still while it is filled, so that no step runs before all are in place.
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
        while (true)
        {
            // Only warns; the loop goes on until the last step has run, so a slow start can still
            // succeed.
            if (Time.Now - began > initTimeout)
                CoreLogger.LogWarning(LoggerModules.GameApplication, "timeout in creating GameApplication object");
            if (_stepsDone) break;
            yield return null;
        }
        if (!TryStartModules()) yield break;
        yield return WaitForContextServiceProviderInit();
        Guard.Raise(InitDone);
        Debug("GameApplication succesfully finished Init!");
    }

    /// <summary>
    /// The order matters: providers are collected before anything is resolved, and the asset and
    /// scene managers come after the stages below 0, which therefore see the defaults. A module of
    /// stage -5 falls into the first range, one of stage 0 into the second and one of stage 7 into
    /// the third.
    /// </summary>
    private void QueueSteps(TaskQueue queue, bool block)
    {
        EnqueueCreateResolvers(queue);
        EnqueueAddProviders(queue);
        EnqueuePreStageServiceResolution(queue, block);
        queue.Enqueue(LoadLoggerConfig);
        EnqueueInitModules(queue, int.MinValue, -1, block);
        EnqueueServiceResolution(queue, block);
        EnqueueInitModules(queue, 0, 0, block);
        EnqueueInitModules(queue, 1, int.MaxValue, block);
        // Applied again because the modules have run since: it reaches the loggers and settings
        // that exist by now.
        queue.Enqueue(LoadLoggerConfig);
        queue.Enqueue(() =>
        {
            IKernelApplication.IsEarly = _initInProgress = false;
            _stepsDone = true;
        });
    }

    /// <summary>Both are there since the creation; this makes sure of it, and the log tells that the start has begun.</summary>
    private void EnqueueCreateResolvers(TaskQueue queue) => queue.Enqueue(() =>
    {
        CreateServiceResolver();
        CreateModuleContainer();
    }, "Create Resolvers").Done += static ending => Debug($"done creating module containers: {ending}");

    /// <summary>
    /// The search for providers is inside the lambda, so it sees the children present when the step
    /// runs, not when it is queued.
    /// </summary>
    private void EnqueueAddProviders(TaskQueue queue) =>
        queue.Enqueue(() => _serviceResolver!.AddProviders(Object.GetAllInChildren<IService>()), "Add Service Providers to Service Resolver")
            .Done += static ending => Debug($"done finding service providers: {ending}");

    /// <summary>What modules of the first stages may need.</summary>
    private void EnqueuePreStageServiceResolution(TaskQueue queue, bool block)
    {
        EnqueueServiceResolution<IConfigurationService>(queue, service => Configuration = service, block);
        EnqueueServiceResolution<IModalityManager>(queue, service => ModalityManager = service, block);
        EnqueueServiceResolution<IBackButtonService>(queue, service => BackButtonService = service, block);
        EnqueueServiceResolution<IGeneralDialogService>(queue, service => GeneralDialog = service, block);
    }

    private void EnqueueServiceResolution(TaskQueue queue, bool block)
    {
        EnqueueServiceResolution<IAssetManager>(queue, service => AssetManager = service, block);
        EnqueueServiceResolution<ISceneManager>(queue, service => SceneManager = service, block);
    }

    /// <summary>A service that nobody provides keeps its default.</summary>
    private void EnqueueServiceResolution<T>(TaskQueue queue, Action<T> set, bool block) where T : class
    {
        if (block)
        {
            queue.Enqueue(() => Set(ServiceResolver.Get<T>()));
            return;
        }
        // Kept apart from the provider, which may be null: waiting for a provider instead would
        // never end when there is none.
        var found = false;
        T? provider = null;
        queue.Enqueue(() => ServiceResolver.Get<T>((_, service) =>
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

    /// <summary>
    /// Without blocking, the container reports the end through a callback and the queue polls the
    /// flag; in blocking mode no frame passes in which to poll, so the call without callback is
    /// used.
    /// </summary>
    private void EnqueueInitModules(TaskQueue queue, int fromStage, int toStage, bool block)
    {
        if (block)
        {
            queue.Enqueue(() => ModuleContainer.Init(fromStage, toStage));
            return;
        }
        var ready = false;
        queue.Enqueue(() => ModuleContainer.Init(fromStage, toStage, () => ready = true));
        queue.Parallelize(() => ready, -1, "");
    }

    /// <summary>A game without its store would look as if everything were lost, so all modules must be there.</summary>
    private bool TryStartModules()
    {
        if (ModuleContainer.Failed.Count > 0)
        {
            Error($"the game can't start without {string.Join(", ", ModuleContainer.Failed.Keys.Select(module => module.GetType().Name))}");
            Guard.Raise(InitFailed);
            return false;
        }
        // Reached only when no module has failed, so either all are started or none.
        ModuleContainer.Start();
        return true;
    }

    private IEnumerator WaitForContextServiceProviderInit()
    {
        // Counts from here, so the time spent on the steps isn't charged to the contexts.
        _lastProgress = Time.Now;
        while (!ContextServicesInitDone)
        {
            // Measures silence, not total time: with a limit of 20, a wait begun at 30 and
            // progress noted at 45, it fails after 65 and not after 50.
            if (Time.Now - _lastProgress > initTimeout)
            {
                Error("the contexts did not report their services ready; an error in the start commands stands above");
                Guard.Raise(InitFailed);
                // Makes the difference hugely negative, so InitFailed is raised once, and the
                // Math.Max in NoteProgress can't undo it. The loop goes on, and contexts that
                // report later still lead to InitDone.
                _lastProgress = double.MaxValue;
            }
            yield return null;
        }
    }

    private static void Debug(string message) => CoreLogger.LogDebug(LoggerModules.GameApplication, message);

    private static void Error(string message) => CoreLogger.LogError(LoggerModules.GameApplication, message);
}

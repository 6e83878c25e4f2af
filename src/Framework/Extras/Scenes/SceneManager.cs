using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>
/// The scene manager of an application whose template carries it: scenes end in their own time (see <see cref="SceneController"/>), a
/// transition covers the change, and requests wait for one another. It never raises <see cref="SceneLoadStarted"/>.
/// </summary>
public sealed class SceneManager : ComponentService, ISceneManager
{
    /// <summary>For requests that name none.</summary>
    [Setting] public SceneTransition? defaultSceneTransition;

    /// <summary>From names that are asked for to those of real scenes; a later pair for the same name wins.</summary>
    [Setting] public StringPair[] sceneMapping = [];

    /// <summary>Seconds of real time that a scene has to get ready to unload.</summary>
    [Setting] public float sceneUnloadTimeout = 5;

    [Setting] public bool asyncLoading;

    /// <summary>Preload actions take their frames; otherwise they run to their ends at once.</summary>
    [Setting] public bool asyncPreloading = true;

    /// <summary>For whoever makes an <see cref="AdditiveSceneLoaderTask"/>; the manager itself never does.</summary>
    [Setting] public float additiveLoaderWatermark = 0.9f;

    /// <inheritdoc cref="additiveLoaderWatermark"/>
    [Setting] public float additiveLoaderDelay = 1;

    private readonly List<ITask> _loadActions = [];
    private readonly DictionaryMapper<string, string> _sceneMapping = new(static name => name);

    public event Action<string>? SceneRequested;

    public event Action<string>? SceneLoadStarted { add { } remove { } }

    public event Action<string>? SceneLoaded;

    public event Action<string>? TransitionOutStarted;

    public event Action<string>? TransitionOutEnded;

    public event Action<string>? TransitionInStarted;

    public event Action<string>? TransitionInEnded;

    public IReadOnlyCollection<ITask> LoadActions => _loadActions;

    public string? PendingLoad => PendingLoadTask?.SceneName;

    /// <summary>The loader that claimed the manager last, and for which the next one waits.</summary>
    public ISceneLoaderTask? PendingLoadTask { get; set; }

    public override void OnCreated()
    {
        foreach (var pair in sceneMapping) _sceneMapping[pair.First] = pair.Second;
    }

    public void SwitchScene(string newScene) => SwitchScene(newScene, []);

    public void SwitchScene(string newScene, IEnumerable<IEnumerableAction> preloadActions)
    {
        var mapped = _sceneMapping[newScene]!;
        CoreLogger.LogDebug(LoggerModules.SceneManager, $"requested scene {newScene} (mapped to {mapped})");
        Guard.Raise(SceneRequested, mapped);
        GetLoader(mapped, defaultSceneTransition, preloadActions).Start(-1);
    }

    /// <summary>A task that replaces the loaded scenes and raises <see cref="SceneLoaded"/> at its good end. Not started yet.</summary>
    public ITask GetLoader(string sceneName, SceneTransition? sceneTransition, IEnumerable<IEnumerableAction>? preloadActions)
    {
        var loader = new SceneLoaderTask(this, sceneName, sceneTransition ?? defaultSceneTransition, preloadActions);
        loader.Done += ending =>
        {
            if (!ending.IsOk()) return;
            CoreLogger.LogDebug(LoggerModules.SceneManager, $"loaded scene {sceneName}");
            Guard.Raise(SceneLoaded, sceneName);
        };
        return loader;
    }

    /// <summary>Replaces the loaded scenes all the same, and so removes everything there was.</summary>
    public ITask GetAdditiveLoader(string sceneName, SceneTransition? sceneTransition, IEnumerable<SceneObject>? removals)
    {
        CoreLogger.LogWarning("additive scene loading is an unsupported action");
        return new SceneLoaderTask(this, sceneName, sceneTransition ?? defaultSceneTransition, null);
    }

    /// <summary>Only keeps it in <see cref="LoadActions"/>.</summary>
    public void QueueLoadAction(ITask task) => _loadActions.Add(task);

    public void HookTransition(SceneTransition? transition)
    {
        if (transition is null) return;
        transition.StartTransitionOut += OnStartTransitionOut;
        transition.EndTransitionOut += OnEndTransitionOut;
        transition.StartTransitionIn += OnStartTransitionIn;
        transition.EndTransitionIn += OnEndTransitionIn;
    }

    public void UnhookTransition(SceneTransition? transition)
    {
        if (transition is null) return;
        transition.StartTransitionOut -= OnStartTransitionOut;
        transition.EndTransitionOut -= OnEndTransitionOut;
        transition.StartTransitionIn -= OnStartTransitionIn;
        transition.EndTransitionIn -= OnEndTransitionIn;
    }

    private void OnStartTransitionOut(SceneTransition transition) => Tell("start transition out", TransitionOutStarted);

    private void OnEndTransitionOut(SceneTransition transition) => Tell("end transition out", TransitionOutEnded);

    private void OnStartTransitionIn(SceneTransition transition) => Tell("start transition in", TransitionInStarted);

    private void OnEndTransitionIn(SceneTransition transition)
    {
        Tell("end transition in", TransitionInEnded);
        UnhookTransition(transition);
    }

    private static void Tell(string stage, Action<string>? listeners)
    {
        CoreLogger.LogInfo(LoggerModules.SceneManager, $"scene manager received {stage} event");
        Guard.Raise(listeners, SceneController.Current?.SceneName ?? "<unknown>");
    }
}

using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

public enum SceneType
{
    Technical = 0,
    Menu = 1,
    Gameplay = 2,
    Advertising = 3,
    Testing = 4,
}

/// <summary>
/// Leads a scene that the <see cref="SceneManager"/> changes to. The entry steps on its object and below it come first, then the scene
/// runs; asked to unload, it runs all exit steps side by side.
/// </summary>
public sealed class SceneController : TaskFactory, ISceneController, IResourceLibrary, IBackButtonListener
{
    /// <summary>From their creation to their end, the oldest first.</summary>
    private static readonly List<SceneController> s_activeControllers = [];

    private static SceneController? s_current;

    /// <summary>The back key does what the application's service does by default.</summary>
    [Setting] public bool handleBackButton = true;

    /// <summary>Without one the engine's name of the scene stands in.</summary>
    [Setting] public string sceneName = "";

    [Setting] public SceneType sceneType = SceneType.Gameplay;

    private readonly List<ISceneEntry> _pendingEntries = [];
    private readonly List<ISceneExit> _pendingExits = [];
    private List<IResourceLibrary> _resourceLibraries = [];
    private bool _inEntry, _inExit, _hearsBackButton;
    private RoutineHandle? _init;

    static SceneController() => Host.OnReset(static () =>
    {
        s_activeControllers.Clear();
        s_current = null;
    });

    /// <summary>Every entry step is done and the scene runs.</summary>
    public event Action? SceneStarted;

    /// <summary>The newest controller; in a scene without one the application object stands in.</summary>
    public static ISceneController? Current => Living(s_current) ?? (ISceneController?)ISceneApplication.Registered;

    public string SceneName => sceneName.Length > 0 ? sceneName : SceneHost.Active?.Name ?? "";

    public bool ReadyToRun { get; private set; }

    public bool ReadyToUnload { get; private set; }

    public IDispatcher Dispatcher => this;

    public ITaskFactory TaskFactory => this;

    public IRoutineFactory RoutineFactory => this;

    private static IBackButtonService? BackButton => ISceneApplication.Registered?.BackButtonService;

    public override void OnCreated()
    {
        base.OnCreated();
        StartDispatchLoop();
        if (s_activeControllers.Exists(other => other.SceneName == SceneName)) Warn($"scene controller with name {SceneName} already active!");
        else if (s_activeControllers.Count > 0) Warn($"scene controller {SceneName} awakening while there are other active controllers!");
        s_activeControllers.Add(this);
        Debug($"scene controller for scene {SceneName} awakening and setting itself current instead of {Living(s_current)?.SceneName ?? "null"}");
        s_current = this;
    }

    public override void OnFirstFrame() => _init = StartRoutine(Init());

    /// <summary>A scene that slept before it ran goes on waiting for its entry steps.</summary>
    public override void OnActivated()
    {
        base.OnActivated();
        if (_init is { IsEnded: true } && !ReadyToRun) _init = StartRoutine(Init());
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        Debug($"scene controller {SceneName} going down!");
        s_activeControllers.Remove(this);
        StopHearing();
    }

    /// <returns>False when it is too late, because the entry phase runs.</returns>
    public bool AddEntry(ISceneEntry entry)
    {
        if (!_inEntry) _pendingEntries.Add(entry);
        return !_inEntry;
    }

    public bool AddExit(ISceneExit sceneExit)
    {
        if (!_inExit) _pendingExits.Add(sceneExit);
        return !_inExit;
    }

    public void PrepareToUnload()
    {
        Debug($"scene {SceneName} received PrepareToUnload - calling Terminate");
        StartRoutine(Terminate());
    }

    public void OnSceneClosing()
    {
        if (ReadyToUnload) Debug($"scene {SceneName} received SceneClosing");
        else Warn($"scene {SceneName} received SceneClosing without being ready!");
    }

    /// <summary>From the libraries of this scene, once it runs.</summary>
    public T? GetResource<T>(string name, bool isCascading = false) where T : class
    {
        foreach (var library in _resourceLibraries)
            if (library.GetResource<T>(name) is { } found) return found;
        return null;
    }

    public void SubscribeToBackButtonEvent()
    {
        _hearsBackButton = true;
        BackButton?.AddListener(this);
    }

    public void UnSubscribeFromBackButtonEvent()
    {
        if (ReadyToRun) StopHearing();
    }

    public bool HandleBackButtonPress()
    {
        BackButton?.DefaultBackButtonAction();
        return true;
    }

    private void StopHearing()
    {
        if (!_hearsBackButton) return;
        _hearsBackButton = false;
        BackButton?.RemoveListener(this);
    }

    private IEnumerator Init()
    {
        var (began, frame) = (Time.RealNow, Time.FrameCount);
        List<ISceneEntry> entries = [.. Object.GetAllInChildren<ISceneEntry>(), .. _pendingEntries];
        Debug($"scene {SceneName} Starting Init with {entries.Count} scene entries");
        _inEntry = true;
        while (_inEntry)
        {
            _inEntry = entries.Exists(static entry => !entry.Done);
            yield return null;
        }
        ReadyToRun = true;
        _resourceLibraries = Object.GetAllInChildren<IResourceLibrary>();
        // It is one itself, and would ask itself for ever.
        _resourceLibraries.Remove(this);
        _pendingEntries.Clear();
        if (handleBackButton) SubscribeToBackButtonEvent();
        Guard.Raise(SceneStarted);
        Debug(FormattableString.Invariant($"Init Done - took {Time.RealNow - began:0.00} seconds, {Time.FrameCount - frame} frames"));
    }

    private IEnumerator Terminate()
    {
        var (began, frame) = (Time.RealNow, Time.FrameCount);
        (_inExit, ReadyToUnload) = (true, false);
        List<ISceneExit> exits = [.. Object.GetAllInChildren<ISceneExit>(), .. _pendingExits];
        Debug($"scene {SceneName} Starting Terminate with {exits.Count} exits");
        UnSubscribeFromBackButtonEvent();
        yield return ISceneApplication.Registered!.RoutineFactory.StartRoutine(EnumerableAction.Parallelize(exits.Select(static exit => exit.ExitSequence)));
        (_inExit, ReadyToUnload) = (false, true);
        _pendingExits.Clear();
        Debug(FormattableString.Invariant($"Terminate Done in {Time.RealNow - began:0.00} seconds, {Time.FrameCount - frame} frames"));
    }

    private static void Debug(string message) => CoreLogger.LogDebug(LoggerModules.SceneManager, message);

    private static void Warn(string message) => CoreLogger.LogWarning(LoggerModules.SceneManager, message);
}

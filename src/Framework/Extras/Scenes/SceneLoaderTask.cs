using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>
/// Replaces the loaded scenes by another one: waits for the loader before it, lets the current scene end behind the transition, runs the
/// preload actions, then loads. A request for the scene that is being loaded anyway is done at once. It can't be cancelled.
/// </summary>
public sealed class SceneLoaderTask : WaitingSceneLoader
{
    private readonly SceneTransition? _sceneTransition;
    private readonly IEnumerable<IEnumerableAction> _preloadActions;
    private readonly IApplicationEvents _events = ISceneApplication.Registered!.ApplicationEvents;
    private SceneTransition? _injected;
    private SceneOperation? _operation;
    private double _levelLoadStart = -1;
    private long _levelLoadStartFrame = -1;
    private float _progress;

    public SceneLoaderTask(
        SceneManager sceneManager, string sceneName, SceneTransition? sceneTransition, IEnumerable<IEnumerableAction>? preloadActions)
        : base(sceneManager, sceneName, $"loading scene {sceneName}")
    {
        (_sceneTransition, _preloadActions) = (sceneTransition, preloadActions ?? []);
        _events.LevelLoaded += OnLevelLoaded;
    }

    /// <summary>The engine begins to load.</summary>
    public event Action? SceneLoadStarted;

    /// <summary>1 after a synchronous load; an asynchronous one tells nothing.</summary>
    public override float Progress => _progress;

    public override void Cancel() => CoreLogger.LogError(
        LoggerModules.SceneManager, $"cancel requested on loading of scene {SceneName}, but is not supported!");

    protected override IEnumerator Load()
    {
        yield return EndCurrentScene();
        (_levelLoadStart, _levelLoadStartFrame) = (Time.RealNow, Time.FrameCount);
        var preload = EnumerableAction.Serialize(_preloadActions);
        if (SceneManager.asyncPreloading) yield return preload.Run();
        else ISceneApplication.Registered!.TaskFactory.FromEnumerableAction(preload).Handle();
        yield return Replace();
    }

    private IEnumerator EndCurrentScene()
    {
        var began = Time.RealNow;
        if (SceneController.Current is not { } controller)
        {
            CoreLogger.LogWarning(LoggerModules.SceneManager, "Unable to find Zelvora Scene Controller!");
            yield break;
        }
        if (_sceneTransition is not null)
        {
            Info($"injecting effect {_sceneTransition.Name} into the scene");
            InjectTransition(_sceneTransition, controller);
        }
        controller.PrepareToUnload();
        Info($"{Name}: waiting for current scene {controller.SceneName} to be ready to unload");
        while (Alive(controller) && !controller.ReadyToUnload && Time.RealNow - began <= SceneManager.sceneUnloadTimeout) yield return null;
        if (!Alive(controller)) yield break;
        Info(FormattableString.Invariant($"scene {controller.SceneName} done - wait took {Time.RealNow - began:0.00} seconds"));
        controller.OnSceneClosing();
    }

    private IEnumerator Replace()
    {
        // One that still covers the scene goes on over the next; one that never began, because nothing controlled the scene, goes.
        if (Living(_injected) is { } transition)
        {
            if (transition.IsActivated) transition.Detach();
            else SceneObject.Destroy(transition.Object);
        }
        if (SceneManager.asyncLoading)
        {
            Debug($"Loading new scene {SceneName} asynchronously...");
            Guard.Raise(SceneLoadStarted);
            _operation = SceneHost.Load(SceneName);
            yield return _operation;
        }
        else
        {
            _operation = SceneHost.Load(SceneName);
            _progress = 1;
            Debug($"Loading new scene {SceneName} synchronously...");
            yield return EndOfFrame.Wait;
            yield return EndOfFrame.Wait;
            Guard.Raise(SceneLoadStarted);
        }
        // Nobody may hear that the old one was replaced.
        if (_operation is null) throw new ArgumentException($"there is no scene {SceneName}");
    }

    /// <summary>As a child of the controller the copy is one of the scene's exit steps.</summary>
    private void InjectTransition(SceneTransition transition, ISceneController sceneController)
    {
        var copy = SceneObject.Instantiate(transition.Object).KeepAcrossScenes();
        var effects = copy.GetAllInChildren<SceneTransition>();
        _injected = effects.FirstOrDefault();
        SceneManager.HookTransition(_injected);
        copy.Transform.SetParent(sceneController.Transform);
        foreach (var effect in effects) Info($"\tinjecting effect {effect.GetType().Name}");
    }

    private void OnLevelLoaded(int level)
    {
        var (seconds, frames) = (Time.RealNow - _levelLoadStart, Time.FrameCount - _levelLoadStartFrame);
        Debug(FormattableString.Invariant($"requested scene {SceneName} was loaded; loading took {seconds:0.00} seconds and {frames} frames"));
        (_levelLoadStart, _levelLoadStartFrame) = (-1, -1);
    }

    protected override void InvokeDone(TaskEnding ending)
    {
        _events.LevelLoaded -= OnLevelLoaded;
        // Without a load the old scene is still there, and mustn't stay covered.
        if (!ending.IsOk() && _operation is null && Host.IsRunning && Living(_injected) is { IsRevealing: false } transition)
        {
            transition.Detach();
            if (transition.IsActivated) transition.OnLevelLoaded(-1);
            else SceneObject.Destroy(transition.Object);
        }
        base.InvokeDone(ending);
    }

    private static void Debug(string message) => CoreLogger.LogDebug(LoggerModules.SceneManager, message);

    private static void Info(string message) => CoreLogger.LogInfo(LoggerModules.SceneManager, message);
}

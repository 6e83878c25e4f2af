using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>
/// Loads a scene beside the others: covers the screen when nearly all is there, lets the scene in, and removes what it replaces. No scene
/// manager hands one out.
/// </summary>
/// <param name="sceneManager">Whose loaders it waits for.</param>
/// <param name="sceneName">What to load.</param>
/// <param name="additiveLoaderWatermark">The progress from which it can't be cancelled any more.</param>
/// <param name="sceneTransition">Covers the change.</param>
/// <param name="removals">Destroyed when the scene is there.</param>
/// <param name="delay">Seconds of game time between the watermark and the change.</param>
public sealed class AdditiveSceneLoaderTask(
    SceneManager sceneManager, string sceneName, float additiveLoaderWatermark, SceneTransition? sceneTransition,
    IEnumerable<SceneObject>? removals, float delay) : WaitingSceneLoader(sceneManager, sceneName, $"additive load scene {sceneName}")
{
    private SceneOperation? _operation;
    private SceneTransition? _transition;
    private bool _cancel;
    private float _progress;

    public override float Progress => _progress;

    /// <summary>Takes effect below the watermark only.</summary>
    public override void Cancel() => _cancel = true;

    public void HandleRemovals()
    {
        foreach (var removal in removals ?? []) SceneObject.Destroy(removal);
    }

    protected override IEnumerator Load()
    {
        Info($"starting additive async load of scene {SceneName}");
        _operation = SceneHost.Load(SceneName, additive: true) ?? throw new ArgumentException($"there is no scene {SceneName}");
        _operation.AllowActivation = false;
        yield return ReachWatermark();
        if (State == TaskState.Done) yield break;
        var transition = _transition = sceneTransition is null ? null : SceneObject.Instantiate(sceneTransition);
        if (transition is not null)
        {
            transition.Object.KeepAcrossScenes();
            ISceneApplication.Registered!.RoutineFactory.StartRoutine(transition.ExitSequence);
            yield return transition.WaitForFadeout();
        }
        Info("allowing scene additive load operation to complete");
        _operation.AllowActivation = true;
        yield return _operation;
        Info($"done additive load of scene {SceneName}");
        HandleRemovals();
        if (Alive(transition))
        {
            // Otherwise the engine has told it already, as it tells everybody.
            if (!transition.IsRevealing) transition.OnLevelLoaded(SceneHost.Loaded[^1].BuildIndex);
            Info($"additive load of scene {SceneName} will now handle transition {transition.Name}");
            yield return transition.WaitForFadein();
        }
        ReleaseManager();
        Info($"additive load of scene {SceneName} will now invoke done");
        InvokeDone(TaskEnding.Done);
        Info($"additive load of scene {SceneName} has invoked done");
    }

    protected override void InvokeDone(TaskEnding ending)
    {
        // No scene comes that would uncover the others.
        if (!ending.IsOk() && _operation is { AllowActivation: false } && Host.IsRunning && Living(_transition) is { IsRevealing: false } transition)
            transition.OnLevelLoaded(-1);
        base.InvokeDone(ending);
    }

    private IEnumerator ReachWatermark()
    {
        while (_progress < additiveLoaderWatermark)
        {
            yield return null;
            if (_cancel)
            {
                InvokeDone(TaskEnding.Cancelled);
                yield break;
            }
            var lastProgress = _progress;
            _progress = _operation!.Progress;
            if (_progress < lastProgress)
                CoreLogger.LogNotice(LoggerModules.SceneManager, "time travel in scene loader - loading the next scene and calling done");
        }
        _progress = 1;
        yield return null;
        yield return new WaitSeconds(delay);
    }

    private void ReleaseManager()
    {
        if (SceneManager.PendingLoadTask == this)
        {
            CoreLogger.LogDebug(LoggerModules.SceneManager, $"resetting pending load from {Name} to null");
            SceneManager.PendingLoadTask = null;
        }
        else if (SceneManager.PendingLoadTask is { } other)
            CoreLogger.LogError(LoggerModules.SceneManager, $"{Name}: no need to reset pending since it is already somebody else: {other}");
        else CoreLogger.LogError(LoggerModules.SceneManager, $"{Name}: pending load is null!");
    }

    private static void Info(string message) => CoreLogger.LogInfo(LoggerModules.SceneManager, message);
}

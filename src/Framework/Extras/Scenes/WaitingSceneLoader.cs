using System.Collections;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>Loads a scene once the loader before it has ended, or nothing when that one loads the same scene.</summary>
/// <param name="sceneManager">Knows the loader before it.</param>
/// <param name="sceneName">What to load.</param>
/// <param name="name">For logs.</param>
public abstract class WaitingSceneLoader(SceneManager sceneManager, string sceneName, string name) : ControllerTask(name), ISceneLoaderTask
{
    /// <summary>For whom this one waits. Stays when it gives up, so that whoever waits for it goes on waiting.</summary>
    private ISceneLoaderTask? _before;

    public string SceneName => sceneName;

    protected SceneManager SceneManager => sceneManager;

    /// <summary>The work, when its turn has come.</summary>
    protected abstract IEnumerator Load();

    protected sealed override IEnumerator Controller()
    {
        var pending = sceneManager.PendingLoadTask;
        if (pending?.SceneName == sceneName)
        {
            CoreLogger.LogNotice(LoggerModules.SceneManager, $"{Name}: pending request for the same scene ({sceneName}); ending operation");
            yield break;
        }
        CoreLogger.LogDebug(LoggerModules.SceneManager, $"setting pending load to {Name}");
        sceneManager.PendingLoadTask = this;
        _before = pending;
        while ((_before = Unfinished(_before)) is { } before)
        {
            CoreLogger.LogNotice(LoggerModules.SceneManager, $"{Name}: waiting on loader {before.Name}...");
            yield return ISceneApplication.Registered!.RoutineFactory.Wait(before);
            CoreLogger.LogNotice(LoggerModules.SceneManager, $"{Name}: waiting on loader {before.Name} done!");
        }
        yield return Load();
    }

    /// <summary>However it ends, the next loader may begin.</summary>
    protected override void InvokeDone(TaskEnding ending)
    {
        if (sceneManager.PendingLoadTask == this)
        {
            var before = Unfinished(_before);
            CoreLogger.LogDebug(LoggerModules.SceneManager, $"resetting pending load from {Name} to {before?.Name ?? "null"}");
            sceneManager.PendingLoadTask = before;
        }
        base.InvokeDone(ending);
    }

    /// <summary>This loader, or the one for which it waited when it gave up.</summary>
    private static ISceneLoaderTask? Unfinished(ISceneLoaderTask? loader)
    {
        while (loader is not null && loader.State.IsDone()) loader = (loader as WaitingSceneLoader)?._before;
        return loader;
    }
}

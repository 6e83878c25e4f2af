using System.Collections;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>Loads a scene once the loader before it has ended, or nothing when that one loads the same scene.</summary>
/// <param name="sceneManager">Knows the loader before it.</param>
/// <param name="sceneName">What to load.</param>
/// <param name="name">For logs.</param>
public abstract class WaitingSceneLoader(SceneManager sceneManager, string sceneName, string name) : ControllerTask(name), ISceneLoaderTask
{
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
        if (pending is not null)
        {
            CoreLogger.LogNotice(LoggerModules.SceneManager, $"{Name}: waiting on loader {pending.Name}...");
            yield return ISceneApplication.Registered!.RoutineFactory.Wait(pending);
            CoreLogger.LogNotice(LoggerModules.SceneManager, $"{Name}: waiting on loader {pending.Name} done!");
        }
        yield return Load();
    }

    /// <summary>However it ends, the next loader may begin.</summary>
    protected override void InvokeDone(TaskEnding ending)
    {
        if (sceneManager.PendingLoadTask == this)
        {
            CoreLogger.LogDebug(LoggerModules.SceneManager, $"resetting pending load from {Name} to null");
            sceneManager.PendingLoadTask = null;
        }
        base.InvokeDone(ending);
    }
}

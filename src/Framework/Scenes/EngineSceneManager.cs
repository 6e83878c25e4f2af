using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

/// <summary>
/// Passes each request on to the engine, without transitions, queues or a word about the end: of the events only
/// <see cref="SceneRequested"/> and <see cref="SceneLoadStarted"/> are ever raised. The game's own scenes change by the brand's scene switch.
/// </summary>
public sealed class EngineSceneManager : ISceneManager
{
    private ITaskFactory? _taskFactory;

    public event Action<string>? SceneRequested;

    public event Action<string>? SceneLoadStarted;

    public event Action<string>? SceneLoaded { add { } remove { } }

    public event Action<string>? TransitionOutStarted { add { } remove { } }

    public event Action<string>? TransitionOutEnded { add { } remove { } }

    public event Action<string>? TransitionInStarted { add { } remove { } }

    public event Action<string>? TransitionInEnded { add { } remove { } }

    public IReadOnlyCollection<ITask> LoadActions => [];

    public string? PendingLoad => null;

    public IEnumerable<SceneObject> Transitions => [];

    public void QueueLoadAction(ITask task) { }

    public void SwitchScene(string newScene) => SwitchScene(newScene, []);

    public void SwitchScene(string newScene, IEnumerable<IEnumerableAction> preloadActions) =>
        ISceneApplication.Registered!.RoutineFactory.StartRoutine(() => Switch(newScene, preloadActions));

    public ITask GetAdditiveLoader(string sceneName, SceneTransition? sceneTransition, IEnumerable<SceneObject>? removals)
    {
        var factory = _taskFactory ?? ISceneApplication.Registered!.TaskFactory;
        var operation = SceneHost.Load(sceneName, additive: true);
        operation?.AllowActivation = false;
        var task = operation is null ? factory.FromEnumerableAction(() => throw new ArgumentException($"there is no scene {sceneName}")) : factory.FromAsyncOperation(() =>
        {
            // The finished load waits for its task, so that whoever starts that hears of the end.
            operation.AllowActivation = true;
            return operation;
        });
        task.Name = $"load scene {sceneName}";
        return task;
    }

    public ITask GetInitializer(IServiceResolver resolver)
    {
        _taskFactory = resolver.TaskFactory;
        return _taskFactory.FromEnumerableAction(EnumerableAction.NullAction);
    }

    private IEnumerator Switch(string newScene, IEnumerable<IEnumerableAction> preloadActions)
    {
        Guard.Raise(SceneRequested, newScene);
        yield return null;
        // Inside this routine, so that an action that fails stops the switch.
        yield return EnumerableAction.Serialize(preloadActions).Run();
        CoreLogger.LogNotice(nameof(EngineSceneManager), $"switching to scene {newScene}");
        Guard.Raise(SceneLoadStarted, newScene);
        yield return SceneHost.Load(newScene);
    }
}

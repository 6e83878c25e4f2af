using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

public interface ITransform
{
    Transform Transform { get; }
}

/// <summary>The current scene as loaders and transitions see it.</summary>
public interface ISceneController : ITransform
{
    string SceneName { get; }

    IDispatcher Dispatcher { get; }

    /// <summary>False when it is too late for another one.</summary>
    bool AddExit(ISceneExit sceneExit);

    void PrepareToUnload();

    bool ReadyToUnload { get; }

    void OnSceneClosing();

    ITaskFactory TaskFactory { get; }

    IRoutineFactory RoutineFactory { get; }
}

/// <summary>A step that a scene runs when it is asked to unload.</summary>
public interface ISceneExit
{
    Func<IEnumerator> ExitSequence { get; }
}

/// <summary>A step that must be done before a scene may run.</summary>
public interface ISceneEntry
{
    bool Done { get; }
}

using Engine;

namespace Game.Jobs;

/// <summary>Lies over every scene for whoever works on the tasks; players never have it.</summary>
public sealed class TaskCanvas : Component
{
    [Setting] public SceneObject tipRoot = null!;

    /// <summary>The task console hangs here.</summary>
    [Setting] public SceneObject debugRoot = null!;
}

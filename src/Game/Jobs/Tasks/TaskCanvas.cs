using Engine;

namespace Game.Jobs;

/// <summary>Lies over every scene, for what is to be told about tasks anywhere.</summary>
public sealed class TaskCanvas : Component
{
    [Setting] public SceneObject tipRoot = null!;

    /// <summary>The task console hangs here.</summary>
    [Setting] public SceneObject debugRoot = null!;
}

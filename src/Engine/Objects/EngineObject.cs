namespace Engine;

/// <summary>
/// Base of scene objects and components: things that can be destroyed while somebody still holds a reference.
/// Test such references with <see cref="Life.Alive"/>; <c>is null</c>, <c>?.</c> and <c>??</c> do not see destruction.
/// </summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; internal set; }
}

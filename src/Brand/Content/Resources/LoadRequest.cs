using System.Collections;

namespace Lumora.Content;

/// <summary>A load that takes several frames. A routine that yields it runs it, one step a frame.</summary>
public abstract class LoadRequest : IEnumerator
{
    public bool IsDone { get; private set; }

    /// <summary>What went wrong; empty for a success.</summary>
    public string Error { get; protected set; } = "";

    public float Progress => IsDone ? 1 : RequestProgress;

    public object? Current => null;

    protected abstract float RequestProgress { get; }

    public bool MoveNext()
    {
        if (!IsDone) IsDone = LoadTick();
        return !IsDone;
    }

    public void Reset() { }

    /// <returns>True once it has ended.</returns>
    protected abstract bool LoadTick();
}

using System.Collections;

namespace Lumora.Content;

/// <summary>
/// A load that takes several frames. It doesn't run by itself: a routine that yields it, or another request, takes one step a frame.
/// Whoever asks for the same thing meanwhile gets the same request.
/// </summary>
public abstract class LoadRequest : IEnumerator
{
    private Action<LoadRequest>? _onCompleted;

    /// <summary>Tells of the end; at once when it has ended already.</summary>
    public event Action<LoadRequest> OnCompleted
    {
        add
        {
            if (IsDone) value(this);
            else _onCompleted += value;
        }
        remove => _onCompleted -= value;
    }

    public bool IsDone { get; protected set; }

    /// <summary>What went wrong; empty for a success.</summary>
    public string Error { get; protected internal set; } = "";

    public bool HasError => Error.Length > 0;

    public float Progress => IsDone ? 1 : RequestProgress;

    public virtual object? Current => null;

    protected abstract float RequestProgress { get; }

    public virtual bool MoveNext()
    {
        // Two may take steps of one request, and the other one has taken the last.
        if (IsDone) return false;
        if (!LoadTick()) return true;
        IsDone = true;
        if (!LoadFinish() && !HasError) Error = "load finish [failed].";
        ResourceDebug.Log("{0}->MoveNext: load finish: error [{1}]", GetType().Name, Error);
        _onCompleted?.Invoke(this);
        return false;
    }

    public virtual void Reset() { }

    /// <summary>Stops the work; what it still brings is of no use to anybody.</summary>
    public abstract void Abort();

    /// <returns>True once the work has ended.</returns>
    protected abstract bool LoadTick();

    /// <summary>Takes what the work has brought.</summary>
    /// <returns>False for a failure.</returns>
    protected abstract bool LoadFinish();
}

namespace Engine;

/// <summary>
/// One-shot work started by a signal: made, injected (the signal's values by type) and executed at each dispatch.
/// A command that goes on after <see cref="Execute"/> retains itself there and releases itself when done.
/// </summary>
public abstract class Command
{
    internal Action? Released { get; set; }

    public bool IsRetained { get; private set; }

    public abstract void Execute();

    /// <summary>Retain before attaching to a promise: one that is resolved already releases at once.</summary>
    public void Retain() => IsRetained = true;

    /// <summary>In a sequence the next command starts inside this call.</summary>
    public void Release()
    {
        if (!IsRetained) return;
        IsRetained = false;
        var released = Released;
        Released = null;
        released?.Invoke();
    }
}

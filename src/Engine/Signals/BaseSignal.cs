namespace Engine;

/// <summary>What all signals share: the command chains attached to them, and dispatching from plain values.</summary>
public abstract class BaseSignal
{
    private Action<object?[]>[] _chains = [];

    /// <summary>The types it carries, 0 to 2.</summary>
    public abstract Type[] PayloadTypes { get; }

    /// <summary>Dispatches values whose types are known only at run time.</summary>
    public abstract void DispatchValues(params object?[] values);

    internal void AttachChain(Action<object?[]> chain) => _chains = [.. _chains, chain];

    internal void DetachChain(Action<object?[]> chain) => _chains = [.. _chains.Where(c => c != chain)];

    private protected bool HasChains => _chains.Length > 0;

    private protected void RunChains(params object?[] values)
    {
        foreach (var chain in _chains) chain(values);
    }

    /// <summary>Each listener hears a signal once, however often it was added.</summary>
    private protected static T[] With<T>(T[] listeners, T listener) where T : Delegate =>
        Array.IndexOf(listeners, listener) >= 0 ? listeners : [.. listeners, listener];

    private protected static T[] Without<T>(T[] listeners, T listener) where T : Delegate
    {
        var index = Array.IndexOf(listeners, listener);
        return index < 0 ? listeners : [.. listeners[..index], .. listeners[(index + 1)..]];
    }
}

namespace Engine;

/// <summary>
/// Calls its listeners at once, in the order added, over a snapshot: they may add, remove and dispatch again meanwhile.
/// A failing listener is logged and the others still hear the signal.
/// </summary>
public class Signal : BaseSignal
{
    private Action[] _listeners = [], _once = [];

    public override Type[] PayloadTypes => [];

    public void AddListener(Action listener) => _listeners = With(_listeners, listener);

    /// <summary>Called at the next dispatch only.</summary>
    public void AddOnce(Action listener) => _once = With(_once, listener);

    public void RemoveListener(Action listener)
    {
        _listeners = Without(_listeners, listener);
        _once = Without(_once, listener);
    }

    public void Dispatch()
    {
        var once = _once;
        _once = [];
        foreach (var listener in _listeners) Guard.Call(listener, static l => l());
        foreach (var listener in once) Guard.Call(listener, static l => l());
        if (HasChains) RunChains();
    }

    public override void DispatchValues(params object?[] values) => Dispatch();
}

namespace Engine;

/// <inheritdoc cref="Signal"/>
public class Signal<T> : BaseSignal
{
    private Action<T>[] _listeners = [], _once = [];

    public override Type[] PayloadTypes => [typeof(T)];

    public void AddListener(Action<T> listener) => _listeners = With(_listeners, listener);

    public void AddOnce(Action<T> listener) => _once = With(_once, listener);

    public void RemoveListener(Action<T> listener)
    {
        _listeners = Without(_listeners, listener);
        _once = Without(_once, listener);
    }

    public void Dispatch(T value)
    {
        var once = _once;
        _once = [];
        foreach (var listener in _listeners) Guard.Call(listener, value, static (l, v) => l(v));
        foreach (var listener in once) Guard.Call(listener, value, static (l, v) => l(v));
        if (HasChains) RunChains(value);
    }

    public override void DispatchValues(params object?[] values) => Dispatch((T)values[0]!);
}

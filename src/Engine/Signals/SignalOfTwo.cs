namespace Engine;

/// <inheritdoc cref="Signal"/>
public class Signal<T1, T2> : BaseSignal
{
    private Action<T1, T2>[] _listeners = [], _once = [];

    public override Type[] PayloadTypes => [typeof(T1), typeof(T2)];

    public void AddListener(Action<T1, T2> listener) => _listeners = With(_listeners, listener);

    public void AddOnce(Action<T1, T2> listener) => _once = With(_once, listener);

    public void RemoveListener(Action<T1, T2> listener)
    {
        _listeners = Without(_listeners, listener);
        _once = Without(_once, listener);
    }

    public void Dispatch(T1 first, T2 second)
    {
        var once = _once;
        _once = [];
        foreach (var listener in _listeners) Guard.Call(listener, (first, second), static (l, v) => l(v.first, v.second));
        foreach (var listener in once) Guard.Call(listener, (first, second), static (l, v) => l(v.first, v.second));
        if (HasChains) RunChains(first, second);
    }

    public override void DispatchValues(params object?[] values) => Dispatch((T1)values[0]!, (T2)values[1]!);
}

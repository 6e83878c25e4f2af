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
        foreach (var listener in _listeners) Tell(listener, value);
        foreach (var listener in once) Tell(listener, value);
        if (HasChains) RunChains(value);
    }

    private static void Tell(Action<T> listener, T value)
    {
        try
        {
            listener(value);
        }
        catch (Exception e)
        {
            Log.Exception(e, listener.Target);
        }
    }

    public override void DispatchValues(params object?[] values) => Dispatch((T)values[0]!);
}

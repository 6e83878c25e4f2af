namespace Engine;

/// <inheritdoc cref="Promise"/>
public sealed class Promise<T> : IPolled
{
    private List<(Action<T> Resolved, Action<string> Rejected)>? _handlers = [];
    private T? _value;
    private string? _error;

    public static Promise<T> Resolved(T value)
    {
        var promise = new Promise<T>();
        promise.Resolve(value);
        return promise;
    }

    public static Promise<T> Rejected(string message)
    {
        var promise = new Promise<T>();
        promise.Reject(message);
        return promise;
    }

    public bool IsDone => _handlers is null;

    public bool IsResolved => IsDone && _error is null;

    public void Resolve(T value) => Settle(value, null);

    public void Reject(string message) => Settle(default, message);

    public Promise<T> Then(Action<T> handler)
    {
        Settled(handler, static _ => { });
        return this;
    }

    public Promise<TNext> Then<TNext>(Func<T, Promise<TNext>> handler)
    {
        var next = new Promise<TNext>();
        Settled(value => next.Follow(() => handler(value)), next.Reject);
        return next;
    }

    public Promise<T> Catch(Action<string> handler)
    {
        Settled(static _ => { }, handler);
        return this;
    }

    public void Done(Action<T>? handler = null) => Settled(value => handler?.Invoke(value), static message => Log.Error(message));

    internal void Settled(Action<T> resolved, Action<string> rejected)
    {
        if (_handlers is not null) _handlers.Add((resolved, rejected));
        else Tell(resolved, rejected);
    }

    /// <summary>Settles as another promise does, which is yet to be made.</summary>
    internal void Follow(Func<Promise<T>> make)
    {
        try
        {
            make().Settled(Resolve, Reject);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            Reject(e.Message);
        }
    }

    private void Settle(T? value, string? error)
    {
        if (_handlers is not { } handlers) return;
        (_value, _error, _handlers) = (value, error, null);
        foreach (var (resolved, rejected) in handlers) Tell(resolved, rejected);
    }

    private void Tell(Action<T> resolved, Action<string> rejected)
    {
        if (_error is null) Guard.Call(resolved, _value!, static (handler, value) => handler(value));
        else Guard.Call(rejected, _error, static (handler, message) => handler(message));
    }
}

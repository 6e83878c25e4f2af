namespace Engine;

/// <summary>
/// Something that will be done. The first resolution wins; a handler added afterwards runs at once. Rejection carries a message.
/// A handler that fails is logged, and rejects the promise that was to follow from it; all others still hear the outcome.
/// </summary>
public sealed class Promise : IPolled
{
    private readonly Promise<bool> _inner = new();

    public static Promise Resolved()
    {
        var promise = new Promise();
        promise.Resolve();
        return promise;
    }

    public bool IsDone => _inner.IsDone;

    public bool IsResolved => _inner.IsResolved;

    public void Resolve() => _inner.Resolve(true);

    public void Reject(string message) => _inner.Reject(message);

    public Promise Then(Action handler) => Then(() =>
    {
        handler();
        return Resolved();
    });

    /// <summary>The given promise settles with the one that the handler returns.</summary>
    public Promise Then(Func<Promise> handler)
    {
        var next = new Promise();
        _inner.Settled(_ => next._inner.Follow(() => handler()._inner), next.Reject);
        return next;
    }

    public Promise<T> Then<T>(Func<Promise<T>> handler)
    {
        var next = new Promise<T>();
        _inner.Settled(_ => next.Follow(handler), next.Reject);
        return next;
    }

    public Promise Catch(Action<string> handler)
    {
        _inner.Settled(static _ => { }, handler);
        return this;
    }

    /// <summary>Ends a chain: whatever went wrong in it and nobody caught is logged.</summary>
    public void Done(Action? handler = null) => _inner.Settled(_ => handler?.Invoke(), static message => Log.Error(message));
}

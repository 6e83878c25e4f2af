using Zelvora.Kernel;

namespace Zelvora.Data;

/// <summary>Who wants to hear of a document's changes, each in the order of subscription.</summary>
internal sealed class ChangeSubscribers<T>(DataElement sender)
{
    private readonly List<CollectionChangedEventHandler<T>> _handlers = [];
    private readonly List<WeakReference<CollectionChangedEventHandler<T>>> _autoReleaseHandlers = [];

    public void Add(CollectionChangedEventHandler<T> handler)
    {
        if (!_handlers.Contains(handler)) _handlers.Add(handler);
    }

    public void Add(IRetainer retainer, CollectionChangedEventHandler<T> handler)
    {
        _autoReleaseHandlers.Add(new(handler));
        retainer.Retain(handler);
    }

    public void Remove(CollectionChangedEventHandler<T> handler) => _handlers.Remove(handler);

    public void RemoveTarget(object target) => _handlers.RemoveAll(handler => ReferenceEquals(handler.Target, target));

    /// <summary>The subscribers may subscribe and leave while they are called; that counts from the next time.</summary>
    public void Notify(CollectionAction action, ICollection<T> oldItems, ICollection<T> newItems)
    {
        foreach (var handler in _handlers.ToArray()) handler(sender, action, oldItems, newItems);
        _autoReleaseHandlers.RemoveAll(static weak => weak.Target is null);
        foreach (var weak in _autoReleaseHandlers.ToArray()) weak.Target?.Invoke(sender, action, oldItems, newItems);
    }
}

using Zelvora.Kernel;

namespace Zelvora.Data;

/// <summary>An object with subscribers. No operation calls them: a derived class that wants them to know calls <see cref="Notify"/>.</summary>
public class ObservableDataObject : DataObject
{
    private readonly ChangeSubscribers<KeyValuePair<string, DataElement>> _subscribers;

    public ObservableDataObject() => _subscribers = new(this);

    public virtual void Subscribe(CollectionChangedEventHandler<KeyValuePair<string, DataElement>> handler) => _subscribers.Add(handler);

    /// <summary>The subscription ends with the retainer, which keeps the handler alive.</summary>
    public virtual void Subscribe(IRetainer retainer, CollectionChangedEventHandler<KeyValuePair<string, DataElement>> handler) => _subscribers.Add(retainer, handler);

    /// <summary>One that was given to a retainer stays.</summary>
    public virtual void UnSubscribe(CollectionChangedEventHandler<KeyValuePair<string, DataElement>> handler) => _subscribers.Remove(handler);

    /// <summary>Ends all subscriptions of an object's own methods but those given to a retainer.</summary>
    public virtual void UnSubscribe(object target) => _subscribers.RemoveTarget(target);

    protected void Notify(CollectionAction action, ICollection<KeyValuePair<string, DataElement>> oldItems, ICollection<KeyValuePair<string, DataElement>> newItems) =>
        _subscribers.Notify(action, oldItems, newItems);
}

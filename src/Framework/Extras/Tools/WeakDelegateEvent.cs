using System.Runtime.CompilerServices;

namespace Zelvora.Kernel;

/// <summary>
/// An event that keeps nobody alive: a callback ends with the object that it belongs to. One that belongs to nothing else, such as a
/// lambda with variables of its method, may end at once.
/// </summary>
public sealed class WeakDelegateEvent<T> where T : Delegate
{
    private readonly List<WeakReference<T>> _callbacks = [];

    /// <summary>Lets the callbacks themselves live exactly as long as what they belong to.</summary>
    private readonly ConditionalWeakTable<object, List<T>> _owners = [];

    public void Add(T callback)
    {
        _owners.GetOrCreateValue(OwnerOf(callback)).Add(callback);
        _callbacks.Add(new WeakReference<T>(callback));
    }

    public void Remove(T callback)
    {
        _callbacks.RemoveAll(entry => callback.Equals(entry.Target));
        if (_owners.TryGetValue(OwnerOf(callback), out var kept)) kept.RemoveAll(callback.Equals);
    }

    /// <param name="arguments">As the callbacks take them.</param>
    public void Invoke(params object?[] arguments)
    {
        _callbacks.RemoveAll(static entry => entry.Target is null);
        foreach (var callback in _callbacks.Select(static entry => entry.Target).OfType<T>().ToList())
        {
            CoreLogger.LogInfo($"calling delegate {callback}");
            callback.DynamicInvoke(arguments);
        }
    }

    /// <summary>Static methods belong to nobody, so they stay as long as the event.</summary>
    private object OwnerOf(T callback) => callback.Target ?? this;
}

namespace Engine;

/// <summary>What one or more keys answer. A singleton is one instance per binding, not per class.</summary>
public sealed class Binding
{
    private Type _implementation;
    private bool _isSingleton;
    private object? _instance;

    internal Binding(Type[] keys, object? name)
    {
        Keys = keys;
        Name = name;
        _implementation = keys[0];
    }

    public IReadOnlyList<Type> Keys { get; }

    public object? Name { get; }

    public Binding To<T>() => To(typeof(T));

    public Binding To(Type implementation)
    {
        foreach (var key in Keys)
            if (!key.IsAssignableFrom(implementation)) throw new InjectionException($"{implementation.Name} is no {key.Name} and can't be bound to it");
        _implementation = implementation;
        return this;
    }

    /// <summary>One instance, made when it is first asked for.</summary>
    public Binding ToSingleton()
    {
        _isSingleton = true;
        return this;
    }

    /// <summary>An object that exists already; it is given as it is.</summary>
    public Binding ToValue(object value)
    {
        _instance = value;
        _isSingleton = true;
        return this;
    }

    internal object Resolve(InjectionBinder asking)
    {
        if (_instance is not null) return _instance;
        try
        {
            return asking.Create(_implementation, null, made =>
            {
                // Known before its members are filled, so that two singletons may need each other.
                if (_isSingleton) _instance = made;
            });
        }
        catch
        {
            // Nobody must get a half-filled one later.
            _instance = null;
            throw;
        }
    }
}

namespace Zelvora.Kernel;

public interface IRetainer
{
    void Retain(object o);
}

public interface IRetainer<in T>
{
    void Retain(T o);
}

/// <summary>Keeps objects alive, each once, as long as it lives itself.</summary>
public class Retainer : IRetainer
{
    private readonly List<object> _objects = [];

    public void Retain(object o)
    {
        if (!_objects.Contains(o)) _objects.Add(o);
    }
}

/// <inheritdoc cref="Retainer"/>
public sealed class Retainer<T> : Retainer, IRetainer<T> where T : notnull
{
    public void Retain(T o) => base.Retain(o);
}

namespace Zelvora.Kernel;

/// <summary>Two values that belong together and may change; equal only to itself.</summary>
public sealed class Pair<T1, T2>
{
    public Pair() { }

    public Pair(T1 first, T2 second) => (First, Second) = (first, second);

    public T1? First { get; set; }

    public T2? Second { get; set; }
}

namespace Lumora.App;

/// <summary>The fields of one record; keeps its room for the next.</summary>
public sealed class RecordBuffer<T>
{
    private T[] buffer = [];

    public int size { get; private set; }

    public T this[int index]
    {
        get => buffer[index];
        set => buffer[index] = value;
    }

    public void Clear() => size = 0;

    public void Add(T item)
    {
        if (size == buffer.Length) Array.Resize(ref buffer, Math.Max(32, buffer.Length * 2));
        buffer[size++] = item;
    }

    public T[] ToArray() => buffer[..size];
}

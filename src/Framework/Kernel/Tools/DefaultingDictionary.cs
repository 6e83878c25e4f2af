namespace Zelvora.Kernel;

/// <summary>Answers <see cref="Default"/> for a missing key, and stores nothing by that.</summary>
public class DefaultingDictionary<K, V>(V? defaultValue = default) : Dictionary<K, V> where K : notnull
{
    public V? Default { get; set; } = defaultValue;

    public new V? this[K key]
    {
        get => TryGetValue(key, out var value) ? value : Default;
        set => base[key] = value!;
    }

    /// <summary>False when the key has a value already, which stays.</summary>
    public bool AddIfMissing(K key, V value) => TryAdd(key, value);

    /// <inheritdoc cref="AddIfMissing(K, V)"/>
    public bool AddIfMissing(KeyValuePair<K, V> pair) => TryAdd(pair.Key, pair.Value);
}

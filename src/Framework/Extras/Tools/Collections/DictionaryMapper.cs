namespace Zelvora.Kernel;

/// <summary>Computes the value of a missing key anew at each reading. <see cref="CachedMapper{K, V}"/> keeps it.</summary>
public class DictionaryMapper<K, V>(Func<K, V?>? mapper) : Dictionary<K, V> where K : notnull
{
    public new virtual V? this[K key]
    {
        get => TryGetValue(key, out var value) ? value : Map(key);
        set => base[key] = value!;
    }

    protected V? Map(K key) => mapper is null ? default : mapper(key);
}

/// <summary>Computes the value of a missing key once, and keeps it.</summary>
public class CachedMapper<K, V>(Func<K, V?>? mapper) : DictionaryMapper<K, V>(mapper) where K : notnull
{
    public override V? this[K key]
    {
        get => TryGetValue(key, out var value) ? value : this[key] = Map(key);
        set => base[key] = value;
    }
}

/// <summary>Makes the value of a missing key, by default a new one of its class.</summary>
public class AutoDictionary<K, V>(Func<K, V?> factory) : CachedMapper<K, V>(factory) where K : notnull
{
    public AutoDictionary() : this(static _ => Activator.CreateInstance<V>()) { }
}

/// <summary>Several values for each key: index[key].Add(value).</summary>
public class Index<K, V>() : AutoDictionary<K, List<V>>(static _ => []) where K : notnull;

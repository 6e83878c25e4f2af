using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// Keeps what is costly to make. When it is full, the next new value takes the place of the one that was asked for most seldom in its
/// time; what is retained, or was made in this frame, stays, even if the cache grows by that.
/// </summary>
public abstract class Cache<K, V>(IDictionary<K, Cache<K, V>.CacheEntry> data, Func<K, V> factory, Action<V>? destroyer, int maxSize) : ICache<K, V>
{
    public const int DefaultMaxSize = 20;

    /// <summary>A smaller size evicts nothing by itself.</summary>
    public int MaxSize { get; set; } = maxSize;

    public void Add(K key)
    {
        if (!data.ContainsKey(key)) Store(key, factory);
    }

    public void Add(K key, V value)
    {
        if (!data.ContainsKey(key)) Store(key, _ => value);
    }

    public V Get(K key, bool retain = false)
    {
        if (data.TryGetValue(key, out var entry)) entry.RequestCount++;
        else entry = Store(key, factory);
        if (retain) entry.RefCount++;
        return entry.Value;
    }

    public void Release(K key)
    {
        if (data.TryGetValue(key, out var entry)) entry.RefCount--;
    }

    /// <summary>For every key that has this very object.</summary>
    public void Release(V value)
    {
        foreach (var entry in data.Values)
            if (ReferenceEquals(entry.Value, value)) entry.RefCount--;
    }

    public bool ContainsKey(K key) => data.ContainsKey(key);

    public bool TryGetValue(K key, [MaybeNullWhen(false)] out V value)
    {
        var found = data.TryGetValue(key, out var entry);
        value = found ? entry!.Value : default;
        return found;
    }

    /// <summary>Evicts one value, if there is one to spare.</summary>
    public void CollectGarbage()
    {
        var lowest = float.MaxValue;
        KeyValuePair<K, CacheEntry>? seldom = null;
        foreach (var pair in data)
        {
            if (!pair.Value.ReadyForGabage || pair.Value.RequestFrequency >= lowest) continue;
            (lowest, seldom) = (pair.Value.RequestFrequency, pair);
        }
        if (seldom is not { } found) return;
        if (found.Value.Value is { } value) destroyer?.Invoke(value);
        data.Remove(found.Key);
    }

    private CacheEntry Store(K key, Func<K, V> make)
    {
        if (data.Count >= MaxSize) CollectGarbage();
        return data[key] = new CacheEntry(make(key));
    }

    public sealed class CacheEntry(V value)
    {
        private readonly float _creationTime = (float)Time.Now;

        public V Value => value;

        /// <summary>How often it is retained.</summary>
        public int RefCount { get; set; }

        public int RequestCount { get; set; } = 1;

        public bool ReadyForGabage => RefCount == 0;

        /// <summary>Requests a second; infinite in the frame that made it.</summary>
        public float RequestFrequency => RequestCount / ((float)Time.Now - _creationTime);
    }
}

/// <inheritdoc/>
public sealed class MapCache<K, V>(Func<K, V> factory, Action<V>? destroyer = null, int maxSize = Cache<K, V>.DefaultMaxSize)
    : Cache<K, V>(new Dictionary<K, Cache<K, V>.CacheEntry>(), factory, destroyer, maxSize) where K : notnull;

/// <summary>Among equals, the one with the lowest key goes first.</summary>
public sealed class SortedCache<K, V>(Func<K, V> factory, Action<V>? destroyer = null, int maxSize = Cache<K, V>.DefaultMaxSize)
    : Cache<K, V>(new SortedDictionary<K, Cache<K, V>.CacheEntry>(), factory, destroyer, maxSize) where K : notnull;

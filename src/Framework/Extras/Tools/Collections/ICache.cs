using System.Diagnostics.CodeAnalysis;

namespace Zelvora.Kernel;

public interface ICache<K, V>
{
    void Add(K key);

    /// <summary>What the key has already stays.</summary>
    void Add(K key, V value);

    /// <param name="key">Its value is made when it has none.</param>
    /// <param name="retain">Keeps the value in the cache until it is released as often.</param>
    V Get(K key, bool retain);

    void Release(K key);

    void Release(V value);

    bool ContainsKey(K key);

    /// <summary>Doesn't count as a request.</summary>
    bool TryGetValue(K key, [MaybeNullWhen(false)] out V value);
}

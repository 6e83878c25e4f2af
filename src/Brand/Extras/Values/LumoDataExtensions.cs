/*
 * Reads, fills and walks dictionaries that may be null, and parses enumerations. Both GetOrAdd
 * forms share one private helper and differ only in the value they make for a missing key.
 */
namespace Lumora.Content;

/// <summary>Look-ups that never fail; a missing dictionary counts as an empty one.</summary>
public static class LumoDataExtensions
{
    /// <summary>
    /// A stored default and a missing key look the same: both give 0 for an int.
    /// </summary>
    public static TValue? GetValue<TKey, TValue>(this IDictionary<TKey, TValue>? map, TKey key) =>
        map is not null && map.TryGetValue(key, out var value) ? value : default;

    public static TValue? GetOrAddDefaultValue<TKey, TValue>(this IDictionary<TKey, TValue?>? map, TKey key) => map.GetOrAdd(key, static () => default);

    /// <summary>
    /// The new value is stored as well as returned, so changes to a returned object stay in the
    /// dictionary.
    /// </summary>
    public static TValue? GetOrAddNewValue<TKey, TValue>(this IDictionary<TKey, TValue>? map, TKey key) where TValue : new() =>
        map.GetOrAdd(key, static () => new TValue());

    private static TValue? GetOrAdd<TKey, TValue>(this IDictionary<TKey, TValue>? map, TKey key, Func<TValue> make)
    {
        // With no dictionary there is nowhere to store, so the caller gets the default, null for a
        // class, even from GetOrAddNewValue.
        if (map is null) return default;
        // A key that is present with a null value counts as found and is not replaced.
        if (!map.TryGetValue(key, out var value)) map.Add(key, value = make());
        return value;
    }

    public static void ForEach<TKey, TValue>(this IDictionary<TKey, TValue>? map, Action<TKey, TValue>? call)
    {
        if (map is null || call is null) return;
        // The call runs during the enumeration; adding keys to a Dictionary from inside it makes
        // the next step throw.
        foreach (var (key, value) in map) call(key, value);
    }

    public static void ForEach<TKey, TValue>(this IDictionary<TKey, TValue>? map, Action<TValue>? call)
    {
        if (map is null || call is null) return;
        foreach (var (_, value) in map) call(value);
    }

    /// <summary>Names in exact case, several with commas between them, or a number. False gives the enumeration's 0.</summary>
    public static bool ToEnum<T>(this string? text, out T result) where T : struct, Enum => Enum.TryParse(text, out result);
}

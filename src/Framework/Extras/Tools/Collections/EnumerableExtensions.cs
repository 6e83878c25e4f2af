namespace Zelvora.Kernel;

/// <summary>Over any sequence. What .NET has under the same name is no extension here, so that neither is taken for the other.</summary>
public static class EnumerableExtensions
{
    /// <summary>-1 when the test holds for none.</summary>
    public static int FirstIndex<T>(this IEnumerable<T> sequence, Func<T, bool> predicate)
    {
        var index = 0;
        foreach (var item in sequence)
        {
            if (predicate(item)) return index;
            index++;
        }
        return -1;
    }

    public static void ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var item in sequence) action(item);
    }

    /// <summary>From the left.</summary>
    public static R Aggregate<T, R>(IEnumerable<T> sequence, R seed, Func<R, T, R> func) => Enumerable.Aggregate(sequence, seed, func);

    /// <summary>Wraps around where it gets too large.</summary>
    public static int Sum<T>(IEnumerable<T> sequence, Func<T, int> selector) =>
        Enumerable.Aggregate(sequence, 0, (sum, item) => unchecked(sum + selector(item)));

    /// <inheritdoc cref="Sum{T}"/>
    public static int Sum(IEnumerable<int> sequence) => Sum(sequence, static number => number);

    /// <summary>The lowest number there is when there are none.</summary>
    public static int Max<T>(IEnumerable<T> sequence, Func<T, int> selector) => Max(sequence.Select(selector));

    /// <inheritdoc cref="Max{T}"/>
    public static int Max(IEnumerable<int> sequence) => Enumerable.Aggregate(sequence, int.MinValue, Math.Max);

    /// <summary>Passes over what is no number.</summary>
    /// <inheritdoc cref="Max{T}"/>
    public static double Max(IEnumerable<double> sequence) =>
        Enumerable.Aggregate(sequence, double.MinValue, static (most, item) => item > most ? item : most);

    /// <summary>Of all items in their order.</summary>
    public static int CalculateHash<T>(this IEnumerable<T> sequence) =>
        Enumerable.Aggregate(sequence, 0, static (hash, item) => unchecked(hash * 31 + (item?.GetHashCode() ?? 0)));

    /// <summary>The first item of each group.</summary>
    public static IEnumerable<T> SelectDistinct<T, K>(this IEnumerable<T> sequence, Func<T, K> groupSelector) => sequence.DistinctBy(groupSelector);

    /// <summary>Of items with the same key the last one stays.</summary>
    public static DefaultingDictionary<K, T> ToDefaultingDictionary<K, T>(this IEnumerable<T> sequence, Func<T, K> keySelector) where K : notnull =>
        sequence.ToDefaultingDictionary(keySelector, static item => item);

    /// <inheritdoc cref="ToDefaultingDictionary{K, T}"/>
    public static DefaultingDictionary<K, V> ToDefaultingDictionary<K, V, T>(
        this IEnumerable<T> sequence, Func<T, K> keySelector, Func<T, V> valueSelector, V? defaultValue = default) where K : notnull
    {
        var dictionary = new DefaultingDictionary<K, V>(defaultValue);
        foreach (var item in sequence) dictionary[keySelector(item)] = valueSelector(item);
        return dictionary;
    }
}

using System.Collections;

namespace Zelvora.Kernel;

/// <summary>
/// A sequence in the order of a comparison, sorted anew each time it is walked. Equal items come in any order; give them a further key.
/// </summary>
public sealed class OrderedEnumerable<T>(IEnumerable<T> source, Comparison<T> comparison) : IOrderedEnumerable<T>
{
    public IOrderedEnumerable<T> CreateOrderedEnumerable<K>(Func<T, K> keySelector, IComparer<K>? keyComparer, bool descending)
    {
        var keys = keyComparer ?? Comparer<K>.Default;
        return new OrderedEnumerable<T>(source, (a, b) => comparison(a, b) switch
        {
            0 when descending => keys.Compare(keySelector(b), keySelector(a)),
            0 => keys.Compare(keySelector(a), keySelector(b)),
            var order => order,
        });
    }

    public IEnumerator<T> GetEnumerator()
    {
        var sorted = new List<T>(source);
        sorted.Sort(comparison);
        foreach (var item in sorted) yield return item;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>Further keys for items that are equal so far. Those of .NET do the same.</summary>
public static class OrderedEnumerable
{
    public static IOrderedEnumerable<T> ThenBy<T, K>(IOrderedEnumerable<T> source, Func<T, K> keySelector) =>
        source.CreateOrderedEnumerable(keySelector, Comparer<K>.Default, descending: false);

    public static IOrderedEnumerable<T> ThenByDescending<T, K>(IOrderedEnumerable<T> source, Func<T, K> keySelector) =>
        source.CreateOrderedEnumerable(keySelector, Comparer<K>.Default, descending: true);
}

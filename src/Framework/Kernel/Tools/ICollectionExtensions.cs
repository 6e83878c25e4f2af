using System.Globalization;

namespace Zelvora.Kernel;

/// <summary>New lists, filled at once. What .NET has under the same name is no extension here: that waits until somebody walks it.</summary>
public static class ICollectionExtensions
{
    public static List<R> Select<T, R>(ICollection<T> collection, Func<T, R> selector) => [.. Enumerable.Select(collection, selector)];

    public static List<R> OfType<R>(System.Collections.IEnumerable collection) => [.. Enumerable.OfType<R>(collection)];

    /// <summary>With a copy of each item.</summary>
    public static List<T?> Clone<T>(this ICollection<T> collection) where T : ICloneable =>
        [.. Enumerable.Select(collection, static item => (T?)item?.Clone())];

    /// <summary>For logs: [1,2], or null.</summary>
    public static string ArrayString<T>(this ICollection<T>? collection) => collection is null
        ? "null" : $"[{string.Join(',', Enumerable.Select(collection, static item => Convert.ToString(item, CultureInfo.InvariantCulture)))}]";
}

using Engine;

namespace Zelvora.Kernel;

public static class IListExtensions
{
    /// <summary>Any item, each as likely. The list must hold one.</summary>
    public static T GetRandomItem<T>(this IList<T> list) => list[Chance.Next(list.Count)];

    /// <summary>Asks about every item once, the last one first.</summary>
    public static void RemoveAll<T>(this IList<T> list, Func<T, bool> predicate)
    {
        for (var i = list.Count - 1; i >= 0; i--)
            if (predicate(list[i])) list.RemoveAt(i);
    }

    /// <summary>A new list in another order. <see cref="ListUtils.Shuffle"/> changes the list itself.</summary>
    public static List<T> Shuffle<T>(this IList<T> list)
    {
        var copy = new List<T>(list);
        ListUtils.Shuffle(copy);
        return copy;
    }
}

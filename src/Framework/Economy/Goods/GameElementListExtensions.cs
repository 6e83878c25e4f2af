using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>What all lists of amounts have in common. Nothing is saved here: the list's owner knows when.</summary>
public static class GameElementListExtensions
{
    /// <summary>Adds to the element of the same key and type, or appends one. A negative amount lowers it.</summary>
    public static void Increase(this IList<GameElementData> list, GameElementData amount)
    {
        if (Find(list, amount) is { } found)
        {
            found.value = Amounts.Add(found.value, amount.value);
            Log.Info($"<color=yellow>GameElementListExtensions</color> {amount.value}");
            return;
        }
        list.Add(amount.Clone());
        Log.Info($"<color=yellow>GameElementListExtensions - first</color> {amount.value}");
    }

    /// <summary>Gives the element of the same key and type this value, or appends one.</summary>
    public static void Set(this IList<GameElementData> list, GameElementData amount)
    {
        if (Find(list, amount) is { } found) found.value = amount.value;
        else list.Add(amount.Clone());
    }

    /// <summary>The first element with the same key, whatever its type; -1 when there is none.</summary>
    public static int GetIndex(this IReadOnlyList<GameElementData> list, GameElementData element) => list.GetIndex(element.key);

    /// <inheritdoc cref="GetIndex(IReadOnlyList{GameElementData}, GameElementData)"/>
    public static int GetIndex(this IReadOnlyList<GameElementData> list, string key)
    {
        for (var i = 0; i < list.Count; i++)
            if (list[i].key == key) return i;
        return -1;
    }

    private static GameElementData? Find(IList<GameElementData> list, GameElementData amount) =>
        list.FirstOrDefault(element => element.key == amount.key && element.type == amount.type);
}

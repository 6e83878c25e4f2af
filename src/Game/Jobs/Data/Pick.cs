using Engine;
using Lumora.Content;

namespace Game;

/// <summary>Choices by chance.</summary>
public static class Pick
{
    public static T One<T>(IReadOnlyList<T> from) => Chance.One(from);

    public static bool Coin() => Chance.Coin();

    /// <summary>An index, each as likely as its weight says.</summary>
    public static int Weighted(IReadOnlyList<int> weights)
    {
        var drawn = Chance.Next(1, Math.Max(1, weights.Sum()) + 1);
        for (var i = 0; i < weights.Count; i++)
            if ((drawn -= weights[i]) <= 0 && weights[i] > 0) return i;
        return 0;
    }

    /// <summary>Several different ones; all of them when there are no more.</summary>
    public static List<T> Some<T>(IReadOnlyList<T> from, int count)
    {
        var ids = new LumoRandomIdGenerator(from.Count);
        var picked = new List<T>();
        while (picked.Count < Math.Min(count, from.Count)) picked.Add(from[ids.RandomId()]);
        return picked;
    }
}

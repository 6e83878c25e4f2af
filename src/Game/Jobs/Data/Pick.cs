using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game;

/// <summary>Choices by chance.</summary>
public static class Pick
{
    public static T One<T>(IReadOnlyList<T> from) => Chance.One(from);

    public static bool Coin() => Chance.Coin();

    /// <inheritdoc cref="QVRandom.RandomByWeight"/>
    public static int Weighted(IReadOnlyList<int> weights) => QVRandom.RandomByWeight(weights);

    /// <summary>Several different ones; all of them when there are no more.</summary>
    public static List<T> Some<T>(IReadOnlyList<T> from, int count)
    {
        var ids = new LumoRandomIdGenerator(from.Count);
        var picked = new List<T>();
        while (picked.Count < Math.Min(count, from.Count)) picked.Add(from[ids.RandomId()]);
        return picked;
    }
}

namespace Game;

/// <summary>Choices by chance.</summary>
public static class Pick
{
    public static T One<T>(IReadOnlyList<T> from) => from[Random.Shared.Next(from.Count)];

    public static bool Coin() => Random.Shared.Next(2) == 0;

    /// <summary>An index, each as likely as its weight says.</summary>
    public static int Weighted(IReadOnlyList<int> weights)
    {
        var drawn = Random.Shared.Next(1, Math.Max(1, weights.Sum()) + 1);
        for (var i = 0; i < weights.Count; i++)
            if ((drawn -= weights[i]) <= 0 && weights[i] > 0) return i;
        return 0;
    }

    public static List<T> Some<T>(IReadOnlyList<T> from, int count)
    {
        var pool = from.ToArray();
        Random.Shared.Shuffle(pool);
        return [.. pool.Take(count)];
    }
}

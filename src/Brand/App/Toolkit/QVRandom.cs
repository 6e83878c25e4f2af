using System.Security.Cryptography;
using Engine;

namespace Lumora.App;

/// <summary>
/// Choices. <see cref="Range(int, int)"/> and its siblings can't be foretold, and so don't repeat with the seed of a run; for the game's
/// own choices take <see cref="Chance"/>.
/// </summary>
public static class QVRandom
{
    public static bool Bool() => Chance.Coin();

    public static int GetRandomSeed() => BitConverter.ToInt32(RandomNumberGenerator.GetBytes(sizeof(int)));

    /// <summary>Without <paramref name="max"/> itself, unless there is nothing else.</summary>
    public static int Range(int min, int max) => min >= max ? min : RandomNumberGenerator.GetInt32(min, max);

    public static float Range(float min, float max) => min + (max - min) * (Range() / (int.MaxValue - 1f));

    /// <summary>Any number that isn't negative.</summary>
    public static int Range() => RandomNumberGenerator.GetInt32(int.MaxValue);

    /// <summary>An index, each as likely as its weight says; the first when nothing has any.</summary>
    public static int RandomByWeight(IReadOnlyList<int> weights)
    {
        var drawn = Chance.Next(Math.Max(1, weights.Sum()));
        for (var i = 0; i < weights.Count; i++)
            if ((drawn -= weights[i]) < 0) return i;
        return 0;
    }
}

namespace Engine;

/// <summary>
/// The one source of chance. With the same <see cref="Seed"/> and the same frames a run repeats exactly, so ask it on the main thread
/// only, and never at moments that the network or the disk choose.
/// </summary>
public static class Chance
{
    private static Random _random = new();

    /// <summary>What the draws since the last <see cref="Begin"/> follow from; each run has its own unless the host's settings name one.</summary>
    public static int Seed { get; private set; }

    public static void Begin(int seed) => (Seed, _random) = (seed, new Random(seed));

    /// <summary>A whole number from 0 up to, but without, <paramref name="count"/>.</summary>
    public static int Next(int count) => _random.Next(count);

    /// <summary>A whole number from <paramref name="low"/> up to, but without, <paramref name="end"/>.</summary>
    public static int Next(int low, int end) => _random.Next(low, end);

    /// <summary>A number from 0 up to, but without, 1.</summary>
    public static float Share() => _random.NextSingle();

    public static float Between(float low, float high) => low + Share() * (high - low);

    public static bool Coin() => Next(2) == 0;

    /// <summary>One of several, each as likely; there must be one.</summary>
    public static T One<T>(IReadOnlyList<T> from) => from[Next(from.Count)];

    public static void Shuffle<T>(Span<T> items) => _random.Shuffle(items);
}

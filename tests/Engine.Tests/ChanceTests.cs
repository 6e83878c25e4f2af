/*
 * Draws a shuffled row and two numbers under a fresh host each time, and compares the results by
 * seed.
 */
namespace Engine.Tests;

public sealed class ChanceTests
{
    private static string Draw(int? seed)
    {
        // The host brings the seed, so it must start before the first draw.
        using var host = new HeadlessHost(new HostSettings { Seed = seed });
        int[] cards = [.. Enumerable.Range(0, 30)];
        Chance.Shuffle(cards.AsSpan());
        return $"{Chance.Next(1000)} {Chance.Between(3, 5)} {string.Join(' ', cards)}";
    }

    [Fact]
    public void A_seed_repeats_a_run_and_without_one_each_is_new()
    {
        Assert.Equal(Draw(7), Draw(7));
        Assert.NotEqual(Draw(7), Draw(8));
        Assert.NotEqual(Draw(null), Draw(null));
    }
}

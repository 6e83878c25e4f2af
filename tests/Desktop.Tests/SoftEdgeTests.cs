using Engine.Desktop;

namespace Desktop.Tests;

public sealed class SoftEdgeTests
{
    private const int Size = 48;
    private const uint Dark = 0xFF101010, Bright = 0xFFF0F0F0;

    private static uint[] Smooth(Func<int, int, bool> isBright, Action<StairSmoothing>? look = null)
    {
        var pixels = Enumerable.Range(0, Size * Size).Select(i => isBright(i % Size, i / Size) ? Bright : Dark).ToArray();
        var smoothing = new StairSmoothing();
        smoothing.Smooth(pixels, Size, Size);
        look?.Invoke(smoothing);
        return pixels;
    }

    [Theory]
    [InlineData(8, false)]
    [InlineData(8, true)]
    [InlineData(-8, false)]
    [InlineData(-8, true)]
    public void A_slanting_edge_has_no_stairs(int run, bool isSteep)
    {
        var pixels = Smooth((x, y) => isSteep ? IsBeyond(y, x) : IsBeyond(x, y));
        var sums = Enumerable.Range(8, Size - 16).Select(SumAcross).ToList();
        // A whole stair would change the sum by a whole pixel at once.
        Assert.All(sums.Zip(sums.Skip(1)), static pair => Assert.InRange(Math.Abs(pair.First - pair.Second), 0, 0xE0 / 3));

        bool IsBeyond(int along, int across) => across > Size / 2 + (along - Size / 2f) / run;

        int SumAcross(int along) => Enumerable.Range(0, Size).Sum(across => (int)(pixels[isSteep ? along * Size + across : across * Size + along] & 255));
    }

    [Fact]
    public void Straight_edges_and_plain_areas_stay_as_they_are()
    {
        var isTouched = true;
        var pixels = Smooth(static (x, _) => x is > 10 and < 30, s => isTouched = s.ChangedBlocks.Contains(true));
        Assert.All(pixels, static p => Assert.Contains(p, (uint[])[Dark, Bright]));
        Assert.False(isTouched);
    }
}

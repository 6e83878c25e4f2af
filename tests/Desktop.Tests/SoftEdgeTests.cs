using System.Numerics;
using Engine;
using Engine.Desktop;

namespace Desktop.Tests;

public sealed class SoftEdgeTests
{
    private const int Size = 48;
    private const uint Dark = 0xFF101010, Bright = 0xFFF0F0F0;

    private static (uint[] Pixels, (int First, int End) Rows) Smooth(Func<int, int, bool> isBright)
    {
        var pixels = Enumerable.Range(0, Size * Size).Select(i => isBright(i % Size, i / Size) ? Bright : Dark).ToArray();
        var rows = new StairSmoothing().Smooth(pixels, Size, Size);
        return (pixels, rows);
    }

    [Theory]
    [InlineData(8, false)]
    [InlineData(8, true)]
    [InlineData(-8, false)]
    [InlineData(-8, true)]
    public void A_slanting_edge_has_no_stairs(int run, bool isSteep)
    {
        var (pixels, _) = Smooth((x, y) => isSteep ? IsBeyond(y, x) : IsBeyond(x, y));
        var sums = Enumerable.Range(8, Size - 16).Select(SumAcross).ToList();
        // A whole stair would change the sum by a whole pixel at once.
        Assert.All(sums.Zip(sums.Skip(1)), static pair => Assert.InRange(Math.Abs(pair.First - pair.Second), 0, 0xE0 / 3));

        bool IsBeyond(int along, int across) => across > Size / 2 + (along - Size / 2f) / run;

        int SumAcross(int along) => Enumerable.Range(0, Size).Sum(across => (int)(pixels[isSteep ? along * Size + across : across * Size + along] & 255));
    }

    [Fact]
    public void Straight_edges_and_plain_areas_stay_as_they_are()
    {
        var (pixels, rows) = Smooth(static (x, _) => x is > 10 and < 30);
        Assert.All(pixels, static p => Assert.Contains(p, (uint[])[Dark, Bright]));
        Assert.Equal(rows.First, rows.End);
    }

    /// <summary>In a part of the window, and not in its middle: what is mixed must come back to where it was read.</summary>
    [Fact]
    public void A_slanting_thing_in_the_window_has_soft_edges_all_round_and_nowhere_else()
    {
        var camera = TestWindow.Open();
        camera.Viewport = new Vector4(0.5f, 0.25f, 0.5f, 0.75f);
        var quad = new SceneObject("Quad");
        (quad.Transform.LocalPosition, quad.Transform.LocalScale) = (new Vector3(1, 2, 0), new Vector3(5, 3, 1));
        quad.Transform.LocalEuler = new Vector3(0, 0, 10);
        quad.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (Shapes.Quad, [new Material("Flat")]));
        var picture = TestWindow.Picture();
        var mixed = 0;
        for (var y = 80; y < TestWindow.Height - 1; y++)
            for (var x = TestWindow.Width / 2 + 1; x < TestWindow.Width - 1; x++)
            {
                if (Light(x, y) is 0 or 255) continue;
                mixed++;
                int[] around = [Light(x - 1, y), Light(x + 1, y), Light(x, y - 1), Light(x, y + 1)];
                Assert.Contains(0, around);
                Assert.Contains(255, around);
            }
        Assert.InRange(mixed, 100, 1000);

        int Light(int x, int y) => picture.Pixels[(y * TestWindow.Width + x) * 4];
    }
}

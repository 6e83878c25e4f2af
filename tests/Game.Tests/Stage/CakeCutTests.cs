/*
 * Cuts slices from wedding cakes of several shapes and checks the remaining surface by measuring
 * triangles. Surface adds up the middle tier's triangles within a range of angles from a
 * direction; the test compares that sum before and after TakeSlice.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;

namespace Game.Tests;

public sealed class CakeCutTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();

    public void Dispose() => _player.Dispose();

    /// <summary>How much of the middle tier, its pattern and ribbon lies that far away from a direction, in degrees. Treats stay whole and may overhang.</summary>
    private static float Surface(WeddingCakeControl cake, float direction, float from, float to)
    {
        var sum = 0f;
        foreach (var renderer in cake.Object.GetAllInChildren<MeshRenderer>().Where(static r => r.Object.Name.EndsWith("_02", StringComparison.Ordinal) && !r.Object.Name.Contains("_3d_")))
        {
            var (points, corners) = (renderer.Mesh!.Points, renderer.Mesh.Triangles);
            for (var i = 0; i < corners.Length; i += 3)
            {
                var (a, b, c) = (points[corners[i]], points[corners[i + 1]], points[corners[i + 2]]);
                var middle = (a + b + c) / 3;
                // Atan2 with X first puts 0 degrees along +Z and 90 along +X. The remainder folds
                // the difference into -180 to 180: for a triangle at 170 and a direction of -50,
                // the difference of 220 becomes -140, so it lies 140 degrees away.
                var away = Math.Abs(Math.IEEERemainder(float.RadiansToDegrees(MathF.Atan2(middle.X, middle.Z)) - direction, 360));
                // The cross product is twice the triangle's area, which does no harm as sums are
                // only compared with each other or with zero. The upper limit is exclusive, so
                // callers pass 181 to include 180.
                if (away >= from && away < to) sum += Vector3.Cross(b - a, c - a).Length();
            }
        }
        return sum;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(6)]
    public void A_slice_is_gone_from_the_cake_and_the_rest_is_still_there(int shape)
    {
        var design = new CakeData { saveData = [shape, 1, 1, shape == 2 ? 5 : 0, shape == 1 ? 1 : 0, 1] };
        var cake = WeddingCakeControl.Create(design, new SceneObject("Table"));
        var rest = Surface(cake, 50, 60, 181);
        Assert.True(Surface(cake, 50, 0, 20) > 0);
        cake.TakeSlice(50);
        Assert.Equal(0, Surface(cake, 50, 0, 20), 4);
        Assert.Equal(rest, Surface(cake, 50, 60, 181), 3);
        // The second slice lies 100 degrees from the first, inside the range measured as the rest,
        // so it may only be cut after that comparison.
        cake.TakeSlice(-50);
        Assert.Equal(0, Surface(cake, -50, 0, 20), 4);
    }
}

/*
 * Checks that RestingWay.Of turns a moving camera way into still shots, each held at the pose of
 * its own midpoint.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class RestingWayTests
{
    private static readonly BonePose Rest = new(Vector3.Zero, Quaternion.Identity, Vector3.One);

    /// <summary>Two shots with a cut after two seconds, of which one track tells nothing.</summary>
    private static readonly AnimationClip Way = new()
    {
        Length = 6,
        Tracks =
        [
            new ClipTrack { Bone = "camera", PlaceTimes = [0, 1.999f, 2, 6], Places = [Vector3.Zero, Vector3.UnitX * 2, Vector3.UnitY, Vector3.UnitY * 5] },
            new ClipTrack { Bone = "cameratarget", PlaceTimes = [0, 6], Places = [Vector3.Zero, Vector3.UnitZ * 6] },
        ],
    };

    /// <summary>
    /// The first shot runs from 0 to 2 and is taken at 1: camera X about 1, target Z 1. The second
    /// runs from 2 to 6 and is taken at 4: camera Y 3, target Z 4. The target's track has no key at
    /// the cut, so it must learn of it from the camera's.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 1)]
    [InlineData(1.99f, 1, 0, 1)]
    [InlineData(2, 0, 3, 4)]
    [InlineData(6, 0, 3, 4)]
    public void Each_shot_stands_where_it_was_half_over(float time, float x, float y, float target)
    {
        var resting = RestingWay.Of(Way);
        Assert.Equal(Way.Length, resting.Length);
        Assert.Equal(0, Vector3.Distance(new Vector3(x, y, 0), resting.Tracks[0].At(time, Rest).Place), 0.01);
        Assert.Equal(target, resting.Tracks[1].At(time, Rest).Place.Z, 0.01);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// Lets a camera rest from cut to cut. Without a graphics card most of a frame's work goes into what a moving camera shows anew, and the
/// few frames that come of it stutter; see <see cref="StillPicture"/>.
/// </summary>
public static class RestingWay
{
    /// <summary>Seconds between two keys that make a cut.</summary>
    private const float Cut = 0.0011f;

    /// <summary>Whether cameras should rest, and go quickly where they must go.</summary>
    public static bool IsBetter => Host.Platform.Graphics.IsMainProcessor;

    /// <summary>The same way with the same cuts, but each shot stands where it was half over.</summary>
    public static AnimationClip Of(AnimationClip way)
    {
        var starts = new SortedSet<float> { 0 };
        foreach (var track in way.Tracks)
            for (var i = 1; i < track.PlaceTimes.Length; i++)
                if (track.PlaceTimes[i] - track.PlaceTimes[i - 1] < Cut) starts.Add(track.PlaceTimes[i]);
        (float Start, float End)[] shots = [.. starts.Zip([.. starts.Skip(1), way.Length])];
        return new AnimationClip { Name = way.Name, Length = way.Length, Tracks = Array.ConvertAll(way.Tracks, Rest) };

        ClipTrack Rest(ClipTrack track) => new()
        {
            Bone = track.Bone,
            PlaceTimes = [.. shots.SelectMany(static s => new[] { s.Start, s.End - Cut / 2 })],
            Places = [.. shots.SelectMany(s => Enumerable.Repeat(track.At((s.Start + s.End) / 2, new BonePose(Vector3.Zero, Quaternion.Identity, Vector3.One)).Place, 2))],
        };
    }
}

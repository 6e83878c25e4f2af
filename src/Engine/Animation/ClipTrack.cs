using System.Numerics;

namespace Engine;

/// <summary>How one bone moves. Each kind of value has keys of its own; none means that it rests.</summary>
public sealed class ClipTrack
{
    public required string Bone { get; init; }

    public float[] TurnTimes { get; set; } = [];

    public Quaternion[] Turns { get; set; } = [];

    public float[] PlaceTimes { get; set; } = [];

    /// <summary>Places in the bone's parent, instead of its resting place.</summary>
    public Vector3[] Places { get; set; } = [];

    public float[] SizeTimes { get; set; } = [];

    public Vector3[] Sizes { get; set; } = [];

    public BonePose At(float time, BonePose rest)
    {
        var (place, turn, size) = rest;
        if (Turns.Length > 0)
        {
            var (key, share) = Find(TurnTimes, time);
            turn = share == 0 ? Turns[key] : Quaternion.Lerp(Turns[key], Turns[key + 1], share);
        }
        if (Places.Length > 0)
        {
            var (key, share) = Find(PlaceTimes, time);
            place = share == 0 ? Places[key] : Vector3.Lerp(Places[key], Places[key + 1], share);
        }
        if (Sizes.Length > 0)
        {
            var (key, share) = Find(SizeTimes, time);
            size = share == 0 ? Sizes[key] : Vector3.Lerp(Sizes[key], Sizes[key + 1], share);
        }
        return new BonePose(place, turn, size);
    }

    /// <summary>The key at or before a time, and how far it is on the way to the next.</summary>
    private static (int Key, float Share) Find(float[] times, float time)
    {
        if (time <= times[0]) return (0, 0);
        if (time >= times[^1]) return (times.Length - 1, 0);
        var (low, high) = (0, times.Length - 1);
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (times[middle] <= time) low = middle;
            else high = middle;
        }
        return (low, (time - times[low]) / (times[high] - times[low]));
    }
}

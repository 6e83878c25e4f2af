namespace Engine;

/// <summary>
/// A movement: for bones by name, or written in code. What a clip doesn't name rests while it plays.
/// </summary>
public sealed class AnimationClip : Resource
{
    /// <summary>In seconds.</summary>
    public float Length { get; init; }

    /// <summary>Starts again at its end; otherwise it stays in its last pose.</summary>
    public bool Loops { get; init; }

    public ClipTrack[] Tracks { get; init; } = [];

    /// <summary>Poses the object of the player for a time in seconds; for interface pieces and small props that need no file.</summary>
    public Action<SceneObject, float>? Pose { get; init; }

    /// <summary>In the order of their times.</summary>
    public ClipEvent[] Events { get; init; } = [];

    /// <summary>The time inside the clip after some playing.</summary>
    public float Wrap(double time)
    {
        if (Length <= 0) return 0;
        if (!Loops) return (float)Math.Clamp(time, 0, Length);
        var inside = time % Length;
        return (float)(inside < 0 ? inside + Length : inside);
    }
}

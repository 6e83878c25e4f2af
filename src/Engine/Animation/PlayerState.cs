namespace Engine;

/// <summary>Where a clip of an <see cref="AnimationPlayer"/> stands.</summary>
public sealed class PlayerState(AnimationClip clip)
{
    public AnimationClip Clip => clip;

    public float Length => clip.Length;

    /// <summary>In seconds.</summary>
    public double Time { get; set; }

    public float NormalizedTime
    {
        get => clip.Length <= 0 ? 0 : (float)(Time / clip.Length);
        set => Time = value * clip.Length;
    }

    /// <summary>Negative plays backward.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Runs on by itself.</summary>
    public bool Enabled { get; set; }
}

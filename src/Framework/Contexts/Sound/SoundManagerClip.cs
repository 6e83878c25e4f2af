using Engine;

namespace Zelvora.Contexts;

/// <summary>One of the player's sources and what it played last.</summary>
public sealed class SoundManagerClip(AudioSource source)
{
    public AudioSource Source => source;

    public string AudioClipPath { get; set; } = "";

    /// <summary>Game time at which a timed loop ends.</summary>
    public double PlayUntil { get; set; }

    public bool IsFree => !source.IsPlaying && !source.IsPaused;
}

using Engine;

namespace Zelvora.Contexts;

/// <summary>One of the player's sources and what it played last.</summary>
public sealed class SoundManagerClip(AudioSource source)
{
    public AudioSource Source => source;

    /// <summary>Empty as long as nothing was played.</summary>
    public string AudioClipPath { get; set; } = "";

    /// <summary>Game time at which a timed loop ends.</summary>
    public double PlayUntil { get; set; }

    public bool IsPaused => source.IsPaused;

    public bool IsFree => !source.IsPlaying && !source.IsPaused;

    /// <summary>Gives the source the sound at <see cref="AudioClipPath"/>; none when there is none.</summary>
    public void LoadSoundClip() => source.Clip = Resources.Load<AudioClip>(AudioClipPath);

    public void PauseClip() => source.Pause();

    /// <summary>Goes on where it was paused.</summary>
    public void UnPauseClip() => source.Resume();

    /// <summary>Silences this one alone, until its layer is unmuted or its source plays something else.</summary>
    public void MuteClip() => source.IsMuted = true;

    public void UnmuteClip() => source.IsMuted = false;
}

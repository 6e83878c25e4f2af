using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Plays samples that are shared with others of the same clip.</summary>
internal sealed class ShortVoice : IVoice
{
    private readonly Sound _sound;

    public ShortVoice(Sound samples, float volume)
    {
        _sound = Raylib.LoadSoundAlias(samples);
        SetVolume(volume);
        Raylib.PlaySound(_sound);
    }

    public bool IsPaused { get; private set; }

    public bool Refill() => IsPaused || Raylib.IsSoundPlaying(_sound);

    public void SetVolume(float volume) => Raylib.SetSoundVolume(_sound, volume);

    public void SetPaused(bool paused)
    {
        IsPaused = paused;
        if (paused) Raylib.PauseSound(_sound);
        else Raylib.ResumeSound(_sound);
    }

    public void End() => Raylib.UnloadSoundAlias(_sound);
}

using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Plays samples that are shared with others of the same clip.</summary>
internal sealed class ShortVoice : IVoice
{
    private readonly Samples _samples;
    private readonly Sound _sound;
    private readonly bool _loops;

    public ShortVoice(Samples samples, bool loops, float volume)
    {
        (_samples, _loops) = (samples, loops);
        _sound = samples.Borrow();
        SetVolume(volume);
        Raylib.PlaySound(_sound);
    }

    public bool IsPaused { get; private set; }

    public bool Refill()
    {
        if (IsPaused || Raylib.IsSoundPlaying(_sound)) return true;
        if (_loops) Raylib.PlaySound(_sound);
        return _loops;
    }

    public void SetVolume(float volume) => Raylib.SetSoundVolume(_sound, volume * _samples.Volume);

    public void SetPaused(bool paused)
    {
        IsPaused = paused;
        if (paused) Raylib.PauseSound(_sound);
        else Raylib.ResumeSound(_sound);
    }

    public void End() => _samples.GiveBack(_sound);
}

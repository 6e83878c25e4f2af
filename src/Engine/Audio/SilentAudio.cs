namespace Engine;

/// <summary>Plays nothing.</summary>
public sealed class SilentAudio : IAudioDevice
{
    private int _voices;

    public int Start(AudioClip clip, bool loops, float volume, float from) => ++_voices;

    public void SetVolume(int voice, float volume) { }

    public void SetPaused(int voice, bool paused) { }

    public void Stop(int voice) { }

    public void PauseAll(bool paused) { }
}

using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Decodes a clip piece by piece; a loop goes on without a gap.</summary>
internal sealed class StreamedVoice : IVoice
{
    private Music _music;

    public StreamedVoice(string file, bool loops, float volume, float from)
    {
        _music = Raylib.LoadMusicStream(file);
        if (!Raylib.IsMusicValid(_music)) throw new InvalidDataException(Path.GetFileName(file));
        _music.Looping = loops;
        SetVolume(volume);
        Raylib.PlayMusicStream(_music);
        if (from > 0) Raylib.SeekMusicStream(_music, from);
    }

    public bool IsPaused { get; private set; }

    public bool Refill()
    {
        if (IsPaused) return true;
        Raylib.UpdateMusicStream(_music);
        return Raylib.IsMusicStreamPlaying(_music);
    }

    public void SetVolume(float volume) => Raylib.SetMusicVolume(_music, volume);

    public void SetPaused(bool paused)
    {
        IsPaused = paused;
        if (paused) Raylib.PauseMusicStream(_music);
        else Raylib.ResumeMusicStream(_music);
    }

    public void End() => Raylib.UnloadMusicStream(_music);
}

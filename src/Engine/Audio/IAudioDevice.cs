namespace Engine;

/// <summary>
/// The loudspeakers behind the engine's sources. Nothing here may wait: a device decodes and plays beside the game. How long a
/// sound plays is known from the clock, so a device that can't play anything changes nothing for the game.
/// </summary>
public interface IAudioDevice
{
    /// <summary>Starts a clip and gives a number for the calls below. It ends by itself unless it loops.</summary>
    /// <param name="from">Seconds after its beginning; only long and looping clips begin elsewhere.</param>
    int Start(AudioClip clip, bool loops, float volume, float from);

    void SetVolume(int voice, float volume);

    void SetPaused(int voice, bool paused);

    void Stop(int voice);

    /// <summary>While the window is minimised.</summary>
    void PauseAll(bool paused);
}

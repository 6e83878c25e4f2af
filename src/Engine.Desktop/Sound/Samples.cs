using Raylib_cs;

namespace Engine.Desktop;

/// <summary>A short clip, decoded once for all voices that play it.</summary>
internal sealed class Samples
{
    private const double IdleSeconds = 60;

    private int _voices;
    private long _lastHeard;

    /// <exception cref="InvalidDataException">The file is gone or damaged; raylib would end the game with the first voice that plays it.</exception>
    public Samples(string file)
    {
        var wave = Raylib.LoadWaveFromMemory(Path.GetExtension(file), Resources.ReadFile(file));
        // The loaded sound has as many channels as the device.
        (Sound, Volume) = (Raylib.LoadSoundFromWave(wave), Speakers.VolumeOf((int)wave.Channels));
        Raylib.UnloadWave(wave);
        if (!Raylib.IsSoundValid(Sound)) throw new InvalidDataException($"{Path.GetFileName(file)} holds no sound");
    }

    public Sound Sound { get; }

    /// <summary>How loud the device plays it when a voice wants it at 1.</summary>
    public float Volume { get; }

    /// <summary>Nobody has played it in a while; a second of it takes as much memory as a large picture.</summary>
    public bool IsIdle => _voices == 0 && TimeProvider.System.GetElapsedTime(_lastHeard).TotalSeconds > IdleSeconds;

    public Sound Borrow()
    {
        _voices++;
        return Raylib.LoadSoundAlias(Sound);
    }

    public void GiveBack(Sound alias)
    {
        Raylib.UnloadSoundAlias(alias);
        _voices--;
        _lastHeard = TimeProvider.System.GetTimestamp();
    }
}

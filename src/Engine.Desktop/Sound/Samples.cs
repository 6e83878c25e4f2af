using Raylib_cs;

namespace Engine.Desktop;

/// <summary>A short clip, decoded once for all voices that play it.</summary>
internal sealed class Samples(string file)
{
    private const double IdleSeconds = 60;

    private int _voices;
    private long _lastHeard;

    public Sound Sound { get; } = Load(file);

    /// <summary>Nobody has played it in a while; a second of it takes as much memory as a large picture.</summary>
    public bool IsIdle => _voices == 0 && TimeProvider.System.GetElapsedTime(_lastHeard).TotalSeconds > IdleSeconds;

    /// <exception cref="InvalidDataException">The file is gone or damaged; raylib would end the game with the first voice that plays it.</exception>
    private static Sound Load(string file)
    {
        var wave = Raylib.LoadWaveFromMemory(Path.GetExtension(file), Resources.ReadFile(file));
        var sound = Raylib.LoadSoundFromWave(wave);
        Raylib.UnloadWave(wave);
        return Raylib.IsSoundValid(sound) ? sound : throw new InvalidDataException($"{Path.GetFileName(file)} holds no sound");
    }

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

using Raylib_cs;

namespace Engine.Desktop;

/// <summary>A short clip, decoded once for all voices that play it.</summary>
internal sealed class Samples(string file)
{
    private const double IdleSeconds = 60;

    private int _voices;
    private long _lastHeard;

    public Sound Sound { get; } = Raylib.LoadSound(file);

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

namespace Engine;

/// <summary>Real time without the pauses of the application, in seconds.</summary>
internal static class AudioClock
{
    private static double _pausedAt = -1, _lost;

    public static double Now => (_pausedAt >= 0 ? _pausedAt : Time.RealNow) - _lost;

    public static void SetPaused(bool paused)
    {
        if (paused == _pausedAt >= 0) return;
        if (!paused) _lost += Time.RealNow - _pausedAt;
        _pausedAt = paused ? Time.RealNow : -1;
        Host.Platform.Audio.PauseAll(paused);
    }

    public static void Reset() => (_pausedAt, _lost) = (-1, 0);
}

/*
 * Records a pause wish for each caller and tells ZVPCore when the music should stop or may go on.
 */
using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>Keeps the game silent as long as anybody wants it so.</summary>
public static class ZVPSoundMgr
{
    private static readonly Dictionary<Caller, bool> Pauses = [];

    static ZVPSoundMgr() => Host.OnReset(Pauses.Clear);

    public enum Caller
    {
        INTERSTITIAL = 0,
        REWARDED_ADS = 1,
        BANNERS = 2,
        OPEN_ADS = 3,
        REWARDED_INTER = 4,
    }

    public static void PauseGameMusic(bool pause, Caller caller)
    {
        Pauses[caller] = pause;
        foreach (var (who, value) in Pauses)
            Log.Debug($"ZVPSoundMgr::PauseGameMusic: current music pause dictionary entry :: {who}, {value}");
        // A pause is passed on each time, a release only when no caller still holds true: with
        // INTERSTITIAL and BANNERS paused, releasing BANNERS raises nothing.
        if (pause || !Pauses.ContainsValue(true)) ZVPCore.RaisePauseGameMusic(pause);
    }
}

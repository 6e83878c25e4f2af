namespace Zelvora.ZVPlugins;

/// <summary>Keeps the game silent as long as anybody wants it so.</summary>
public static class ZVPSoundMgr
{
    public enum Caller
    {
        INTERSTITIAL = 0,
        REWARDED_ADS = 1,
        BANNERS = 2,
        OPEN_ADS = 3,
        REWARDED_INTER = 4,
    }

    public static void PauseGameMusic(bool pause, Caller caller) { }
}

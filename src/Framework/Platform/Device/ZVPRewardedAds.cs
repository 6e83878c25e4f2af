using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>What is worth waiting for: who stays to the end gets a reward.</summary>
public static class ZVPRewardedAds
{
    static ZVPRewardedAds() => Host.OnReset(static () => ReadyEvent = null);

    /// <summary>One has been loaded, or could not be.</summary>
    public static event Action<bool>? ReadyEvent;

    public static bool IsReady() => false;

    /// <summary>The result is true when the player has stayed to the end.</summary>
    /// <returns>False when nothing is shown; the caller has got the answer then.</returns>
    public static bool Show(string location, Action<bool>? onResult)
    {
        ReadyEvent?.Invoke(false);
        return false;
    }
}

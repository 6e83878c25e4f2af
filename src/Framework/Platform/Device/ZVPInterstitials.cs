using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>Adverts over the whole screen.</summary>
public static class ZVPInterstitials
{
    static ZVPInterstitials() => Host.OnReset(static () => ReadyEvent = null);

    /// <summary>One has been loaded, or could not be.</summary>
    public static event Action<bool>? ReadyEvent;

    public static bool IsReady() => false;

    /// <summary>Play goes on when the caller is called back.</summary>
    /// <returns>False when nothing is shown; the caller has got the answer then.</returns>
    public static bool Show(string location, Action? onContinue)
    {
        ReadyEvent?.Invoke(false);
        return false;
    }
}

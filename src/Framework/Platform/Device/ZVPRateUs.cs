using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>The store's own way to rate a game. The desktop has no store, so nothing opens.</summary>
public static class ZVPRateUs
{
    /// <summary>The player wants to rate.</summary>
    public static void Button() => Log.Info("ZVPRateUs::Button:");

    /// <summary>The game would like to be rated.</summary>
    public static void Popup() => Log.Info("ZVPRateUs::Popup");
}

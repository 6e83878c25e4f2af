using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>The store's own way to rate a game.</summary>
public static class ZVPRateUs
{
    private const string Launcher = "com.zelvora.zvplugins.zvpcore.common.ZVPAppLauncher";

    /// <summary>Of the publisher's own services, the device's and the store's.</summary>
    private const long Targets = 7;

    private static SceneObject? _notice;

    static ZVPRateUs() => Host.OnReset(static () => _notice = null);

    private static bool IsIncluded => ZVPIncludedServicesAsset.Instance is { rateUs: true };

    /// <summary>The player wants to rate: the game's page in the store opens.</summary>
    public static void Button()
    {
        if (!IsIncluded) return;
        Log.Info("ZVPRateUs::Button:");
        var isConnected = ZVPCore.IsConnectedToTheInternet();
        Tell("rateUsButton", shown: isConnected, isConnected, isConnected ? "rate" : "NA");
        if (isConnected) DeviceBridge.Current?.Create(Launcher)?.Call("OpenAppImpl", "google", null, null, ZVPCore.GetActivity());
        else if (Resources.Load<SceneObject>("ZVPRateUsNotConnectedCanvas") is { } notice) _notice = SceneObject.Instantiate(notice);
    }

    /// <summary>The game would like to be rated: the store's question opens, when it is time for it.</summary>
    public static void Popup()
    {
        if (!IsIncluded) return;
        Log.Info("ZVPRateUs::Popup");
        var isConnected = ZVPCore.IsConnectedToTheInternet();
        var isShown = isConnected && ZVPPopupMgr.ShouldShow("RateUs");
        Tell("rateUsPopup", isShown, isConnected, "NA");
        if (!isConnected) Log.Debug("ZVPRateUs::ShouldSuggestRateUs: not connected to the internet. will not show.");
        else if (!isShown) Log.Debug("ZVPRateUs::ShouldSuggestRateUs: PopupMgr return false. will not show.");
        else if (ZVPCore.ServiceManager is { } manager)
        {
            Log.Debug("GoToRate:: show inapp review");
            manager.Call("ShowInAppReview");
        }
        else Log.Error("GoToRate:: could not find service manager");
    }

    /// <summary>True when its notice was open and is closed now.</summary>
    internal static bool OnBackPressed()
    {
        if (Living(_notice) is not { } notice) return false;
        SceneObject.Destroy(notice);
        _notice = null;
        return true;
    }

    private static void Tell(string name, bool shown, bool isConnected, string response) => ZVPAnalytics.LogEvent(
        Targets, name, new Dictionary<string, object> { ["showrateus"] = shown, ["noInternet"] = !isConnected, ["response"] = response }, timed: false, isInternal: true);
}

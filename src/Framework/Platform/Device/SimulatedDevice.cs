using Engine;
using Zelvora.Platform;

namespace Zelvora.ZVPlugins;

/// <summary>
/// Stands in for a device on computers. Its services show what they have in the game's own window, keep everything on this machine and
/// answer by the same messages. Another service is added in <see cref="Services"/>.
/// </summary>
public sealed class SimulatedDevice : IDeviceBridge
{
    private readonly Dictionary<string, IDeviceObject> _classes = [];
    private readonly SimulatedAdvert[] _adverts =
    [
        new("ZVPInterstitialsCanvas", "OnInterstitialShown", "OnInterstitialClosed"),
        new("ZVPRewardedAdsCanvas", "OnRewardedAdsShown", "OnRewardedAdsClosed"),
        new("ZVPCrossPromotionCanvas", "OnCrossPromotionShown", "OnCrossPromotionClosed"),
        new("ZVPPromotionCanvas", null, "OnPromotionClosed"),
    ];

    public SimulatedDevice()
    {
        Services = new()
        {
            ["getConnectivityManager"] = new SimulatedObject { ["isConnectedToTheInternet"] = static _ => true },
            ["getRemoteConfig"] = new SimulatedObject { ["isEnabled"] = static _ => false },
            ["getSessionMgr"] = new SimulatedObject { ["getSessionNumber"] = static _ => (long)Preferences.GetInt("TimesLaunched") },
            ["getInterstitials"] = _adverts[0],
            ["getRewardedAds"] = _adverts[1],
            ["getCrossPromotion"] = _adverts[2],
            ["getPromotion"] = _adverts[3],
            ["getPrivacySettings"] = new SimulatedPrivacy(),
            // Crashes stand in the game's own log.
            ["getCrashTool"] = new SimulatedObject(),
            ["getSocial"] = new LocalGames(),
            // There is no store to rate in.
            ["getPopUpMgr"] = new SimulatedObject { ["shouldShow"] = static _ => false },
            ["getAnalytics"] = new SimulatedObject
            {
                ["logEvent"] = static a => { Log.Info($"{a[1]}: {a[2]}"); return null; },
                ["endLogEvent"] = static a => { Log.Info($"{a[0]} has ended: {a[1]}"); return null; },
            },
        };
        var manager = new SimulatedObject { ["onBackPressed"] = _ => Array.Exists(_adverts, static a => a.Close()) };
        foreach (var name in Services.Keys) manager[name] = _ => Services[name];
        var communication = new SimulatedObject
        {
            ["setup"] = static _ => { DeviceMessages.Send(ZVPSceneObject.ObjectName, "OnNewZVPSession"); return null; },
            ["getServiceManager"] = _ => manager,
        };
        _classes["com.zelvora.zvplugins.zvpcore.ZVPCommunicationInterface"] = new SimulatedObject { ["getInstance"] = _ => communication };
    }

    /// <summary>By the service manager's getters.</summary>
    public Dictionary<string, IDeviceObject> Services { get; }

    public IDeviceObject? CurrentActivity { get; } = new SimulatedObject();

    public IDeviceObject? FindClass(string name) => _classes.GetValueOrDefault(name);

    public IDeviceObject? Create(string className, params object?[] arguments) => SimulatedPermissions.Create(className, arguments);

    public object? CreateProxy(string interfaceName, Action<string, string> called) => called;
}

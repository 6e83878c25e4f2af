using Engine;
using Zelvora.Platform;

namespace Zelvora.ZVPlugins;

/// <summary>
/// Stands in for a device on computers. Its services show what they have in the game's own window, keep everything on this machine and
/// answer by the same messages. Another service is added to <see cref="Services"/>, a class to <see cref="Classes"/>.
/// </summary>
public sealed class SimulatedDevice : IDeviceBridge
{
    private readonly SimulatedObject _entry;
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
            // There is nothing to set up.
            ["getZvpConfiguration"] = new SimulatedObject(),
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
        var manager = new ServiceManager(Services)
        {
            ["getActivity"] = _ => CurrentActivity,
            ["onBackPressed"] = _ => Array.Exists(_adverts, static a => a.Close()),
        };
        var communication = new SimulatedObject
        {
            ["setup"] = static _ => { DeviceMessages.Send(ZVPSceneObject.ObjectName, "OnNewZVPSession"); return null; },
            ["getServiceManager"] = _ => manager,
        };
        _entry = new SimulatedObject { ["getInstance"] = _ => communication };
    }

    /// <summary>By the service manager's getters.</summary>
    public Dictionary<string, IDeviceObject> Services { get; }

    /// <summary>What can be made, by full name, from the constructor's arguments.</summary>
    public Dictionary<string, Func<object?[], IDeviceObject>> Classes { get; } = new()
    {
        [AndroidPermissionsWrapper.Class] = SimulatedPermissions.Create,
        [NoPUBLISHINGAndroidPermissionsWrapper.Class] = SimulatedPermissions.Create,
    };

    public IDeviceObject? CurrentActivity { get; } = new SimulatedObject();

    public IDeviceObject? FindClass(string name) => name == ZVPCore.EntryClass ? _entry : null;

    public IDeviceObject? Create(string className, params object?[] arguments) => Classes.GetValueOrDefault(className)?.Invoke(arguments);

    /// <summary>The simulated classes call it as it is.</summary>
    public object? CreateProxy(string interfaceName, Action<string, string> called) => called;

    private sealed class ServiceManager(Dictionary<string, IDeviceObject> services) : SimulatedObject
    {
        protected override object? Answer(string method, object?[] arguments) =>
            services.TryGetValue(method, out var service) ? service : base.Answer(method, arguments);
    }
}

using Engine;

namespace Zelvora.ZVPlugins;

/// <summary>The publisher's layer as a whole.</summary>
public static class ZVPCore
{
    internal const string EntryClass = "com.zelvora.zvplugins.zvpcore.ZVPCommunicationInterface";

    /// <summary>In their order. Some builds contain more: a name without a class is only told.</summary>
    private static readonly (string Name, Func<SceneObject, Component>? Add)[] Receivers =
    [
        (nameof(PrivacySettingsDelegate), static o => o.Add<PrivacySettingsDelegate>()),
        (nameof(InterstitialsDelegate), static o => o.Add<InterstitialsDelegate>()),
        (nameof(RewardedAdsDelegate), static o => o.Add<RewardedAdsDelegate>()),
        (nameof(AnalyticsDelegate), static o => o.Add<AnalyticsDelegate>()),
        (nameof(PromotionDelegate), static o => o.Add<PromotionDelegate>()),
        (nameof(CrossPromotionDelegate), static o => o.Add<CrossPromotionDelegate>()),
        (nameof(SocialDelegate), static o => o.Add<SocialDelegate>()),
        (nameof(OnDemandResourcesDelegate), static o => o.Add<OnDemandResourcesDelegate>()),
        (nameof(ZVPFirebaseEchoAgent), static o => o.Add<ZVPFirebaseEchoAgent>()),
        ("BannersDelegate", null),
        ("NativeCampaignsDelegate", null),
        ("CrossDevicePersistencyDelegate", null),
        ("AnalyticsAgent", null),
        ("OpenAdsDelegate", null),
        ("RewardedInterstitialsDelegate", null),
        ("TrackingDisclaimerDelegate", null),
        ("AttributionDelegate", null),
    ];

    private static readonly DeviceService
        Connectivity = new(nameof(ZVPCore), "getConnectivityManager"), RemoteConfig = new(nameof(ZVPCore), "getRemoteConfig"),
        Sessions = new(nameof(ZVPCore), "getSessionMgr"), Configuration = new(nameof(ZVPCore), "getZvpConfiguration");

    private static IDeviceBridge? _device;
    private static IDeviceObject? _communication, _manager;
    private static bool _isSetUp;

    static ZVPCore() => Host.OnReset(static () =>
    {
        (OnNewZVPSessionEvent, PauseGameMusicEvent, OnRemoteConfigUpdateEvent, OnPopupShownEvent, OnPopupClosedEvent) = (null, null, null, null, null);
        (_device, _communication, _manager, _isSetUp) = (null, null, null, false);
    });

    /// <summary>A session of play has begun, as the device counts them.</summary>
    public static event Action? OnNewZVPSessionEvent;

    /// <summary>True when something outside the game wants it silent, false when nobody does any more.</summary>
    public static event Action<bool>? PauseGameMusicEvent;

    public static event Action<Dictionary<string, object?>>? OnRemoteConfigUpdateEvent;
    public static event Action? OnPopupShownEvent;
    public static event Action? OnPopupClosedEvent;

    /// <summary>Gives the device's services. Fetched once; when it can't be had, the next call tries again.</summary>
    internal static IDeviceObject? ServiceManager
    {
        get
        {
            if (Communication is not { } communication)
            {
                Log.Error("ZVPCore::AndroidImpl:GetServiceJavaObject could not get instance of ZVPCommunicationInterface.");
                return null;
            }
            _manager ??= communication.Call<IDeviceObject>("getServiceManager");
            if (_manager is null) Log.Error("ZVPCore::AndroidImpl:GetServiceJavaObject could not get instance of native android service manager.");
            return _manager;
        }
    }

    private static IDeviceObject? Communication
    {
        get
        {
            if (DeviceBridge.Current != _device) (_device, _communication, _manager) = (DeviceBridge.Current, null, null);
            if (_communication is not null || _device is null) return _communication;
            Log.Debug("ZVPCore::AndroidImpl created");
            if (_device.FindClass(EntryClass) is { } entry) return _communication = entry.Call<IDeviceObject>("getInstance");
            Log.Error("ZVPCore::AndroidImpl: could not find class of native android service manager.");
            return null;
        }
    }

    /// <summary>Once a run: from now on the device's messages arrive.</summary>
    public static void Setup()
    {
        if (_isSetUp)
        {
            Log.Warning("ZVPCore::Setup:: was called already in this lifecycle.");
            return;
        }
        Log.Debug("ZVPCore::Setup");
        var receivers = ZVPSceneObject.Instance.Object;
        foreach (var (name, add) in Receivers)
        {
            add?.Invoke(receivers);
            Log.Debug(add is null ? $"ZVPCore::Setup: Couldn't find {name}" : $"ZVPCore::Setup: Added {name} to {ZVPSceneObject.ObjectName}");
        }
        receivers.Add<CoreDelegate>();
        if (Communication is { } communication) communication.Call("setup");
        else Log.Error("ZVPCore::Setup: there is no device to set up");
        ZVPGameProgression.InternalInit();
        _isSetUp = true;
    }

    /// <summary>True when something of the device's was open and took the press.</summary>
    public static bool OnBackPressed()
    {
        var isRating = ZVPRateUs.OnBackPressed();
        return DeviceBridge.Current is not null && ServiceManager?.Call<bool>("onBackPressed") == true || isRating;
    }

    public static bool IsConnectedToTheInternet() => Connectivity.Call<bool>("isConnectedToTheInternet");

    /// <summary>Whether <see cref="OnRemoteConfigUpdateEvent"/> may come.</summary>
    public static bool IsRemoteConfigEnabled() => RemoteConfig.Call<bool>("isEnabled");

    /// <summary>How many sessions have begun on this device.</summary>
    public static long GetSessionNumber() => Sessions.Call<long>("getSessionNumber");

    /// <summary>How the device has set up one of its services, as text; none where it doesn't know that service.</summary>
    public static string? GetConfiguration(string service) => Configuration.Call<IDeviceObject>("getConfiguration", service)?.Call<string>("toString");

    /// <summary>The activity in whose window the device's services show.</summary>
    public static IDeviceObject? GetActivity() => ServiceManager?.Call<IDeviceObject>("getActivity");

    internal static void RaiseNewSession() => OnNewZVPSessionEvent?.Invoke();

    internal static void RaisePauseGameMusic(bool paused) => PauseGameMusicEvent?.Invoke(paused);

    internal static void RaiseRemoteConfigUpdate(Dictionary<string, object?> values) => OnRemoteConfigUpdateEvent?.Invoke(values);

    internal static void RaisePopupShown() => OnPopupShownEvent?.Invoke();

    internal static void RaisePopupClosed() => OnPopupClosedEvent?.Invoke();
}

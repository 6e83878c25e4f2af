/*
 * Sits between the game's locations and three static device services. Init turns their ready
 * events into locationLoadedSignal, which waiting pop-up handles listen to. Show keeps a promise
 * for the location, asks the matching service and settles the promise through OnShown; the
 * service's later callback clears the visible flag and dispatches locationClosedSignal. IsReady
 * and ShowOnDevice must choose the same service for a location, or one would be asked and another
 * shown.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>Hands each moment to the device's service for it: one for session starts, the stand, and adverts for all others.</summary>
public sealed class PublishingLocationManagerProvider : ILocationManager
{
    private const string Tag = nameof(PublishingLocationManagerProvider);

    /// <summary>One advert that has been loaded will do for any of these.</summary>
    private readonly List<string> _interstitialLocations = [];

    /// <summary>Those that the device is being asked about.</summary>
    private readonly Dictionary<ApplicationLocation, Promise<LocationResult>> locationResultPromises = [];

    private bool _isLocationActive;

    [Inject] public ICrashTools crashTools { get; set; } = null!;
    [Inject] public PauseGameMusicSignal pauseGameMusicSignal { get; set; } = null!;
    [Inject] public LocationLoadedSignal locationLoadedSignal { get; set; } = null!;
    [Inject] public LocationShownSignal locationShownSignal { get; set; } = null!;
    [Inject] public LocationClosedSignal locationClosedSignal { get; set; } = null!;
    [Inject] public InjectionBinder injector { get; set; } = null!;

    /// <summary>
    /// Must run once, after injection: a second run would add the names and handlers again, and
    /// each signal would go out more than once.
    /// </summary>
    [PostConstruct]
    public void Init()
    {
        // Names must match those in ApplicationLocation, case included, to reach the same object:
        // "interstitial" is Interstitial. Only listed names are told that an advert has loaded.
        _interstitialLocations.AddRange(
        [
            "preLevel", "sceneTransitions", "postLevel", "replayLevel", "interstitial", "retry", "fail", "achievementWon", "backToMainMenu",
            "genericLocation", "inScene",
        ]);
        ZVPCore.PauseGameMusicEvent += pauseGameMusicSignal.Dispatch;
        ZVPInterstitials.ReadyEvent += isReady =>
        {
            Log.Debug($"{Tag} -> ZVPInterstitials.ReadyEvent -> isReady = {isReady}");
            Log.Debug($"{Tag}:: ZVP Interstitial {(isReady ? "successfully loaded" : "failed to load.")}");
            if (!isReady) return;
            foreach (var name in _interstitialLocations) TellLoaded(name);
        };
        ZVPCrossPromotion.ReadyEvent += isReady => TellLoaded(isReady, "ZVPCrossPromotion", ApplicationLocation.AppLoaded.Name);
        ZVPPromotion.ReadyEvent += isReady => TellLoaded(isReady, "ZVPPromotion", ApplicationLocation.MoreApps.Name);
    }

    private void TellLoaded(bool isReady, string service, string location)
    {
        if (isReady) TellLoaded(location);
        else Log.Debug($"{Tag}:: {service} failed to load.");
    }

    /// <summary>
    /// The attribute is 2, so in From 2 &amp; 1 gives sourceAssigned false and 2 &amp; 2 gives
    /// playsMusic true.
    /// </summary>
    private void TellLoaded(string location) =>
        locationLoadedSignal.Dispatch(LocationResult.From(location, true, LocationMgrAttributes.LOCATION_MGR_ATTR_PLAYING_MUSIC));

    public bool IsReady(ApplicationLocation location) =>
        location == ApplicationLocation.AppLoaded ? ZVPCrossPromotion.IsReady()
        : location == ApplicationLocation.MoreApps ? ZVPPromotion.IsReady()
        : ZVPInterstitials.IsReady();

    public bool IsViewVisible() => _isLocationActive;

    public IPopupHandle Get(ApplicationLocation location)
    {
        var handle = injector.GetInstance<IPopupHandle>();
        // Set before the handle is given out, since its IsReady and Open work on this location.
        handle.Location = location;
        return handle;
    }

    /// <summary>Settled when it returns.</summary>
    public Promise<LocationResult> Show(ApplicationLocation location)
    {
        Log.Debug($"{Tag}.Show for location {location}");
        var promise = new Promise<LocationResult>();
        // An entry is still here only if Show is called again for the location while the device
        // call below is running. Both promises then fail and the entry is gone, so the outer
        // call's OnShown finds nothing and logs an error.
        if (locationResultPromises.Remove(location, out var last))
        {
            Fail(last, location, $"{Tag}.Show : Terminate last location [{location}] that was already requested without result");
            Fail(promise, location, $"{Tag}.Show : Terminate location [{location}] because last one was already requested without result");
            return promise;
        }
        if (!IsReady(location))
        {
            Fail(promise, location, $"{Tag}.Show : location [{location}] not ready");
            return promise;
        }
        Log.Debug($"{Tag} : attempting to show {location}");
        crashTools.AddBreadCrumb($"PUBLISHING.LocationManager.ShowLocation: {location}");
        // Stored before the device is asked, so that a nested Show can find it and OnShown can
        // settle it.
        locationResultPromises[location] = promise;
        if (ShowOnDevice(location))
        {
            _isLocationActive = true;
            Log.Debug($"{Tag} - _isLocationActive");
            // The attribute is 1, so the result has sourceAssigned true and playsMusic false.
            OnShown(LocationResult.From(location.Name, true, LocationMgrAttributes.LOCATION_MGR_ATTR_SOURCE_EXIST));
        }
        else
        {
            Log.Debug($"{Tag} - no source for location:{location}");
            OnShown(LocationResult.From(location.Name, false, LocationMgrAttributes.LOCATION_MGR_ATTR_NO_SOURCE));
        }
        return promise;
    }

    private bool ShowOnDevice(ApplicationLocation location)
    {
        return location == ApplicationLocation.MoreApps ? ZVPPromotion.ShowStand(location.Name, Close)
            : location == ApplicationLocation.AppLoaded ? ZVPCrossPromotion.Show(location.Name, Close)
            : ZVPInterstitials.Show(location.Name, Close);

        // Also when the device refuses.
        void Close()
        {
            // Cleared before the signal, so that a listener who asks IsViewVisible already gets
            // false.
            _isLocationActive = false;
            locationClosedSignal.Dispatch(LocationResult.From(location.Name, true, LocationMgrAttributes.LOCATION_MGR_ATTR_PLAYING_MUSIC));
        }
    }

    private void OnShown(LocationResult result)
    {
        // Removed before it is resolved, so that a continuation may call Show for the same
        // location without meeting the old entry.
        if (locationResultPromises.Remove(result.location, out var promise)) promise.Resolve(result);
        else Log.Error($"{Tag}.OnShown : location {result.location} already ended with other reason.");
    }

    /// <summary>
    /// Resolves instead of rejecting: callers get the failure in Then, with success false and the
    /// reason in message.
    /// </summary>
    private static void Fail(Promise<LocationResult> promise, ApplicationLocation location, string message) =>
        promise.Resolve(new LocationResult(location, false, false, false, message));
}

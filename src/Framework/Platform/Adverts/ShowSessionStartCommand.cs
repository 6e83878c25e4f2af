/*
 * Opens the popup of the AppLoaded location at the start of a session, if configuration and launch
 * count allow it, and asks for banners when it closes. Execute returns before Retain when a
 * condition fails, so nothing is left to release and no banners are requested. Otherwise
 * OnLocationResult only logs, and OnLocationClosed removes its listener and ends the command.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>Lets the device show something when a session begins. Switched off by default, because children play here.</summary>
public class ShowSessionStartCommand : GameCommand
{
    private const string SessionStartTimeOut = "SessionStartTimeOut";

    private IPopupHandle popupHandle = null!;

    [Inject] public LocationLoadedSignal locationLoadedSignal { get; set; } = null!;
    [Inject] public SettingsStateModel settingsStateModel { get; set; } = null!;
    [Inject] public ILocationManager locationManager { get; set; } = null!;
    [Inject] public IBannerAds bannerAds { get; set; } = null!;
    [Inject] public GeneralParameterConfigModel generalParamtersConfigModel { get; set; } = null!;
    [Inject] public RequestBannersSignal requestBannersSignal { get; set; } = null!;

    public override void Execute()
    {
        Log.Debug("ShowSessionStartCommand: Attempting to show start if available");
        // Without this setting the default of true ends the command here, so the configuration has
        // to say false before anything shows.
        if (generalParamtersConfigModel.GetBool("DisableSessionStartOnNoAds", true) || !IsTimeForIt()) return;
        Retain();
        popupHandle = locationManager.Get(ApplicationLocation.AppLoaded);
        popupHandle.Closed.AddListener(OnLocationClosed);
        popupHandle.Open(OnLocationResult, generalParamtersConfigModel.GetFloat(SessionStartTimeOut, 10));
    }

    private bool IsTimeForIt()
    {
        var first = generalParamtersConfigModel.GetBool("ShowSessionStartOnFirstSession", true);
        var launches = ZVPreferences.GetValue("TimesLaunched", 1);
        Log.Debug($"ShowSessionStartOnFirstSession :{first}");
        Log.Debug($"App Launch count : {launches}");
        // A missing count reads as 1. With first false, launch 1 is skipped and launch 2 goes on;
        // with first true, the count doesn't matter.
        if (!first && launches <= 1)
        {
            Log.Debug("ShowSessionStartCommand: skipping show in first game session");
            return false;
        }
        // While authoring, the popup comes only if the SDK settings ask for it; elsewhere that
        // switch isn't looked at.
        if (!Host.Settings.IsAuthoring || SdkSettingsData.Instance.IsShowingSessionStartInEditor) return true;
        Log.Debug("ShowSessionStartCommand: not while the game is made");
        return false;
    }

    private void OnLocationResult(LocationResult result) => Log.Debug($"ShowSessionStartCommand - result: {result.success}");

    private void OnLocationClosed(LocationResult result)
    {
        popupHandle.Closed.RemoveListener(OnLocationClosed);
        Log.Debug("ShowSessionStartCommand - SessionStart Location closed");
        Log.Debug("ShowSessionStartCommand - after attempt to show session start, requesting banners to show");
        requestBannersSignal.Dispatch();
        Release();
    }
}

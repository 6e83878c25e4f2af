/*
 * Opens the popup of the MoreApps location and keeps the banners out of its way. Execute retains
 * the command until the popup's Closed event. HandleShowResult hides the banners once the popup is
 * shown, and HandleCloseResult asks for them again and releases the command.
 */
using Engine;

namespace Zelvora.Platform;

/// <summary>Shows the stand with the publisher's other games, without banners over it.</summary>
public sealed class ShowAppShelfCommand : Command
{
    private IPopupHandle popupHandle = null!;
    private bool bannersWereShown;

    [Inject] public ILocationManager locationManager { get; set; } = null!;
    [Inject] public IBannerAds bannerAds { get; set; } = null!;
    [Inject] public RequestBannersSignal requestBannersSignal { get; set; } = null!;

    public override void Execute()
    {
        Log.Debug("ShowAppShelfCommand : Attempting to show app shelf");
        if (!locationManager.IsReady(ApplicationLocation.MoreApps))
        {
            Log.Warning("ShowAppShelfCommand - Will not show app shelf, location not ready");
            return;
        }
        Retain();
        popupHandle = locationManager.Get(ApplicationLocation.MoreApps);
        // Listens before opening, so that an early close is still heard.
        popupHandle.Closed.AddListener(HandleCloseResult);
        popupHandle.Open(HandleShowResult, -1);
    }

    private void HandleShowResult(LocationResult result)
    {
        // Banners that weren't showing leave the mark unset, so the close doesn't ask for banners
        // that weren't there before.
        if (!result.success || !bannerAds.IsShowing) return;
        bannerAds.Hide();
        bannersWereShown = true;
    }

    private void HandleCloseResult(LocationResult result)
    {
        popupHandle.Closed.RemoveListener(HandleCloseResult);
        if (bannersWereShown) requestBannersSignal.Dispatch();
        Release();
    }
}

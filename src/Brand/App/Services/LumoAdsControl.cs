using System.Collections;
using Engine;
using Lumora.Content;

namespace Lumora.App;

/// <summary>
/// The game's advertising control. No advertising service exists on the desktop: nothing covers the screen between scenes, and in
/// place of a rewarded video a gift opens.
/// </summary>
public sealed class LumoAdsControl : Component
{
    /// <summary>Gifts are for one sitting; who is away for longer finds them closed again.</summary>
    private static readonly TimeSpan LongestAbsence = TimeSpan.FromMinutes(5);

    private GiftShow? _show;
    private DateTime _leftAt = DateTime.MaxValue;

    /// <param name="onShown">When an advert covers the screen.</param>
    /// <param name="onDone">When play may go on; at once where there is no advert.</param>
    public void ShowInterstitial(Action onShown, Action onDone) => onDone();

    /// <summary>A routine that ends when play may go on.</summary>
    public IEnumerator showInterstitial(Action? onFinish = null)
    {
        ShowInterstitial(static () => { }, onFinish ?? (static () => { }));
        yield break;
    }

    /// <summary>Shows the gift; while one is open nothing happens.</summary>
    /// <param name="onWatched">Only when the player has stayed to the end.</param>
    public void RequesetRV(Action onWatched)
    {
        if (Alive(_show)) return;
        _show = LumoLoad.Instantiate<GiftShow>(GiftShow.TemplatePath, Object);
        if (_show is not null) _show.Opened += onWatched;
    }

    public override void OnAppFocus(bool focused)
    {
        if (!focused) _leftAt = DateTime.UtcNow;
        else if (DateTime.UtcNow - _leftAt > LongestAbsence)
        {
            LumoRoot.GetInstance<LumoDressStateModel>().ClearTempUnlockFlags();
            LumoRoot.GetInstance<UpdateRvStatusSignal>().Dispatch();
        }
    }
}

using System.Collections;
using Engine;
using Lumora.Content;
using Zelvora.Platform;

namespace Lumora.App;

/// <summary>
/// The game's advertising control. No advertising service exists on the desktop: nothing covers the screen between scenes, and in
/// place of a rewarded video a gift opens.
/// </summary>
public sealed class LumoAdsControl : Component
{
    /// <summary>Gifts are for one sitting; who is away for longer finds them closed again.</summary>
    private static readonly TimeSpan LongestAbsence = TimeSpan.FromMinutes(5);

    private ILumoLockableStateControl? m_RequestingStateControl;
    private long m_RVResultFrameCount = -1;
    private DateTime m_LoseFocusTime = DateTime.MaxValue;

    /// <summary>A gift can be opened.</summary>
    public bool RVReady => true;

    /// <summary>A gift is open on the screen, or has closed in this frame.</summary>
    public bool IsRVRequesting => m_RequestingStateControl is not null || m_RVResultFrameCount >= Time.FrameCount;

    /// <param name="onShown">When an advert covers the screen.</param>
    /// <param name="onDone">When play may go on; at once where there is no advert.</param>
    public IEnumerator ShowInterstitial(Action? onShown, Action? onDone) => ShowInterstitial(ApplicationLocation.SceneTransitions, onShown, onDone);

    public IEnumerator ShowInterstitial(ApplicationLocation location, Action? onShown, Action? onDone)
    {
        onDone?.Invoke();
        yield break;
    }

    /// <param name="onfinished">Whether play may go on, and whether something was shown.</param>
    public IEnumerator showInterstitial(Action<bool, bool>? onfinished = null) => showInterstitial(ApplicationLocation.SceneTransitions, onfinished);

    public IEnumerator showInterstitial(ApplicationLocation location, Action<bool, bool>? onfinished)
    {
        var (isDone, isShown) = (false, false);
        yield return ShowInterstitial(location, () => isShown = true, () => isDone = true);
        onfinished?.Invoke(isDone, isShown);
    }

    public bool GetInsterstitialEnable(ApplicationLocation location) => false;

    /// <summary>Shows the gift; one at a time.</summary>
    /// <param name="control">Hears of it only when the player has stayed to the end.</param>
    public bool RequesetRV(ILumoLockableStateControl control)
    {
        if (!RVReady || m_RequestingStateControl is not null) return false;
        if (LumoLoad.Instantiate<GiftShow>(GiftShow.TemplatePath, Object) is not { } gift) return false;
        m_RequestingStateControl = control;
        gift.Ended += RewardResultEvent;
        return true;
    }

    private void RewardResultEvent(bool watched)
    {
        var control = m_RequestingStateControl;
        (m_RequestingStateControl, m_RVResultFrameCount) = (null, Time.FrameCount);
        if (watched) control?.OnRvReleased();
        LumoRoot.GetInstance<UpdateRvStatusSignal>().Dispatch();
    }

    public override void OnAppFocus(bool focused)
    {
        if (!focused) m_LoseFocusTime = DateTime.UtcNow;
        else if (DateTime.UtcNow - m_LoseFocusTime > LongestAbsence)
        {
            LumoRoot.GetInstance<LumoGlobalData>().ClearRvRelease();
            LumoRoot.GetInstance<UpdateRvStatusSignal>().Dispatch();
        }
    }
}

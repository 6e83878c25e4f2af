using System.Collections;
using Engine;
using Lumora.Content;
using Zelvora.Contexts;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Lumora.App;

/// <summary>
/// The game's only way to adverts. Nothing covers the screen between scenes. A locked item opens when the player waits for its gift, and
/// nothing else is ever shown without having been tapped.
/// </summary>
public sealed class LumoAdsControl : GameView
{
    /// <summary>Gifts are for one sitting; who is away for longer finds them closed again.</summary>
    private static readonly TimeSpan LongestAbsence = TimeSpan.FromMinutes(5);

    private bool m_IsRVReady, m_IsRVStateInited;
    private ILumoLockableStateControl? m_RequestingStateControl;

    /// <summary>What the waiting item has asked for. Its button may show another one by the time the gift opens.</summary>
    private string _requestedKey = "";

    private long m_RVResultFrameCount = -1;
    private DateTime m_LoseFocusTime;

    [Inject] public ILocationManager m_locationManager { get; set; } = null!;
    [Inject] public RequestInterstitialSignal RequestInterstitialSignal { get; set; } = null!;
    [Inject] public InterstitialDoneSignal InterstitialDoneSignal { get; set; } = null!;
    [Inject] public InterstitialShownSignal InterstitialShownSignal { get; set; } = null!;
    [Inject] public IRewardedAds rewardedAds { get; set; } = null!;
    [Inject] public RequestRewardedAdsSignal requestRewardAdsSignal { get; set; } = null!;
    [Inject] public RewardedAdReadySignal rewardAdReadySignal { get; set; } = null!;
    [Inject] public RewardedAdResultSignal rewardAdResultSignal { get; set; } = null!;
    [Inject] public RequestAppShelfSignal requestAppShelfSignal { get; set; } = null!;
    [Inject] public UpdateRvStatusSignal updateRvStatusSignal { get; set; } = null!;

    /// <summary>A gift can be opened.</summary>
    public bool RVReady
    {
        get
        {
            if (!m_IsRVStateInited) (m_IsRVReady, m_IsRVStateInited) = (rewardedAds.IsAdReady(), true);
            return m_IsRVReady;
        }
    }

    /// <summary>A gift is open on the screen, or has closed in this frame: the tap that closed it picks nothing.</summary>
    public bool IsRVRequesting => m_RequestingStateControl is not null || m_RVResultFrameCount >= Time.FrameCount;

    protected override void OnRegister()
    {
        base.OnRegister();
        m_LoseFocusTime = DateTime.UtcNow;
    }

    protected override void AddListeners()
    {
        Listen(rewardAdReadySignal, RewardAdReady);
        Listen(rewardAdResultSignal, RewardResultEvent);
    }

    /// <param name="onShown">When an advert covers the screen.</param>
    /// <param name="onDone">When play may go on; at once, since there is never one.</param>
    public IEnumerator ShowInterstitial(Action? onShown, Action? onDone) => ShowInterstitial(ApplicationLocation.SceneTransitions, onShown, onDone);

    public IEnumerator ShowInterstitial(ApplicationLocation? location, Action? onShown, Action? onDone)
    {
        onDone?.Invoke();
        yield break;
    }

    /// <param name="onfinished">Whether play may go on, and whether something was shown.</param>
    public IEnumerator showInterstitial(Action<bool, bool>? onfinished = null) => showInterstitial(null, onfinished);

    public IEnumerator showInterstitial(ApplicationLocation? location, Action<bool, bool>? onfinished)
    {
        var (isDone, isShown) = (false, false);
        yield return ShowInterstitial(location, () => isShown = true, () => isDone = true);
        onfinished?.Invoke(isDone, isShown);
    }

    public bool GetInsterstitialEnable(ApplicationLocation location) => false;

    public bool IsMoreAppsReady() => m_locationManager.IsReady(ApplicationLocation.MoreApps);

    public void showMoreApps() => requestAppShelfSignal.Dispatch();

    /// <summary>Shows the gift; one at a time.</summary>
    /// <param name="control">Hears of it only when the player has stayed to the end.</param>
    public bool RequesetRV(ILumoLockableStateControl control)
    {
        if (!RVReady || m_RequestingStateControl is not null) return false;
        (m_RequestingStateControl, _requestedKey) = (control, control.GetRVKey());
        if (Guard.Call(requestRewardAdsSignal, new GameElementData(GameElementType.State, _requestedKey, 0), static (s, data) => s.Dispatch(data))) return true;
        // Whoever waits for an answer that never comes can ask for nothing else.
        m_RequestingStateControl = null;
        return false;
    }

    private void RewardAdReady(bool isReady)
    {
        (m_IsRVReady, m_IsRVStateInited) = (isReady, true);
        if (m_RequestingStateControl is null) updateRvStatusSignal.Dispatch();
    }

    /// <summary>Answers to others' requests come here, too; the waiting item goes on waiting for its own.</summary>
    private void RewardResultEvent(bool watched, GameElementData data)
    {
        m_RVResultFrameCount = Time.FrameCount;
        if (m_RequestingStateControl is { } control && data.type == GameElementType.State && data.key == _requestedKey)
        {
            m_RequestingStateControl = null;
            if (watched) control.OnRvReleased();
        }
        updateRvStatusSignal.Dispatch();
    }

    public override void OnAppFocus(bool focused)
    {
        if (!focused) m_LoseFocusTime = DateTime.UtcNow;
        else if (DateTime.UtcNow - m_LoseFocusTime > LongestAbsence)
        {
            LumoRoot.GetInstance<LumoGlobalData>().ClearRvRelease();
            updateRvStatusSignal.Dispatch();
        }
    }
}

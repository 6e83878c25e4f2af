using Engine;
using Zelvora.ZVPlugins;

namespace Zelvora.Platform;

/// <summary>Asks the device for something worth waiting for, one at a time.</summary>
public sealed class PublishingRewardedAdsProvider : IRewardedAds
{
    /// <summary>Of the current one; each has its own.</summary>
    private Promise<bool> adClosedPromise = new();

    private bool _isAdPlaying;

    [Inject] public RewardedAdReadySignal rewardedAdReadySignal { get; set; } = null!;
    [Inject] public RewardedAdWillShowSignal rewardedAdWillShowSignal { get; set; } = null!;
    [Inject] public RewardedAdClosedSignal rewardedAdClosedSignal { get; set; } = null!;

    [PostConstruct]
    public void Init() => ZVPRewardedAds.ReadyEvent += rewardedAdReadySignal.Dispatch;

    public bool IsAdReady() => ZVPRewardedAds.IsReady();

    public bool IsAdPlaying() => _isAdPlaying;

    public Promise<bool> ShowAd()
    {
        Log.Debug("PublishingRewardedAdsProvider.ShowAd");
        if (_isAdPlaying) return Promise<bool>.Rejected("Attempted to show a rewarded video while a video is playing");
        var promise = adClosedPromise;
        if (!ZVPRewardedAds.Show("rv", OnResult)) return promise;
        _isAdPlaying = true;
        rewardedAdWillShowSignal.Dispatch();
        return promise;
    }

    /// <summary>Runs when it has closed; inside <see cref="ShowAd"/> when the device refuses.</summary>
    private void OnResult(bool watched)
    {
        Log.Debug($"PublishingRewardedAdsProvider.onRewardedAdDidClosedWithResultEvent - Ad watched:{watched}");
        var closed = adClosedPromise;
        // Whoever hears of the end may ask for the next one at once.
        (adClosedPromise, _isAdPlaying) = (new(), false);
        rewardedAdClosedSignal.Dispatch(watched);
        closed.Resolve(watched);
    }
}

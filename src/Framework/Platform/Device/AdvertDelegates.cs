/*
 * Passes the device's messages about interstitials, rewarded ads, cross promotion and the
 * promotion stand on to their facades. Each delegate maps message names to handlers: a ready
 * message raises the facade's readiness, and a close message calls its Answer. Where there is a
 * shown message it pauses the game's music, and the close message lifts that pause for the same
 * Caller.
 */
using Engine;
using static Zelvora.ZVPlugins.ZVPSoundMgr;

namespace Zelvora.ZVPlugins;

public sealed class InterstitialsDelegate : ZVPDelegate
{
    protected override Dictionary<string, Action<string>> Messages => new()
    {
        ["OnInterstitialLoaded"] = static text => ZVPInterstitials.RaiseReady(Read<Readiness>(text).loaded),
        ["OnInterstitialShown"] = static _ => PauseGameMusic(true, Caller.INTERSTITIAL),
        ["OnInterstitialClosed"] = static text =>
        {
            // Comes before the answer, so that code run by the answer finds this pause already
            // lifted.
            PauseGameMusic(false, Caller.INTERSTITIAL);
            ZVPInterstitials.Answer(Read<ZVPILRDData>(text));
        },
    };
}

public sealed class RewardedAdsDelegate : ZVPDelegate
{
    protected override Dictionary<string, Action<string>> Messages => new()
    {
        ["OnRewardedAdsReady"] = static text => ZVPRewardedAds.RaiseReady(Read<Readiness>(text).loaded),
        ["OnRewardedAdsShown"] = static _ => PauseGameMusic(true, Caller.REWARDED_ADS),
        ["OnRewardedAdsClosed"] = static text =>
        {
            PauseGameMusic(false, Caller.REWARDED_ADS);
            // A video closed without a reward is answered too, with false, so a waiter hears of
            // the end either way.
            ZVPRewardedAds.Answer(Read<Outcome>(text).shouldReward);
        },
    };

    private sealed class Outcome
    {
        public bool shouldReward { get; set; }
    }
}

public sealed class CrossPromotionDelegate : ZVPDelegate
{
    protected override Dictionary<string, Action<string>> Messages => new()
    {
        ["OnCrossPromotionReady"] = static text =>
        {
            var state = Read<Readiness>(text);
            Log.Debug($"CrossPromotionDelegate::OnCrossPromotionReady: {(state.loaded ? "ready" : $"not ready. error - {state.error}")}");
            ZVPCrossPromotion.RaiseReady(state.loaded);
        },
        ["OnCrossPromotionShown"] = static _ => PauseGameMusic(true, Caller.INTERSTITIAL),
        ["OnCrossPromotionClosed"] = static _ =>
        {
            // Has to name the same Caller as the shown message above; cross promotion shares
            // INTERSTITIAL with the interstitials.
            PauseGameMusic(false, Caller.INTERSTITIAL);
            ZVPCrossPromotion.Answer();
        },
    };
}

/// <summary>The stand leaves the game's music alone.</summary>
public sealed class PromotionDelegate : ZVPDelegate
{
    protected override Dictionary<string, Action<string>> Messages => new()
    {
        ["OnPromotionLoaded"] = static text => ZVPPromotion.RaiseReady(Read<Readiness>(text).loaded),
        ["OnPromotionClosed"] = static _ => ZVPPromotion.Answer(),
    };
}

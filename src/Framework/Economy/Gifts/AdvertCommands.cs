/*
 * Answers the game's requests for adverts and pays the reward for a watched one. Interstitials are
 * answered at once as unsuccessful, and banners do nothing. A rewarded advert runs through
 * IRewardedAds, and its outcome leaves by RewardedAdResultSignal together with the reward.
 * RewardedAdResultHandlerCommand takes the same pair of values and adds the reward to the
 * inventory or the currencies.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Economy;
using Zelvora.Persistence;

namespace Zelvora.Platform;

/// <summary>No advert covers the game; whoever asked goes on at once.</summary>
public sealed class ShowInterstitialCommand : GameCommand
{
    [Inject] public ApplicationLocation? location { get; set; }
    [Inject] public InterstitialDoneSignal interstitialDoneSignal { get; set; } = null!;

    /// <summary>
    /// A request without a location is answered as SceneTransitions, so the result carries a place
    /// in either case.
    /// </summary>
    public override void Execute() =>
        interstitialDoneSignal.Dispatch(new LocationResult(location ?? ApplicationLocation.SceneTransitions, sourceAssigned: false, success: false));
}

/// <summary>There are no banners to show.</summary>
public sealed class ShowBannersCommand : Command
{
    public override void Execute() { }
}

/// <summary>Answers each request for a reward exactly once.</summary>
public sealed class ShowRewardedAdsCommand : GameCommand
{
    [Inject] public GameElementData reward { get; set; } = null!;
    [Inject] public IRewardedAds rewardedAds { get; set; } = null!;
    [Inject] public RewardedAdResultSignal rewardedAdResultSignal { get; set; } = null!;

    public override void Execute()
    {
        Log.Debug($"{Tag} Attempting to show Rewarded Ads");
        if (!rewardedAds.IsAdReady())
        {
            // Nothing was retained yet, so this answers directly instead of through End, which
            // would also release.
            rewardedAdResultSignal.Dispatch(false, reward);
            return;
        }
        // The advert ends after Execute has returned; retaining keeps the command and its reward
        // in use until End releases it.
        Retain();
        rewardedAds.ShowAd().Catch(error =>
        {
            Log.Warning($"{Tag} failed to show ad:{error}");
            End(false);
        }).Then(watched =>
        {
            Log.Debug($"{Tag}.HandleAdResult - Ad Watched:{watched}, Reward:{reward}");
            End(watched);
        });
    }

    /// <summary>
    /// Sends the result while the command is still retained, and only then lets go. Call it only
    /// after Retain, since it releases once for each call.
    /// </summary>
    private void End(bool watched)
    {
        rewardedAdResultSignal.Dispatch(watched, reward);
        Release();
    }
}

/// <summary>Gives goods and currencies to who has stayed to the end. States are the game's own.</summary>
public sealed class RewardedAdResultHandlerCommand : Command
{
    [Inject] public bool rewardedAdWatched { get; set; }
    [Inject] public GameElementData reward { get; set; } = null!;
    [Inject] public InventoryStateModel inventoryStateModel { get; set; } = null!;
    [Inject] public CurrencyStateModel currencyStateModel { get; set; } = null!;

    public override void Execute()
    {
        Log.Debug($"RewardedAdResultHandlerCommand.Execute - watched ad result:{rewardedAdWatched}");
        // An advert that was broken off, failed or wasn't ready arrives here as false and pays
        // nothing.
        if (!rewardedAdWatched) return;
        // The type picks the store: an Item with value 3 raises the quantity under its key by 3,
        // while a Currency is handed over whole. Other types pay nothing.
        if (reward.type == GameElementType.Item) inventoryStateModel.IncreaseQuantity(reward.key, reward.value);
        else if (reward.type == GameElementType.Currency) currencyStateModel.IncreaseCurrency(reward);
    }
}

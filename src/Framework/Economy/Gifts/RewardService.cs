using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>
/// Gives gifts when they are due. What a gift pays and that the player had it are one step: neither is stored without the other.
/// </summary>
public sealed class RewardService
{
    private const string Tag = nameof(RewardService);

    [Inject] public RewardConfigModel rewardConfigModel = null!;
    [Inject] public RewardItemConfigModel rewardItemConfigModel = null!;
    [Inject] public RewardStateModel rewardStateModel = null!;
    [Inject] public RestrictionVerifier restrictionVerifier = null!;
    [Inject] public ServerTime serverTime = null!;
    [Inject] public CollectGameElementsSignal collectGameElementsSignal = null!;
    [Inject] public RecordChanges recordChanges = null!;

    /// <summary>Series whose next gift grows because the player has watched a video.</summary>
    private readonly HashSet<string> rvFactors = [];

    private bool socialFactor;

    public bool EligbleForReward(string rewardConfigId) => VerifyDelayPassed(rewardConfigId) && VerifyRestrictions(rewardConfigId);

    /// <summary>A first gift is always due.</summary>
    public bool VerifyDelayPassed(string rewardConfigId)
    {
        if (rewardStateModel.GetNextDelay(rewardConfigId) is not { } delay || rewardStateModel.GetRewardHistory(rewardConfigId).Count == 0) return true;
        var elapsed = serverTime.GetTimeSince(rewardStateModel.GetLastRewardedDate(rewardConfigId));
        // The clock was ahead when the player had the last one.
        if (elapsed < TimeSpan.Zero) return true;
        return rewardConfigModel.GetDelayType(rewardConfigId) switch
        {
            // The other way round, a delay of ages would be more than a time span holds.
            DelayType.Hours => elapsed.TotalHours >= delay,
            DelayType.Days => elapsed.TotalDays >= delay,
            DelayType.Minutes => elapsed.TotalMinutes >= delay,
            DelayType.None => true,
            _ => false,
        };
    }

    public bool VerifyRestrictions(string rewardConfigId) => restrictionVerifier.VerifyRestrictions(rewardConfigModel.GetRestrictions(rewardConfigId));

    /// <summary>The player has let so many days pass that a <see cref="RewardType.Consecutive"/> series starts again.</summary>
    public bool TimeForConsecutiveRewardPassed(string rewardConfigId)
    {
        if (rewardConfigModel.GetRewardType(rewardConfigId) != RewardType.Consecutive) return false;
        if (rewardStateModel.GetNextDelay(rewardConfigId) is not { } days) return false;
        var last = ServerTime.ToLocal(rewardStateModel.GetLastRewardedDate(rewardConfigId));
        return (ServerTime.GetDateStart(serverTime.GetLocalTime()) - ServerTime.GetDateStart(last)).TotalDays > days;
    }

    /// <summary>Gives the next gift of the series, if it is due.</summary>
    /// <returns>What the player got.</returns>
    public List<GameElementData> CollectReward(string rewardConfigId)
    {
        List<GameElementData> collected = [];
        if (!EligbleForReward(rewardConfigId)) return collected;
        recordChanges.Change(() =>
        {
            UpdateConsecutiveStatus(rewardConfigId);
            if (rewardStateModel.NextReward(rewardConfigId) is { } item) collected = Give(item);
        });
        return collected;
    }

    /// <summary>Draws one of all gifts of the series, if it is due.</summary>
    public List<GameElementData> CollectRandomReward(string rewardConfigId) =>
        [.. CollectRandomReward(rewardConfigId, AllIds(rewardConfigId), true).rewards ?? []];

    /// <summary>Draws one of all gifts of the series, due or not.</summary>
    public List<GameElementData> CollectImmediateRandomReward(string rewardConfigId) =>
        [.. CollectRandomReward(rewardConfigId, AllIds(rewardConfigId), false).rewards ?? []];

    /// <summary>Draws one of a few gifts, which are drawn first.</summary>
    public RewardData CollectRandomReward(string rewardConfigId, int subsetSize)
    {
        var ids = AllIds(rewardConfigId);
        Chance.Shuffle<string>(ids);
        return CollectRandomReward(rewardConfigId, ids[..Math.Clamp(subsetSize, 0, ids.Length)], true);
    }

    /// <param name="rewardConfigId">The series.</param>
    /// <param name="subset">Ids of its gifts; who stands there twice has twice the chance.</param>
    /// <param name="checkIfEligible">Draws only when the series is due.</param>
    public RewardData CollectRandomReward(string rewardConfigId, IReadOnlyList<string> subset, bool checkIfEligible)
    {
        if (checkIfEligible && !EligbleForReward(rewardConfigId)) return new();
        var candidates = RewardsList(rewardConfigId).SelectMany(item => subset.Where(id => id == item.id).Select(_ => item)).ToList();
        if (Draw(candidates, Chance.Share()) is not { } winner) return new();
        List<GameElementData> collected = [];
        recordChanges.Change(() => collected = Give(winner));
        return new(collected, winner.id);
    }

    /// <summary>Pays a gift out, grown by the factors that apply. Nobody remembers that the player had it.</summary>
    /// <returns>What the player got.</returns>
    public List<GameElementData> ClaimItemConfigId(string rewardItemConfigId)
    {
        if (rewardItemConfigModel.GetItemById(rewardItemConfigId) is not { } item)
        {
            Log.Error($"{Tag}: there is no gift \"{rewardItemConfigId}\"");
            return [];
        }
        var elements = item.rewards;
        foreach (var element in elements) element.value = Grow(element.value, item);
        collectGameElementsSignal.Dispatch(elements);
        rvFactors.Remove(item.rewardConfigId);
        return elements;
    }

    /// <summary>Makes the sum of all weights 1.</summary>
    public float WeightNormalizingFactor(IReadOnlyList<RewardItemConfigData> items) => 1 / items.Sum(static item => item.weight);

    public List<RewardItemConfigData> RewardsList(string rewardConfigId) => rewardItemConfigModel.GetRewards(rewardConfigId);

    public void ResetState(string rewardConfigId) => rewardStateModel.ResetRewards(rewardConfigId);

    public void UpdateConsecutiveStatus(string rewardConfigId)
    {
        if (TimeForConsecutiveRewardPassed(rewardConfigId)) rewardStateModel.ResetRewards(rewardConfigId);
    }

    /// <summary>Applies to every series, until the game ends.</summary>
    public void ActivateSocialFactor(string rewardConfigId) => socialFactor = true;

    /// <summary>Applies to the next gift of this series.</summary>
    public void ActivateRVFactor(string rewardConfigId) => rvFactors.Add(rewardConfigId);

    /// <param name="candidates">In the order of their shares.</param>
    /// <param name="at">From 0 to 1, where the arrow stops.</param>
    internal RewardItemConfigData? Draw(IReadOnlyList<RewardItemConfigData> candidates, float at)
    {
        var factor = WeightNormalizingFactor(candidates);
        var sum = 0f;
        return candidates.FirstOrDefault(candidate => at <= (sum += factor * candidate.weight));
    }

    private List<GameElementData> Give(RewardItemConfigData item)
    {
        var collected = ClaimItemConfigId(item.id);
        rewardStateModel.ClaimReward(item.rewardConfigId, item.id);
        return collected;
    }

    /// <summary>Each product is rounded, halves to the even neighbour.</summary>
    private int Grow(int value, RewardItemConfigData item)
    {
        if (rewardConfigModel.GetById(item.rewardConfigId) is { } config)
        {
            var hasVideo = item.allowRVFactor && rvFactors.Contains(config.id);
            if (hasVideo) value = Multiply(config.rvFactor, value);
            if (item.allowSocialFactor && socialFactor && (!hasVideo || config.doubleFactor)) value = Multiply(config.socialFactor, value);
        }
        if (item.rangeMultiplayer <= 1) return value;
        var range = Chance.Between(1, item.rangeMultiplayer);
        Log.Info($"{Tag} - Applying random range multiplier : {range}");
        return Multiply(range, value);
    }

    private static int Multiply(float factor, int value) => (int)MathF.Round(factor * value);

    private string[] AllIds(string rewardConfigId) => [.. RewardsList(rewardConfigId).Select(static item => item.id)];
}

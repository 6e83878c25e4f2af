using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Gives gifts when they are due.</summary>
public sealed class RewardService
{
    [Inject] public RewardConfigModel rewardConfigModel = null!;
    [Inject] public RewardItemConfigModel rewardItemConfigModel = null!;
    [Inject] public RewardStateModel rewardStateModel = null!;
    [Inject] public ServerTime serverTime = null!;
    [Inject] public CollectGameElementsSignal collectGameElementsSignal = null!;

    public bool EligbleForReward(string rewardConfigId) => false;

    public bool VerifyDelayPassed(string rewardConfigId) => false;

    public bool VerifyRestrictions(string rewardConfigId) => false;

    public bool TimeForConsecutiveRewardPassed(string rewardConfigId) => false;

    public List<GameElementData> CollectReward(string rewardConfigId) => [];

    public List<GameElementData> CollectRandomReward(string rewardConfigId) => [];

    public List<GameElementData> CollectImmediateRandomReward(string rewardConfigId) => [];

    public RewardData CollectRandomReward(string rewardConfigId, int subsetSize) => new();

    public RewardData CollectRandomReward(string rewardConfigId, IReadOnlyList<string> subset, bool checkIfEligible) => new();

    public List<GameElementData> ClaimItemConfigId(string rewardItemConfigId) => [];

    public float WeightNormalizingFactor(IReadOnlyList<RewardItemConfigData> items) => 0;

    public List<RewardItemConfigData> RewardsList(string rewardConfigId) => [];

    public void ResetState(string rewardConfigId) { }

    public void UpdateConsecutiveStatus(string rewardConfigId) { }

    public void ActivateSocialFactor(string rewardConfigId) { }

    public void ActivateRVFactor(string rewardConfigId) { }
}

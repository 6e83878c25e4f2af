using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Remembers which gifts the player has had, and tells the next one.</summary>
public sealed class RewardStateModel : StateModel<RewardStateData>
{
    [Inject] public RewardConfigModel rewardConfigModel = null!;
    [Inject] public RewardItemConfigModel rewardItemConfigModel = null!;
    [Inject] public ServerTime serverTime = null!;

    public RewardStateData GetData() => GetState();

    public List<RewardItemData> GetRewardHistory(string rewardConfigId) => [];

    public List<RewardItemConfigData> GetRewardItemHistory(string rewardConfigId) => [];

    public List<int> GetRewardIndexHistory(string rewardConfigId) => [];

    public int GetLastRewardIndex(string id) => 0;

    public RewardItemConfigData? GetLastReward(string rewardConfigId) => null;

    public string GetLastRewardedDate(string rewardConfigId) => "2015-01-01T00:00:00Z";

    public RewardItemConfigData? NextReward(string rewardConfigId) => null;

    public int RewardSkip(string rewardConfigId) => 0;

    public bool ClaimReward(string rewardConfigId, string rewardItemConfigId) => false;

    public void ResetRewards(string rewardConfigId) { }
}

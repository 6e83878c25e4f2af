using Zelvora.Persistence;

namespace Zelvora.Economy;

public sealed class RewardItemConfigModel : ConfigModel<RewardItemConfigData>
{
    public RewardItemConfigData? GetItemById(string rewardItemConfigId) => null;

    public List<GameElementData> GetRewardsForItem(string rewardItemConfigId) => [];

    public List<RewardItemConfigData> GetRewards(string rewardConfigId) => [];

    public int GetRewardsLength(string rewardConfigId) => 0;
}

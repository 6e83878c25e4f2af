using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The gifts of all series. Everything that it answers is a copy.</summary>
public sealed class RewardItemConfigModel : ConfigModel<RewardItemConfigData>
{
    public RewardItemConfigData? GetItemById(string rewardItemConfigId) => Copy(Find(rewardItemConfigId));

    public List<GameElementData> GetRewardsForItem(string rewardItemConfigId) =>
        Read(rewardItemConfigId).rewards.ConvertAll(static reward => reward.Clone());

    /// <summary>The gifts of one series, in their order.</summary>
    public List<RewardItemConfigData> GetRewards(string rewardConfigId) => [..
        from item in Configs
        where item.rewardConfigId == rewardConfigId
        orderby item.index
        select (RewardItemConfigData)item.Clone()];

    public int GetRewardsLength(string rewardConfigId) => Configs.Count(item => item.rewardConfigId == rewardConfigId);
}

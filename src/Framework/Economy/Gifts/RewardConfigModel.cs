using Zelvora.Persistence;

namespace Zelvora.Economy;

public sealed class RewardConfigModel : ConfigModel<RewardConfigData>
{
    public RewardConfigData? GetById(string id) => null;

    public RewardType GetRewardType(string id) => RewardType.Advent;

    public IReadOnlyList<GameElementData> GetRestrictions(string id) => [];

    public IReadOnlyList<int> GetDelays(string id) => [];

    public DelayType GetDelayType(string id) => DelayType.None;
}

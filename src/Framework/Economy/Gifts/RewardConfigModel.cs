using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The series of gifts. Lists are the table's own, for reading; of a series that doesn't exist they are empty.</summary>
public sealed class RewardConfigModel : ConfigModel<RewardConfigData>
{
    /// <summary>A copy; none when there is no such series.</summary>
    public RewardConfigData? GetById(string id) => Copy(Find(id));

    public RewardType GetRewardType(string id) => Read(id).rewardType;

    public IReadOnlyList<GameElementData> GetRestrictions(string id) => Read(id).restrictions;

    public IReadOnlyList<int> GetDelays(string id) => Read(id).delays;

    public DelayType GetDelayType(string id) => Read(id).delayType;
}

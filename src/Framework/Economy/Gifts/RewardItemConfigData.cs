using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>One gift of a series.</summary>
public sealed class RewardItemConfigData : IConfigData
{
    public string id = "";

    /// <summary>How likely it is drawn, compared with the others.</summary>
    public float weight;

    /// <summary>Above 1, amounts are multiplied by a number drawn between 1 and this.</summary>
    public float rangeMultiplayer = 1;

    public List<GameElementData> rewards = [];
    public List<GameElementData> restrictions = [];
    public bool allowSocialFactor;
    public bool allowRVFactor;

    /// <summary>The series.</summary>
    public string rewardConfigId = "";

    /// <summary>Its place in the series.</summary>
    public int index;

    public string GetTableName() => "reward_item_config";

    public string GetId() => id;

    public IConfigData Clone()
    {
        var copy = (RewardItemConfigData)MemberwiseClone();
        copy.rewards = rewards.ConvertAll(static reward => reward.Clone());
        copy.restrictions = restrictions.ConvertAll(static restriction => restriction.Clone());
        return copy;
    }
}

/*
 * Holds claimed gifts in one flat list across all series, which RewardStateModel filters by
 * rewardConfigId and appends to, so the last match is the latest claim.
 */
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The gifts that the player has had.</summary>
public sealed class RewardStateData : IStateData
{
    public List<RewardItemData> rewards = [];

    public string GetStateName() => "rewardState";

    public string ToLogString() => ToString();

    public override string ToString() => $"[RewardStateData: rewards={rewards.ArrayString()}]";
}

public sealed class RewardItemData
{
    public string rewardItemConfigId = "";
    public string rewardConfigId = "";

    /// <summary>In universal time, to the second.</summary>
    public string rewardDate = "";

    /// <summary>
    /// A shallow copy is enough, as the fields are strings, which can't change in place.
    /// </summary>
    public RewardItemData Clone() => (RewardItemData)MemberwiseClone();
}

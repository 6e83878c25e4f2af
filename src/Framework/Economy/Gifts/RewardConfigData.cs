using System.Globalization;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

public enum RewardType
{
    /// <summary>A calendar: one gift for each period, and what was missed is gone.</summary>
    Advent,

    /// <summary>A series that starts again when the player has waited too long.</summary>
    Consecutive,

    /// <summary>One gift after the other, however long it takes.</summary>
    NonConsecutive,
    Random,

    /// <summary>Drawn like <see cref="Random"/>, from an item that the player owns.</summary>
    MysteryBox,
}

/// <summary>The unit of <see cref="RewardConfigData.delays"/>.</summary>
public enum DelayType
{
    Hours,
    Days,
    Minutes,
    None,
}

/// <summary>A series of gifts.</summary>
public sealed class RewardConfigData : IConfigData
{
    public string id = "";
    public RewardType rewardType;
    public DelayType delayType;

    /// <summary>The wait before each gift, by its index; they begin again when there are fewer than gifts.</summary>
    public List<int> delays = [];

    public float socialFactor;

    /// <summary>For who has watched a video.</summary>
    public float rvFactor;

    /// <summary>Both factors may apply at once.</summary>
    public bool doubleFactor;

    public bool permanentSocialFactor;
    public List<GameElementData> restrictions = [];

    public string GetTableName() => "reward_config";

    public string GetId() => id;

    public string ToLogString() => ToString();

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"[RewardConfigData: id={id}, rewardType={rewardType}, delayType={delayType}, delays={delays.ArrayString()}, socialFactor={socialFactor}, " +
        $"rvFactor={rvFactor}, doubleFactor={doubleFactor}, permanentSocialFactor={permanentSocialFactor}, restrictions={restrictions.ArrayString()}]");

    public IConfigData Clone()
    {
        var copy = (RewardConfigData)MemberwiseClone();
        (copy.delays, copy.restrictions) = ([.. delays], restrictions.ConvertAll(static restriction => restriction.Clone()));
        return copy;
    }
}

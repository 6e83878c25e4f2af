using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The ranks and what they ask for.</summary>
public sealed class RankConfigModel : ConfigModel<RankConfigData>
{
    /// <summary>A copy; none when there is no such rank.</summary>
    public RankConfigData? GetRank(string id) => Copy(Find(id));

    /// <summary>The highest rank whose threshold lies below the experience; who has just as much hasn't reached it. For reading only.</summary>
    public RankConfigData? GetRankForXp(int xp) => Configs.Where(rank => rank.xp < xp).OrderBy(static rank => rank.xp).LastOrDefault();

    public string GetName(string id) => GetConfig(id).name;

    public int GetXp(string id) => GetConfig(id).xp;

    public string GetRankUpTextId(string id) => GetConfig(id).rankUpTextId;

    public int GetIndex(string id) => GetConfig(id).index;

    public List<GameElementData> GetRestrictions(string id) => GetConfig(id).restrictions;

    /// <summary>From the lowest to the highest.</summary>
    public List<RankConfigData> GetRanks() => [.. Configs.OrderBy(static rank => rank.index)];
}

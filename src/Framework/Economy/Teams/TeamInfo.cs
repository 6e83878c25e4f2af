/*
 * Describes a team by its id, name, fan count, country and assets, either filled field by field or
 * through the constructor.
 */
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>How a team presents itself.</summary>
public sealed class TeamInfo
{
    public string id = "";
    public string name = "";
    public int fansCount;

    /// <summary>None when the team has not chosen one.</summary>
    public string? countryId;

    public List<AssetData> assets = [];

    public TeamInfo() { }

    public TeamInfo(string id, string name, int fansCount, string? countryId, List<AssetData>? assets)
    {
        (this.id, this.name, this.fansCount, this.countryId) = (id, name, fansCount, countryId);
        // A null list keeps the empty one from the initializer; a given list is stored by
        // reference, not copied.
        if (assets is not null) this.assets = assets;
    }

    public override string ToString() => JsonMapper.ToJson(this);
}

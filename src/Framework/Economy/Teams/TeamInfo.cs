using Engine;

namespace Zelvora.Economy;

/// <summary>How a team presents itself.</summary>
public sealed class TeamInfo
{
    public string id = "";
    public string name = "";
    public int fansCount;

    /// <summary>None when the team has not chosen one.</summary>
    public string? countryId;

    public override string ToString() => JsonMapper.ToJson(this);
}

using System.Globalization;
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>The names are the ids of the properties that count them.</summary>
public enum TeamMedalType
{
    gold,
    silver,
    bronze,
}

/// <summary>A team as the server lists it.</summary>
public sealed class TeamData
{
    public string id = "";
    public TeamInfo teamInfo = new();
    public int fansCount;
    public int score;

    /// <summary>By how many places it has moved on the board.</summary>
    public int rankChange;

    public List<GenericPropertyData> properties = [];

    public TeamData() { }

    public TeamData(string teamId, TeamInfo teamInfo, int fansCount, int score, int rankChange, List<GenericPropertyData>? properties)
    {
        (id, this.teamInfo, this.fansCount, this.score, this.rankChange) = (teamId, teamInfo, fansCount, score, rankChange);
        if (properties is not null) this.properties = properties;
    }

    /// <summary>An empty one when the team has none of that name.</summary>
    public GenericPropertyData GetProperty(string id) => properties.Find(property => property.id == id) ?? new();

    public int GetMedals(TeamMedalType medal) =>
        int.TryParse(GetProperty(medal.ToString()).value, CultureInfo.InvariantCulture, out var count) ? count : 0;

    public TeamData Clone() => new(id, teamInfo, fansCount, score, rankChange, properties.ConvertAll(static property => property.Clone()));

    public override string ToString() => JsonMapper.ToJson(this);
}

using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>A player in a team: the own one, or a row of the team's board.</summary>
public sealed class TeamStateData : IStateData
{
    /// <summary>Without an id as long as the player has no team.</summary>
    public TeamInfo teamInfo = new();

    /// <summary>The player's.</summary>
    public long id;

    public int score;
    public int fansCount;
    public string playerName = "";
    public string playerImage = "";

    public string GetStateName() => "teamState";
}

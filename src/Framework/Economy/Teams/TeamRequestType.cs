namespace Zelvora.Economy;

public enum TeamRequestType
{
    AddTeam = 1,
    JoinTeam = 2,
    GetTeamsByName = 3,

    /// <summary>The best teams.</summary>
    GetTeamLeaderboard = 4,

    /// <summary>The best players of one team.</summary>
    GetPlayersLeaderboard = 5,

    /// <summary>Only the ids of the best.</summary>
    GetTop = 6,
    GetTeam = 7,
    UpdateScore = 8,
}

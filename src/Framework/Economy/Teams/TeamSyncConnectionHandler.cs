using System.Collections;
using System.Globalization;
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Asks the game server about teams.</summary>
public sealed class TeamSyncConnectionHandler : ConnectionHandler
{
    [Inject] public TeamStateModel teamStateModel = null!;

    /// <summary>Run it as a routine. Each request takes only the values that it needs.</summary>
    /// <param name="type">What is asked.</param>
    /// <param name="callback">Gets the outcome exactly once, with the answer's or the error's text.</param>
    /// <param name="score">To add to the joined team's.</param>
    /// <param name="teamData">The team that is meant.</param>
    /// <param name="name">How the names of the wanted teams begin.</param>
    /// <param name="flag">Whether the board tells how the teams moved.</param>
    public IEnumerator SendRequest(TeamRequestType type, Action<RequestResult, string> callback, int score = 0, TeamData? teamData = null,
        string name = "", bool flag = false)
    {
        var team = teamData ?? new TeamData();
        return SendWithRetries(type.ToString(), () => type switch
        {
            TeamRequestType.AddTeam => BuildAddTeamRequest(team),
            TeamRequestType.JoinTeam => BuildJoinTeamRequest(team),
            TeamRequestType.GetTeamsByName => BuildGetTeamsByNameRequest(name),
            TeamRequestType.GetTeamLeaderboard => BuildGetTopTeamsRequest(flag),
            TeamRequestType.GetPlayersLeaderboard => BuildGetTopPlayersRequest(team),
            TeamRequestType.GetTop => BuildGetTopRequest(team),
            TeamRequestType.GetTeam => BuildGetTeamRequest(team),
            TeamRequestType.UpdateScore => BuildUpdateScoreRequest(score),
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        }, callback);
    }

    private ServerRequest BuildAddTeamRequest(TeamData team) => new("AddTeamRequest", $"teams?{Player}", JsonMapper.ToJson(team))
    {
        LoggedBody = "", CountsEachTime = true,
    };

    private ServerRequest BuildJoinTeamRequest(TeamData team) => new("JoinTeamRequest", $"{PathOf(team.id)}/players?{Player}", ServerRequest.NoData);

    private static ServerRequest BuildGetTeamsByNameRequest(string namePrefix) => new("GetTeamsByNameRequest", $"teams?query={Escape(namePrefix)}");

    private static ServerRequest BuildGetTopTeamsRequest(bool calcRankChanges) =>
        new("GetTopTeamsRequest", $"teams/leaderboard?rankChange={calcRankChanges}");

    private static ServerRequest BuildGetTopPlayersRequest(TeamData team) => new("GetTopPlayersRequest", $"{PathOf(team.id)}/leaderboard");

    private static ServerRequest BuildGetTopRequest(TeamData team) =>
        new("GetTopRequest", $"{PathOf(team.id)}/top?country={Escape(team.teamInfo.countryId)}");

    private static ServerRequest BuildGetTeamRequest(TeamData team) => new("GetTeamRequest", PathOf(team.id));

    private ServerRequest BuildUpdateScoreRequest(int score) => new("UpdateScoreRequest",
        string.Create(CultureInfo.InvariantCulture, $"{PathOf(teamStateModel.GetTeamId())}/score?score={score}"), ServerRequest.NoData)
    { CountsEachTime = true };

    private string Player =>
        $"playerName={Escape(socialStateModel?.GetPlayerName())}&playerImage={Escape(socialStateModel?.GetProfileImage().value)}";

    private static string PathOf(string? teamId) => $"teams/{Escape(teamId)}";
}

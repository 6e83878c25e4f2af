using Engine;

namespace Zelvora.Economy;

/// <summary>Asks the server about teams. What fails is rejected with the reason.</summary>
public interface ITeamSyncService
{
    Promise<List<TeamData>> GetTeamsByName(string namePrefix);

    Promise<List<TeamData>> GetTopTeams(bool calcRankChanges);

    Promise<List<TeamStateData>> GetTeamTopPlayers();

    Promise<RankChange> CheckRankChanges();

    Promise<TopData> RefreshTopIds();

    Promise<TeamStateData> JoinTeam(string teamId);

    Promise<TeamData> GetTeamData(string teamId);

    /// <summary>Resolved with the team's new score.</summary>
    Promise<int> UpdateTeamScore(int scoreToAdd);

    /// <summary>The scores of all teams begin again every day.</summary>
    TimeSpan TimeUntilNextTeamScoreReset();
}

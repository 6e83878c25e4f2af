using Engine;

namespace Zelvora.Economy;

public sealed class TeamSyncService : ITeamSyncService
{
    [Inject] public TeamStateModel teamStateModel = null!;
    [Inject] public TeamScoreUpdatedSignal teamScoreUpdatedSignal = null!;
    [Inject] public RankChangedSignal rankChangedSignal = null!;

    public Promise<List<TeamData>> GetTeamsByName(string namePrefix) => Declined<List<TeamData>>();

    public Promise<List<TeamData>> GetTopTeams(bool calcRankChanges) => Declined<List<TeamData>>();

    public Promise<List<TeamStateData>> GetTeamTopPlayers() => Declined<List<TeamStateData>>();

    public Promise<RankChange> CheckRankChanges() => Declined<RankChange>();

    public Promise<TopData> RefreshTopIds() => Declined<TopData>();

    public Promise<TeamStateData> JoinTeam(string teamId) => Declined<TeamStateData>();

    public Promise<TeamData> GetTeamData(string teamId) => Declined<TeamData>();

    public Promise<int> UpdateTeamScore(int scoreToAdd) => Declined<int>();

    public TimeSpan TimeUntilNextTeamScoreReset() => TimeSpan.Zero;

    private static Promise<T> Declined<T>()
    {
        var promise = new Promise<T>();
        promise.Reject("There are no teams.");
        return promise;
    }
}

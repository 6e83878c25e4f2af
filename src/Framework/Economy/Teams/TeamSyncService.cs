/*
 * Turns calls about teams into server requests and hands the parsed answers back as promises.
 * Requests go through Ask, which starts the routine and settles the promise; some methods first
 * check the membership or wait for the country lookup in OwnTeam. Joining replaces the record in
 * TeamStateModel, while scores of the player's team go through ReportScore to the preferences and
 * a signal. CheckRankChanges compares the boards with the ranks of its previous run, kept in
 * memory only. Init must run before the reset time is asked for, or midnight is assumed.
 */
using System.Collections;
using System.Globalization;
using System.Text.Json.Serialization;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Keeps the membership and the team's score as the server tells them.</summary>
public sealed class TeamSyncService : ITeamSyncService
{
    private const string Tag = $"<b><color=teal>{nameof(TeamSyncService)}</color></b>";
    private const string ScoreKey = "TeamScore";
    private const string NoTeam = "Error : Attempted to update team score before a team was joined";

    [Inject] public TeamStateModel teamStateModel = null!;
    [Inject] public TeamSyncConnectionHandler connectionHandler = null!;
    [Inject] public IRoutineRunner routineRunner = null!;
    [Inject] public RegionalService regionalService = null!;
    [Inject] public PlayerInfoService playerInfoService = null!;
    [Inject] public ServerTime serverTime = null!;
    [Inject] public GeneralParameterConfigModel generalParameters = null!;
    [Inject] public TeamScoreUpdatedSignal teamScoreUpdatedSignal = null!;
    [Inject] public RankChangedSignal rankChangedSignal = null!;

    private TimeSpan _resetTime;
    /// <summary>
    /// The baseline for the next rank check; null before the first one and after a join.
    /// </summary>
    private RankChange? _lastRanks;

    [PostConstruct]
    public void Init()
    {
        var text = generalParameters.GetString("TeamsResetTime", "00:00:00");
        // Text that doesn't fit the format, such as "6:00", gives zero, which means a reset at
        // midnight UTC.
        _resetTime = TimeSpan.TryParseExact(text, @"hh\:mm\:ss", CultureInfo.InvariantCulture, out var time) ? time : default;
    }

    public Promise<List<TeamData>> GetTeamsByName(string namePrefix) =>
        Ask<List<TeamData>>("GetTeamsByName", answer => connectionHandler.SendRequest(TeamRequestType.GetTeamsByName, answer, name: namePrefix));

    public Promise<List<TeamData>> GetTopTeams(bool calcRankChanges) => OwnTeam().Then(team => Ask<List<TeamData>>("GetTopTeams",
        answer => connectionHandler.SendRequest(TeamRequestType.GetTeamLeaderboard, answer, teamData: team, flag: calcRankChanges)));

    public Promise<List<TeamStateData>> GetTeamTopPlayers()
    {
        var team = new TeamData { id = teamStateModel.GetTeamId() };
        return Ask<List<TeamStateData>>("GetTopPlayers", answer => connectionHandler.SendRequest(TeamRequestType.GetPlayersLeaderboard, answer, teamData: team));
    }

    /// <summary>
    /// The two boards are fetched one after the other, and the baseline changes only when both have
    /// arrived.
    /// </summary>
    public Promise<RankChange> CheckRankChanges() => !teamStateModel.PlayerHasATeam() ? Promise<RankChange>.Rejected(NoTeam)
        : GetTeamTopPlayers().Then(players => GetTopTeams(calcRankChanges: false).Then(teams =>
        {
            // FindIndex counts from 0 and gives -1 for no match, so index 4 becomes rank 5 and a
            // team missing from the list gets 0.
            var team = 1 + teams.FindIndex(team => team.id == teamStateModel.GetTeamId());
            var player = 1 + players.FindIndex(player => player.id.ToString(CultureInfo.InvariantCulture) == playerInfoService.PlayerId);
            // The old baseline is read before it is replaced: rank 3 followed by rank 2 gives (2,
            // 3). Without a baseline the previous ranks equal the current ones, so a first check
            // dispatches nothing.
            _lastRanks = new RankChange(player, _lastRanks?.playerRank ?? player, team, _lastRanks?.teamRank ?? team);
            // Listeners get the very object that stays as the baseline, so writing to its fields
            // would distort the next comparison.
            if (_lastRanks.IsPlayerRankChanged() || _lastRanks.IsTeamRankChanged()) rankChangedSignal.Dispatch(_lastRanks);
            return Promise<RankChange>.Resolved(_lastRanks);
        }));

    public Promise<TopData> RefreshTopIds() => !teamStateModel.PlayerHasATeam() ? Promise<TopData>.Rejected(NoTeam) : OwnTeam().Then(team =>
        Ask<TopData>("RefreshTopIds", answer => connectionHandler.SendRequest(TeamRequestType.GetTop, answer, teamData: team)));

    public Promise<TeamStateData> JoinTeam(string teamId)
    {
        // The id becomes part of the request's path, so a null or empty one is sent as "0".
        var team = new TeamData { id = string.IsNullOrEmpty(teamId) ? "0" : teamId };
        return Ask<TeamStateData>("JoinTeam", answer => connectionHandler.SendRequest(TeamRequestType.JoinTeam, answer, teamData: team), joined =>
        {
            // Ranks from the former team's board can't be compared with the new one's. They are
            // dropped before SetState, whose signal may lead a listener to check ranks at once.
            _lastRanks = null;
            teamStateModel.SetState(joined);
        });
    }

    public Promise<TeamData> GetTeamData(string teamId)
    {
        // A separate promise is needed because a failure is reported differently here: the
        // rejection carries the last stored score as text, "0" if none was stored, in place of the
        // error.
        var (promise, wanted) = (new Promise<TeamData>(), new TeamData { id = teamId });
        Ask<TeamData>("GetTeamData", answer => connectionHandler.SendRequest(TeamRequestType.GetTeam, answer, teamData: wanted), team =>
        {
            // Only the player's own team may update the stored score; looking up another team must
            // leave it alone.
            if (teamStateModel.PlayerHasATeam() && teamId == teamStateModel.GetTeamId()) ReportScore(team.score);
        }).Then(promise.Resolve).Catch(_ => promise.Reject(ZVPreferences.GetValue(ScoreKey, 0).ToString(CultureInfo.InvariantCulture)));
        return promise;
    }

    /// <summary>
    /// Ask handles only classes, so the number arrives wrapped in TeamScore and is unwrapped for
    /// the caller after ReportScore has run.
    /// </summary>
    public Promise<int> UpdateTeamScore(int scoreToAdd) => !teamStateModel.PlayerHasATeam() ? Promise<int>.Rejected(NoTeam)
        : Ask<TeamScore>("UpdateTeamScore", answer => connectionHandler.SendRequest(TeamRequestType.UpdateScore, answer, scoreToAdd),
            team => ReportScore(team.score)).Then(static team => Promise<int>.Resolved(team.score));

    public TimeSpan TimeUntilNextTeamScoreReset()
    {
        var now = serverTime.GetLocalTime().ToUniversalTime();
        // The reset is a time of day in UTC. With 06:00, at 05:00 one hour is left; at 07:00
        // today's reset has passed, so tomorrow's is taken and 23 hours are left. Exactly at 06:00
        // the result is zero.
        var next = now.Date + _resetTime;
        return (next < now ? next.AddDays(1) : next) - now;
    }

    /// <summary>The boards are told to a player whose country is known.</summary>
    private Promise<TeamData> OwnTeam() => regionalService.GetCountryCode().Then(code =>
    {
        Log.Info($"{Tag}: CountryCode :{code}");
        // The country sent is the team's own. The code looked up above is only logged, but the
        // lookup has to succeed for the request to be made.
        var country = teamStateModel.GetTeamCountry();
        return Promise<TeamData>.Resolved(new TeamData
        {
            id = teamStateModel.GetTeamId(),
            teamInfo = new TeamInfo { countryId = string.IsNullOrEmpty(country) ? null : country },
        });
    });

    /// <param name="operation">For the log.</param>
    /// <param name="send">Makes the routine that asks.</param>
    /// <param name="take">Gets a good answer before whoever asked.</param>
    private Promise<T> Ask<T>(string operation, Func<Action<RequestResult, string>, IEnumerator> send, Action<T>? take = null) where T : class
    {
        var promise = new Promise<T>();
        // Attached before the routine starts and before the caller gets the promise, so state is
        // updated ahead of the caller's own handlers.
        if (take is not null) promise.Then(take);
        routineRunner.StartRoutine(send((result, response) =>
        {
            Log.Info($"{Tag}: Handle{operation}Response (result={result})\nresponse={ConnectionHandler.WithoutSecrets(response)}");
            // A failed request passes on its response text; an answer that reads as null is
            // rejected too, so handlers never receive null.
            if (result != RequestResult.Ok) promise.Reject(response);
            else if (ConnectionHandler.Read<T>(response) is { } answer) promise.Resolve(answer);
            else promise.Reject(ConnectionHandler.UnreadableAnswer);
        }));
        return promise;
    }

    private void ReportScore(int score)
    {
        // Stored before the signal, so that a listener reading the preference finds the new score.
        ZVPreferences.SetValue(ScoreKey, score);
        teamScoreUpdatedSignal.Dispatch(score);
    }

    private sealed class TeamScore
    {
        /// <summary>
        /// Required, since an answer without the field would otherwise pass as a score of 0 and be
        /// reported as the team's.
        /// </summary>
        [JsonRequired] public int score { get; set; }
    }
}

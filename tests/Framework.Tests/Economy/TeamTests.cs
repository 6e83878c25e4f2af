/*
 * Checks the team services against a fake server whose answers can be replaced, made to fail or
 * cut off. The tests that talk to it go through Begin, which starts the application and clears the
 * log of requests, then let a promise end with Settles or Fails, the inherited helpers for success
 * and failure. They compare both what the services report and which requests reached the server.
 * Two tests at the end need no server: the daily score reset and the table of countries.
 */
using Engine;
using Zelvora.Economy;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;

namespace Zelvora.Tests;

public sealed class TeamTests : ServedTests
{
    /// <summary>
    /// A broken team gets text that isn't JSON; the other requests get the sample answers.
    /// </summary>
    public TeamTests() => _server.Answer = static asked => asked == "GET /teams/broken" ? "<html>" : SampleAnswers.Answer(asked);

    [Fact]
    public void A_player_joins_a_team_and_adds_to_its_score()
    {
        Begin();
        var scores = new List<int>();
        Get<TeamScoreUpdatedSignal>().AddListener(scores.Add);
        var teams = Get<ITeamSyncService>();
        // Without a team both calls fail before anything is sent, which the empty log confirms.
        Assert.StartsWith("Error : ", Fails(teams.UpdateTeamScore(10)), StringComparison.Ordinal);
        Assert.StartsWith("Error : ", Fails(teams.RefreshTopIds()), StringComparison.Ordinal);
        Assert.Empty(_server.Asked);

        // The name has to be set before joining, because it travels in the query of the join
        // request, where the umlaut, the blanks and the ampersand are escaped.
        Get<SocialStateModel>().SetPlayerName("Änne & Bo");
        // Joining with an empty id posts to team 0. The player's team becomes the one named in the
        // answer, "t 7", whose blank is sent as %20 from then on.
        Assert.Equal("Ana", Settles(teams.JoinTeam("")).playerName);
        Assert.Equal(("t 7", true), (Get<TeamStateModel>().GetTeamId(), Get<TeamStateModel>().PlayerHasATeam()));
        Assert.Equal(350, Settles(teams.UpdateTeamScore(120)));
        // Another team's score is none of the player's.
        Assert.Equal(999, Settles(teams.GetTeamData("t9")).score);
        Assert.Equal(360, Settles(teams.GetTeamData("t 7")).score);
        // Only answers about the player's own team raise the signal: 350 from the update and 360
        // from the read, but not the 999 of t9.
        Assert.Equal([350, 360], scores);
        // The unreadable answer makes the promise fail with 360 as its message, the same number as
        // the score last read for the player's team.
        Assert.Equal("360", Fails(teams.GetTeamData("broken")));
        Assert.Equal(
            [
                "POST /teams/0/players?playerName=%C3%84nne%20%26%20Bo&playerImage=", "POST /teams/t%207/score?score=120",
                "GET /teams/t9", "GET /teams/t%207", "GET /teams/broken",
            ], Asked);
    }

    [Fact]
    public void Boards_that_are_asked_for_at_once_each_get_their_own_answer()
    {
        Begin();
        var service = Get<ITeamSyncService>();
        Settles(service.JoinTeam("t 7"));
        _server.Asked = [];
        // All four requests are started before any of them is settled, so an answer handed to the
        // wrong caller would show in the values below.
        var (found, top) = (service.GetTeamsByName("a&b=c"), service.GetTopTeams(calcRankChanges: true));
        var (players, ids) = (service.GetTeamTopPlayers(), service.RefreshTopIds());
        var silver = Settles(found)[0];
        // One count for each medal type in the order of the enum values: only the middle one has
        // any.
        Assert.Equal([0, 3, 0], Enum.GetValues<TeamMedalType>().Select(silver.GetMedals));
        Assert.Equal((9, 3, "5"), (Settles(top)[0].score, Settles(players)[0].score, Settles(ids).topPlayers![0]));
        string[] expected =
            ["GET /teams?query=a%26b%3Dc", "GET /teams/leaderboard?rankChange=True", "GET /teams/t%207/leaderboard", "GET /teams/t%207/top?country=FR"];
        // Except ignores order and further requests, so this only demands that the four expected
        // ones were sent.
        Assert.Empty(expected.Except(Asked));
        Assert.Equal((1, 1), (Settles(service.CheckRankChanges()).teamRank, Settles(service.CheckRankChanges()).previousTeamRank));
        Assert.Equal("Bosnia and H... TRUNCATED", Settles(Get<RegionalService>().GetCountryName(limitedLength: true)));
    }

    [Theory]
    [InlineData("null")]
    [InlineData("3")]
    [InlineData("{}")]
    [InlineData("[]")]
    [InlineData("[null]")]
    [InlineData("""{"teamInfo": null, "id": null, "country": null, "topLeaderboard": [null], "neighborsLeaderboard": [null]}""")]
    public void Whatever_the_server_says_nobody_waits_for_ever(string nonsense)
    {
        Begin();
        var (teams, events) = (Get<ITeamSyncService>(), Get<EventSystemService>());
        // The team is joined while the server still answers sensibly, since calls for the player's
        // team need one.
        Settles(teams.JoinTeam("t 7"));
        // The country is answered properly unless the nonsense is an object. GetTopTeams asks for
        // the country first, so a bad answer there would keep it from ever meeting the nonsense
        // itself.
        _server.Answer = asked => asked == "GET /country" && nonsense[0] != '{' ? SampleAnswers.Answer(asked) : nonsense;
        IPolled[] asked =
        [
            teams.GetTeamsByName("a"), teams.GetTopTeams(calcRankChanges: false), teams.GetTeamTopPlayers(), teams.CheckRankChanges(), teams.RefreshTopIds(),
            teams.GetTeamData("t 7"), teams.UpdateTeamScore(1), events.RegisterToEvent("e"), events.GetTopLeaderboard("e"), events.GetRankAndNeighbours("e"),
        ];
        // Success and failure are both fine here; only a promise that stays open fails the test.
        // The message is put together after the wait and lists the outcomes in the order of the
        // array.
        Assert.True(UntilServed(() => Array.TrueForAll(asked, static promise => promise.IsDone)), string.Join(' ', asked.Select(static promise => promise.IsDone)));
    }

    [Fact]
    public void A_new_team_travels_as_its_record()
    {
        Begin();
        var answers = new List<RequestResult>();
        // The nested initializer sets the name on the teamInfo that TeamData already holds; it
        // doesn't create one.
        var team = new TeamData { id = "t1", teamInfo = { name = "Lilies" }, score = 3 };
        // SendRequest is a routine, so nothing is sent until the application runs it; the callback
        // then delivers the result.
        GameApplication.Instance!.StartRoutine(Get<TeamSyncConnectionHandler>().SendRequest(TeamRequestType.AddTeam, (result, _) => answers.Add(result), teamData: team));
        Assert.True(UntilServed(() => answers.Count > 0));
        // The log holds the body after the address, and here it is the text of the team itself.
        Assert.Equal($"POST /teams?playerName=&playerImage= {team}", Asked[0]);
    }

    [Fact]
    public void A_failing_server_is_asked_three_times()
    {
        Begin();
        // A null answer stands for a failing server.
        _server.Answer = static _ => null;
        Fails(Get<ITeamSyncService>().GetTeamsByName("a"));
        Assert.Equal(3, _server.Asked.Count);
        Fails(Get<ITeamSyncService>().GetTopTeams(calcRankChanges: false));
        // The first three requests belong to the search. The board needs the country first, so
        // once that fails the board itself is never requested.
        Assert.All(_server.Asked.Skip(3), static asked => Assert.StartsWith("GET /country", asked, StringComparison.Ordinal));
    }

    /// <summary>The server may have counted it before it failed.</summary>
    [Fact]
    public void A_score_is_sent_once_when_the_server_fails()
    {
        Begin();
        Settles(Get<ITeamSyncService>().JoinTeam("t 7"));
        (_server.Asked, _server.Answer) = ([], static _ => null);
        Fails(Get<ITeamSyncService>().UpdateTeamScore(120));
        // Unlike the search, which is tried three times, a score update must not be repeated: a
        // second one could add the 120 twice.
        Assert.Single(_server.Asked);
    }

    [Fact]
    public void An_answer_that_is_cut_off_is_no_answer_and_no_score_is_added_twice()
    {
        Begin();
        var teams = Get<ITeamSyncService>();
        Settles(teams.JoinTeam("t 7"));
        (_server.Asked, _server.IsCutting) = ([], true);
        Assert.NotEmpty(Fails(teams.UpdateTeamScore(120)));
        Assert.Single(_server.Asked);
        Fails(teams.GetTeamsByName("a"));
        // One score update plus three attempts at the search.
        Assert.Equal(4, _server.Asked.Count);
        Fails(teams.JoinTeam("t9"));
        // Joining changes the stored team only on a complete answer, so the failed move to t9
        // leaves the old one.
        Assert.Equal("t 7", Get<TeamStateModel>().GetTeamId());
    }

    /// <summary>
    /// The time left runs to the next reset: 23:00 to midnight is 3600 seconds, and 05:00 to 06:30
    /// is 5400. At the very moment of the reset it is 0, not a whole day. A time that can't be read
    /// counts as midnight, so noon leaves 43200.
    /// </summary>
    [Theory]
    [InlineData("00:00:00", "23:00:00", 3600)]
    [InlineData("00:00:00", "00:00:00", 0)]
    [InlineData("06:30:00", "05:00:00", 5400)]
    [InlineData("at noon", "12:00:00", 43200)]
    public void Scores_begin_anew_at_their_time_of_day(string reset, string now, int seconds)
    {
        // The parameter has to be shipped before the start. With two dollar signs only the doubled
        // braces are filled in, and the single ones stay part of the JSON.
        _folder.Ship(2, parameters: $$""", {"id": "TeamsResetTime", "type": "string", "value": "{{reset}}"}""");
        Start("Off");
        Assert.True(_host.Until(() => Started, 1));
        Get<ServerTime>().Set($"2026-05-10T{now}Z");
        Assert.Equal(seconds, Get<ITeamSyncService>().TimeUntilNextTeamScoreReset().TotalSeconds);
    }

    [Fact]
    public void Countries_are_told_by_their_codes()
    {
        Assert.Equal(249, ISO3166.Collection.Count);
        Assert.Equal((249, 249), (ISO3166.Collection.DistinctBy(static c => c.Alpha2).Count(), ISO3166.Collection.DistinctBy(static c => c.NumericCode).Count()));
        // The lookup respects case, so "us" finds nothing. The expected country is a new object,
        // so countries must compare by value.
        Assert.Equal((new("USA", "UM", "UMI", 581), null), (ISO3166.FromAlpha2("UM"), ISO3166.FromAlpha2("us")));
    }

    private void Begin()
    {
        Start("OnDemand");
        Assert.True(UntilServed(() => Started));
        // Requests made during the start are dropped, so that tests can count and index only their
        // own.
        _server.Asked = [];
    }
}

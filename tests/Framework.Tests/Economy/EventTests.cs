/*
 * Checks timed events against a server that gives sample answers: which event runs at a given
 * moment, how the time left is written, and how a player joins, scores and concludes. Each test
 * starts the game, waits until it has started and then moves the server clock by hand. The first
 * two start with "Off", while the one that registers and reads leaderboards starts with "OnDemand"
 * and needs the server's answers.
 */
using Zelvora.Economy;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class EventTests : ServedTests
{
    /// <summary>
    /// Events a and b overlap from 11:00 to 12:00, and c follows after a gap of an hour. The events
    /// and the prizes stand out of order, so the tests also show that they get sorted.
    /// </summary>
    private const string Events = """
        [
          {"id": "b", "startTime": "2026-05-10T11:00:00Z", "endTime": "2026-05-10T13:00:00Z"},
          {"id": "a", "startTime": "2026-05-10T10:00:00Z", "endTime": "2026-05-10T12:00:00Z", "levels": ["3"],
           "rankPrizes": [{"value": 2}, {"value": 1}], "progressionPrizes": [{"value": 5}, {"value": 50}]},
          {"id": "c", "startTime": "2026-05-10T14:00:00Z", "endTime": "2026-05-12T14:00:00Z"}
        ]
        """;

    public EventTests()
    {
        _folder.Ship(2, events: Events);
        // Registering for b gets an empty list back, which the caller cannot read as a
        // registration; this makes the failing case below.
        _server.Answer = static asked => asked.StartsWith("POST /events/b/", StringComparison.Ordinal) ? "[]" : SampleAnswers.Answer(asked);
    }

    [Fact]
    public void Events_run_one_after_another_and_tell_their_end_once()
    {
        Start("Off");
        Assert.True(_host.Until(() => Started, 1));
        At("10:00:00");
        var events = Get<EventSystemService>();
        var ended = new List<string>();
        // Whoever hears of the end may ask for what runs now.
        Get<EventEndedSignal>().AddListener(id => ended.Add($"{id}, now {Running()}"));
        var seen = new List<string>();
        // At 10:00:00 sharp a does not run yet, but at 12:00:00 it still does. Event b began at
        // 11:00 and has to wait until a is over, one second later.
        foreach (var time in (string[])["10:00:00", "10:00:01", "11:30:00", "12:00:00", "12:00:01", "13:00:01", "14:00:01"])
        {
            At(time);
            seen.Add(Running());
        }
        Assert.Equal(["", "a", "a", "a", "b", "", "c"], seen);
        Assert.Equal(["a, now b", "b, now "], ended);
        // The clock was wrong until a server set it.
        At("11:30:00");
        Assert.Equal("a", Running());
        // Event a has one level, so the random choice is bound to be "3"; b has none and gives an
        // empty string.
        Assert.Equal(("3", ""), (events.GetRandomLevelForEvent("a"), events.GetRandomLevelForEvent("b")));
        // Rank prizes begin with the smallest value, progression prizes with the greatest.
        Assert.Equal((1, 50), (events.eventConfigModel.GetRankPrizes("a")[0].value, events.eventConfigModel.GetProgressionPrizes("a")[0].value));
        // The ids are joined without a separator, so two events running at once would show up as
        // "ab".
        string Running() => string.Concat(events.GetAvailableEvents().Select(static running => running.id));
    }

    /// <summary>
    /// Event c ends on 12 May at 14:00. Ten seconds before that the parts come without leading
    /// zeros, as 0:0:10, and one second after it the text is empty and no timer starts.
    /// </summary>
    [Theory]
    [InlineData("2026-05-11T08:00:00Z", "1 days")]
    [InlineData("2026-05-11T13:30:00Z", "0:30:0")]
    [InlineData("2026-05-12T13:59:50Z", "0:0:10")]
    [InlineData("2026-05-12T14:00:01Z", "")]
    public void The_time_left_is_told_in_days_or_by_the_clock(string now, string expected)
    {
        Start("Off");
        Assert.True(_host.Until(() => Started, 1));
        Get<ServerTime>().Set(now);
        Assert.Equal(expected, Get<EventSystemService>().TimeUntilEventEndsFormatted("c", "{0} days", "{0}:{1}:{2}"));
        Get<TickerService>().StartEventTimer("c");
        Assert.Equal(expected.Length > 0, Get<TickerService>().IsTimerRunning("c"));
    }

    [Fact]
    public void A_player_takes_part_and_keeps_the_best_score_until_the_event_is_concluded()
    {
        Start("OnDemand");
        Assert.True(UntilServed(() => Started));
        At("11:30:00");
        var (events, rows) = (Get<EventSystemService>(), Get<EventStateModel>());
        Assert.False(events.HaveCurrentEvents());
        // The player has not joined a yet, so these 90 points do not count; otherwise 50 could not
        // be the best score below.
        events.UpdateEventScore("a", 90);
        Assert.Equal(ConnectionHandler.UnreadableAnswer, Fails(events.RegisterToEvent("b")));
        Assert.Equal(("Ana", 4), (Settles(events.RegisterToEvent("a")).playerName, rows.GetPlayerBucket("a")));
        events.UpdateEventScore("a", 50);
        events.UpdateEventScore("a", 40);
        Assert.Equal(50, events.GetCurrentEvents()[0].score);

        // Emptying the list makes sure that the request found below was sent by the calls that
        // follow. It carries bucket 4 from the registration and the best score of 50.
        _server.Asked = [];
        var (top, near) = (events.GetTopLeaderboard("a"), events.GetRankAndNeighbours("a"));
        Assert.Equal((2, 2), (Settles(top).rank, Settles(top).leaderboardData.Count));
        Assert.Equal((2, 1), (Settles(near).rank, Settles(near).leaderboardData.Count));
        Assert.Contains("GET /events/a/bucket/4/leaderboard/neighbors?score=50", Asked);
        // The player never joined c, so there is neither a rank nor a row.
        Assert.Equal((-1, 0), (Settles(events.GetTopLeaderboard("c")).rank, Settles(events.GetTopLeaderboard("c")).leaderboardData.Count));

        At("12:00:01");
        // One second past the end, a moves from the current events to the ended ones and stays
        // there until it is concluded.
        Assert.Equal((0, "a"), (events.GetCurrentEvents().Count, events.GetEndedEvents().Single().id));
        // What failed to be saved never happened.
        Assert.Throws<InvalidOperationException>(() => Get<RecordChanges>().Change(() =>
        {
            rows.SetConcluded("a");
            throw new InvalidOperationException("meant to fail");
        }));
        Assert.Equal("a", events.GetEndedEvents().Single().id);
        var concluded = new List<string>();
        Get<EventConcludedSignal>().AddListener(concluded.Add);
        // Concluding a twice sends one signal, and c sends none because the player has no part in
        // it.
        rows.SetConcluded("a");
        rows.SetConcluded("a");
        rows.SetConcluded("c");
        Assert.Equal(["a"], concluded);
        Assert.Empty(events.GetEndedEvents());
    }

    private static void At(string time) => Get<ServerTime>().Set($"2026-05-10T{time}Z");
}

/*
 * Follows a match from its seed or level through score, experience, counters and earned currency
 * to its end, and checks what reaches the lasting models. Results stay with the match until
 * EndMatch carries them into progress, level and currency state; Restart() then shows what was
 * stored. Further tests cover ties between two results of a level, a failing end, a match started
 * during another's end, the lookup of players and the byte layout of messages.
 */
using Zelvora.Economy;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class MatchTests : EconomyTests
{
    /// <summary>
    /// The member's name is the key of the counter: what is increased by Counter.kisses is read
    /// back as "kisses".
    /// </summary>
    private enum Counter
    {
        kisses,
    }

    /// <summary>
    /// Fetched at each use, so that after a Restart() the tests don't go on with the model from
    /// before.
    /// </summary>
    private MatchStateModel Match => Game.Get<MatchStateModel>();

    [Fact]
    public void A_seed_gives_the_same_numbers_today_and_for_ever()
    {
        Match.StartMatchWithSeed(42);
        // Fixed numbers pin the sequence itself; the loop below compares with the library, which
        // alone would not show if both changed together.
        Assert.Equal([0.6681064659115423, 0.14090729837348093, 0.12551828945312568], [Match.GetRandValue(), Match.GetRandValue(), Match.GetRandValue()]);
        // The seeds include zero, negative ones and int.MinValue, which has no positive
        // counterpart in an int.
        foreach (var seed in (int[])[0, 1, -7, 161803398, 161803399, int.MaxValue, int.MinValue])
        {
            Match.SetMatchSeed(seed);
            var library = new Random(seed);
            for (var i = 0; i < 200; i++) Assert.Equal(library.NextDouble(), Match.GetRandValue());
        }
        // The upper bound is exclusive: 7 is not drawn.
        Assert.All(Enumerable.Range(0, 200), _ => Assert.InRange(Match.GetRandValue(1, 7), 1, 6));
        // The width of this range is 4294967295, more than an int holds.
        Assert.InRange(Match.GetRandValue(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue);
    }

    [Fact]
    public void The_end_of_a_match_carries_its_results_over_once()
    {
        Game.Get<InventoryStateModel>().SetQuantity("veil", 1);
        Game.Get<InventoryStateModel>().SetItemInUse("veil");
        var scores = new List<int>();
        Game.Get<MatchScoreUpdatedSignal>().AddListener(scores.Add);
        Match.StartMatchInLevel(12);
        Match.SetScore(4);
        Match.IncreaseScore(6);
        Match.SetScore(10);
        Match.IncreaseXp(120);
        Match.IncreaseProgress(Counter.kisses, 5);
        // The counter stands at 5, so 3 is refused and 5 is what the progress shows later.
        Assert.False(Match.SetProgress(Counter.kisses, 3, setOnlyIfHigher: true));
        Match.IncreaseCurrencyEarned(CurrenciesType.soft, 7);
        // A change that fails elsewhere ends no match.
        Assert.Throws<InvalidOperationException>(() => Game.Get<RecordChanges>().Change(() => throw new InvalidOperationException("meant to fail")));
        Match.EndMatch(MatchStatus.Won);
        // The match is over by now, so this call changes nothing: the stored status stays Won and
        // one end is reported.
        Match.EndMatch(MatchStatus.Lost);
        Assert.Equal([0, 4], scores);
        Assert.Equal(["level 12 won first time first win 10", "data"], Game.Sent.All);
        Restart();
        var progress = Game.Get<ProgressStateModel>();
        // 120 experience is more than 100, which gives rank 1. The match's score and level become
        // the best ones, as there were none before.
        Assert.Equal((12, 10, 120, 1, 5), (progress.GetMaxLevel(), progress.GetTopScore(), progress.GetXp(), progress.GetRank(), progress.GetProgressValue("kisses")));
        var best = Game.Get<LevelStateModel>().GetLevel("12");
        Assert.Equal((10, MatchStatus.Won, "veil"), (best.score, best.status, best.itemsInUse[0].itemConfigId));
        Assert.Equal((MatchStatus.Won, 7), (Match.MatchStatus, Match.Player.currenciesEarned[0].value));
        Assert.Equal("soft 7, veil* 1", Owned());
    }

    [Theory]
    [InlineData(false, 9, 5, false)]
    [InlineData(false, 10, 0, true)]
    [InlineData(true, 1, 4, true)]
    [InlineData(true, 99, 2, false)]
    [InlineData(true, 9, 3, false)]
    [InlineData(true, 10, 3, true)]
    public void The_better_result_of_a_level_stays(bool kissesLead, int score, int kisses, bool isBetter)
    {
        // The first result is score 10 with 3 kisses. Without a leading counter the score decides
        // and a tie goes to the newer result, so 10 with 0 replaces it. With kisses leading, 1
        // with 4 wins and 99 with 2 loses; at 3 kisses each the score decides, so 9 loses.
        if (kissesLead) Match.SetLeadingProgressType(Counter.kisses);
        Play(10, 3);
        Play(score, kisses);
        Assert.Equal(isBetter ? (score, kisses) : (10, 3), (Game.Get<LevelStateModel>().GetLevel("garden").score, Game.Get<LevelStateModel>().GetLevelProgress("garden", Counter.kisses).value));
    }

    [Fact]
    public void A_match_whose_results_fail_still_runs()
    {
        Match.StartMatchInLevel("1");
        Match.IncreaseXp(5);
        // The null entry makes EndMatch throw while it carries the results over.
        Match.Player.progress.Add(null!);
        Assert.ThrowsAny<Exception>(() => Match.EndMatch(MatchStatus.Won));
        // Nothing of the failed attempt remains, neither the experience nor the level.
        Assert.Equal((0, 0), (Game.Get<ProgressStateModel>().GetXp(), Game.Get<ProgressStateModel>().GetMaxLevel()));
        Match.Player.progress.Clear();
        // The match is still running, so it can be ended again, and the 5 experience count once,
        // not twice.
        Match.EndMatch(MatchStatus.Won);
        Assert.Equal((5, 1), (Game.Get<ProgressStateModel>().GetXp(), Game.Get<ProgressStateModel>().GetMaxLevel()));
    }

    [Fact]
    public void A_match_that_begins_as_another_ends_is_not_stored()
    {
        // Runs inside EndMatch, so level 2 replaces the running match before level 1's end has
        // returned.
        Game.Get<MatchEndSignal>().AddListener(() => Match.StartMatchInLevel("2"));
        Match.StartMatchInLevel("1");
        Match.SetScore(5);
        Match.EndMatch(MatchStatus.Won);
        Assert.Equal(("2", MatchStatus.Playing), (Match.GetLevel(), Match.MatchStatus));
        Restart();
        // After the restart the finished match of level 1 is back; the one begun during its end
        // was not written.
        Assert.Equal(("1", MatchStatus.Won, 5), (Match.GetLevel(), Match.MatchStatus, Match.GetScore()));
    }

    [Fact]
    public void Players_are_known_by_their_ids_and_the_own_one_by_its_place()
    {
        Match.StartMatch();
        // GetPlayers hands out copies, so a change counts only once SetPlayer takes it back.
        Match.GetPlayers().ForEach(copy => copy.score = 5);
        Assert.Equal(0, Match.GetScore());
        var own = Match.GetPlayers()[0];
        own.score = 5;
        Assert.True(Match.SetPlayer(own));
        var friend = new PlayerMatchData { playerType = PlayerType.Remote, playerProfile = { playerId = "ada" }, score = 8 };
        // A player who is not in the match is not added; asking for "ada" then gives score 0 and
        // no player.
        Assert.False(Match.SetPlayer(friend));
        Assert.Equal((5, 0), (Match.GetScore(), Match.GetScore("ada")));
        Assert.Null(Match.GetPlayer("ada"));
    }

    [Fact]
    public void Messages_are_their_fields_and_nothing_else()
    {
        // 1000 is 3 * 256 + 232, written as four bytes with the lowest first.
        Assert.Equal([0xE8, 3, 0, 0], new GameOverDto { score = 1000 }.Serialize());
        Assert.Empty(new PingDto().Serialize());
        var ready = new ReadyDto();
        ready.Desserialize(new ReadyDto { level = -2 }.Serialize());
        Assert.Equal(-2, ready.level);
        Assert.Throws<EndOfStreamException>(() => new SyncRealtimeDto().Desserialize([1, 2, 3]));
    }

    /// <summary>
    /// Ends as Lost, so the better result of a level is kept for lost matches too.
    /// </summary>
    private void Play(int score, int kisses)
    {
        Match.StartMatchInLevel("garden");
        Match.SetScore(score);
        Match.IncreaseProgress(Counter.kisses, kisses);
        Match.EndMatch(MatchStatus.Lost);
    }
}

/*
 * Checks the player's lasting progress: experience and ranks, top score, highest level, results
 * per level and named counters. The tests change ProgressStateModel or LevelStateModel and then
 * look at return values, at the signals heard, or at the state after Restart(). Boundary values
 * matter most here, as ranks and restrictions treat equality differently.
 */
using Zelvora.Economy;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class ProgressTests : EconomyTests
{
    /// <summary>
    /// A threshold has to be exceeded: 100 still gives rank 0 and 101 gives rank 1; 250 and 251
    /// part ranks 1 and 2. With no experience there is no rank at all, hence null.
    /// </summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(1, 0)]
    [InlineData(100, 0)]
    [InlineData(101, 1)]
    [InlineData(250, 1)]
    [InlineData(251, 2)]
    public void A_rank_is_reached_by_more_experience_than_its_own(int xp, int? rank) => Assert.Equal(rank, Game.Get<RankConfigModel>().GetRankForXp(xp)?.index);

    [Fact]
    public void Progress_only_rises_and_tells_when()
    {
        var progress = Game.Get<ProgressStateModel>();
        var heard = new List<string>();
        Game.Get<RankUpSignal>().AddListener(rank => heard.Add($"rank {rank}"));
        Game.Get<TopScoreSignal>().AddListener(score => heard.Add($"top {score}"));
        Game.Get<FirstWinInLevelSignal>().AddListener(level => heard.Add($"level {level}"));
        progress.IncreaseXp(150);
        progress.ResetXp();
        // Counted from zero after the reset: 300 exceeds 250 and brings rank 2, and rank 1 is not
        // announced again.
        progress.IncreaseXp(300);
        progress.ReportScore(80, notifyOnTopScore: true);
        // An equal score is no new top score, so it returns false and sends no signal.
        Assert.False(progress.ReportScore(80, notifyOnTopScore: true));
        progress.ReportLevel(6);
        Assert.False(progress.ReportLevel(3));
        Assert.Equal(["rank 1", "rank 2", "top 80", "level 6"], heard);
        progress.ResetRank();
        Restart();
        progress = Game.Get<ProgressStateModel>();
        // The 300 experience give rank 2 again although the rank itself was reset.
        Assert.Equal((6, 300, 80, 2), (progress.GetMaxLevel(), progress.GetXp(), progress.GetTopScore(), progress.GetRank()));
    }

    [Fact]
    public void The_best_results_outlive_new_content()
    {
        Game.Get<LevelStateModel>().SetLevel(new LevelStateData { id = "1", score = 9 });
        Restart(newVersion: 2);
        Assert.Equal(9, Game.Get<LevelStateModel>().GetLevel("1").score);
    }

    /// <summary>
    /// Equality is enough here, unlike for ranks: 100 of 100 and 2 of 2 pass. The type has to be
    /// State, and an unknown counter fails even when 0 is asked.
    /// </summary>
    [Theory]
    [InlineData(GameElementType.State, "xp", 100, true)]
    [InlineData(GameElementType.State, "xp", 101, false)]
    [InlineData(GameElementType.Item, "xp", 1, false)]
    [InlineData(GameElementType.State, "kisses", 2, true)]
    [InlineData(GameElementType.State, "kisses", 3, false)]
    [InlineData(GameElementType.State, "dances", 0, false)]
    public void A_restriction_is_met_by_as_much_as_it_asks(GameElementType type, string key, int value, bool met)
    {
        var progress = Game.Get<ProgressStateModel>();
        progress.IncreaseXp(100);
        progress.IncreaseProgress("kisses", 2);
        Assert.Equal(met, progress.VerifyRestriction(new GameElementData(type, key, value)));
    }

    [Fact]
    public void Counters_keep_their_type_unless_they_are_given_another()
    {
        var progress = Game.Get<ProgressStateModel>();
        // There is no counter yet, and a reset does not create one.
        Assert.False(progress.ResetProgress("kisses", 1));
        progress.SetProgress("kisses", 1, GameElementType.Item);
        // SetProgress leaves the type of an existing counter alone, so it remains Item.
        progress.SetProgress("kisses", 2, GameElementType.State);
        Assert.Equal(GameElementType.Item, progress.GetProgress("kisses")!.type);
        // Without a type given, the reset puts the counter back to State along with the new value.
        Assert.True(progress.ResetProgress("kisses", 3));
        Assert.Equal((GameElementType.State, 3), (progress.GetProgress("kisses")!.type, progress.GetProgressValue("kisses")));
    }
}

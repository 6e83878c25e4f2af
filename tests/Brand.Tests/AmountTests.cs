/*
 * Checks amounts that stay within bounds, the levels such amounts stand for, and timers. The tests
 * work on the data objects directly, without a host or frames. Those about storing send an object
 * through JsonMapper and look at what comes back, so they also cover which values survive being
 * written.
 */
using Engine;
using Lumora.Content;

namespace Lumora.Tests;

public sealed class AmountTests
{
    /// <summary>Each step is a change: + and - as far as there is room; ! when nothing may change.</summary>
    [Theory]
    [InlineData(10, 0, 12, "+5", 12, 2, 0)]
    [InlineData(12, 0, 12, "+1!", 12, 0, 0)]
    [InlineData(15, 0, 99, "-20", 0, 0, 15)]
    [InlineData(15, 0, 99, "-0!", 15, 0, 0)]
    [InlineData(-5, 0, 10, "", 0, 0, 0)]
    [InlineData(50, 0, 10, "", 10, 0, 0)]
    [InlineData(int.MaxValue, 0, int.MaxValue, "-1000", int.MaxValue, 0, 1000)]
    [InlineData(-2_000_000_000, int.MinValue, 2_000_000_000, "+2000000000", 0, 2_000_000_000, 0)]
    public void Amounts_stay_within_their_bounds(int start, int min, int max, string step, int value, long income, long spending)
    {
        var money = new LumoCurrencyData();
        money.Init(start, min, max);
        if (step.Length > 0)
        {
            // The signs are cut off for the number, while the first character still chooses the
            // direction and a last "!" expects false. An empty step checks Init alone: 50 with a
            // maximum of 10 begins at 10 and counts as neither income nor spending.
            var amount = int.Parse(step.Trim('+', '-', '!'));
            Assert.Equal(!step.EndsWith('!'), step[0] == '+' ? money.Increase(amount) : money.Decrease(amount));
        }
        // The totals count what really moved: 10 "+5" with a maximum of 12 earns 2, and 15 "-20"
        // spends 15. In the last case the room up to the maximum is 4,000,000,000, more than an
        // int holds, so it must not be worked out in one.
        Assert.Equal((value, income, spending), (money.Value, money.TotalIncome, money.TotalSpending));
        var copy = (LumoCurrencyData)money.Clone();
        Assert.Equal((value, min, max, income), (copy.Value, copy.Min, copy.Max, copy.TotalIncome));
    }

    [Fact]
    public void Money_comes_back_from_the_store_as_it_was_and_copies_are_independent()
    {
        var state = new LumoCurrencyStateData { dataDic = { ["hearts"] = new LumoCurrencyData(7), ["gift"] = new LumoCurrencyData { IsInfinity = true } } };
        state.dataDic["hearts"].Increase(5);
        var copy = (LumoCurrencyStateData)state.Clone();
        // Only the source grows after the copy was made. The copy must stay at 7 + 5 = 12 with an
        // income of 5; a shared entry would show 17 and 10.
        state.dataDic["hearts"].Increase(5);
        var read = JsonMapper.FromJson<LumoCurrencyStateData>(JsonMapper.ToJson(copy))!;
        var hearts = read.dataDic["hearts"];
        Assert.Equal((12, 0, int.MaxValue, 5), (hearts.Value, hearts.Min, hearts.Max, hearts.TotalIncome));
        Assert.True(read.dataDic["gift"].IsInfinity);
        Assert.Equal("lumoCurrencyState: data cout [2]", read.ToLogString());
    }

    /// <summary>
    /// Even levels are 10 wide from 100 on and run from 1 to 5. Uneven ones are 10, 20 and 30 wide
    /// from 0 on, and their levels run from 0 to 9. When not rising, the values go down from the
    /// start.
    /// </summary>
    private static LumoNumericalLevelConfigData Levels(string kind, bool rises) => kind == "even"
        ? new LumoNumericalLevelFixedIntervalConfigData(10, 100, rises, 1, 5)
        : new LumoNumericalLevelNonFixedIntervalConfigData([10, 20, 30], 0, rises, 0, 9);

    [Theory]
    [InlineData("even", true, 125, 3, 0.5f)]
    [InlineData("even", true, 95, 1, 0)]
    [InlineData("even", true, 1000, 5, 1)]
    [InlineData("even", false, 75, 3, 0.5f)]
    [InlineData("uneven", true, 29, 1, 0.95f)]
    [InlineData("uneven", true, 75, 3, 0.5f)]
    [InlineData("uneven", false, -75, 3, 0.5f)]
    [InlineData("uneven", true, -1, 0, 0)]
    [InlineData("uneven", true, int.MinValue, 0, 0)]
    public void Values_stand_for_levels(string kind, bool rises, int value, int level, float progress)
    {
        var amount = new LumoNumericalLevelData();
        // The widest bounds let values such as -75 reach the levels unchanged.
        amount.Init(value, int.MinValue, int.MaxValue);
        amount.LevelConfigData = Levels(kind, rises);
        // Even, 125: two whole steps above 100 give level 3, and 5 of the next 10 give 0.5.
        // Uneven, 29: past the first 10, so level 1, with 19 of 20 done.
        Assert.Equal((level, progress), (amount.CurrLevel, amount.CurrLevelProgress));
    }

    [Fact]
    public void Levels_go_on_before_the_first_and_after_the_last()
    {
        var (up, down) = (Levels("uneven", true), Levels("uneven", false));
        // The index isn't held within the levels as CurrLevel is. The data are where a level
        // starts and how wide it is; outside the list the first and last widths repeat, so index 3
        // starts at 10 + 20 + 30 = 60 and is 30 wide again.
        Assert.Equal((-1, (-10, 10)), (up.GetLevelIndexByValue(-1), up.GetLevelDataByIndex(-1)));
        Assert.Equal((3, (60, 30)), (up.GetLevelIndexByValue(60), up.GetLevelDataByIndex(3)));
        Assert.Equal((3, (-60, 30)), (down.GetLevelIndexByValue(-61), down.GetLevelDataByIndex(3)));
        var even = Levels("even", true);
        // Full means that the last level is done too, 100 + 5 * 10 = 150.
        Assert.Equal((true, false, true, false), (even.LevelIsFull(150), even.LevelIsFull(149), even.LevelIsEmpty(99), even.LevelIsEmpty(100)));
        var countdown = new LumoNumericalLevelFixedIntervalConfigData(10, 0, true, 5, 1);
        // From 5 down to 1: a value of 25 has two whole steps behind it, 5 - 2 = 3, and 99 stops
        // at 1.
        Assert.Equal((5, 3, 1), (countdown.GetLevelByValue(0), countdown.GetLevelByValue(25), countdown.GetLevelByValue(99)));
    }

    [Fact]
    public void A_countdown_ends_at_its_moment_also_after_a_restart()
    {
        var timer = new LumoTimerData(TimeSpan.FromSeconds(90), "Come back!");
        // A timer that was never started counts as having reached its target.
        Assert.Equal(("00:01:30", true), (timer.IntervalString, timer.IsTargetReached));
        timer.StartTimer();
        timer.ChangeInterval(TimeSpan.FromSeconds(30), changeTarget: true);
        var read = JsonMapper.FromJson<LumoTimerData>(JsonMapper.ToJson(timer))!;
        // The target moved along with the interval, from 90 to 30 seconds ahead. Ten seconds are
        // left for a slow run.
        Assert.InRange(read.TargetTime - DateTime.Now, TimeSpan.FromSeconds(20), TimeSpan.FromSeconds(30));
        Assert.False(read.IsTargetReached);
        // At most 30 seconds were left, so 31 fewer lie in the past.
        read.ChangeTarget(TimeSpan.FromSeconds(-31));
        Assert.True(read.IsTargetReached);
        read.IntervalString = "1.02:00:00";
        // Text that is no time span leaves the 26 hours from before. Below, "1:30" is read as
        // hours and minutes, and a lone "2" as days.
        read.IntervalString = "soon";
        Assert.Equal(TimeSpan.FromHours(26), read.IntervalTime);
        read.IntervalString = "1:30";
        Assert.Equal(TimeSpan.FromMinutes(90), read.IntervalTime);
        read.IntervalString = "2";
        Assert.Equal(TimeSpan.FromDays(2), read.IntervalTime);
    }
}

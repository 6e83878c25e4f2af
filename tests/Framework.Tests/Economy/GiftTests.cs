/*
 * Checks which gift a series gives at which time, what factors and weights do to it, how mystery
 * boxes open and how the next gift is counted down to. Gifts come from GiftTables, where the
 * amount paid mostly tells which gift it was. The base class gives each test a game in a new
 * folder, and tests that depend on time set the server clock first.
 */
using Zelvora.Economy;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class GiftTests : EconomyTests
{
    private RewardService Gifts => Game.Get<RewardService>();

    /// <summary>Each collection is DAY@HOUR; 0 means that there was no gift.</summary>
    [Theory]
    [InlineData("calendar", "1@10 2@9 2@10 3@10 4@9 4@10 5@10 6@10", "1 0 2 3 0 4 5 1")]
    [InlineData("calendar", "1@10 4@10 9@10", "1 3 1")]
    [InlineData("streak", "1@10 2@9 2@10 3@23 5@1 6@1 8@1 9@1", "1 0 2 3 1 2 1 2")]
    [InlineData("queue", "1@10 2@9 2@10 9@10 20@10", "1 0 2 3 1")]
    [InlineData("queue", "30@10 2@10 2@11 3@10", "1 2 0 3")]
    [InlineData("ages", "1@10 2@10", "1 0")]
    [InlineData("empty", "1@10", "0")]
    [InlineData("locked", "1@10", "0")]
    [InlineData("unknown", "1@10", "0")]
    public void Each_kind_gives_its_gifts_by_days(string series, string collections, string expected)
    {
        // A day means 24 hours: 2@9 is 23 hours after 1@10 and gives 0, 2@10 gives the next gift.
        // The streak falls back to gift 1 after the 48 hours from 6@1 to 8@1, while the queue goes
        // on with gift 3 even after a week. The delay in "ages" is far more days than a date can
        // hold, and it still has to mean waiting.
        var collected = new List<int>();
        foreach (var collection in collections.Split(' '))
        {
            var at = collection.Split('@');
            SetTime(new DateTime(2026, 5, int.Parse(at[0]), int.Parse(at[1]), 0, 0, DateTimeKind.Local));
            collected.Add(Gifts.CollectReward(series).Sum(static element => element.value));
            // A new game after each collection proves that the history is read from the store. The
            // clock is set again in the next turn for the same reason.
            Restart();
        }
        Assert.Equal(expected, string.Join(' ', collected));
        Assert.Equal(collected.Sum(), Game.Get<CurrencyStateModel>().GetCurrencyAmount("soft"));
    }

    /// <summary>
    /// The video doubles one gift, while the factor of 1.5 for friends stays. Single takes the
    /// greater of the two, 5 * 2 = 10, and double multiplies them, 5 * 2 * 1.5 = 15; after that 7.5
    /// is rounded to 8.
    /// </summary>
    [Theory]
    [InlineData("single", "10 8 8")]
    [InlineData("double", "15 8 8")]
    public void A_video_makes_one_gift_greater_and_friends_all_that_follow(string series, string expected)
    {
        Gifts.ActivateRVFactor(series);
        Gifts.ActivateSocialFactor("any");
        Assert.Equal(expected, string.Join(' ', Enumerable.Range(0, 3).Select(_ => Gifts.CollectReward(series)[0].value)));
        // The factors must not leak into the configuration, which still says 5.
        Assert.Equal(5, Gifts.RewardsList(series)[0].rewards[0].value);
    }

    /// <summary>
    /// The weights 1 1 2 add up to 4, so 0.5 points at 2, the very end of the second item, and a
    /// little more falls into the third. Without any weight to draw from the result is null, shown
    /// here as -1.
    /// </summary>
    [Theory]
    [InlineData("1 1 2", 0.5f, 1)]
    [InlineData("1 1 2", 0.5000001f, 2)]
    [InlineData("0 0", 0.5f, -1)]
    [InlineData("", 0.5f, -1)]
    public void A_draw_follows_the_weights(string weights, float at, int expected)
    {
        var items = weights.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static weight => new RewardItemConfigData { weight = int.Parse(weight) }).ToList();
        Assert.Equal(expected, Gifts.Draw(items, at) is { } drawn ? items.IndexOf(drawn) : -1);
    }

    [Fact]
    public void Only_what_stands_in_the_subset_is_drawn_and_a_subset_may_ask_for_too_many()
    {
        // The ghost is no gift of the series, so queue_2 remains. Skipping the check for
        // eligibility allows five collections without a day between them.
        for (var i = 0; i < 5; i++) Assert.Equal("queue_2", Gifts.CollectRandomReward("queue", ["queue_2", "ghost"], checkIfEligible: false).rewardItemId);
        Assert.Single(Gifts.CollectImmediateRandomReward("queue"));
        // This one does check, and the day since the last collection has not passed.
        Assert.Empty(Gifts.CollectRandomReward("queue"));
        Assert.Null(Gifts.CollectRandomReward("queue", 2).rewardItemId);
        // Asking for 99 of a series with 3 gifts still draws one.
        Assert.NotNull(Gifts.CollectRandomReward("gifts", 99).rewardItemId);
    }

    [Fact]
    public void A_box_is_used_up_only_when_it_opens()
    {
        var opened = new List<MysteryBoxData>();
        Game.Get<MysteryBoxOpenedSignal>().AddListener(opened.Add);
        var box = Game.Get<ItemConfigModel>().GetItem("box")!;
        // The player owns no box yet, so nothing opens and no signal comes.
        Open(box);
        Assert.Empty(opened);

        Game.Get<InventoryStateModel>().IncreaseQuantity("box", 2);
        Open(box);
        Assert.Equal(("soft 7, box 1", "surprise_1"), (Owned(), opened[0].rewardItemId));
        // The series makes one wait an hour, so this second opening finds no gift. The signal
        // still comes, but without an id, and the box is kept.
        Open(box);
        Assert.Equal(("soft 7, box 1", null), (Owned(), opened[1].rewardItemId));
        // Doubling pays the contents once more: 7 for the first box and nothing for the second,
        // which had no gift.
        foreach (var contents in opened) Game.Get<DoubleUpMysteryBoxSignal>().Dispatch(contents);
        Assert.Equal("soft 14, box 1", Owned());

        // Neither an item that is no box nor a box that points at a series of another kind may
        // open, so the count stays at 2.
        foreach (var id in (string[])["veil", "purse"]) Open(Game.Get<ItemConfigModel>().GetItem(id)!);
        box.itemTypeKey = "queue";
        Open(box);
        Assert.Equal(2, opened.Count);

        // A blank was drawn: that is what was in the box.
        box.itemTypeKey = "blank";
        Open(box);
        Assert.Equal(("blank_1", 0), (opened[2].rewardItemId, Game.Get<InventoryStateModel>().GetQuantity("box")));
    }

    [Fact]
    public void The_next_gift_is_counted_down_to()
    {
        var ticker = new TickerService
        {
            serverTime = Game.Get<ServerTime>(), networkCheck = new(), onTimerLoopCompleteSignal = new(), routineRunner = Game.Get<Kernel.IRoutineRunner>(),
            rewardConfigModel = Game.Get<RewardConfigModel>(), rewardStateModel = Game.Get<RewardStateModel>(),
        };
        var noon = new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Local);
        SetTime(noon);
        ticker.Init();
        Assert.Equal((0, true, false), (ticker.RewardTimerCooldown(), ticker.RewardTimerExpired(), ticker.IsTimerRunning("any")));
        Gifts.CollectReward("gifts");
        // The series has delays of 1 and 2 hours, and after the first gift the second one applies:
        // 7200 seconds.
        Assert.Equal((7200, false), (ticker.RewardTimerCooldown(), ticker.RewardTimerExpired()));
        SetTime(noon.AddMinutes(30));
        ticker.StartRewardTimer();
        // Half an hour later 7200 - 1800 = 5400 seconds remain. The counter writes them as 90
        // minutes and does not turn them into hours.
        Assert.Equal((7200, 5400, false, "90:00"),
            (ticker.GetRewardDelayInSeconds(), ticker.RewardTimerCooldown(), ticker.RewardTimerExpired(), ticker.TimerCounter(TickerService.RewardTimerID)));
        SetTime(noon.AddHours(2));
        Assert.True(ticker.RewardTimerExpired());
    }

    private void Open(ItemConfigData box) => Game.Get<OpenMysteryBoxSignal>().Dispatch(box);

    private void SetTime(DateTime local) => Game.Get<ServerTime>().Set(ServerTime.ToServerString(local));
}

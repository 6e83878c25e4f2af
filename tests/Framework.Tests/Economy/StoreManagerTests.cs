/*
 * Checks buying through the store: single items, packs and upgrades, and whether anything is left
 * to buy. The tests put soft and hard currency into the inherited Game, buy, and compare the
 * result code and the text from Owned(). That text leaves out what has run down to zero, so a name
 * missing from an expected string means that nothing of it is left. ResultOf turns a purchase
 * promise into its plain result code.
 */
using Engine;
using Zelvora.Economy;

namespace Zelvora.Tests;

public sealed class StoreManagerTests : EconomyTests
{
    /// <summary>
    /// The rows imply the prices: veil takes 30 soft (40 to 10), shoes 20, one hard buys three
    /// roses, and purse turns 20 soft into 50 hard (1 + 50 = 51). Refused rows expect the balance
    /// exactly as it was earned.
    /// </summary>
    [Theory]
    [InlineData("veil", 40, 0, BuyItemResultCode.Success, "soft 10, veil 1")]
    [InlineData("veil", 20, 9, BuyItemResultCode.InsufficientCurrency, "soft 20, hard 9")]
    [InlineData("shoes", 15, 0, BuyItemResultCode.InsufficientCurrency, "soft 15")]
    [InlineData("shoes", 20, 0, BuyItemResultCode.Success, "shoes 1")]
    [InlineData("arch", 40, 0, BuyItemResultCode.RestrictionsNotMet, "soft 40")]
    [InlineData("ring", 0, 5, BuyItemResultCode.InsufficientCurrency, "hard 5")]
    [InlineData("rose", 0, 5, BuyItemResultCode.Success, "hard 4, rose 3")]
    [InlineData("purse", 20, 1, BuyItemResultCode.Success, "hard 51")]
    [InlineData("gift", 40, 0, BuyItemResultCode.Error, "soft 40")]
    [InlineData("mixed", 40, 0, BuyItemResultCode.Error, "soft 40")]
    [InlineData("negative", 40, 0, BuyItemResultCode.Error, "soft 40")]
    [InlineData("ghost", 40, 0, BuyItemResultCode.Error, "soft 40")]
    public void An_item_is_sold_for_its_whole_price_or_refused_with_the_reason(string item, int soft, int hard, BuyItemResultCode result, string owned)
    {
        Game.Earn("soft", soft);
        Game.Earn("hard", hard);
        Assert.Equal(result, ResultOf(Game.Get<IStoreManager>().BuyItem(item, CurrencyType.VirtualCurrency)));
        // What is owned is read only after a restart, so the outcome must also have been saved.
        Restart();
        Assert.Equal(owned, Owned());
    }

    /// <summary>
    /// From 40 soft, party takes 35, the first desk 5 and the second 6 (40 - 5 - 6 = 29). With the
    /// second desk the star moves from desk_1 to desk_2, and a third has nothing to upgrade to.
    /// </summary>
    [Theory]
    [InlineData("party", BuyItemResultCode.Success, "soft 5, hard 50, veil 1, gift 1")]
    [InlineData("one", BuyItemResultCode.Success, "soft 10, veil 1")]
    [InlineData("desk", BuyItemResultCode.Success, "soft 35, desk_1* 1")]
    [InlineData("desk desk", BuyItemResultCode.Success, "soft 29, desk_1 1, desk_2* 1")]
    [InlineData("desk desk desk", BuyItemResultCode.Error, "soft 29, desk_1 1, desk_2* 1")]
    [InlineData("party party", BuyItemResultCode.InsufficientCurrency, "soft 5, hard 50, veil 1, gift 1")]
    [InlineData("unpriced", BuyItemResultCode.Error, "soft 40")]
    [InlineData("torn", BuyItemResultCode.Error, "soft 40")]
    [InlineData("empty", BuyItemResultCode.Error, "soft 40")]
    [InlineData("nothing", BuyItemResultCode.Error, "soft 40")]
    [InlineData("ghost", BuyItemResultCode.Error, "soft 40")]
    public void A_pack_comes_whole_and_an_upgrade_takes_the_place_of_the_last(string groups, BuyItemResultCode last, string owned)
    {
        Game.Earn("soft", 40);
        // The groups are bought in order from one balance. Only the last result is compared, so
        // earlier purchases show just in what is owned.
        Assert.Equal(last, Array.ConvertAll(groups.Split(' '), group => ResultOf(Game.Get<StoreManager>().BuyItemGroup(group)))[^1]);
        Assert.Equal(owned, Owned());
    }

    [Fact]
    public void Something_is_left_to_buy_while_the_player_can_pay_what_isnt_owned_yet()
    {
        var store = Game.Get<IStoreManager>();
        Game.Earn("soft", 4);
        Assert.False(store.AnyItemAvailableToBuy(CurrencyType.AutoDetect));
        Game.Earn("soft", 1);
        Assert.True(store.AnyItemAvailableToBuy(CurrencyType.AutoDetect));
        // No price is in a currency of that name.
        Assert.False(store.AnyItemAvailableToBuy(CurrencyType.VirtualCurrency));
        store.BuyItem("desk_1", CurrencyType.AutoDetect);
        // The 5 soft went on desk_1. Having 5 again isn't enough, because desk_1 is owned now and
        // the next desk costs 6.
        Game.Earn("soft", 5);
        Assert.False(store.AnyItemAvailableToBuy(CurrencyType.AutoDetect));
    }

    [Fact]
    public void What_the_player_lacks_is_told_at_once()
    {
        var lacking = new List<string>();
        Game.Get<RestrictionsNotMetSignal>().AddListener(unmet => lacking.AddRange(unmet.Select(restriction => restriction.key)));
        Game.Get<IStoreManager>().BuyItem("arch", CurrencyType.AutoDetect);
        // Both unmet restrictions arrive without a frame being run, in this order.
        Assert.Equal(["veil", "rank"], lacking);
    }

    [Fact]
    public void When_the_goods_fail_the_price_is_back()
    {
        Game.Earn("soft", 40);
        // The failing command comes after the one that collects the goods, so the purchase breaks
        // once the price has been dealt with. Neither a lower balance nor a veil may remain,
        // before or after the restart.
        Game.Main.CommandBinder.Bind<CollectGameElementsSignal>().To<CollectGameElementsCommand>().To<FailingCommand>();
        Assert.Equal(BuyItemResultCode.Error, ResultOf(Game.Get<IStoreManager>().BuyItem("veil", CurrencyType.AutoDetect)));
        Assert.Equal("soft 40", Owned());
        Restart();
        Assert.Equal("soft 40", Owned());
    }

    private static BuyItemResultCode ResultOf(Promise<BuyItemResult> purchase)
    {
        // Stays null unless the promise calls back before Done returns; a purchase still pending
        // would then fail the test on the next line but one.
        BuyItemResult? result = null;
        purchase.Done(value => result = value);
        return result!.resultCode;
    }

    private sealed class FailingCommand : Command
    {
        public override void Execute() => throw new InvalidOperationException("meant to fail");
    }
}

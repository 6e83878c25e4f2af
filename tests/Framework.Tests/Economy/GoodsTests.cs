/*
 * Checks how currencies, inventory items, progress counters and generic properties react to
 * earning, spending, collecting and reading. Most tests go through the models and signals of the
 * Game that the base class supplies and compare the totals that Owned() puts into text. Where
 * stored state matters, a test calls Restart() and fetches the models again. Element turns short
 * texts such as "soft 5" into the data that the models take.
 */
using System.Globalization;
using Zelvora.Economy;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class GoodsTests : EconomyTests
{
    [Theory]
    [InlineData("soft 5", true, "soft 15", "soft -5, now 15")]
    [InlineData("soft 25", false, "soft 20", "")]
    [InlineData("soft -5", false, "soft 20", "")]
    [InlineData("hard 5", false, "soft 20", "no such currency")]
    [InlineData("soft 15, soft 10", false, "soft 5", "soft -15, now 5")]
    public void Currency_is_taken_whole_or_not_at_all(string amounts, bool taken, string left, string heard)
    {
        // Earned before the listeners are added, so the list holds only what the spending itself
        // causes.
        Game.Earn("soft", 20);
        var signals = new List<string>();
        Game.Get<CurrencyDecreasingSignal>().AddListener(amount => signals.Add($"{amount.key} -{amount.value}"));
        // The decrease and the new balance go into one list, so the order is tested too: "soft -5"
        // has to come before "now 15".
        Game.Get<UpdateCurrencySignal>().AddListener(state => signals.Add($"now {state.currencies[0].value}"));
        Game.Get<InsufficientCurrencySignal>().AddListener(_ => signals.Add("no such currency"));
        // One amount takes the overload for a single element, several take the one for a list. The
        // list is worked through in order: of 20, the first 15 leaves 5, the next 10 no longer
        // fits, and the call returns false.
        var price = amounts.Split(", ").Select(text => Element(GameElementType.Currency, text)).ToList();
        Assert.Equal(taken, price.Count == 1 ? Game.Get<CurrencyStateModel>().DecreaseCurrency(price[0]) : Game.Get<CurrencyStateModel>().DecreaseCurrency(price));
        Assert.Equal((left, heard), (Owned(), string.Join(", ", signals)));
    }

    /// <summary>A start judges the whole save before any model reads it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_to_whom_the_server_has_sent_next_to_nothing_can_still_earn(bool isStartedAnew)
    {
        // Each model is there before the server's answer.
        Assert.Equal((0, 0), (Owned().Length, Game.Get<ProgressStateModel>().GetProgressValue("kisses")));
        Game.Get<RewardStateModel>();
        string[] names = ["currencyState", "inventoryState", "progressState", "rewardState"];
        // The same text serves four states: each model finds its own fields in it, and the lists
        // and xp are null instead of empty.
        foreach (var name in names)
            Assert.True(Game.Get<IGameDB>().SyncState(name, """
                {"currencies": null, "items": null, "progress": null, "xp": null, "maxLevel": 4,
                 "rewards": [{"rewardConfigId": "queue", "rewardItemConfigId": "queue_3", "rewardDate": null}]}
                """));
        // Two ways lead to the same result: a restart loads what was stored, while the signal
        // makes the living models take it over.
        if (isStartedAnew) Restart();
        else Game.Get<SyncStatesSignal>().Dispatch(names);
        Assert.Equal(4, Game.Get<ProgressStateModel>().GetMaxLevel());
        Assert.NotEmpty(Game.Get<RewardService>().CollectReward("queue"));
        Game.Get<InventoryStateModel>().IncreaseQuantity("veil", 2);
        Game.Get<ProgressStateModel>().IncreaseProgress("kisses", 1);
        // The soft 1 comes from the collected reward, as no other call here touches a currency.
        Assert.Equal(("soft 1, veil 2", 1), (Owned(), Game.Get<ProgressStateModel>().GetProgressValue("kisses")));
    }

    [Fact]
    public void A_list_is_sufficient_only_together_and_a_balance_never_wraps_round()
    {
        var currencies = Game.Get<CurrencyStateModel>();
        Game.Earn("soft", 15);
        var ten = new GameElementData(GameElementType.Currency, "soft", 10);
        Assert.True(currencies.SufficientCurrency(ten));
        // 15 covers ten once, but not the 20 that both entries need together.
        Assert.False(currencies.SufficientCurrency([ten, ten]));
        // 15 more than int.MaxValue would wrap to a negative number; the balance stops at the
        // maximum instead.
        Game.Earn("soft", int.MaxValue);
        Assert.Equal(int.MaxValue, currencies.GetCurrencyAmount(CurrenciesType.soft));
        // The list held the same object twice, so adding up must not write the sum into it.
        Assert.Equal(10, ten.value);
    }

    [Fact]
    public void What_is_collected_lies_where_it_belongs_after_a_restart()
    {
        Game.Get<CollectGameElementsSignal>().Dispatch([
            Element(GameElementType.Currency, "soft 50"), Element(GameElementType.Item, "purse 3"), Element(GameElementType.Item, "ghost 1"),
            Element(GameElementType.Item, "veil 2"), Element(GameElementType.State, "kisses 5"),
        ]);
        Restart();
        // Neither purse nor ghost is listed, while 50 hard appear that no element names.
        Assert.Equal("soft 50, hard 50, veil 2", Owned());
        Assert.Equal(5, Game.Get<ProgressStateModel>().GetProgressValue("kisses"));
    }

    [Fact]
    public void An_inventory_has_only_what_the_catalogue_knows_and_keeps_what_was_used_up()
    {
        var inventory = Game.Get<InventoryStateModel>();
        Assert.False(inventory.IncreaseQuantity("ghost", 1));
        Assert.False(inventory.SetItemInUse("veil"));
        Assert.True(inventory.IncreaseQuantity("veil", 2));
        // A refused decrease takes nothing, or the next one could not take both.
        Assert.False(inventory.DecreaseQuantity("veil", 3));
        Assert.True(inventory.DecreaseQuantity("veil", 2));
        // An item used up stays as an entry with quantity 0, so it still counts as had.
        Assert.Equal((1, true, 0), (inventory.ItemsCount(), inventory.HasItem("veil"), inventory.GetQuantity("veil")));
        // Key and amount would fit the inventory; the type Currency alone makes it fail.
        Assert.False(inventory.VerifyRestriction(Element(GameElementType.Currency, "veil 0")));
        Assert.Equal("veil", Assert.Single(inventory.GetItemsByCategory(CurrenciesType.soft)).itemConfigId);
    }

    [Fact]
    public void Reading_a_missing_property_adds_it()
    {
        List<GenericPropertyData> properties = [new() { id = "old", type = PropertyType.Bool, value = "True" }];
        Assert.False(properties.GetBoolProperty("old"));
        Assert.False(properties.GetBoolProperty("new"));
        Assert.Equal("[GenericPropertyData: Id=new, Type=Bool, Value=False]", properties[1].ToString());
        properties.SetProperty("new", true);
        Assert.True(properties.GetBoolProperty("new"));
        properties.SetProperty("new", PropertyType.String, "2.5");
        // An existing property keeps its type Bool although String is passed; only its value is
        // replaced. The read as a number keeps the fraction.
        Assert.Equal((PropertyType.Bool, 2.5f), (properties[1].type, properties.GetIntProperty("new")));
        Assert.Null(properties.GetImageProperty("picture"));
        // Even the read that returned null has added a third entry, of type String.
        Assert.Equal((3, PropertyType.String), (properties.Count, properties[2].type));
    }

    /// <summary>
    /// Expects a key and a whole number with one space between; a sign is allowed, as in "soft -5".
    /// </summary>
    private static GameElementData Element(GameElementType type, string text) => new(type, text.Split(' ')[0], int.Parse(text.Split(' ')[1], CultureInfo.InvariantCulture));
}

/*
 * Checks which label a button shows for a lockable item, how a gift opens the item, and what of a
 * purchase outlives a restart. Lock builds a new button on its own scene object from an item and a
 * lock state model, so a second call with the same id shows what the model knows and not what an
 * earlier button remembers. Gift does this for an item of type RV, and Open works the button and
 * lets the frames pass that the gift takes. Tests that need a model state set it first and then
 * build the button, as the label is read straight after InitState.
 */
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using static Game.Tests.RunningGame;
using static Lumora.Content.LumoLockableStateControl;

namespace Game.Tests;

public sealed class LockTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    private static GameButtonStateControl Lock(LumoLockableItemData item, ILumoLockStateModel? model = null)
    {
        var button = new SceneObject(item.itemId).Add<GameButtonStateControl>();
        button.InitState(item, model ?? The<LumoDressStateModel>());
        return button;
    }

    private static GameButtonStateControl Gift(string id, ILumoLockStateModel? model = null) => Lock(new() { itemId = id, lockType = LumoLockType.RV }, model);

    /// <summary>
    /// The gift is granted only after a wait, so frames have to run before anything is asserted;
    /// another test closes the show after 10 frames and gets nothing.
    /// </summary>
    private void Open(GameButtonStateControl gift)
    {
        gift.Work();
        _game.Player.Frames(310);
    }

    [Theory]
    [InlineData(LumoLockType.Non, 0, 0, LabelState.None)]
    [InlineData(LumoLockType.Unlocked, 3, 0, LabelState.Price)]
    [InlineData(LumoLockType.Level, 0, 3, LabelState.None)]
    [InlineData(LumoLockType.Level, 0, 4, LabelState.Level)]
    [InlineData(LumoLockType.Gold, 0, 0, LabelState.Lock)]
    [InlineData(LumoLockType.RV, 0, 0, LabelState.GetFree)]
    public void A_button_tells_what_keeps_its_item(LumoLockType type, int price, int level, LabelState label)
    {
        // Day 3 is the border for the two Level rows: an item of level 3 has no label, one of
        // level 4 is still kept back.
        The<GameSaveModule>().ScheduleData.CurDayNum = 3;
        var item = new LumoLockableItemData { itemId = "crown", lockType = type, price = price, level = level };
        Assert.Equal(label, Lock(item).m_LabelState);
        The<LumoDressStateModel>().TempUnlockItem("crown");
        // A temporary unlock lifts just the GetFree and Lock labels. The rows with Price and Level
        // keep theirs, so an item of price 3 still has to be paid for.
        Assert.Equal(label is LabelState.GetFree or LabelState.Lock ? LabelState.None : label, Lock(item).m_LabelState);
        // Owning goes further than the temporary unlock: it also clears Price and Level.
        The<LumoDressStateModel>().OwnItem("crown");
        Assert.Equal(LabelState.None, Lock(item).m_LabelState);
    }

    [Fact]
    public void Only_the_calendar_opens_what_belongs_to_a_later_day_but_elsewhere_a_gift_does()
    {
        var cake = new LumoLockableItemData { itemId = "cake", lockType = LumoLockType.Level, level = 9 };
        The<LumoDressStateModel>().TempUnlockItem("cake");
        // Same item and same model for both controls, so the difference comes from the control's
        // type: the base control accepts the temporary unlock of a level item, the game's button
        // keeps the Level label.
        var plain = new SceneObject("Plain").Add<LumoLockableStateControl>();
        plain.InitState(cake, The<LumoDressStateModel>());
        Assert.Equal((LabelState.None, LabelState.Level), (plain.m_LabelState, Lock(cake).m_LabelState));
    }

    [Fact]
    public void A_gift_opens_for_who_waits_and_stays_open_without_its_button()
    {
        var (patient, hasty) = (Gift("veil"), Gift("tie"));
        // The order matters: the show of the first button is still open when the second is worked,
        // and closing it early must leave both items locked, also after the full wait.
        hasty.Work();
        _game.Player.Frames(10);
        patient.Work();
        SceneObject.FindFirst<GiftShow>()!.close!.Click();
        _game.Player.Frames(310);
        Assert.False(hasty.IsPurchased || patient.IsPurchased);

        patient.Work();
        _game.Player.Frames(10);
        // The button goes while its gift is still running. The unlock has to reach the model
        // without it, which a new button for the same id then proves.
        SceneObject.Destroy(patient.Object);
        _game.Player.Frames(310);
        Assert.True(Gift("veil").IsPurchased);
    }

    [Fact]
    public void A_gift_is_for_the_item_that_was_asked_for()
    {
        var button = Gift("veil");
        button.OnReleased += () => Assert.Fail("The tie was not asked for");
        button.Work();
        // The button is handed another item in the middle of the wait. The gift must go to the
        // veil, the id it was asked for, and the handler above must not be called for the tie.
        button.InitState(new() { itemId = "tie", lockType = LumoLockType.RV }, The<LumoDressStateModel>());
        _game.Player.Frames(310);
        Assert.True(Gift("veil").IsPurchased && !button.IsPurchased);
    }

    [Fact]
    public void What_a_gift_has_opened_is_used_at_once()
    {
        var told = new List<string>();
        // With tempUnlockAsOwned off and a price of 4, the gift removes only the lock. The first
        // callback therefore sees the label Price, then OnReleased follows, and the item ends up
        // purchased without a second Work.
        var veil = Lock(new() { itemId = "veil", lockType = LumoLockType.RV, price = 4, tempUnlockAsOwned = false });
        veil.OnRvReleasedAction += () => told.Add(veil.m_LabelState.ToString());
        veil.OnReleased += () => told.Add("used");
        Open(veil);
        Assert.Equal(["Price", "used"], told);
        Assert.True(veil.IsPurchased);
    }

    [Fact]
    public void The_last_gift_of_a_group_opens_the_whole_group_until_the_scene_ends()
    {
        var group = The<GroupItemStateModel>();
        // The group needs two gifts. After the first the third item is still closed; after the
        // second it is open though nobody asked for it.
        group.SwitchGroup("veils", 2);
        var (first, second, third) = (Gift("1", group), Gift("2", group), Gift("3", group));
        Open(first);
        Assert.False(third.IsPurchased);
        Open(second);
        Assert.True(third.IsPurchased);
        group.SwitchGroup("", 0);
        Assert.False(Gift("1", group).IsPurchased);
        group.SwitchGroup("veils", 2);
        // The flags are cleared after the switch back to the same group, so the button below shows
        // that they are gone although the group is the current one.
        group.ClearTempUnlockFlags();
        Assert.False(Gift("1", group).IsPurchased);
    }

    [Fact]
    public void What_was_bought_and_worn_is_there_after_a_power_cut()
    {
        var hat = new LumoLockableItemData { itemId = "hat", price = 5 };
        Lock(hat).Work();
        Assert.True(Lock(hat).IsPurchased);
        The<LumoRoleControl>().CreateTempRole("Girl", "Ada", null, recordDress: true)!.Dress.AddDressItem("bride_dress_001_01");
        // The game gets no chance to save on its way out, so both the purchase and the recorded
        // dress must have been stored when they were made. The services are fetched anew
        // afterwards because the restart replaces the running game.
        _game.Restart(properly: false);
        Assert.True(Lock(hat).IsPurchased);
        Assert.True(The<LumoRoleControl>().CreateTempRole("Girl", "Ada", null, recordDress: true)!.Dress.ItemIsDressed("bride_dress_001_01"));
    }

    /// <summary>
    /// Steps are 50 coins wide and include their upper end: 50 is in the first, 51 starts the next.
    /// 25,000 closes the last step, which begins at 25,000 - 49 = 24,951, and anything above shares
    /// one open name.
    /// </summary>
    [Theory]
    [InlineData(0, "0_50")]
    [InlineData(50, "0_50")]
    [InlineData(51, "51_100")]
    [InlineData(25_000, "24951_25000")]
    [InlineData(25_001, "25000+")]
    public void Purses_are_named_by_steps(int coins, string name) => Assert.Equal(name, GameGlobalData.GetCoinsBallance(coins));
}

using Engine;
using Lumora.App;
using Lumora.Content;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class LockTests : IDisposable
{
    private readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    private sealed class DayLock : LumoLockableStateControl
    {
        protected override int GetGameLevel() => 3;

        protected override string LevelText(int level) => "";
    }

    private static DayLock Lock(string id, LumoLockType type, int level = 0, int price = 0)
    {
        var button = new SceneObject(id).Add<DayLock>();
        button.InitState(new LumoLockableItemData { itemId = id, lockType = type, level = level, price = price }, The<LumoDressStateModel>());
        return button;
    }

    [Fact]
    public void A_gift_opens_for_who_waits_and_stays_open_without_its_button()
    {
        var (patient, hasty) = (Lock("veil", LumoLockType.RV), Lock("tie", LumoLockType.RV));
        Assert.Equal(LumoLockableStateControl.LabelState.GetFree, patient.Label);
        hasty.TryUnlock();
        _game.Player.Frames(10);
        SceneObject.FindFirst<GiftShow>()!.close.Click();
        _game.Player.Frames(300);
        Assert.False(hasty.IsPurchased);

        patient.TryUnlock();
        _game.Player.Frames(10);
        SceneObject.Destroy(patient.Object);
        _game.Player.Frames(300);
        Assert.True(Lock("veil", LumoLockType.RV).IsPurchased);
    }

    [Fact]
    public void What_was_bought_and_worn_is_there_after_a_power_cut()
    {
        var hat = Lock("hat", LumoLockType.Non, price: 5);
        hat.TryUnlock();
        Assert.True(hat.IsPurchased);
        Assert.True(Lock("shawl", LumoLockType.Level, level: 3).IsPurchased);
        Assert.False(Lock("crown", LumoLockType.Level, level: 4).IsPurchased);
        The<LumoRoleControl>().CreateTempRole("Girl", "Ada", null, recordDress: true)!.Dress.AddDressItem("bride_dress_001_01");
        _game.Restart(properly: false);
        Assert.True(Lock("hat", LumoLockType.Non, price: 5).IsPurchased);
        Assert.True(The<LumoRoleControl>().CreateTempRole("Girl", "Ada", null, recordDress: true)!.Dress.ItemIsDressed("bride_dress_001_01"));
    }
}

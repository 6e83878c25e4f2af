using Engine;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class BouquetLessonTests
{
    private static WGFlowerPlayButton Wreath => SceneObject.FindFirst<WGFlowerPlayButton>(includeInactive: true)!;

    private static bool HasHand => SceneObject.FindFirst<SimpleClickGuide>() is not null;

    /// <summary>A late day, on which the wreath closes fast.</summary>
    [Theory]
    [InlineData(false, 1.5f)]
    [InlineData(true, 0.8f)]
    public void Until_the_first_catch_a_hand_shows_when_to_touch_and_the_wreath_takes_its_time(bool hasCaught, float seconds)
    {
        using var game = new WeddingGame(LumoSceneID.WeddingFlower, () =>
            (The<GameSaveModule>().ScheduleData.CurDayNum, The<GameRoleStateModel>().HasCaughtBouquet) = (30, hasCaught));
        game.Player.Seconds(0.5);
        Assert.Equal((seconds, !hasCaught), (Wreath.m_Time, HasHand));
        if (!hasCaught) game.Player.Tap(InterfaceSpace.ToScreen(Wreath.Transform.Position));
        Assert.Equal(hasCaught, The<GameRoleStateModel>().HasCaughtBouquet);

        Assert.True(game.Player.Until(static () => Time.Scale < 1, 10));
        Assert.False(HasHand);
        game.Player.Seconds(seconds * 0.6);
        game.Player.Tap(InterfaceSpace.ToScreen(Wreath.Transform.Position));
        Assert.True(The<GameRoleStateModel>().HasCaughtBouquet);
    }

    [Fact]
    public void Who_only_watches_at_first_gets_another_turn_and_a_hand()
    {
        using var game = new WeddingGame(LumoSceneID.WeddingFlower);
        Assert.True(game.Player.Until(static () => Time.Scale < 1, 10));
        game.Player.Seconds(2.5);
        Assert.True(HasHand);
        game.Player.Tap(InterfaceSpace.ToScreen(Wreath.Transform.Position));
        Assert.Equal((true, false), (The<GameRoleStateModel>().HasCaughtBouquet, HasHand));
    }
}

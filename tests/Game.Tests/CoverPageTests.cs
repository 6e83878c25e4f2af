/*
 * Plays the cover page: its start button leads into the office, and the couple on it answers a
 * touch. Both tests first wait until the button is active and touch is on, since the page isn't
 * ready as soon as the game is open.
 */
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Platform;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class CoverPageTests
{
    [Fact]
    public void Only_the_first_way_into_the_office_begins_a_session()
    {
        using var player = PlayedDaysTests.Open();
        var sessions = 0;
        The<PublishingSessionStartSignal>().AddListener(() => sessions++);
        The<GameRoleStateModel>().IsIntroFinished = true;
        // The first visit brings the count to 1 and the second must leave it there. Going back at
        // the end of the turn lets the wait above the click find the button again.
        for (var visit = 0; visit < 2; visit++)
        {
            Assert.True(player.Until(static () => Start is { IsActiveAndEnabled: true } && LumoMainController.Instance.TouchEnable, 20));
            Start!.OnButtonClick();
            Assert.True(player.Until(static () => SceneHost.Active!.Name == "Map" && LumoMainController.Instance.TouchEnable, 20));
            Assert.Equal(1, sessions);
            LumoMainController.EnterScene(LumoSceneID.CoverPage);
        }
    }

    [Fact]
    public void The_couple_waves_at_a_finger()
    {
        using var player = PlayedDaysTests.Open();
        Assert.True(player.Until(static () => Start is { IsActiveAndEnabled: true } && LumoMainController.Instance.TouchEnable, 20));
        var couple = The<GameCoupleControl>();
        Assert.True(OfficeTests.Answers(player, couple.Girl!, "couple_hello"));
        // Only the girl was handed to the check, yet the boy must wave too.
        Assert.Equal("couple_hello", couple.Boy!.Animation.CurrAnimData?.AnimName);
    }

    /// <summary>
    /// Looked up anew at each use, and null while no such button is there.
    /// </summary>
    private static LumoUINormalButton? Start => SceneObject.FindAll<LumoUINormalButton>().Find(static b => b.ButtonKey == "StartGame");
}

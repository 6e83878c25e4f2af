/*
 * Plays the cover page on a headless host: entering the office, waving at the couple, the back key
 * and leaving the intro film. The tests open the host through PlayedDaysTests.Open and wait until
 * the start button is active and touch is enabled before they press anything. They then advance
 * the player's time and check the active scene, popups, animations or signals.
 */
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Platform;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class CoverPageTests
{
    [Fact]
    public void Only_the_first_way_into_the_office_begins_a_session()
    {
        using var player = PlayedDaysTests.Open();
        // The listener stays on the signal through both visits, so a second session would raise
        // the count to 2 and fail the check in the second round.
        var sessions = 0;
        The<PublishingSessionStartSignal>().AddListener(() => sessions++);
        // Lets the button lead to the map. The film test below leaves this unset and gets the
        // intro instead.
        The<GameRoleStateModel>().IsIntroFinished = true;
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
        // The button comes first.
        Assert.True(player.Until(() => couple.Girl is { Object.ActiveInHierarchy: true } && Camera.Main is not null, 5));
        Assert.True(OfficeTests.Answers(player, couple.Girl!, "couple_hello"));
        Assert.Equal("couple_hello", couple.Boy!.Animation.CurrAnimData?.AnimName);
    }

    [Fact]
    public void The_back_key_asks_before_the_game_ends()
    {
        using var player = PlayedDaysTests.Open();
        Assert.True(player.Until(static () => Start is { IsActiveAndEnabled: true } && LumoMainController.Instance.TouchEnable, 20));
        for (var press = 1; press <= 4; press++)
        {
            player.Back();
            player.Seconds(1);
            // Odd presses open the question and even ones close it again, so after four presses
            // nothing is showing and the game has not been asked to quit. The fifth press below
            // opens it once more, to reach its LeaveGame button.
            Assert.Equal((false, press % 2 == 1), (Host.QuitAsked, LumoMainController.isPopupShowing));
        }
        player.Back();
        player.Seconds(1);
        SceneObject.FindAll<LumoUINormalButton>().Find(static b => b.ButtonKey == "LeaveGame")!.OnButtonClick();
        Assert.True(Host.QuitAsked);
    }

    [Fact]
    public void Who_leaves_the_film_takes_the_designers_words_along()
    {
        using var player = PlayedDaysTests.Open();
        Assert.True(player.Until(static () => Start is { IsActiveAndEnabled: true } && LumoMainController.Instance.TouchEnable, 20));
        Start!.OnButtonClick();
        // Waits for one particular clip of the film, then goes a little way into it, so that the
        // back key arrives in the middle of a scene.
        Assert.True(player.Until(static () => SceneObject.FindAll<LumoRoleEntity>().Exists(static p => p.Animation.CurPlayingClip?.Name == "intro_sc06"), 60));
        player.Seconds(0.8);
        player.Back();
        player.Seconds(4);
        Assert.Equal("CoverPage", SceneHost.Active!.Name);
        // Comparing with true lets two outcomes pass: no overlay exists (null), or its story root
        // is inactive (false).
        Assert.NotEqual(true, SceneObject.FindFirst<FtueOverlay>(includeInactive: true)?._storyRoot.ActiveSelf);
    }

    /// <summary>
    /// Searched anew on each use, because changing scenes replaces the button. It is null while no
    /// such button is found.
    /// </summary>
    private static LumoUINormalButton? Start => SceneObject.FindAll<LumoUINormalButton>().Find(static b => b.ButtonKey == "StartGame");
}

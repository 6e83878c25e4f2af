/*
 * Checks the guides that show the player what to do: the drag guide, the arrow tip, the touch
 * mask, the finger and the end of the tutorial. Most tests open a headless host, start a guide and
 * advance the time in small steps, reading whether its objects are active and where they are. The
 * last one uses a RunningGame, because it has to restart and look at the saved progress.
 */
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Tests;

public sealed class GuideTests
{
    [Fact]
    public void A_drag_is_shown_as_often_as_asked_and_then_leaves()
    {
        using var player = PlayedDaysTests.Open();
        var guide = LumoLoad.Instantiate<DragGuideControl>(DragGuideControl.TemplatePath)!;
        guide.GuideTimes = 2;
        guide.ShowGuide(Vector3.Zero, Vector3.UnitX);
        var reached = 0;
        var wasThere = false;
        for (var i = 0; i < 80 && guide.ShowingGuide; i++)
        {
            player.Seconds(0.1);
            var isThere = guide.Transform.Position.X > 0.99f;
            // Counts arrivals, not samples: while the guide rests at the end, wasThere keeps it
            // from being counted again. The loop gives up after 80 steps of 0.1 seconds.
            if (isThere && !wasThere) reached++;
            wasThere = isThere;
        }
        Assert.Equal(2, reached);
        Assert.False(guide.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(GuideArrowType.Up, 0, 1, 180)]
    [InlineData(GuideArrowType.Down, 0, -1, 0)]
    [InlineData(GuideArrowType.Left, -1, 0, -90)]
    [InlineData(GuideArrowType.Right, 1, 0, 90)]
    public void A_tip_blinks_eight_times_beside_its_arrow(GuideArrowType type, float x, float y, float turn)
    {
        using var player = PlayedDaysTests.Open();
        var guide = QVGuideManager.Create();
        guide.targetCircle.Transform.LocalPosition = new Vector3(100, 200, 0);
        var place = guide.targetCircle.Transform.Position;
        // Shown twice, it is still one tip.
        guide.ShowTip(place, GuideArrowType.Left);
        player.Seconds(0.6);
        guide.ShowTip(place, type);
        // The arrow moves towards the circle, from 140 away to 80 away on its own side. For Up,
        // with the circle at (100, 200), that is from (100, 340) to (100, 280).
        Assert.Equal(new Vector3(100 + 140 * x, 200 + 140 * y, 0), guide.targetArrow.from);
        Assert.Equal(new Vector3(100 + 80 * x, 200 + 80 * y, 0), guide.targetArrow.end);
        // Compares the angles modulo 360, so -90 and 270 count as the same turn.
        Assert.Equal(0, MathF.IEEERemainder(turn - guide.targetArrow.Transform.LocalEuler.Z, 360), 2);
        var changes = 0;
        var wasSeen = false;
        for (var frame = 0; frame < 4.1 * 60; frame++)
        {
            player.Frames(1);
            // Switching on and switching off count one each, and wasSeen starts as false. Eight
            // changes are therefore four times on and four times off.
            if (guide.targetCircle.ActiveSelf != wasSeen) changes++;
            wasSeen = guide.targetCircle.ActiveSelf;
        }
        Assert.Equal((8, true), (changes, guide.targetArrow.Object.ActiveSelf));
        player.Seconds(0.3);
        Assert.Equal((false, false), (guide.targetCircle.ActiveSelf, guide.targetArrow.Object.ActiveSelf));
    }

    [Fact]
    public void Only_what_the_guide_points_at_can_be_touched()
    {
        using var player = PlayedDaysTests.Open();
        var guide = QVGuideManager.Create();
        var middle = InterfaceSpace.ToWorld(new Vector2(900, 500));
        guide.ShowTouch(middle, new Vector2(200, 100));
        player.Frames(2);
        bool IsBlocked(float x, float y) => HitTest.At(new Vector2(x, y)) is { Name: "Sheet" };
        // The opening is 200 by 100 around (900, 500), so it reaches from 800 to 1000 and from 450
        // to 550. These points lie just inside it; those in the next check lie just outside or
        // near the edges of the screen.
        Assert.False(IsBlocked(900, 500) || IsBlocked(805, 455) || IsBlocked(995, 545));
        Assert.True(IsBlocked(900, 560) && IsBlocked(900, 440) && IsBlocked(790, 500) && IsBlocked(1010, 500) && IsBlocked(3, 3) && IsBlocked(1362, 764));
        guide.Stop();
        player.Frames(2);
        Assert.False(IsBlocked(3, 3));
    }

    [Fact]
    public void A_finger_swipes_three_times_and_a_hand_drags_as_often()
    {
        using var player = PlayedDaysTests.Open();
        var guide = QVGuideManager.Create();
        guide.ShowFinger(Vector3.Zero, Vector3.UnitX, loop: false);
        guide.Drag.Play(Vector3.Zero, Vector3.UnitX, loop: false);
        player.Seconds(3.9);
        Assert.True(guide.targetFinger.ActiveSelf);
        player.Seconds(0.2);
        Assert.False(guide.targetFinger.ActiveSelf);
        Assert.True(guide.Drag.Object.ActiveSelf);
        // Brings the total time to 7.1 seconds: three drags of 2.2 seconds and half a second to
        // spare, less the 4.1 that have already passed.
        player.Seconds(3 * 2.2 + 0.5 - 4.1);
        Assert.False(guide.Drag.Object.ActiveSelf);
    }

    [Fact]
    public void A_completed_job_ends_the_tutorial_for_good()
    {
        using var game = new RunningGame();
        // Touch is switched off first, so the check after the signal proves that completing the
        // job gives it back.
        LumoMainController.Instance.SetTouchEnable(false);
        RunningGame.The<FTUEGuideSignal>().Dispatch(FtueSubStep.FtueSub_completejob);
        Assert.True(LumoMainController.Instance.TouchEnable);
        // The restart is not a proper one, so the finished tutorial must have been saved when the
        // signal was handled, not when the game is closed.
        game.Restart(properly: false);
        var player = RunningGame.The<GameRoleStateModel>();
        Assert.Equal((true, FtueStep.Ftue_ResultPanel), (player.IsFtueFinished, player.FtueCurStep));
    }
}

/*
 * Checks when the game listens to touch and what a tap does that nothing hears. Touch is free only
 * while the main switch is on and no block from BlockTouch is outstanding; a block ends by Dispose
 * or with the owner or movement it was tied to. The tests run in a started game and advance its
 * frames so that routines and movements take effect.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Lumora.Tests;

public sealed class TouchTests() : StartedGame<OneScene>(OneScene.Register)
{
    private static bool IsFree => LumoMainController.Instance.TouchEnable;

    [Fact]
    public void The_last_of_overlapping_blocks_frees_touch()
    {
        var (first, second) = (LumoMainController.BlockTouch(), LumoMainController.BlockTouch());
        first.Dispose();
        // Disposing a block twice counts once; otherwise this would release the second block as
        // well.
        first.Dispose();
        LumoMainController.Instance.SetTouchEnable(true);
        Assert.False(IsFree);
        LumoMainController.Instance.SetTouchEnable(false);
        // The switch is a flag, not a counter: one switching on undoes both of these.
        LumoMainController.Instance.SetTouchEnable(false);
        second.Dispose();
        Assert.False(IsFree);
        LumoMainController.Instance.SetTouchEnable(true);
        Assert.True(IsFree);
    }

    [Theory]
    [InlineData("routine is stopped")]
    [InlineData("routine's owner is hidden")]
    [InlineData("owner is destroyed")]
    [InlineData("movement is cancelled")]
    public void A_block_ends_when_its(string cause)
    {
        IEnumerator Blocking()
        {
            // The wait far outlasts the test, so the block can end only if stopping the routine
            // disposes its enumerator and so runs the end of the using.
            using (LumoMainController.BlockTouch()) yield return new WaitSeconds(9);
        }
        var owner = new SceneObject("Owner").Add<Button>();
        var movement = Tweens.Move(owner.Object, Vector3.One, 9);
        var routine = cause.StartsWith("routine", StringComparison.Ordinal) ? owner.StartRoutine(Blocking()) : null;
        if (cause == "owner is destroyed") LumoMainController.BlockTouch(owner);
        if (cause == "movement is cancelled") LumoMainController.BlockTouch(movement);
        Player.Frames(2);
        Assert.False(IsFree);
        if (cause == "routine is stopped") owner.StopRoutine(routine);
        else if (cause == "routine's owner is hidden") owner.Object.SetActive(false);
        else if (cause == "owner is destroyed") SceneObject.Destroy(owner.Object);
        else movement.Cancel();
        Player.Frames(2);
        Assert.True(IsFree);
    }

    [Fact]
    public void Asking_for_touch_and_blocking_it_allocate_nothing()
    {
        void Ask()
        {
            using (LumoMainController.BlockTouch()) _ = IsFree;
        }
        // A first round takes the one-time allocations, such as those of static set-up, out of the
        // measurement.
        Ask();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Ask();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("a button", false)]
    [InlineData("a button that is off and keeps still", true)]
    [InlineData("a button behind a blocked screen", true)]
    [InlineData("a list", true)]
    public void A_tap_that_nobody_hears_is_answered_by_confetti(string target, bool pops)
    {
        var canvas = Ui.Canvas(SceneObject.Find("CoverPage")!);
        if (target == "a list") Ui.Shelf(canvas, 0, 0, 500, 400, new Vector2(100, 100));
        else if (target != "")
        {
            var button = Ui.Button<LumoUINormalButton>(canvas, "hello", "button-yes", 0, 0, 200, 100);
            // With both the click and the press effect off, the button does not count as a
            // listener. Switching off just one is not covered here.
            if (target.Contains("off", StringComparison.Ordinal)) (button.handleClick, button.pressScale.Used) = (false, false);
        }
        Player.Frames(2);
        // The switch goes off only after the button has had its frames, so the tap meets a working
        // button that touch can't reach, and confetti still answers.
        if (target.Contains("blocked", StringComparison.Ordinal)) LumoMainController.Instance.SetTouchEnable(false);
        Player.Tap(InterfaceSpace.ToScreen(Vector3.Zero));
        Assert.Equal(pops, SceneObject.FindFirst<ConfettiBurst>() is not null);
    }
}

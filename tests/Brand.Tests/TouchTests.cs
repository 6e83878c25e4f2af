using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;

namespace Lumora.Tests;

public sealed class TouchTests() : StartedGame<OneScene>(OneScene.Register)
{
    private static bool IsFree => LumoMainController.Instance.TouchEnable;

    [Fact]
    public void The_last_of_overlapping_blocks_frees_touch()
    {
        var (first, second) = (LumoMainController.BlockTouch(), LumoMainController.BlockTouch());
        first.Dispose();
        first.Dispose();
        LumoMainController.Instance.SetTouchEnable(true);
        Assert.False(IsFree);
        LumoMainController.Instance.SetTouchEnable(false);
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
        Ask();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Ask();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}

using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Shell;
using Lumora.App;
using static Game.Tests.RunningGame;

namespace Game.Tests;

public sealed class AgeGateTests : IDisposable
{
    private readonly HeadlessHost _player = PlayedDaysTests.Open();

    public void Dispose() => _player.Dispose();

    private void Press(string key)
    {
        SceneObject.FindAll<LumoUINormalButton>().Single(b => b.ButtonKey == key && b.Object.ActiveInHierarchy).OnButtonClick();
        _player.Seconds(1);
    }

    private GameAgeGateManagerView Open()
    {
        var wheel = LumoMainController.ShowPopup<GameAgeGateManagerView>(LumoGcGpgsService.AgeGatePopup)!;
        _player.Seconds(1);
        return wheel;
    }

    [Fact]
    public void An_age_from_which_a_drag_left_the_wheel_can_be_tapped_afterwards()
    {
        var wheel = Open();
        var two = InterfaceSpace.ToScreen(wheel.scrollRect.FindBelow("AgeGateItem_2")!.Transform.Position);
        _player.Drag(two, two + new Vector2(400, 0), 15);
        _player.Seconds(1);
        _player.Tap(two);
        _player.Seconds(2);
        Assert.Equal(2, wheel.curAge);
    }

    /// <summary>The wheel has no end, and nobody confirms without an age.</summary>
    [Fact]
    public void The_age_that_lies_in_the_middle_is_stored()
    {
        var wheel = Open();
        Assert.Equal((3060, 6001), (wheel.limitPosY, wheel.totalLengthY));
        Confirm();
        Press("AgeGateUp");
        Assert.Equal((99, false), (wheel.curAge, wheel.disableOkButton.ActiveSelf));
        Press("AgeGateDown");
        Assert.Equal((-1, true), (wheel.curAge, wheel.disableOkButton.ActiveSelf));
        Confirm();
        SceneObject.FindAll<GameAgeGateDragView>().Single(static d => d.targetAge == 14).onClickSignal.Dispatch(wheel.scrollRect.FindBelow("AgeGateItem_14")!);
        _player.Seconds(2);
        Press("AgeGateOK");
        Assert.Equal(14, The<GameRecordStateModel>().GetInt("GameAgeGateAgeKey"));

        // Who leaves at once is taken for six.
        Open();
        _player.Back();
        _player.Seconds(1);
        Assert.Equal((6, false), (The<GameRecordStateModel>().GetInt("GameAgeGateAgeKey"), LumoMainController.isPopupShowing));

        void Confirm()
        {
            _player.Tap(Child.Middle(wheel.disableOkButton));
            _player.Seconds(1);
            Assert.True(LumoMainController.isPopupShowing);
        }
    }
}

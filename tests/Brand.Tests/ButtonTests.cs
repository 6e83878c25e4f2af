using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Lumora.Tests;

public sealed class ButtonTests() : StartedGame<OneScene>(OneScene.Register)
{
    private readonly List<string> _clicks = [];

    private LumoUINormalButton Make()
    {
        var button = Ui.Button<LumoUINormalButton>(Ui.Canvas(SceneObject.Find("CoverPage")!), "hello", "button-yes", 0, 0, 200, 100);
        LumoRoot.GetInstance<LumoUIButtonClickSignal>().AddListener(b => _clicks.Add(b.ButtonKey));
        button.OnClickEvent += _ => _clicks.Add("own handler");
        Player.Frames(2);
        return button;
    }

    [Fact]
    public void A_pressed_button_grows_and_a_click_reaches_the_listeners_before_its_own_handlers()
    {
        var button = Make();
        Player.Platform.Next.Pointer = InterfaceSpace.ToScreen(Vector3.Zero);
        Player.Platform.Next.PointerDown = true;
        Player.Seconds(0.3);
        Assert.Equal(1.1f, button.Transform.LocalScale.X, 3);
        Assert.Empty(_clicks);
        Player.Platform.Next.PointerDown = false;
        Player.Seconds(0.3);
        Assert.Equal(1, button.Transform.LocalScale.X, 3);
        Assert.Equal(["hello", "own handler"], _clicks);
    }

    [Fact]
    public void Blocked_touch_stops_the_finger_but_not_the_code_and_a_held_button_comes_back()
    {
        var button = Make();
        Player.Platform.Next.Pointer = InterfaceSpace.ToScreen(Vector3.Zero);
        Player.Platform.Next.PointerDown = true;
        Player.Seconds(0.3);
        LumoMainController.Instance.SetTouchEnable(false);
        Player.Platform.Next.PointerDown = false;
        Player.Seconds(0.3);
        Assert.Equal(1, button.Transform.LocalScale.X, 3);
        Tap(button.Object);
        Assert.Empty(_clicks);
        LumoRoot.GetInstance<LumoUIButtonTriggerClickSignal>().Dispatch(LumoUIButtonID.None, "hello");
        Assert.Equal(2, _clicks.Count);
    }
}

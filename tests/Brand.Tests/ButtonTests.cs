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

    [Fact]
    public void A_click_that_nobody_takes_is_told_once()
    {
        var log = new Lines();
        Log.Handler = log;
        var canvas = Ui.Canvas(SceneObject.Find("CoverPage")!);
        foreach (var (key, id) in new[] { ("misspelt", LumoUIButtonID.None), ("", LumoUIButtonID.Common_Complete), ("", LumoUIButtonID.None), ("", LumoUIButtonID.Common_Back) })
        {
            var button = Ui.Button<LumoUINormalButton>(canvas, key, "button-yes", 0, 0, 200, 100);
            button.ButtonID = id;
            for (var i = 0; i < 2; i++) button.OnButtonClick();
        }
        Assert.Equal(["misspelt", "Common_Complete"], log.Written.Where(static l => l.Contains("Nobody")).Select(static l => l.Split('(', ')')[^2]));
    }

    private sealed class Lines : ILogHandler
    {
        public List<string> Written { get; } = [];

        public void Write(LogLevel level, string message, object? context) => Written.Add(message);

        public void Exception(Exception exception, object? context) => Written.Add(exception.Message);
    }
}

/*
 * Plays simulated mouse and touch input into a started game and checks which gesture signals reach
 * a listener. The constructor hooks one listener to each signal, and they all note their names in
 * one shared list. A test plays input through Player, which also moves the frames on, and then
 * calls Heard, which joins the names in the order of their first arrival and empties the list. So
 * each assertion covers just the input since the call before it.
 */
using System.Numerics;
using Engine;
using Lumora.App;

namespace Lumora.Tests;

public sealed class GestureTests : StartedGame<OneScene>
{
    private readonly List<string> _heard = [];

    public GestureTests() : base(OneScene.Register)
    {
        Listen<TapGestureSignal, TapGesture>("tap");
        Listen<DragGestureSignal, DragGesture>("drag");
        Listen<TwoFingerDragGestureSignal, DragGesture>("two fingers");
        Listen<PinchGestureSignal, PinchGesture>("pinch");
        Listen<SwipeGestureSignal, SwipeGesture>("swipe");
        Listen<TwistGestureSignal, TwistGesture>("twist");
        Listen<DownEventSignal, FingerGesture>("down");
        Listen<UpEventSignal, FingerGesture>("up");
    }

    /// <summary>
    /// A name is noted once until the list is emptied, so a drag that dispatches on many frames
    /// still gives one entry.
    /// </summary>
    private void Listen<TSignal, T>(string name) where TSignal : Signal<T> => LumoRoot.GetInstance<TSignal>().AddListener(_ =>
    {
        if (!_heard.Contains(name)) _heard.Add(name);
    });

    private string Heard()
    {
        var heard = string.Join(", ", _heard);
        _heard.Clear();
        return heard;
    }

    /// <summary>
    /// The pointer is the first finger and stays at (300, 300), while the touch goes from (400,
    /// 300) to (600, 380). Their distance grows from 100 to about 310, the line between them turns
    /// by about 15 degrees and their middle moves, so one movement yields pinch, twist and drag.
    /// </summary>
    private void TwoFingers()
    {
        var next = Player.Platform.Next;
        (next.Pointer, next.PointerDown) = (new Vector2(300, 300), true);
        next.Touches.Add(new TouchPoint(1, new Vector2(400, 300)));
        Player.Frames(2);
        for (var i = 1; i <= 10; i++)
        {
            next.Touches[0] = new TouchPoint(1, new Vector2(400 + i * 20, 300 + i * 8));
            Player.Frames(1);
        }
        next.PointerDown = false;
        next.Touches.Clear();
        Player.Frames(2);
    }

    [Fact]
    public void Every_gesture_reaches_the_scene()
    {
        Player.Tap(new Vector2(500, 300));
        Assert.Equal("down, tap, up", Heard());
        Player.Drag(new Vector2(500, 300), new Vector2(900, 300));
        Assert.Equal("down, drag, swipe, up", Heard());
        TwoFingers();
        Assert.Equal("down, two fingers, pinch, twist, up", Heard());
        // The wheel alone counts as a pinch, without a finger down and so without "down" or "up".
        Player.Platform.Next.Wheel = 1;
        Player.Frames(1);
        Assert.Equal("pinch", Heard());
        LumoMainController.Instance.SetFingerEnable(false);
        Player.Tap(new Vector2(500, 300));
        Assert.Equal("", Heard());
    }

    [Theory]
    [InlineData(false, true, false, false)]
    [InlineData(true, false, false, false)]
    [InlineData(false, false, true, true)]
    [InlineData(true, true, true, true)]
    public void Blocked_touch_and_the_switch_hold_them_back_unless_they_are_forced(bool enabled, bool touch, bool isForced, bool isHeard)
    {
        // Either switch alone is enough to silence the tap, as the first two rows show;
        // ForceEnable overrules both, even when both are off.
        LumoRoot.GetInstance<EnableTouchGestureSignal>().Dispatch(enabled);
        LumoMainController.Instance.SetTouchEnable(touch);
        LumoMainController.Instance.FingerControl!.ForceEnable = isForced;
        Player.Tap(new Vector2(500, 300));
        Assert.Equal(isHeard, Heard().Length > 0);
    }
}

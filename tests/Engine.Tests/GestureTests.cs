using System.Numerics;

namespace Engine.Tests;

public sealed class GestureTests : PointerTest
{
    [Fact]
    public void One_finger_drags_and_two_pinch_but_never_both()
    {
        Gestures.Tap += _ => _heard.Add("tap");
        Gestures.Drag += d => _heard.Add($"drag {d.Phase}");
        Gestures.TwoFingerDrag += d => _heard.Add($"two {d.Phase}");
        Gestures.Pinch += p => _heard.Add($"pinch {p.Phase} {p.Change:0}");
        _screen.Host.Tap(Screen.Pixel(0, 0));
        Assert.Equal("tap", Heard());
        var next = _screen.Host.Platform.Next;
        (next.Pointer, next.PointerDown) = (new Vector2(400, 300), true);
        _screen.Host.Frames(1);
        next.Pointer = new Vector2(420, 300);
        _screen.Host.Frames(1);
        next.Touches.Add(new TouchPoint(1, new Vector2(520, 300)));
        _screen.Host.Frames(1);
        (next.Pointer, next.Touches[0]) = (new Vector2(390, 300), new TouchPoint(1, new Vector2(550, 300)));
        _screen.Host.Frames(1);
        next.Touches.Clear();
        _screen.Host.Frames(1);
        next.PointerDown = false;
        _screen.Host.Frames(1);
        Assert.Equal("drag Started, drag Ended, pinch Started 60, pinch Ended 0", Heard());
        next.Wheel = 1;
        _screen.Host.Frames(1);
        Assert.Equal("pinch Started 0, pinch Updated 40, pinch Ended 0", Heard());

        // What was pressed while there were no gestures is no tap.
        Gestures.Enabled = false;
        Press(Screen.Pixel(0, 0), true);
        Gestures.Enabled = true;
        Press(Screen.Pixel(0, 0), true);
        Press(Screen.Pixel(0, 0), false);
        Assert.Equal("", Heard());
        _screen.Host.Tap(Screen.Pixel(0, 0));
        Assert.Equal("tap", Heard());
    }

    [Fact]
    public void Without_multi_touch_a_second_finger_disturbs_no_drag()
    {
        Gestures.Drag += d => _heard.Add($"drag {d.Phase}");
        Input.IsMultiTouch = false;
        var next = _screen.Host.Platform.Next;
        (next.Pointer, next.PointerDown) = (new Vector2(400, 300), true);
        _screen.Host.Frames(1);
        next.Touches.Add(new TouchPoint(1, new Vector2(520, 300)));
        next.Pointer = new Vector2(440, 300);
        _screen.Host.Frames(2);
        Assert.Equal("drag Started", Heard());
    }
}

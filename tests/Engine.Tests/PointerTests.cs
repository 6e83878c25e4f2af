/*
 * Plays taps and drags on a test screen and checks which element gets which pointer events. Listen
 * notes the events of an element, the host plays the input frame by frame, and Heard gives the
 * notes in the order they came. Other tests ask EventSystem.ElementAt directly which element lies
 * on top at a pixel, with masks, canvases, groups and buttons in play. Positions count from the
 * middle of the screen, so a box 100 wide at 0 reaches from -50 to 50.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public sealed class PointerTests : PointerTest
{
    [Fact]
    public void A_drag_on_one_element_ends_with_up_click_and_end_drag()
    {
        var piece = _screen.Box("piece", 0, 0, 300, 300);
        Listen(piece, Enum.GetValues<PointerEventKind>());
        _screen.Host.Drag(Screen.Pixel(-50, 0), Screen.Pixel(50, 0), 2);
        Assert.Equal("piece Down, piece BeginDrag, piece Drag, piece Drag, piece Up, piece Click, piece EndDrag", Heard());
        // A way of 4 by 4 pixels is too short to begin a drag and stays a plain click.
        _screen.Host.Drag(Screen.Pixel(0, 0), Screen.Pixel(4, 4), 2);
        Assert.Equal("piece Down, piece Up, piece Click", Heard());
        // The finger is lifted at 400, outside the piece, which ends at 150: the drag still ends
        // properly, but there is no click.
        _screen.Host.Drag(Screen.Pixel(0, 0), Screen.Pixel(400, 0), 1);
        Assert.Equal("piece Down, piece BeginDrag, piece Drag, piece Up, piece EndDrag", Heard());
    }

    [Fact]
    public void A_card_that_slides_away_below_a_still_finger_is_clicked_and_one_that_the_finger_left_is_not()
    {
        var card = _screen.Box("card", 0, 0, 100, 100);
        var next = _screen.Box("next", 200, 0, 100, 100);
        Listen(card, PointerEventKind.Click);
        Listen(next, PointerEventKind.Click);
        Press(Screen.Pixel(0, 0), true);
        (card.Rect!.AnchoredPosition, next.Rect!.AnchoredPosition) = (new Vector2(-200, 0), Vector2.Zero);
        // The cards have changed places, so next now lies under the finger. The click still
        // belongs to card, where the press began, because the finger itself did not move.
        Press(Screen.Pixel(0, 0), false);
        Assert.Equal("card Click", Heard());
        // This press lands on next, and the finger is lifted at 300, where neither card lies.
        Press(Screen.Pixel(0, 0), true);
        Press(Screen.Pixel(300, 0), false);
        Assert.Equal("", Heard());
    }

    /// <summary>With it would stay all that hangs together with it: a whole room, whose door it was.</summary>
    [Fact]
    public void What_was_touched_last_can_go_from_memory()
    {
        var door = TouchAndDestroy();
        GC.Collect();
        Assert.False(door.IsAlive);
    }

    /// <summary>
    /// Kept out of line so that no local variable of the calling test still holds the door when the
    /// collector runs.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference TouchAndDestroy()
    {
        var door = _screen.Box("door", 0, 0, 100, 100);
        Listen(door, PointerEventKind.Click);
        _screen.Host.Tap(Screen.Pixel(0, 0));
        Assert.Equal("door Click", Heard());
        SceneObject.DestroyNow(door);
        // Frames after the destruction give the engine the chance to drop what it remembers of the
        // last touch.
        _screen.Host.Frames(2);
        return new WeakReference(door);
    }

    [Fact]
    public void What_is_lifted_out_of_a_masked_list_is_found_beside_it()
    {
        var list = _screen.Box("list", 0, 0, 100, 100);
        list.Add<Mask>();
        var item = _screen.Box("item", 150, 0, 80, 80, list);
        // The item reaches from 110 to 190 and the list's mask ends at 50, so the item can't be
        // touched there until its own canvas ignores masks.
        Assert.Null(EventSystem.ElementAt(Screen.Pixel(150, 0)));
        item.Add<Canvas>().IgnoresMasks = true;
        Assert.Same(item, EventSystem.ElementAt(Screen.Pixel(150, 0)));
    }

    [Fact]
    public void The_topmost_element_that_catches_touches_gets_them()
    {
        var below = _screen.Box("below", 0, 0, 600, 400);
        var window = _screen.Box("window", 0, 0, 100, 100);
        window.Add<Mask>();
        var masked = _screen.Box("masked", 0, 0, 500, 60, window);
        // The mask cuts the 500 wide element down to the window's -50 to 50: 40 hits it, 200 falls
        // through to below.
        Assert.Same(masked, EventSystem.ElementAt(Screen.Pixel(40, 0)));
        Assert.Same(below, EventSystem.ElementAt(Screen.Pixel(200, 0)));
        // The group's setting holds for the masked child too, so the touch passes through both.
        window.Add<CanvasGroup>().BlocksTouches = false;
        Assert.Same(below, EventSystem.ElementAt(Screen.Pixel(40, 0)));
        var over = new SceneObject("Over").Add<Canvas>(c => c.Order = -1).Object;
        var turned = _screen.Box("turned", 250, 0, 200, 20, over);
        turned.Transform.LocalEuler = new Vector3(0, 0, 90);
        // Turned by 90 degrees, the element covers 240 to 260 across and -100 to 100 upwards. The
        // pixel (250, 80) is on it, but order -1 puts its canvas beneath the screen's.
        Assert.Same(below, EventSystem.ElementAt(Screen.Pixel(250, 80)));
        over.Get<Canvas>()!.Order = 1;
        Assert.Same(turned, EventSystem.ElementAt(Screen.Pixel(250, 80)));
        // Without the turn the element would reach to 350 and catch this pixel.
        Assert.Same(below, EventSystem.ElementAt(Screen.Pixel(290, 0)));
        Assert.Null(EventSystem.ElementAt(Screen.Pixel(-400, 0)));

        // Small hands miss a small button by a little, and still press it.
        var small = _screen.Box("small", -100, 150, 20, 20);
        // The small box ends at -90. A button is still hit 10 pixels beyond its edge, but not 20
        // beyond.
        Assert.Same(below, EventSystem.ElementAt(Screen.Pixel(-80, 150)));
        small.Add<Button>();
        Assert.Same(small, EventSystem.ElementAt(Screen.Pixel(-80, 150)));
        Assert.Same(below, EventSystem.ElementAt(Screen.Pixel(-70, 150)));
    }

    [Fact]
    public void What_is_held_when_events_are_switched_off_is_let_go_without_a_click()
    {
        var piece = _screen.Box("piece", 0, 0, 300, 300);
        Listen(piece, PointerEventKind.Down, PointerEventKind.Up, PointerEventKind.Click, PointerEventKind.Drag, PointerEventKind.EndDrag);
        // Switches events off in the middle of the drag. Of three steps only the first is heard,
        // then the piece is let go with Up and EndDrag.
        piece.Get<EventTrigger>()!.On(PointerEventKind.Drag, _ => EventSystem.Enabled = false);
        _screen.Host.Drag(Screen.Pixel(0, 0), Screen.Pixel(50, 0), 3);
        Assert.Equal("piece Down, piece Drag, piece Up, piece EndDrag", Heard());
        EventSystem.Enabled = true;
        // An element that closes the interface with its own click hears nothing twice.
        piece.Get<EventTrigger>()!.On(PointerEventKind.Click, _ => EventSystem.Enabled = false);
        // By the time the click switches events off, Up has been sent, and letting go must not
        // send it again.
        _screen.Host.Tap(Screen.Pixel(0, 0));
        Assert.Equal("piece Down, piece Up, piece Click", Heard());
    }
}

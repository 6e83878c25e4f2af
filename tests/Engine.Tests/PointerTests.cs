using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public sealed class PointerTests : IDisposable
{
    private readonly Screen _screen = new();
    private readonly List<string> _heard = [];

    public void Dispose() => _screen.Dispose();

    private void Listen(SceneObject o, params PointerEventKind[] kinds)
    {
        var trigger = o.Add<EventTrigger>();
        foreach (var kind in kinds) trigger.On(kind, _ => _heard.Add($"{o.Name} {kind}"));
    }

    private string Heard()
    {
        var text = string.Join(", ", _heard);
        _heard.Clear();
        return text;
    }

    [Fact]
    public void A_drag_on_one_element_ends_with_up_click_and_end_drag()
    {
        var piece = _screen.Box("piece", 0, 0, 300, 300);
        Listen(piece, Enum.GetValues<PointerEventKind>());
        _screen.Host.Drag(Screen.Pixel(-50, 0), Screen.Pixel(50, 0), 2);
        Assert.Equal("piece Down, piece BeginDrag, piece Drag, piece Drag, piece Up, piece Click, piece EndDrag", Heard());
        _screen.Host.Drag(Screen.Pixel(0, 0), Screen.Pixel(4, 4), 2);
        Assert.Equal("piece Down, piece Up, piece Click", Heard());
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
        Press(Screen.Pixel(0, 0), false);
        Assert.Equal("card Click", Heard());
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

    [MethodImpl(MethodImplOptions.NoInlining)]
    private WeakReference TouchAndDestroy()
    {
        var door = _screen.Box("door", 0, 0, 100, 100);
        Listen(door, PointerEventKind.Click);
        _screen.Host.Tap(Screen.Pixel(0, 0));
        Assert.Equal("door Click", Heard());
        SceneObject.DestroyNow(door);
        _screen.Host.Frames(2);
        return new WeakReference(door);
    }

    private void Press(Vector2 pixel, bool isDown)
    {
        (_screen.Host.Platform.Next.Pointer, _screen.Host.Platform.Next.PointerDown) = (pixel, isDown);
        _screen.Host.Frames(1);
    }

    [Fact]
    public void What_is_lifted_out_of_a_masked_list_is_found_beside_it()
    {
        var list = _screen.Box("list", 0, 0, 100, 100);
        list.Add<Mask>();
        var item = _screen.Box("item", 150, 0, 80, 80, list);
        Assert.Null(EventSystem.ElementAt(Screen.Pixel(150, 0)));
        item.Add<Canvas>().IgnoresMasks = true;
        Assert.Same(item, EventSystem.ElementAt(Screen.Pixel(150, 0)));
    }

    [Theory]
    [InlineData(900, 0, 750)]
    [InlineData(900, 1, 150)]
    [InlineData(100, 0, 150)]
    public void A_list_shows_the_part_that_code_wants_and_a_short_one_hangs_from_the_top(float height, float wanted, float top)
    {
        var list = _screen.Box("list", 0, 0, 300, 300);
        var content = _screen.Box("content", 0, 0, 300, height, list);
        content.Rect!.Pivot = new Vector2(0.5f, 1);
        list.Add<ScrollView>(s => s.Content = content).Position = new Vector2(0, wanted);
        Assert.Equal(top, content.Rect.AnchoredPosition.Y, 0.5f);
    }

    [Fact]
    public void A_list_is_scrolled_by_its_buttons_which_then_are_not_clicked()
    {
        var list = _screen.Box("list", 0, 0, 300, 300);
        var content = _screen.Box("content", 0, 0, 300, 900, list);
        (content.Rect!.Pivot, content.Rect.AnchoredPosition) = (new Vector2(0.5f, 1), new Vector2(0, 150));
        var scroll = list.Add<ScrollView>(s => (s.Content, s.HasInertia) = (content, false));
        var button = _screen.Box("button", 0, 0, 200, 100, content);
        button.Rect!.AnchorMin = button.Rect.AnchorMax = new Vector2(0.5f, 1);
        button.Rect.AnchoredPosition = new Vector2(0, -150);
        Listen(button, PointerEventKind.Down, PointerEventKind.Up, PointerEventKind.Click);

        _screen.Host.Tap(Screen.Pixel(0, 0));
        Assert.Equal("button Down, button Up, button Click", Heard());
        _screen.Host.Drag(Screen.Pixel(0, -40), Screen.Pixel(0, 100));
        Assert.Equal("button Down, button Up", Heard());
        // What passed before it counted as a drag is left out, so that nothing jumps.
        Assert.InRange(content.Rect.AnchoredPosition.Y, 270, 290);

        // Beyond its end the content follows the finger only partly, and swings back.
        _screen.Host.Drag(Screen.Pixel(0, 100), Screen.Pixel(0, -140));
        Assert.InRange(content.Rect.AnchoredPosition.Y, 60, 148);
        _screen.Host.Seconds(1);
        Assert.Equal(150, content.Rect.AnchoredPosition.Y, 0.5f);

        scroll.Enabled = false;
        content.Rect.AnchoredPosition = new Vector2(0, -600);
        _screen.Host.Seconds(0.5);
        Assert.Equal(-600, content.Rect.AnchoredPosition.Y);
        scroll.Enabled = true;
        _screen.Host.Seconds(1.5);
        Assert.Equal(150, content.Rect.AnchoredPosition.Y, 0.5f);
    }

    [Fact]
    public void A_flick_between_two_frames_scrolls_a_list_and_lets_it_glide_on()
    {
        var list = _screen.Box("list", 0, 0, 300, 300);
        var content = _screen.Box("content", 0, 0, 300, 3000, list);
        (content.Rect!.Pivot, content.Rect.AnchoredPosition) = (new Vector2(0.5f, 1), new Vector2(0, 150));
        list.Add<ScrollView>(s => s.Content = content);
        var hand = _screen.Host.Platform.Next;
        (hand.Pointer, hand.PointerDown) = (Screen.Pixel(0, -60), true);
        _screen.Host.Frames(1);
        (hand.Pointer, hand.PointerDown) = (Screen.Pixel(0, 60), false);
        _screen.Host.Frames(1);
        Assert.InRange(content.Rect.AnchoredPosition.Y, 270, 320);
        _screen.Host.Seconds(1);
        Assert.InRange(content.Rect.AnchoredPosition.Y, 400, 2900);
    }

    [Fact]
    public void The_topmost_element_that_catches_touches_gets_them()
    {
        var below = _screen.Box("below", 0, 0, 600, 400);
        var window = _screen.Box("window", 0, 0, 100, 100);
        window.Add<Mask>();
        var masked = _screen.Box("masked", 0, 0, 500, 60, window);
        Assert.Same(masked, EventSystem.ElementAt(Screen.Pixel(40, 0)));
        Assert.Same(below, EventSystem.ElementAt(Screen.Pixel(200, 0)));
        window.Add<CanvasGroup>().BlocksTouches = false;
        Assert.Same(below, EventSystem.ElementAt(Screen.Pixel(40, 0)));
        var over = new SceneObject("Over").Add<Canvas>(c => c.Order = -1).Object;
        var turned = _screen.Box("turned", 250, 0, 200, 20, over);
        turned.Transform.LocalEuler = new Vector3(0, 0, 90);
        Assert.Same(below, EventSystem.ElementAt(Screen.Pixel(250, 80)));
        over.Get<Canvas>()!.Order = 1;
        Assert.Same(turned, EventSystem.ElementAt(Screen.Pixel(250, 80)));
        Assert.Same(below, EventSystem.ElementAt(Screen.Pixel(290, 0)));
        Assert.Null(EventSystem.ElementAt(Screen.Pixel(-400, 0)));

        // Small hands miss a small button by a little, and still press it.
        var small = _screen.Box("small", -100, 150, 20, 20);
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
        piece.Get<EventTrigger>()!.On(PointerEventKind.Drag, _ => EventSystem.Enabled = false);
        _screen.Host.Drag(Screen.Pixel(0, 0), Screen.Pixel(50, 0), 3);
        Assert.Equal("piece Down, piece Drag, piece Up, piece EndDrag", Heard());
        EventSystem.Enabled = true;
        // An element that closes the interface with its own click hears nothing twice.
        piece.Get<EventTrigger>()!.On(PointerEventKind.Click, _ => EventSystem.Enabled = false);
        _screen.Host.Tap(Screen.Pixel(0, 0));
        Assert.Equal("piece Down, piece Up, piece Click", Heard());
    }

    [Fact]
    public void One_toggle_of_a_group_is_on_and_hears_so_last()
    {
        var group = _screen.Canvas.Add<ToggleGroup>();
        var toggles = Enumerable.Range(0, 3).Select(i =>
        {
            var toggle = _screen.Box($"{i}", i * 100, 0, 80, 80).Add<Toggle>(t => t.Group = group);
            toggle.Changed += on => _heard.Add($"{i} {on}");
            return toggle;
        }).ToList();
        foreach (var i in new[] { 0, 2, 1, 1 }) _screen.Host.Tap(Screen.Pixel(i * 100, 0));
        Assert.Equal("0 True, 0 False, 2 True, 2 False, 1 True", Heard());
        Assert.Same(toggles[1], group.FirstOn);
        group.AllowsAllOff = true;
        _screen.Host.Tap(Screen.Pixel(100, 0));
        Assert.Equal("1 False", Heard());
        toggles[0].Interactable = false;
        _screen.Host.Tap(Screen.Pixel(0, 0));
        Assert.Null(group.FirstOn);
    }

    [Fact]
    public void A_list_of_choices_opens_over_everything_and_closes_with_a_choice_or_beside_it()
    {
        var box = _screen.Box("box", 0, 200, 200, 60);
        var drop = box.Add<DropDown>(d => d.Options = ["Office", "Spa", "Cake"]);
        drop.Changed += i => _heard.Add($"{i}");
        var below = _screen.Box("below", 0, 80, 400, 100);
        Listen(below, PointerEventKind.Click);
        _screen.Host.Tap(Screen.Pixel(0, 200));
        _screen.Host.Tap(Screen.Pixel(0, 80));
        Assert.Equal(("1", 1, false), (Heard(), drop.Value, drop.IsOpen));
        _screen.Host.Tap(Screen.Pixel(0, 200));
        _screen.Host.Tap(Screen.Pixel(180, 80));
        Assert.Equal(("", false), (Heard(), drop.IsOpen));
        _screen.Host.Tap(Screen.Pixel(180, 80));
        Assert.Equal("below Click", Heard());
    }

    [Fact]
    public void A_copy_of_a_button_that_is_switched_off_has_its_picture_back_when_it_is_switched_on()
    {
        var (rest, off) = (new Sprite(new Texture(1, 1), new PixelRect(0, 0, 1, 1)), new Sprite(new Texture(1, 1), new PixelRect(0, 0, 1, 1)));
        var box = _screen.Box("button", 0, 0, 100, 100);
        box.Get<Image>()!.Sprite = rest;
        box.Add<Button>(b => (b.Picture, b.DisabledSprite) = (box.Get<Image>(), off)).Interactable = false;
        var copy = SceneObject.Instantiate(box, _screen.Canvas).Get<Button>()!;
        Assert.Same(off, copy.Picture!.Sprite);
        copy.Interactable = true;
        Assert.Same(rest, copy.Picture.Sprite);
    }

    [Fact]
    public void A_button_that_is_hidden_while_a_finger_holds_it_comes_back_unpressed_and_an_emptied_one_stays_empty()
    {
        var (rest, pressed) = (new Sprite(new Texture(1, 1), new PixelRect(0, 0, 1, 1)), new Sprite(new Texture(1, 1), new PixelRect(0, 0, 1, 1)));
        var box = _screen.Box("button", 0, 0, 100, 100);
        var picture = box.Get<Image>()!;
        picture.Sprite = rest;
        var button = box.Add<Button>(b => (b.Picture, b.PressedSprite) = (picture, pressed));
        Press(Screen.Pixel(0, 0), true);
        Assert.Same(pressed, picture.Sprite);
        box.SetActive(false);
        Press(Screen.Pixel(0, 0), false);
        box.SetActive(true);
        Assert.Same(rest, picture.Sprite);
        (button.PressedSprite, picture.Sprite) = (null, null);
        Press(Screen.Pixel(0, 0), true);
        Assert.Null(picture.Sprite);
    }

    [Fact]
    public void Letters_go_to_the_input_that_was_clicked()
    {
        var box = _screen.Box("name", 0, 0, 300, 80);
        var label = _screen.Box("label", 0, 0, 280, 60, box).Add<Text>(t => t.CatchesTouches = false);
        SceneObject.Destroy(label.Object.Get<Image>());
        var (ended, entered) = ("", "");
        var input = box.Add<TextInput>(i => (i.Label, i.MaxLength) = (label, 4));
        input.Ended += text => ended = text;
        input.Entered += text => entered = text;
        Type("no");
        _screen.Host.Tap(Screen.Pixel(0, 0));
        Type("Zoë<b>");
        Assert.Equal("Zoë<", label.Content);
        Type("\b\b👰🏽x\b\b!");
        Assert.Equal("Zo!", input.Value);
        Type("\nmore");
        Assert.Equal(("Zo!", "Zo!", false), (ended, input.Value, input.IsFocused));
        Assert.Equal("Zo!", entered);
    }

    [Fact]
    public void Whoever_clicks_on_what_is_typed_goes_on_typing()
    {
        var box = _screen.Box("name", 0, 0, 300, 80);
        var input = box.Add<TextInput>(i => i.Label = new SceneObject("letters", box).Add<Text>());
        input.Ended += text => _heard.Add($"ended with {text}");
        _screen.Host.Tap(Screen.Pixel(0, 0));
        Type("Zoe");
        var letters = input.Label!.Object;
        letters.Rect!.Size = new Vector2(200, 60);
        _screen.Host.Frames(1);
        Assert.Same(letters, EventSystem.ElementAt(Screen.Pixel(0, 0)));
        _screen.Host.Tap(Screen.Pixel(0, 0));
        Assert.Equal(("", true), (Heard(), input.IsFocused));
        _screen.Host.Tap(Screen.Pixel(300, 0));
        Assert.Equal(("ended with Zoe", false), (Heard(), input.IsFocused));

        // Who closes the interface then doesn't leave it with a button that is held for ever.
        Listen(_screen.Box("next", 300, 0, 100, 100), PointerEventKind.Down, PointerEventKind.Up);
        input.Focus();
        input.Ended += _ => EventSystem.Enabled = false;
        _screen.Host.Tap(Screen.Pixel(300, 0));
        Assert.Equal(("ended with Zoe", null), (Heard(), EventSystem.Pressed));
    }

    private void Type(string letters)
    {
        _screen.Host.Platform.Next.Typed = letters;
        _screen.Host.Frames(1);
    }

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

/*
 * Works lists, toggles, drop-downs, buttons and text inputs as a finger and a keyboard would, and
 * checks what they show and report. A test lays out boxes, adds a control and sends taps, drags or
 * letters through the host. Handlers write into _heard, and Heard gives what came since it was
 * last asked, so the order of the checks matters. Boxes and taps use the same coordinates, with
 * zero in the middle.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class ControlTests : PointerTest
{
    /// <summary>
    /// The list is 300 high, so its upper edge is at 150. Content of 900 has its top there at
    /// position 1, and 600 higher, at 750, at position 0. Content of 100 has nothing to scroll and
    /// stays at 150 whatever is wanted.
    /// </summary>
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
        // Without inertia the content stays where the finger leaves it, so the distances below can
        // be checked.
        var scroll = list.Add<ScrollView>(s => (s.Content, s.HasInertia) = (content, false));
        var button = _screen.Box("button", 0, 0, 200, 100, content);
        // Hangs 150 below the top of the content, which itself is at 150, so the button's middle
        // is at 0, under the first tap.
        button.Rect!.AnchorMin = button.Rect.AnchorMax = new Vector2(0.5f, 1);
        button.Rect.AnchoredPosition = new Vector2(0, -150);
        Listen(button, PointerEventKind.Down, PointerEventKind.Up, PointerEventKind.Click);

        _screen.Host.Tap(Screen.Pixel(0, 0));
        Assert.Equal("button Down, button Up, button Click", Heard());
        // The finger goes down on the button and moves 140 up. The button hears that it is let go,
        // but no click, because the press has become a scroll.
        _screen.Host.Drag(Screen.Pixel(0, -40), Screen.Pixel(0, 100));
        Assert.Equal("button Down, button Up", Heard());
        // What passed before it counted as a drag is left out, so that nothing jumps.
        Assert.InRange(content.Rect.AnchoredPosition.Y, 270, 290);

        // Beyond its end the content follows the finger only partly, and swings back.
        _screen.Host.Drag(Screen.Pixel(0, 100), Screen.Pixel(0, -140));
        // From about 280, a way of 240 down would lead to about 40 if the content followed fully.
        // Beyond its end at 150 it lags behind.
        Assert.InRange(content.Rect.AnchoredPosition.Y, 60, 148);
        _screen.Host.Seconds(1);
        Assert.Equal(150, content.Rect.AnchoredPosition.Y, 0.5f);

        // A list that is switched off leaves its content even far outside the range; switched on
        // again, it brings it back.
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
        // Down at -60 in one frame and up at 60 in the next: no frame sees the finger move while
        // it is held. The 120 between them must still count, which takes the content from 150 to
        // at least 270.
        _screen.Host.Frames(1);
        (hand.Pointer, hand.PointerDown) = (Screen.Pixel(0, 60), false);
        _screen.Host.Frames(1);
        Assert.InRange(content.Rect.AnchoredPosition.Y, 270, 320);
        _screen.Host.Seconds(1);
        // The end of the content is reached at 150 + 2700 = 2850, so the glide must be well under
        // way but not far beyond that.
        Assert.InRange(content.Rect.AnchoredPosition.Y, 400, 2900);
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
        // A tap on another toggle switches the old one off before the new one on. The second tap
        // on 1 changes nothing, as the group doesn't allow all to be off yet.
        foreach (var i in new[] { 0, 2, 1, 1 }) _screen.Host.Tap(Screen.Pixel(i * 100, 0));
        Assert.Equal("0 True, 0 False, 2 True, 2 False, 1 True", Heard());
        Assert.Same(toggles[1], group.FirstOn);
        group.AllowsAllOff = true;
        _screen.Host.Tap(Screen.Pixel(100, 0));
        Assert.Equal("1 False", Heard());
        // Toggle 1 went off with the last tap, and a toggle that can't be used doesn't go on, so
        // none is left.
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
        // The open list covers this place with its second choice, so index 1 is chosen and the box
        // beneath hears no click.
        _screen.Host.Tap(Screen.Pixel(0, 80));
        Assert.Equal(("1", 1, false), (Heard(), drop.Value, drop.IsOpen));
        _screen.Host.Tap(Screen.Pixel(0, 200));
        // At 180 the tap is beside the list, which is closed without a choice, and the tap is used
        // up by that. The same tap again reaches the box below.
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
        // The picture shows the disabled sprite when it is copied. The copy must bring along the
        // resting one as well, or it would take the disabled sprite for its normal look.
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
        // The finger is lifted while the button is hidden, so the button can't rely on hearing of
        // the release to get its resting sprite back.
        box.SetActive(false);
        Press(Screen.Pixel(0, 0), false);
        box.SetActive(true);
        Assert.Same(rest, picture.Sprite);
        (button.PressedSprite, picture.Sprite) = (null, null);
        // The picture was emptied by code, and a press must not bring back the sprite it had
        // before.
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
        // Nobody has clicked the input yet, so these letters are lost.
        Type("no");
        _screen.Host.Tap(Screen.Pixel(0, 0));
        // The limit of 4 keeps "Zoë<", and the bracket is shown as typed instead of opening a tag.
        Type("Zoë<b>");
        Assert.Equal("Zoë<", label.Content);
        // Two steps back leave "Zo". The bride with her skin tone takes several chars but counts
        // as one letter, so x still fits, and two more steps remove both. The mark then makes
        // "Zo!".
        Type("\b\b👰🏽x\b\b!");
        Assert.Equal("Zo!", input.Value);
        // The line break enters the text and ends the input, so "more" no longer arrives.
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
        // The letters must lie under the finger for this test: they are a child of the input and
        // are hit in its place, yet a click on them must not end the typing.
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
        // The tap on "next" ends the input first, and this handler switches the events off in the
        // middle of that press. "next" must then hear nothing and not remain as the pressed one.
        input.Ended += _ => EventSystem.Enabled = false;
        _screen.Host.Tap(Screen.Pixel(300, 0));
        Assert.Equal(("ended with Zoe", null), (Heard(), EventSystem.Pressed));
    }

    /// <summary>
    /// Hands the letters to the next frame as if they were typed during it, and runs that frame.
    /// </summary>
    private void Type(string letters)
    {
        _screen.Host.Platform.Next.Typed = letters;
        _screen.Host.Frames(1);
    }
}

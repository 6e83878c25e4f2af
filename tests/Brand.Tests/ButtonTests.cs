/*
 * Plays a started game and watches what its buttons do. Each test puts a button on the cover
 * page's canvas, works it by pointer or by code, lets frames pass and then reads its scale, its
 * visibility or the recorded clicks. Make builds the button and hooks two recorders to it, one on
 * the game-wide click signal and one on the button's own event, and both write to _clicks. Hold
 * sets the pointer for the coming frames and then runs them, so a check after it sees the settled
 * result.
 */
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Persistence;

namespace Lumora.Tests;

public sealed class ButtonTests() : StartedGame<OneScene>(OneScene.Register)
{
    /// <summary>
    /// Entries stand in the order the callbacks came, so one comparison checks both who heard a
    /// click and who heard it first. xUnit builds a new instance for each case, so the list starts
    /// empty.
    /// </summary>
    private readonly List<string> _clicks = [];

    private T Make<T>(string key = "hello") where T : LumoUINormalButton, new()
    {
        var button = Ui.Button<T>(Ui.Canvas(SceneObject.Find("CoverPage")!), key, "button-yes", 0, 0, 200, 100);
        // The ID is written only when the key is null. That is how a button given Common_Ok
        // through WithId shows up as "Common_Ok" and not as "hello".
        LumoRoot.GetInstance<LumoUIButtonClickSignal>().AddListener(b => _clicks.Add(b.ButtonKey ?? $"{b.ButtonID}"));
        button.OnClickEvent += _ => _clicks.Add("own handler");
        Player.Frames(2);
        return button;
    }

    /// <summary>
    /// The pointer stands on the same point for press and release, so the release lands on the
    /// button and counts as a click. The 0.3 seconds let the change of size finish before a test
    /// reads it.
    /// </summary>
    private void Hold(bool down)
    {
        Player.Platform.Next.Pointer = InterfaceSpace.ToScreen(Vector3.Zero);
        Player.Platform.Next.PointerDown = down;
        Player.Seconds(0.3);
    }

    [Fact]
    public void A_pressed_button_grows_and_a_click_reaches_the_listeners_before_its_own_handlers()
    {
        var button = Make<LumoUINormalButton>();
        Hold(true);
        Assert.Equal(1.1f, button.Transform.LocalScale.X, 3);
        Assert.Empty(_clicks);
        // Joins while the button is already held, and is still called on release, after the
        // handler that Make added.
        void Hear(LumoUINormalButton b) => _clicks.Add("second handler");
        button.AddOnClickEvent(Hear);
        Hold(false);
        Assert.Equal(1, button.Transform.LocalScale.X, 3);
        button.RemoveOnClickEvent(Hear);
        Tap(button.Object);
        // The release gives the first three entries. The tap comes after Hear was removed and
        // gives only the last two.
        Assert.Equal(["hello", "own handler", "second handler", "hello", "own handler"], _clicks);
    }

    [Fact]
    public void Blocked_touch_stops_the_finger_but_not_the_code_and_a_held_button_comes_back()
    {
        var button = Make<LumoUINormalButton>();
        Hold(true);
        // Touch is shut off between press and release: the button must still spring back to 1, but
        // no click may come of it.
        LumoMainController.Instance.SetTouchEnable(false);
        Hold(false);
        Assert.Equal(1, button.Transform.LocalScale.X, 3);
        Tap(button.Object);
        Assert.Empty(_clicks);
        LumoRoot.GetInstance<LumoUIButtonTriggerClickSignal>().Dispatch(new LumoUIButtonIDProperty("hello"));
        // One click by code makes two entries, the signal's and the button's own.
        Assert.Equal(2, _clicks.Count);
    }

    [Theory]
    [InlineData("touched twice")]
    [InlineData("called for under the finger")]
    [InlineData("hidden while it springs up")]
    public void A_button_beats_between_its_own_size_and_a_larger_one_whatever_came_before(string what)
    {
        var button = Make<GameUIScaleButton>();
        if (what == "touched twice")
        {
            button.Tap();
            Player.Frames(3);
            button.Tap();
        }
        else if (what == "called for under the finger")
        {
            // Nothing in this test lifts the pointer again, so the button has to beat with the
            // finger still on it.
            Player.Platform.Next.Pointer = InterfaceSpace.ToScreen(Vector3.Zero);
            Player.Platform.Next.PointerDown = true;
            Player.Frames(4);
            button.PopIn();
        }
        else
        {
            button.Hide();
            button.PopIn();
            Player.Frames(6);
            // Switches the parent off and on, so the button drops out in the middle of its pop
            // without its own active flag being touched.
            foreach (var isShown in new[] { false, true }) button.Object.Parent!.SetActive(isShown);
        }
        // Two seconds let the disturbed start die away; only the 130 frames after that are
        // measured.
        Player.Seconds(2);
        var sizes = new List<float>();
        for (var i = 0; i < 130; i++)
        {
            Player.Frames(1);
            sizes.Add(button.Transform.LocalScale.X);
        }
        // Rounding to two places forgives frames that just miss the turning point: a largest size
        // of 1.096 still passes as 1.1.
        Assert.Equal((1, 1.1), (Math.Round(sizes.Min(), 2), Math.Round(sizes.Max(), 2)));
    }

    [Fact]
    public void A_button_that_is_hidden_in_the_middle_of_a_tap_is_not_clicked()
    {
        var button = Make<LumoUINormalButton>();
        // The hidden pass must come first. The list is never emptied, so a click from the other
        // pass would spoil the check for an empty one.
        foreach (var isHidden in new[] { true, false })
        {
            button.Tap();
            button.Object.SetActive(!isHidden);
            Player.Seconds(0.2);
            Assert.Equal(isHidden, _clicks.Count == 0);
            button.Object.SetActive(true);
        }
    }

    /// <summary>
    /// Each row gives an id or a key, the first button's handleClick, and the first entry expected,
    /// "" meaning none. The row with "A" shows that case matters in keys, and the row with None
    /// that this id finds nobody.
    /// </summary>
    [Theory]
    [InlineData(LumoUIButtonID.Common_Ok, null, true, "Common_Ok")]
    [InlineData(LumoUIButtonID.Common_Ok, null, false, "")]
    [InlineData(LumoUIButtonID.None, null, true, "")]
    [InlineData(null, "a", true, "a")]
    [InlineData(null, "A", true, "")]
    public void A_click_by_code_reaches_every_button_of_that_id_or_key(LumoUIButtonID? id, string? key, bool accepts, string clicked)
    {
        Make<LumoUINormalButton>().WithId(LumoUIButtonID.Common_Ok).handleClick = accepts;
        Make<LumoUINormalButton>("a");
        // The id wins when there is one; only a null id lets the key through.
        LumoRoot.GetInstance<LumoUIButtonTriggerClickSignal>().Dispatch(id is { } number ? new(number) : new(key));
        Assert.Equal(clicked, _clicks.FirstOrDefault() ?? "");
    }

    [Fact]
    public void A_button_for_something_hands_itself_over_last()
    {
        var button = Make<Choice>();
        button.SetButtonData(7);
        button.OnClickAction = b => _clicks.Add($"{b.ButtonData}");
        Tap(button.Object);
        Assert.Equal(["hello", "own handler", "7"], _clicks);
    }

    private sealed class Choice : LumoUIDataButton<Choice, int>;

    [Fact]
    public void A_selected_button_shows_its_mark_in_the_place_of_its_picture()
    {
        var button = Make<LumoUISelectableButton>();
        var mark = Ui.Picture(button.Object, "tick", 0, 0, 50, 50);
        (button.m_SelectGo, button.m_SelectImage) = (mark.Object, mark);
        // Two sprites of equal size are enough, since Assert.Same compares the objects and not how
        // they look.
        var (rest, pressed) = (new Sprite(new Texture(1, 1), new PixelRect(0, 0, 1, 1)), new Sprite(new Texture(1, 1), new PixelRect(0, 0, 1, 1)));
        (mark.Sprite, button.selectPressSprite) = (rest, pressed);
        button.SetIsSelected(false);
        Assert.False(mark.Object.ActiveSelf);
        button.SetIsSelected(true);
        Assert.True(mark.Object.ActiveSelf);
        Assert.False(button.MainImage!.Enabled);
        Hold(true);
        Assert.Same(pressed, mark.Sprite);
        // The selection ends while the finger is down, and the release must still put the resting
        // sprite back.
        button.SetIsSelected(false);
        Hold(false);
        Assert.Same(rest, mark.Sprite);
    }

    [Fact]
    public void A_beating_button_beats_three_times_rests_and_stands_still_under_the_finger()
    {
        var button = Make<LumoUITweenScaleButton>();
        // The three counts run one after the other on the same clock: three beats in 2.2 seconds,
        // none in the next 3.6, three again in 2.3.
        Assert.Equal([3, 0, 3], [Beats(2.2), Beats(3.6), Beats(2.3)]);
        Hold(true);
        Assert.False(button.isTweenScaleing);
        Assert.Equal(1.1f, button.Transform.LocalScale.X, 3);
        Hold(false);
        Assert.True(button.isTweenScaleing);

        int Beats(double seconds)
        {
            var (beats, isOut) = (0, false);
            for (var i = 0; i < seconds * 60; i++)
            {
                Player.Frames(1);
                var size = button.Transform.LocalScale.X;
                // Two thresholds keep one beat from counting twice. Sizes of 1.095, 1.05 and 1.095
                // are one beat, because the size must fall below 1.01 before the next can count.
                if (!isOut && size > 1.09f) (beats, isOut) = (beats + 1, true);
                else if (size < 1.01f) isOut = false;
            }
            return beats;
        }
    }

    [Fact]
    public void The_sound_button_switches_all_sound()
    {
        var button = Make<LumoScoundButton>();
        Tap(button.Object);
        Assert.False(LumoAudio.IsOn);
        Tap(button.Object);
        Assert.True(LumoAudio.IsOn);
        // Make hooked up both recorders, yet neither hears anything: this button answers a tap
        // without announcing a click.
        Assert.Empty(_clicks);
    }

    [Fact]
    public void Only_those_who_build_the_game_see_the_button_that_forgets_everything()
    {
        var store = Path.Combine(Host.Settings.DataFolder, "DB");
        Assert.False(Make<LumoResetButton>().Object.ActiveSelf);
        Preferences.Set("day", 3);
        Assert.True(Directory.Exists(store));
        Tap(Make<Reset>().Object);
        var db = LumoRoot.GetInstance<IGameDB>();
        // A state added and flushed after the reset must not bring the deleted folder back.
        db.AddMissingState("late");
        db.Flush();
        // Fails if even one of the three is still true: the preference, the folder or the event
        // system.
        Assert.False(Preferences.Has("day") || Directory.Exists(store) || EventSystem.Enabled);
    }

    private sealed class Reset : LumoResetButton
    {
        protected override bool IsGodModeEnabled => true;
    }

    [Fact]
    public void Any_control_can_shrink_under_the_finger()
    {
        var control = Make<LumoUINormalButton>().Object;
        // Takes the button's own behaviour away, so that the scale seen below comes from
        // ButtonScaleEffect alone.
        SceneObject.Destroy(control.Get<LumoUINormalButton>());
        control.Add<ButtonScaleEffect>();
        Hold(true);
        Assert.Equal(0.85f, control.Transform.LocalScale.X, 3);
        control.SetActive(false);
        // No frame passes between hiding and this check, so the size has to jump back at once.
        Assert.Equal(1, control.Transform.LocalScale.X);
    }

    [Fact]
    public void A_click_that_nobody_takes_is_told_once()
    {
        var log = new Lines();
        Log.Handler = log;
        // The buttons are made without Make, whose recorders would take the clicks.
        var canvas = Ui.Canvas(SceneObject.Find("CoverPage")!);
        foreach (var (key, id) in new[] { ("misspelt", LumoUIButtonID.None), ("", LumoUIButtonID.Common_Complete), ("", LumoUIButtonID.None), ("", LumoUIButtonID.Common_Back) })
        {
            var button = Ui.Button<LumoUINormalButton>(canvas, key, "button-yes", 0, 0, 200, 100);
            if (id != LumoUIButtonID.None) button.ButtonID = id;
            // Clicks twice, while the expected list holds each name once.
            for (var i = 0; i < 2; i++) button.OnButtonClick();
        }
        // Takes the text in the last pair of brackets: "Nobody (misspelt)." splits into "Nobody ",
        // "misspelt" and ".", and [^2] is the middle one. The button with neither key nor id and
        // the one with Common_Back must leave no such line.
        Assert.Equal(["misspelt", "Common_Complete"], log.Written.Where(static l => l.Contains("Nobody")).Select(static l => l.Split('(', ')')[^2]));
    }

    private sealed class Lines : ILogHandler
    {
        public List<string> Written { get; } = [];

        public void Write(LogLevel level, string message, object? context) => Written.Add(message);

        public void LogException(Exception exception, object? context) => Written.Add(exception.Message);
    }
}

/*
 * Checks tweens, actions, camera slides and clip playback by letting simulated time pass and
 * reading one object's transform. Each test gets its own headless host and object, starts a
 * movement and looks at it part of the way and after its end. The times are chosen with a margin
 * around the expected end, since movement advances by whole frames. Some tests set Time.Scale to 0
 * to show which movements run on in a pause.
 */
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Lumora.Tests;

public sealed class MotionTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly SceneObject _object = new("Moved");

    public void Dispose() => _host.Dispose();

    private float Height => _object.Transform.LocalPosition.Y;

    /// <summary>
    /// The tween runs from height 1 to 2 in 0.2 seconds and waits to be started, so a test decides
    /// when time begins to count.
    /// </summary>
    private LumoTweenPosition Lift(float from = 1, float to = 2) => _object.Add<LumoTweenPosition>(t =>
    {
        (t.startAutomatically, t.tweenTime) = (false, 0.2f);
        t.positionRange = new LumoVector3Range(new Vector3(0, from, 0), new Vector3(0, to, 0));
    });

    [Fact]
    public void A_tween_component_pulses_while_its_object_is_seen_also_in_a_pause()
    {
        _object.Add<LumoTweenScale>();
        Time.Scale = 0;
        // Both start values lie outside the expected range, so the first frame replaces them.
        var (least, most) = (9f, 0f);
        for (var i = 0; i < 120; i++)
        {
            _host.Frames(1);
            (least, most) = (Math.Min(least, _object.Transform.LocalScale.X), Math.Max(most, _object.Transform.LocalScale.X));
        }
        Assert.Equal((1, 1.1f), (least, most));
        _object.SetActive(false);
        // The size at the moment of switching off is kept; the tween neither goes on nor puts it
        // back.
        var left = _object.Transform.LocalScale;
        _host.Seconds(0.2);
        Assert.Equal(left, _object.Transform.LocalScale);
    }

    [Theory]
    [InlineData("loop 3 back", 2, 0.6f)]
    [InlineData("loop 2 back", 1, 0.4f)]
    [InlineData("loop 2", 2, 0.4f)]
    [InlineData("loop 0", 2, 0.2f)]
    [InlineData("once", 2, 0.2f)]
    [InlineData("once reset", 1, 0.2f)]
    [InlineData("once reversed", 1, 0.2f)]
    public void Legs_end_where_they_should_and_then_tell(string way, float end, float seconds)
    {
        var tween = Lift();
        var ended = 0;
        // The digit at index 5 is the number of legs. "loop 3 back" runs 1 to 2, 2 to 1 and 1 to 2
        // and ends at 2 after 0.6 seconds; "loop 2 back" ends at 1. Without "back" each leg starts
        // again at 1, and 0 legs still count as one.
        if (way[0] == 'l') tween.TweenLoop(false, way[5] - '0', way.Contains("back"), () => ended++);
        else tween.TweenOnce(way.Contains("reversed"), way.Contains("reset"), () => ended++);
        // Looks 0.05 seconds before the expected end, where nothing may have been told, and then
        // 0.1 seconds after it, where the end must have been told once.
        _host.Seconds(seconds - 0.05);
        Assert.Equal(0, ended);
        _host.Seconds(0.15);
        Assert.Equal((1, end), (ended, Height));
    }

    [Fact]
    public void Showing_waits_for_all_members_and_an_interrupted_call_never_ends()
    {
        Lift();
        // Without a picture there is nothing to fade.
        _object.Add<LumoTweenAlpha>();
        var told = "";
        var shown = _object.Add<LumoTweenShowOrHide>();
        // Adding the component hides the object at once and puts it at the start of its range.
        Assert.True(shown.IsHided && Height == 1);
        // It is hidden already, so this call ends before the next one can interrupt it.
        shown.Hide(() => told += "hidden ");
        shown.Show(() => told += "never ");
        _host.Seconds(0.15);
        Assert.Equal(LumoTweenShowOrHide.Status.Appear, shown.m_Status);
        Assert.InRange(Height, 1.2f, 1.8f);
        // Interrupts the showing at about three quarters of its way, so the callback that adds
        // "never" is dropped.
        shown.Hide(() => told += "hidden again ");
        _host.Seconds(0.4);
        shown.Show(() => told += "shown");
        _host.Seconds(0.4);
        Assert.Equal(("hidden hidden again shown", 2), (told, Height));
    }

    [Fact]
    public void What_begins_hidden_stays_hidden_although_its_movement_had_begun_by_itself()
    {
        // The tween is already running when the other component is added. If it weren't stopped,
        // the height would be 2 after half a second.
        Lift().Tween();
        var shown = _object.Add<LumoTweenShowOrHide>();
        _host.Seconds(0.5);
        Assert.Equal((true, 1), (shown.IsHided, Height));
    }

    [Theory]
    [InlineData("move", 3, 4)]
    [InlineData("path", 3, 4)]
    [InlineData("x", 3, 2)]
    [InlineData("local y", 1, 4)]
    public void Actions_reach_their_goal(string action, float x, float y)
    {
        // "x" and "local y" must leave the other axis alone, hence goals of (3, 2) and (1, 4). The
        // object has no parent, so local and world positions are the same.
        _object.Transform.Position = new Vector3(1, 2, 0);
        if (action == "move") QVAction.Move(_object, new Vector3(3, 4, 0), 0.5f, Ease.InOutQuad);
        if (action == "path") QVAction.Move(_object, [new Vector3(1, 2, 0), new Vector3(5, 5, 0), new Vector3(3, 4, 0)], 0.5f);
        if (action == "x") QVAction.MoveX(_object, 3, 0.5f, Ease.OutBounce);
        if (action == "local y") QVAction.MoveLocalY(_object, 4, 0.5f);
        _host.Seconds(0.25);
        // Half way the goal must not be reached yet; a jump at the start would show here.
        Assert.NotEqual(new Vector3(x, y, 0), _object.Transform.Position);
        _host.Seconds(0.3);
        Assert.Equal(new Vector3(x, y, 0), _object.Transform.Position);
    }

    [Fact]
    public void Stopping_ends_colours_and_turns_but_no_fade_that_a_routine_runs()
    {
        var image = new SceneObject("Picture", new SceneObject("Canvas").Add<Canvas>().Object).Add<Image>();
        QVAction.Color(image.Object, Color.Black, 0.5f);
        QVAction.RotateToZ(image.Object, 90, 0.5f);
        _host.Seconds(0.25);
        // Stopping leaves colour and turn where they are, at about half, and the later assertion
        // expects the same values again.
        QVAction.Stop(image.Object);
        var (red, turn) = (image.Color.R, image.Transform.Euler.Z);
        Assert.InRange(red, 0.3f, 0.7f);
        Assert.InRange(turn, 30, 60);
        Time.Scale = 0;
        // The fade runs as a routine of the image, so Stop doesn't reach it, and it goes on
        // although time stands still. The goal of -1 ends at an alpha of 0.
        image.StartRoutine(QVAction.MoveImageAlpha(image, -1, 0.5f));
        QVAction.Stop(image.Object);
        _host.Seconds(0.6);
        Assert.Equal((red, 0, turn), (image.Color.R, image.Color.A, image.Transform.Euler.Z));
        // With a duration of 0 the goal is set within StartRoutine, before any frame has run.
        image.StartRoutine(QVAction.MoveImageAlpha(image, 1, 0));
        Assert.Equal(1, image.Color.A);
    }

    [Fact]
    public void A_cameras_picture_slides_over_the_window()
    {
        var camera = _object.Add<Camera>();
        camera.StartRoutine(QVAction.MoveCameraRectX(camera, 1, 2));
        _host.Seconds(1);
        Assert.Equal(0.5f, camera.Viewport.X, 0.02f);
        _host.Seconds(0.8);
        // 0.2 seconds are left and this single frame takes 0.5, so the slide must end at 1 and not
        // shoot past it.
        Host.Frame(0.5);
        _host.Frames(1);
        Assert.Equal(1, camera.Viewport.X, 0.001f);
        camera.StartRoutine(QVAction.MoveCameraRectX(camera, 0.25f, 0));
        Assert.Equal(0.25f, camera.Viewport.X);
    }

    /// <summary>Heights in the middle of the first way, of what follows it, and of the next way.</summary>
    [Theory]
    [InlineData(true, 0.5f, 0.5f, 0.5f)]
    [InlineData(false, 0.5f, 1, 0.5f)]
    public void A_pointer_sways_or_jumps_back(bool comesBack, float first, float second, float third)
    {
        // A way takes half a second, so the samples fall at 0.25, 0.75 and 1.25 seconds. Without
        // the way back the object rests at height 1 for as long as a way takes, then jumps to the
        // start.
        _object.Add<TweenPosition>(t => (t.end, t.m_bEnableBack) = (Vector3.UnitY, comesBack));
        foreach (var height in new[] { first, second, third })
        {
            _host.Seconds(0.25);
            Assert.Equal(height, Height, 0.1f);
            _host.Seconds(0.25);
        }
    }

    [Fact]
    public void A_growing_thing_waits_first_and_is_itself_again_when_it_goes()
    {
        // The delay is one second, so at 0.9 nothing has changed and at 1.3 the growth is under
        // way. Switching the object off puts its size back to 1.
        _object.Add<TweenScale>(static t => (t.EndScale, t.m_delaytime) = (new Vector3(2), 1));
        _host.Seconds(0.9);
        Assert.Equal(Vector3.One, _object.Transform.LocalScale);
        _host.Seconds(0.4);
        Assert.InRange(_object.Transform.LocalScale.X, 1.3f, 1.9f);
        _object.SetActive(false);
        Assert.Equal(Vector3.One, _object.Transform.LocalScale);
    }

    [Fact]
    public void A_drawer_closes_from_where_it_stands()
    {
        // The pose writes the clip's time into the height, so Height tells how far the clip has
        // played.
        var opening = new AnimationClip { Name = "open", Length = 1, Pose = static (o, time) => o.Transform.LocalPosition = new Vector3(0, time, 0) };
        var player = _object.Add<AnimationPlayer>(p => (p.Clip, p.PlaysAutomatically) = (opening, false));
        // Play returns the clip's length: 0 for an unknown name, 1 for null, which stands for the
        // player's own clip.
        Assert.Equal((0, 1), (player.Play("none", true), player.Play(null, true)));
        _host.Seconds(0.5);
        // False plays backwards. With the breakpoint it starts from the present 0.5 and reaches
        // 0.2 after 0.3 seconds, whereas plain Play below jumps to the far end first.
        player.PlayWithBreakpoint("open", false);
        Assert.Equal(0.5f, Height, 0.05f);
        _host.Seconds(0.3);
        Assert.Equal(0.2f, Height, 0.05f);
        player.Play("open", false);
        Assert.Equal(1, Height);
        // Sampling shows a quarter of the clip and ends the playback, so the height stays at 0.25
        // as time passes.
        player.Sample(0.25f, normalized: true);
        _host.Seconds(0.2);
        Assert.Equal(0.25f, Height);
        // Opened to the end, it stays open.
        player.Play("open", true);
        _host.Seconds(1.1);
        player.PlayWithBreakpoint("open", true);
        Assert.Equal(1, Height);
    }
}

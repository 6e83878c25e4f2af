/*
 * Lets callbacks, waits, handlers and drawing throw, and checks that the neighbours of what failed
 * still do their work. Most tests pair something that fails with something sound, run the host for
 * a while and look at the sound one. An exception that the engine let through would come out of
 * the call in the test and fail it.
 */
using System.Collections;
using System.Numerics;

namespace Engine.Tests;

/// <summary>Whatever fails, fails alone: a child's game goes on.</summary>
public sealed class FailureTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    private static void Fail() => throw new InvalidOperationException("as the test wants it");

    [Fact]
    public void A_movement_that_can_not_begin_ends_and_all_others_go_on()
    {
        var (plain, moved) = (new SceneObject("Without a rectangle"), new SceneObject("Moved"));
        // An object without a rectangle has no anchored position to move. The failing movement is
        // started first, so that it could hold up the one after it.
        var failing = Tweens.MoveAnchored(plain, Vector2.One, 1);
        Tweens.MoveLocalX(moved, 1, 0.1);
        _host.Seconds(0.5);
        Assert.True(failing.IsEnded);
        Assert.Equal(1, moved.Transform.LocalPosition.X);
    }

    [Fact]
    public void A_clip_that_fails_leaves_the_other_players_moving()
    {
        // Pose is called with the time of the clip, so good ends at 1, the clip's length, although
        // two seconds pass.
        var (bad, good) = (new AnimationClip { Name = "bad", Length = 1, Pose = (_, _) => Fail() }, 0f);
        new SceneObject("Bad").Add<AnimationPlayer>(p => p.Clip = bad);
        new SceneObject("Good").Add<AnimationPlayer>(p => p.Clip = new AnimationClip { Name = "good", Length = 1, Pose = (_, time) => good = time });
        _host.Seconds(2);
        Assert.Equal(1, good);
    }

    [Fact]
    public void A_routine_whose_wait_fails_ends_and_whoever_waits_for_it_goes_on()
    {
        var (owner, heard) = (new SceneObject("Owner").Add<Recorder>(), new List<string>());
        var failing = owner.StartRoutine(WaitBadly());
        owner.StartRoutine(Follow());
        _host.Frames(2);
        Assert.True(failing.IsEnded && owner.HasFailed);
        // The wait's test throws outside the body of the routine, so the finally block runs only
        // because the routine is disposed. That comes before the follower goes on.
        Assert.Equal(["given back", "after it"], heard);

        IEnumerator WaitBadly()
        {
            try
            {
                yield return new WaitUntil(() => throw new InvalidOperationException("no such test"));
            }
            finally
            {
                heard.Add("given back");
            }
        }

        IEnumerator Follow()
        {
            yield return failing;
            heard.Add("after it");
        }
    }

    [Fact]
    public void Everybody_hears_how_a_promise_ended_and_what_follows_a_failure_is_rejected()
    {
        var (promise, heard) = (new Promise<int>(), new List<string>());
        // The first follower throws and the second must still get 7. The third returns a promise
        // of its own, which its exception rejects, and Catch receives the message.
        promise.Then(_ => Fail());
        promise.Then(value => heard.Add($"{value}"));
        promise.Then<int>(_ => throw new InvalidOperationException("no next one")).Catch(heard.Add);
        promise.Resolve(7);
        Assert.Equal(["7", "no next one"], heard);
    }

    [Fact]
    public void Who_destroys_its_object_while_it_is_destroyed_hears_of_it_once()
    {
        // The lines are shared by all recorders, so what others left has to go first.
        Recorder.Lines.Clear();
        var o = new SceneObject("Twice");
        var first = o.Add<Recorder>(r => r.Label = "first");
        first.React = callback =>
        {
            // Destroys the object again from within its own destruction. The inner call must do
            // nothing, or the callbacks would be heard twice or run without end.
            if (callback == "destroyed") SceneObject.DestroyNow(o);
        };
        o.Add<Recorder>(r => r.Label = "second");
        // Drops what was written while the recorders were added.
        Recorder.Take();
        SceneObject.DestroyNow(o);
        Assert.Equal("first deactivated, second deactivated, first destroyed, second destroyed", Recorder.Take());
        Assert.False(Alive(o));
    }

    [Fact]
    public void Who_fails_at_what_particles_hit_hears_of_it_once_and_others_of_their_own()
    {
        // A wall one unit ahead, wide enough for the particles of both bursts.
        new SceneObject("Wall").Add<BoxCollider>(b => (b.Center, b.Size) = (Vector3.UnitZ, new Vector3(9, 9, 0.1f)));
        var (calls, heard) = (0, 0);
        Splash((_, _) =>
        {
            calls++;
            Fail();
        });
        _host.Frames(3);
        Splash((_, points) => heard += points.Count);
        _host.Frames(3);
        // The failing handler was called once in three frames, while the handler of the second
        // burst got the points of its three particles.
        Assert.Equal((1, 3), (calls, heard));

        static void Splash(Action<Collider, IReadOnlyList<Vector3>> hit) =>
            new SceneObject("Splash").Add<ParticleSystem>(p => p.Emitter = new EmitterSettings { Shape = EmitterShape.Box, Burst = 3, Speed = 100, Collides = true }).Hit += hit;
    }

    [Fact]
    public void What_can_not_be_measured_or_drawn_leaves_the_rest_of_the_interface_there()
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>().Object;
        // Counts the draw calls before anything is added, as the measure for the one more that the
        // button's image must bring. The two objects that fail add none.
        var draws = Draws();
        new SceneObject("Unmeasured", canvas).Add<Unable>().Object.Add<ContentFitter>();
        new SceneObject("Sparkles without a picture", canvas).Add<ParticleSystem>(p => (p.SheetColumns, p.Emitter) = (0, new EmitterSettings { Burst = 3, Loops = true }));
        new SceneObject("Button", canvas).Add<Image>();
        Assert.Equal(draws + 1, Draws());

        int Draws()
        {
            var device = (SilentGraphics)_host.Platform.Graphics;
            // Two frames pass uncounted before the measured one. DrawCalls grows from frame to
            // frame, hence the difference.
            _host.Frames(2);
            var before = device.DrawCalls;
            _host.Frames(1);
            return device.DrawCalls - before;
        }
    }

    [Fact]
    public void A_tab_that_fails_when_it_is_left_lets_the_next_one_open_and_all_be_closed()
    {
        var group = new SceneObject("Tabs").Add<ToggleGroup>();
        var (open, next) = (new SceneObject("Open").Add<Toggle>(t => (t.Group, t.IsOn) = (group, true)), new SceneObject("Next").Add<Toggle>(t => t.Group = group));
        var heard = new List<bool>();
        open.Changed += static _ => Fail();
        next.Changed += heard.Add;
        // Switching to "next" first turns "open" off, whose handler throws; "next" must go on all
        // the same. The second click goes back, so "next" hears true, then false.
        next.OnPointerClick(new PointerEvent());
        open.OnPointerClick(new PointerEvent());
        Assert.Equal([true, false], heard);
        // Switches off the last one even though the group doesn't allow that to a click, and
        // leaves this setting as it was.
        group.SwitchAllOff();
        Assert.Equal((null, false), (group.FirstOn, group.AllowsAllOff));
    }

    [Fact]
    public void Who_fails_at_reading_the_log_keeps_nobody_from_writing_it()
    {
        Log.Written += static (_, _, _) => Fail();
        Log.Info("A line");
        // Guard.Call turns the exception into false instead of passing it on.
        Assert.False(Guard.Call(0, static _ => Fail()));
    }

    /// <summary>
    /// Fails both when a ContentFitter asks for its size and when its mesh is built.
    /// </summary>
    private sealed class Unable : TextureImage
    {
        public override Vector2 PreferredSize => throw new InvalidOperationException("no size");

        protected override void Build(FlatMesh mesh) => Fail();
    }
}

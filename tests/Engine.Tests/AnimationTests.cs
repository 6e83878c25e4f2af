/*
 * Plays short clips on a headless host and checks where the bones stand, which events are heard
 * and what stays in memory. The test framework makes a new instance for each test, so each has its
 * own host and a person with an arm and a leg. Move builds the clips, Animate puts them into a
 * controller on the person, and _host.Seconds lets the time pass after which a pose is compared.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public sealed class AnimationTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly SceneObject _person = new("Person");
    private readonly Transform _arm, _leg;

    public AnimationTests()
    {
        _arm = new SceneObject("Arm", _person).Transform;
        _leg = new SceneObject("Leg", _person).Transform;
        // The leg rests away from zero, so that a bone back at its rest can be told from one left
        // at the origin.
        _leg.LocalPosition = Vector3.UnitX;
    }

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The bone climbs evenly from zero to way within one second: with a way of 4 it stands at 2
    /// after half a second.
    /// </summary>
    private static AnimationClip Move(string name, string bone, float way, bool loops = false, params ClipEvent[] events) => new()
    {
        Name = name,
        Length = 1,
        Loops = loops,
        Events = events,
        Tracks = [new ClipTrack { Bone = bone, PlaceTimes = [0, 1], Places = [Vector3.Zero, new Vector3(0, way, 0)] }],
    };

    private Animator Animate(params AnimationClip[] clips)
    {
        // The clip behind the placeholder has no length of its own. Override later puts another
        // clip in its place, which then plays under the name "play".
        var controller = new AnimationController { Placeholder = "play" }.Add(new AnimationClip { Name = "play" });
        foreach (var clip in clips) controller.Add(clip);
        return _person.Add<Animator>(a => a.Controller = controller);
    }

    [Fact]
    public void A_clip_plays_from_its_start_to_its_end_and_rests_what_it_does_not_name()
    {
        var animator = Animate(Move("kick", "Leg", 4), Move("wave", "Arm", 2));
        var ended = new List<string>();
        animator.ClipEnded += clip => ended.Add(clip.Name);
        Assert.True(animator.Play("kick"));
        _host.Seconds(0.5);
        Assert.Equal(2, _leg.LocalPosition.Y, 0.1f);

        // Starts in the middle, so the arm stands at 1 of 2 at once, before any frame. "wave" has
        // no track for the leg, which therefore returns to its rest.
        Assert.True(animator.Play("wave", 0.5f));
        Assert.Equal((new Vector3(0, 1, 0), Vector3.UnitX), (_arm.LocalPosition, _leg.LocalPosition));
        _host.Seconds(2);
        Assert.Equal(2, _arm.LocalPosition.Y);
        // "kick" was cut off halfway by the second Play and is not reported as ended.
        Assert.Equal(["wave"], ended);
        Assert.False(animator.Play("swim"));
    }

    [Fact]
    public void A_cross_fade_starts_from_the_pose_that_was_seen()
    {
        var animator = Animate(Move("up", "Arm", 10), Move("down", "Arm", -10));
        animator.Play("up", 1);
        // The fade goes from the end of "up" at 10 to the end of "down" at -10. Halfway through
        // its 0.5 seconds the arm is near 0.
        animator.CrossFade("down", 0.5f, 1);
        Assert.Equal(10, _arm.LocalPosition.Y);
        _host.Seconds(0.25);
        Assert.InRange(_arm.LocalPosition.Y, -3, 3);
        _host.Seconds(0.5);
        Assert.Equal(-10, _arm.LocalPosition.Y);
    }

    [Fact]
    public void A_replaced_clip_plays_for_this_character_only()
    {
        var animator = Animate();
        var shared = animator.Controller!;
        // The override goes into a copy, so the shared controller keeps its clip of length 0.
        animator.Controller = shared.Copy();
        Assert.True(animator.Controller.Override(Move("dance", "Arm", 6)));
        animator.Play("play");
        _host.Seconds(2);
        Assert.Equal(6, _arm.LocalPosition.Y);
        Assert.Equal((0, 1), (shared.Find("play")!.Clip.Length, animator.GetClipLength("dance")));
        // Without a placeholder there is nothing to replace.
        Assert.False(new AnimationController().Override(Move("dance", "Arm", 6)));
    }

    /// <summary>People live longer than the scenes whose clips they play.</summary>
    [Fact]
    public void A_clip_that_was_replaced_goes_from_memory()
    {
        var animator = Animate();
        var dance = Dance();
        animator.Controller!.Override(Move("rest", "Arm", 1));
        animator.Play("play");
        _host.Seconds(0.1);
        GC.Collect();
        Assert.False(dance.IsAlive);

        // Kept as a call of its own, so that no local variable of the test still holds the clip
        // when the collector runs.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Dance()
        {
            var clip = Move("dance", "Arm", 6);
            animator.Controller!.Override(clip);
            animator.Play("play");
            return new WeakReference(clip);
        }
    }

    [Fact]
    public void A_looping_clip_calls_its_methods_in_every_round()
    {
        _person.Add<Clapper>();
        _person.Add<AnimationPlayer>(p => p.Clip = Move("clap", "Arm", 1, loops: true, new ClipEvent(0.5f, nameof(Clapper.Clap), "x")));
        // The event at 0.5 comes round at 0.5, 1.5 and 2.5 seconds, which makes three.
        _host.Seconds(2.7);
        Assert.Equal("xxx", _person.Get<Clapper>()!.Heard);
    }

    [Fact]
    public void What_a_clip_calls_at_its_start_is_called_once_after_a_pause()
    {
        _person.Add<Clapper>();
        // While the scale is 0 the clip stays at its start, right on the event. It must neither be
        // called again in each of these frames nor be lost.
        Time.Scale = 0;
        _person.Add<AnimationPlayer>(p => p.Clip = Move("clap", "Arm", 1, loops: false, new ClipEvent(0, nameof(Clapper.Clap), "x")));
        _host.Seconds(0.1);
        Time.Scale = 1;
        _host.Seconds(0.1);
        Assert.Equal("x", _person.Get<Clapper>()!.Heard);
    }

    public sealed class Clapper : Component
    {
        public string Heard { get; private set; } = "";

        public void Clap(string text) => Heard += text;
    }
}

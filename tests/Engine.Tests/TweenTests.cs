/*
 * Lets tweens run on a headless host's clock and checks values and callbacks at chosen moments.
 * The tests create tweens, advance time with Seconds and compare what the tweens have done to
 * objects and counters. The easing test needs no clock and samples the curves directly.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_tween_starts_late_reads_its_start_then_and_completes()
    {
        var o = new SceneObject("Moved");
        var done = 0;
        // The start is read after the delay, when X is already 2. One second in, half the tween is
        // done: 2 + (10 - 2) / 2 = 6. Completion adds 1 and the immediate call 10, which makes 11.
        Tweens.MoveLocalX(o, 10, 1).After(0.5).OnComplete(() => done++);
        Tweens.Call(0, () => done += 10, o);
        o.Transform.LocalPosition = new Vector3(2, 0, 0);
        _host.Seconds(1);
        Assert.Equal(6, o.Transform.LocalPosition.X, 0.2f);
        o.SetActive(false);
        _host.Seconds(1);
        Assert.Equal(10, o.Transform.LocalPosition.X);
        Assert.Equal(11, done);
    }

    [Fact]
    public void Legs_return_and_a_destroyed_or_cancelled_object_ends_its_tweens_silently()
    {
        var there = new SceneObject("There and back");
        Tweens.Scale(there, new Vector3(2), 0.2).PingPong(2);
        var gone = new SceneObject("Gone");
        var calls = 0;
        Tweens.Call(0.3, () => calls++, gone);
        var cancelled = Tweens.Call(0.3, () => calls++);
        Tweens.Cancel(cancelled.Id);
        SceneObject.Destroy(gone);
        // Also in their last step.
        var last = new SceneObject("Last");
        // With a duration of 0 the first step is also the last, so the object goes, or the tween
        // is cancelled, inside the step that would have completed it.
        Tweens.Value(0, 1, 0, _ => SceneObject.DestroyNow(last), last).OnComplete(() => calls++);
        Tween? self = null;
        self = Tweens.Value(0, 1, 0, _ => self!.Cancel()).OnComplete(() => calls++);
        _host.Seconds(0.2);
        Assert.True(there.Transform.LocalScale.X > 1.8f);
        _host.Seconds(0.5);
        Assert.Equal(Vector3.One, there.Transform.LocalScale);
        Assert.Equal(0, calls);
    }

    [Fact]
    public void Every_ease_runs_from_its_start_to_its_goal_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            // Shake and Punch end where they began, at 0.
            var returns = ease is Ease.Shake or Ease.Punch;
            Assert.Equal((0, returns ? 0 : 1), (Easing.Of(ease, 0), Easing.Of(ease, 1)));
            var before = 0f;
            for (var share = 0.001f; share < 1; share += 0.001f)
            {
                var at = Easing.Of(ease, share);
                Assert.True(MathF.Abs(at - before) < 0.06f, $"{ease} jumps at {share}");
                before = at;
            }
            Assert.Equal(returns ? 0 : 1, before, 0.01f);
        }
    }
}

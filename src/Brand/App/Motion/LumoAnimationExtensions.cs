using System.Collections;
using Engine;

namespace Lumora.App;

/// <summary>Clips forward and backward. Without a name it is the player's default clip.</summary>
public static class LumoAnimationExtensions
{
    public static PlayerState? GetAnimState(this AnimationPlayer animation, string? clipName) => animation[clipName];

    /// <summary>From its start, or back from its end. Gives the clip's length in seconds, 0 without such a clip.</summary>
    public static float Play(this AnimationPlayer animation, string? clipName, bool forward) => Play(animation, clipName, forward, forward ? 0 : 1);

    /// <summary>Goes on from where the clip stands, as for a drawer that is closed while it opens.</summary>
    public static float PlayWithBreakpoint(this AnimationPlayer animation, string? clipName, bool forward) =>
        Play(animation, clipName, forward, Math.Min(1, animation[clipName]?.NormalizedTime ?? 0));

    private static float Play(AnimationPlayer animation, string? clipName, bool forward, float from)
    {
        if (animation[clipName] is not { } state) return 0;
        state.Speed = forward ? MathF.Abs(state.Speed) : -MathF.Abs(state.Speed);
        animation.Play(clipName);
        // A player that is asked for its clip's end begins anew.
        state.NormalizedTime = from;
        animation.Sample();
        return state.Length;
    }

    public static IEnumerator WaitForPlay(this AnimationPlayer animation, string? clipName, bool forward, Action? endAction = null)
    {
        var length = animation.Play(clipName, forward);
        if (length > 0) yield return new WaitSeconds(length / MathF.Abs(animation[clipName]!.Speed));
        endAction?.Invoke();
    }

    /// <summary>Names that the other player lacks are left out.</summary>
    public static void AddClips(this AnimationPlayer animation, AnimationPlayer source, params IEnumerable<string> clipNames)
    {
        foreach (var name in clipNames)
        {
            if (name.Length == 0 || source[name] is not { } state) continue;
            animation.Clips.RemoveAll(c => c.Name == name);
            animation.Clips.Add(state.Clip);
        }
    }

    /// <summary>Shows a moment of a clip and stays there.</summary>
    /// <param name="animation">The player.</param>
    /// <param name="time">In seconds, or as a share of the clip.</param>
    /// <param name="clipName">None for the default clip.</param>
    /// <param name="normalized">The time is a share.</param>
    public static void Sample(this AnimationPlayer animation, float time, string? clipName = null, bool normalized = false)
    {
        if (animation[clipName] is not { } state) return;
        animation.Play(clipName);
        if (normalized) state.NormalizedTime = time;
        else state.Time = time;
        animation.Sample();
        state.Enabled = false;
    }

    /// <summary>Goes to a moment of a state, and shows it at once.</summary>
    /// <inheritdoc cref="Sample(AnimationPlayer, float, string?, bool)"/>
    public static void Sample(this Animator animator, float time, string stateName, bool normalized = false)
    {
        var length = animator.Controller?.Find(stateName)?.Clip.Length ?? 0;
        animator.Play(stateName, normalized ? time : length <= 0 ? 0 : time / length);
    }
}

namespace Engine;

/// <summary>Plays the states of a controller on the bones below its object, one at a time, with soft changes when asked.</summary>
public sealed class Animator : ClipPlayer
{
    private double _time;
    private float _fade, _fadeLength;

    /// <summary>Give a copy when its clips are to be replaced for this character only.</summary>
    [Setting] public AnimationController? Controller { get; set; }

    [Setting] public float Speed { get; set; } = 1;

    /// <summary>Starts by itself at the first activation.</summary>
    [Setting] public string DefaultState { get; set; } = "";

    public AnimationState? CurrentState { get; private set; }

    /// <summary>How often the clip has run through, with the share of the current round behind the point.</summary>
    public float NormalizedTime => CurrentState is { Clip.Length: > 0 } state ? (float)(_time / state.Clip.Length) : 0;

    /// <summary>Raised when a clip that doesn't loop reaches its end.</summary>
    public event Action<AnimationClip>? ClipEnded;

    public override void OnCreated()
    {
        if (DefaultState.Length > 0) Play(DefaultState);
    }

    /// <summary>Switches to a state at once; false when the controller has none of that name.</summary>
    /// <param name="state">Name of the state.</param>
    /// <param name="start">Share of the clip, 0 to 1.</param>
    public bool Play(string state, float start = 0) => Begin(state, start, 0);

    /// <summary>Changes softly into a state.</summary>
    /// <param name="state">Name of the state.</param>
    /// <param name="duration">Share of the current clip's length.</param>
    /// <param name="start">Share of the new clip, 0 to 1.</param>
    public bool CrossFade(string state, float duration, float start = 0) =>
        Begin(state, start, CurrentState is null ? 0 : duration * Math.Max(CurrentState.Clip.Length, 0.01f));

    /// <summary>The same within so many seconds.</summary>
    public bool FadeTo(string state, float seconds, float start = 0) => Begin(state, start, CurrentState is null ? 0 : seconds);

    /// <summary>Shows a moment of a state without playing on.</summary>
    /// <param name="state">Name of the state.</param>
    /// <param name="time">In seconds.</param>
    public void Sample(string state, float time)
    {
        if (Controller?.Find(state) is { } found) Skeleton.Pose(found.Clip, found.Clip.Wrap(time));
    }

    /// <summary>In seconds; 0 when the controller lacks the clip.</summary>
    public float GetClipLength(string clip) => Controller?.FindClip(clip)?.Length ?? 0;

    private bool Begin(string name, float start, float fade)
    {
        if (Controller?.Find(name) is not { } state) return false;
        if (fade > 0) Skeleton.Freeze();
        (CurrentState, _time, _fade, _fadeLength) = (state, start * state.Clip.Length, 0, fade);
        Skeleton.Pose(state.Clip, state.Clip.Wrap(_time), fade > 0 ? 0 : 1);
        return true;
    }

    internal override void Advance(float delta)
    {
        if (CurrentState is not { } state) return;
        var (clip, before) = (state.Clip, _time);
        _time += delta * Speed;
        _fade += delta;
        Skeleton.Pose(clip, clip.Wrap(_time), _fade < _fadeLength ? Easing.Of(Ease.InOutSine, _fade / _fadeLength) : 1);
        RunEvents(clip, before, _time);
        if (!clip.Loops && before < clip.Length && _time >= clip.Length) ClipEnded?.Invoke(clip);
    }
}

namespace Engine;

/// <summary>The simple player for props, camera rigs and interface pieces: a list of clips, of which one plays at a time.</summary>
public sealed class AnimationPlayer : ClipPlayer
{
    private readonly Dictionary<string, PlayerState> _states = [];
    private PlayerState? _current;

    /// <summary>Played when no name is given.</summary>
    [Setting] public AnimationClip? Clip { get; set; }

    [Setting] public List<AnimationClip> Clips { get; set; } = [];

    [Setting] public bool PlaysAutomatically { get; set; } = true;

    public bool IsPlaying => _current is { Enabled: true };

    public override void OnFirstFrame()
    {
        if (PlaysAutomatically && Clip is not null && _current is null) Play();
    }

    /// <summary>The state of a clip, or of the default one without a name; none when there is no such clip.</summary>
    public PlayerState? this[string? name]
    {
        get
        {
            var clip = string.IsNullOrEmpty(name) ? Clip : Clip?.Name == name ? Clip : Clips.Find(c => c.Name == name);
            if (clip is null) return null;
            if (_states.TryGetValue(clip.Name, out var state) && state.Clip == clip) return state;
            return _states[clip.Name] = new PlayerState(clip);
        }
    }

    /// <summary>Goes on where the state's time stands, from the start when it had ended.</summary>
    public bool Play(string? name = null)
    {
        if (this[name] is not { } state) return false;
        if (state.Speed > 0 && state.Time >= state.Length) state.Time = 0;
        state.Enabled = true;
        _current = state;
        Sample();
        return true;
    }

    /// <summary>Leaves the pose as it is and the state at its start.</summary>
    public void Stop()
    {
        if (_current is null) return;
        (_current.Enabled, _current.Time, _current) = (false, 0, null);
    }

    /// <summary>Shows the current state's time at once.</summary>
    public void Sample()
    {
        if (_current is { } state) Skeleton.Pose(state.Clip, state.Clip.Wrap(state.Time));
    }

    internal override void Advance(float delta)
    {
        if (_current is not { Enabled: true } state) return;
        var before = state.Time;
        state.Time += delta * state.Speed;
        Sample();
        if (state.Speed > 0) RunEvents(state.Clip, before, state.Time);
        if (!state.Clip.Loops && (state.Speed >= 0 ? state.Time >= state.Length : state.Time <= 0)) state.Enabled = false;
    }
}

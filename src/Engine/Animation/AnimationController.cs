namespace Engine;

/// <summary>
/// Named states, each with a clip, for an <see cref="Animator"/>. Characters that replace clips work on a <see cref="Copy"/>.
/// </summary>
public sealed class AnimationController : Resource
{
    private readonly List<AnimationState> _states = [];
    private AnimationClip? _replaced;

    public IReadOnlyList<AnimationState> States => _states;

    /// <summary>Name of the clip, and of the state that plays it, which <see cref="Override"/> may replace; none in a plain controller.</summary>
    public string? Placeholder { get; init; }

    public bool IsOverride => Placeholder is not null;

    public IEnumerable<AnimationClip> Clips => _states.Select(static s => s.Clip);

    /// <summary>The clip that may be replaced, and the one that plays in its place, if any.</summary>
    public IEnumerable<KeyValuePair<AnimationClip, AnimationClip?>> Overrides
    {
        get
        {
            if (Placeholder is null || Find(Placeholder)?.Clip is not { } clip) return [];
            return [_replaced is null ? new(clip, null) : new(_replaced, clip)];
        }
    }

    /// <summary>A state named like its clip.</summary>
    public AnimationController Add(AnimationClip clip) => Add(clip.Name, clip);

    public AnimationController Add(string state, AnimationClip clip)
    {
        _states.Add(new AnimationState(state, clip));
        return this;
    }

    public AnimationState? Find(string state) => _states.Find(s => s.Name == state);

    /// <summary>The clip of that name; the last one when several carry it.</summary>
    public AnimationClip? FindClip(string name) => _states.FindLast(s => s.Clip.Name == name)?.Clip;

    /// <summary>Lets the placeholder's state play another clip from now on; false in a plain controller.</summary>
    public bool Override(AnimationClip clip)
    {
        if (Placeholder is null) return false;
        _replaced ??= Find(Placeholder)?.Clip;
        _states.RemoveAll(s => s.Name == Placeholder);
        Add(Placeholder, clip);
        return true;
    }

    public AnimationController Copy()
    {
        var copy = new AnimationController { Name = Name, Placeholder = Placeholder, _replaced = _replaced };
        copy._states.AddRange(_states);
        return copy;
    }
}

namespace Engine;

/// <summary>A running load or unload; routines can yield it.</summary>
public sealed class SceneOperation : IPolled
{
    internal SceneOperation(string name, bool additive, bool unload)
    {
        SceneName = name;
        (IsAdditive, BecomesActive) = (additive, !additive);
        IsUnload = unload;
        AskedAt = Time.FrameCount;
    }

    public string SceneName { get; }

    /// <summary>While false the finished load waits, at a progress of 0.9, and creates nothing.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>0 to 1.</summary>
    public float Progress { get; internal set; }

    public bool IsDone { get; internal set; }

    /// <summary>New root objects belong to this scene from now on, as they do to one that replaces the others.</summary>
    public bool BecomesActive { get; set; }

    internal bool IsAdditive { get; }
    internal bool IsUnload { get; }
    internal long AskedAt { get; }
}

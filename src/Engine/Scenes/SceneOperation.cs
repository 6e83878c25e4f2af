namespace Engine;

/// <summary>A running load or unload; routines can yield it.</summary>
public sealed class SceneOperation : IPolled
{
    internal SceneOperation(string name, bool additive, bool unload)
    {
        SceneName = name;
        IsAdditive = additive;
        IsUnload = unload;
        AskedAt = Time.FrameCount;
    }

    public string SceneName { get; }

    /// <summary>While false the finished load waits, at a progress of 0.9, and creates nothing.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>0 to 1.</summary>
    public float Progress { get; internal set; }

    public bool IsDone { get; internal set; }

    internal bool IsAdditive { get; }
    internal bool IsUnload { get; }
    internal long AskedAt { get; }
}

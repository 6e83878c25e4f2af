namespace Engine;

/// <summary>A loaded scene: a recipe that ran, and the root objects it owns until it is unloaded.</summary>
public sealed class Scene
{
    internal Scene(string name, int buildIndex)
    {
        Name = name;
        BuildIndex = buildIndex;
    }

    public string Name { get; }

    public int BuildIndex { get; }

    public bool IsLoaded { get; internal set; }

    /// <summary>The recipe ended with an error, as it does when a model is missing; what it had made until then is there.</summary>
    public bool HasFailed { get; internal set; }
}

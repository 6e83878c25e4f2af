namespace Engine;

/// <summary>Turns all sources that belong to it up and down together.</summary>
public sealed record AudioGroup(string Name)
{
    public float Volume { get; set; } = 1;
}

namespace Engine;

/// <summary>Turns all sources that belong to it up and down together; copies of a source belong to the same one.</summary>
public sealed class AudioGroup : Resource
{
    public float Volume { get; set; } = 1;
}

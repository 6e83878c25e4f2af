namespace Engine;

/// <summary>Named groups of sources, such as "Music" and "Main".</summary>
public sealed class AudioMixer(params string[] groups) : Resource
{
    public IReadOnlyList<AudioGroup> Groups { get; } = [.. groups.Select(static g => new AudioGroup { Name = g })];

    public AudioGroup? Find(string name) => Groups.FirstOrDefault(g => g.Name == name);
}

namespace Lumora.Content;

/// <summary>What the catalogue tells of something that can be loaded.</summary>
public abstract class HolderData
{
    public string Id { get; set => field = value ?? ""; } = "";
}

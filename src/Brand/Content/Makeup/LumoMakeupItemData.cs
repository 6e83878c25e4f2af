namespace Lumora.Content;

/// <summary>One choice of a category.</summary>
public sealed record LumoMakeupItemData
{
    public int m_Index { get; init; }
    public LumoMakeupCategory Category { get; init; }
    public IReadOnlyList<string> m_IconPaths { get; init; } = [];

    /// <summary>What strokes uncover, or the whole new texture.</summary>
    public string m_TexturePath { get; init; } = "";
}

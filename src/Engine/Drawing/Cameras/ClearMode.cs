namespace Engine;

public enum ClearMode
{
    /// <summary>Background colour and depth.</summary>
    Color,

    /// <summary>What lower cameras drew stays visible behind everything of this one.</summary>
    Depth,
    Nothing,
}

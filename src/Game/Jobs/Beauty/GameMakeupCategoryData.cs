namespace Game.Jobs;

/// <summary>A category in the make-up scene's bar.</summary>
public sealed class GameMakeupCategoryData
{
    public GameMakeupCategory Category;

    /// <summary>Resource path of its picture.</summary>
    public string IconNormalPath = "";

    /// <summary>The id of what is to be seen there, and in the picture of a wish for the category.</summary>
    public string ShownItem = "";

    /// <summary>Of the picture while it is chosen; empty for the same one.</summary>
    public string IconSelectedPath = "";

    /// <summary>What the buttons of its items are made from.</summary>
    public string ItemTemplatesPath = "";
}

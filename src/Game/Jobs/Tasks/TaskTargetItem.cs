namespace Game.Jobs;

/// <summary>One wish of a task.</summary>
public sealed class TaskTargetItem
{
    /// <summary>The category, step or item id that scenes report when the player uses it.</summary>
    public string TargetItem = "";

    /// <summary>Resource path of the wish's picture.</summary>
    public string IconName = "";

    /// <summary>Of the material that draws it; empty for the usual one.</summary>
    public string IconMaterial = "";

    /// <summary>The picture is an item's own, not its category's.</summary>
    public bool ExtraSprite;
    public bool Complete;
}

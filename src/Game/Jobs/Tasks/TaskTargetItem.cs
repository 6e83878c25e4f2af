namespace Game.Jobs;

/// <summary>One wish of a task.</summary>
public sealed class TaskTargetItem
{
    /// <summary>The category, step or item id that scenes report when the player uses it.</summary>
    public string TargetItem = "";
    public string IconName = "";
    public bool Complete;
}

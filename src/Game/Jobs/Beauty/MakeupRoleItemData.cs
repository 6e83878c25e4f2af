namespace Game.Jobs;

/// <summary>One choice of make-up; index 0 means none.</summary>
public sealed class MakeupRoleItemData
{
    public GameMakeupCategory category;
    public int index;

    public MakeupRoleItemData() { }

    public MakeupRoleItemData(GameMakeupCategory category, int index)
    {
        this.category = category;
        this.index = index;
    }
}

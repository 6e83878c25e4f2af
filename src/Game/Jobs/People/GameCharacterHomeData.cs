namespace Game.Jobs;

/// <summary>One pick of a person's appearance: a place in the category's table.</summary>
public sealed class GameCharacterHomeData
{
    public HomeCategory category;
    public int index;

    public GameCharacterHomeData() { }

    public GameCharacterHomeData(HomeCategory category, int index)
    {
        this.category = category;
        this.index = index;
    }
}

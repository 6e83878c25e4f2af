namespace Game.Jobs;

/// <summary>Makes up people's looks.</summary>
public static class HomeServer
{
    /// <summary>One pick for each category, in their order.</summary>
    public static List<GameCharacterHomeData> RandomHomeData(params IEnumerable<HomeCategory> pCategories) =>
        [.. pCategories.Select(static c => new GameCharacterHomeData(c, c.RandomIndex()))];
}

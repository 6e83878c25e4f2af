namespace Game.Jobs;

/// <summary>What can be chosen for a cake, by its shop's number.</summary>
public static class CakeConfigData
{
    private static readonly int[] Eight = [1, 2, 3, 4, 5, 6, 7, 8];

    public static IReadOnlyList<CakeCategory> GetCategoryList(int shop) => WeddingChoices.CakeShops.Chosen(shop).Categories;

    public static IReadOnlyList<int> GetShapeList(int shop) => WeddingChoices.CakeShops.Chosen(shop).Shapes;

    /// <summary>The item numbers of a category; 0 alone where the shop doesn't have it.</summary>
    public static IReadOnlyList<int> GetItemList(int shop, CakeCategory category) => category switch
    {
        CakeCategory.Shape => GetShapeList(shop),
        _ => GetCategoryList(shop).Contains(category) ? Eight : [0],
    };

    /// <summary>The forms of a cake's three tiers, from the lowest; the first one also chooses the stage.</summary>
    public static IReadOnlyList<int> GetShapeArray(int shape) => shape switch
    {
        2 => [2, 2, 2],
        3 => [3, 3, 3],
        4 => [4, 4, 4],
        5 => [1, 4, 4],
        6 => [1, 3, 1],
        7 => [1, 1, 4],
        8 => [2, 1, 4],
        _ => [1, 1, 1],
    };
}

namespace Game.Jobs;

/// <summary>The dress categories of each role in the order of the dressing scenes; their ids are the keys by which jobs ask for them.</summary>
public static class GameDressupData
{
    private static readonly string[] Bride = ["dress", "earrings", "necklaces", "shoes", "veil"];
    private static readonly string[] Groom = ["jacket", "pants", "shirt", "shoes", "tie"];
    private static readonly string[] Bridesmaid = ["dress", "earrings", "necklaces", "shoes", "bouquets"];

    /// <summary>The best man has the groom's categories.</summary>
    public static IReadOnlyList<string> GetCategoryList(RoleGender gender, bool isSecondaryRole) => gender switch
    {
        RoleGender.Male => Groom,
        RoleGender.Female => isSecondaryRole ? Bridesmaid : Bride,
        _ => [],
    };
}

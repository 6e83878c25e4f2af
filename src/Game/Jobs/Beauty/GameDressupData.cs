using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Jobs;

/// <summary>
/// The dress categories of each role in the order of the dressing scenes; their ids are the keys by which jobs ask for them. It answers
/// questions about the list that was asked for last, the bride's at first.
/// </summary>
public sealed class GameDressupData
{
    /// <summary>Below the last row, for the button that leads on.</summary>
    public const float RoomBelow = 62;

    private const string Bouquets = "bouquets";

    private List<GameDressupCategoryData> _categoryList = [];

    public GameDressupData()
    {
        InitDressupData_Male();
        InitDressupData_Female();
    }

    /// <summary>The best man has the groom's categories.</summary>
    /// <returns>New records; none for nobody.</returns>
    public IReadOnlyList<GameDressupCategoryData>? GetCategoryDataList(RoleGender gender, bool isSecondaryRole) => gender switch
    {
        RoleGender.Male => InitDressupData_Male(),
        RoleGender.Female => isSecondaryRole ? InitDressupData_Bridemaids() : InitDressupData_Female(),
        _ => null,
    };

    public GameDressupCategoryData? GetCategoryData(string categoryId) => _categoryList.Find(c => c.CategoryID == categoryId);

    /// <summary>Who offers the role's clothes, in the asset configuration.</summary>
    public static string? GetHolderType(RoleGender gender) => gender switch
    {
        RoleGender.Female => "girl",
        RoleGender.Male => "boy",
        _ => null,
    };

    /// <summary>How the things of a category lie in their list.</summary>
    public static GridInfo GetGridInfo(string? categoryId) => categoryId == Bouquets
        ? new GridInfo(new Padding(0, 0, 0, RoomBelow), new Vector2(126, 126), Vector2.Zero)
        : new GridInfo(new Padding(0, 0, 0, RoomBelow), new Vector2(126, 165), Vector2.Zero);

    /// <summary>The bridesmaid's nine; a stored index of 0 means that she holds none.</summary>
    public static List<MakeupRoleItemData> GetBridemaidsBouquets() =>
        [.. Enumerable.Range(1, 9).Select(static i => new MakeupRoleItemData(GameMakeupCategory.Bouquets, i))];

    public static string GetTaskType(string key, bool isGirl, bool isSecondaryRole) =>
        key + (isSecondaryRole ? "_secondary_" : "_main_") + (isGirl ? "girl" : "boy");

    private List<GameDressupCategoryData> InitDressupData_Female() => _categoryList =
    [
        Row("dress", "girl_dress", "bride_dress_004_01"), Earrings, Necklaces, LadiesShoes, Row("veil", "girl_veil", "bride_veil_002_01", LumoLockType.RV),
    ];

    private List<GameDressupCategoryData> InitDressupData_Male() => _categoryList =
    [
        Row("jacket", "boy_jacket", "bridegroom_jacket_005_01"), Row("pants", "boy_pants", "bridegroom_pants_001_01"),
        Row("shirt", "boy_shirt", "bridegroom_shirt_009", LumoLockType.RV), Row("shoes", "boy_shoes", "bridegroom_shoes_004_01"),
        Row("tie", "boy_tie", "bridegroom_tie_001_01", LumoLockType.RV),
    ];

    private List<GameDressupCategoryData> InitDressupData_Bridemaids() => _categoryList =
    [
        Row("dress", "bridesmaid_dress", "Bridemaids_dress_001_01"), Earrings, Necklaces, LadiesShoes, Row(Bouquets, "bridesmaid_flower", "Bouquets_1", LumoLockType.RV),
    ];

    private static GameDressupCategoryData Earrings => Row("earrings", "girl_earrings", "bride_earrings_002_01");

    private static GameDressupCategoryData Necklaces => Row("necklaces", "girl_necklace", "bride_necklaces_003_01", LumoLockType.RV);

    private static GameDressupCategoryData LadiesShoes => Row("shoes", "girl_shoes", "bride_shoes_003_01");

    private static GameDressupCategoryData Row(string id, string icon, string shownItem, LumoLockType lockType = LumoLockType.Non) =>
        new() { CategoryID = id, m_IconNormalPath = $"Sprite/Category/ico_{icon}", ShownItem = shownItem, LockType = lockType };
}

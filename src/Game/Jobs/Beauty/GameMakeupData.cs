using System.Numerics;
using Lumora.App;
using Lumora.Content;

namespace Game.Jobs;

/// <summary>What the make-up scene offers. Each catalogue serves one person: whoever's categories were asked for first.</summary>
public sealed class GameMakeupData
{
    /// <summary>Below the last row, for the button that leads on.</summary>
    public const float RoomBelow = 63;

    private List<GameMakeupCategoryData>? m_CategoryList;
    private Dictionary<GameMakeupCategory, List<MakeupRoleItemData>>? m_ItemDatas;

    public IReadOnlyList<GameMakeupCategoryData> GetGirlCategoryList() => m_CategoryList ??=
    [
        Category(GameMakeupCategory.Hair, "girl_hair", "HairStyle", "bride_hair_002_001"),
        Category(GameMakeupCategory.Eyecolor, "girl_eye", "Eyecolor", "Eyecolor_2"),
        Category(GameMakeupCategory.Eyelash, "girl_eyelash", "EyeLash", "Eyelash_4"),
        Category(GameMakeupCategory.Lipstick, "girl_lipstick", "Lipstick", "Lipstick_2"),
    ];

    public IReadOnlyList<GameMakeupCategoryData> GetBoyCategoryList() => m_CategoryList ??=
    [
        Category(GameMakeupCategory.HairBoy, "boy_hair", "HairStyle_boy", "boy_hair_005_001"),
        Category(GameMakeupCategory.Beard, "boy_beards", "Beard", "Beard_1"),
        Category(GameMakeupCategory.Eyebrow, "boy_brow", "Eyebrow", "Eyebrow_7"),
        Category(GameMakeupCategory.Moustache, "boy_moustache", "Moustache", "Moustache_4"),
    ];

    /// <summary>In the order of the category bar.</summary>
    public IReadOnlyList<GameMakeupCategoryData>? GetMakeupCategoryList(RoleGender gender) => gender switch
    {
        RoleGender.Female => GetGirlCategoryList(),
        RoleGender.Male => GetBoyCategoryList(),
        _ => null,
    };

    /// <summary>Only of the person whose categories were asked for.</summary>
    public GameMakeupCategoryData? GetMakeupCategoryData(GameMakeupCategory category) => m_CategoryList?.Find(c => c.Category == category);

    /// <summary>None for a category without items. Nobody changes them.</summary>
    public IReadOnlyList<MakeupRoleItemData>? GetMakeupItemList(GameMakeupCategory category)
    {
        m_ItemDatas ??= new()
        {
            [GameMakeupCategory.Lipstick] = Items(GameMakeupCategory.Lipstick, 1, 9),
            [GameMakeupCategory.Eyecolor] = Items(GameMakeupCategory.Eyecolor, 1, 9),
            [GameMakeupCategory.Eyelash] = Items(GameMakeupCategory.Eyelash, 1, 9),
            [GameMakeupCategory.Eyebrow] = Items(GameMakeupCategory.Eyebrow, 1, 9),
            [GameMakeupCategory.Hair] = Items(GameMakeupCategory.Hair, 1, 10),
            [GameMakeupCategory.HairBoy] = Items(GameMakeupCategory.HairBoy, 1, 10),
            // Number 0 shaves.
            [GameMakeupCategory.Beard] = Items(GameMakeupCategory.Beard, 0, 9),
            [GameMakeupCategory.Moustache] = Items(GameMakeupCategory.Moustache, 0, 9),
        };
        return m_ItemDatas.GetValueOrDefault(category);
    }

    /// <summary>All make-up is open to everybody.</summary>
    public static LumoLockType ItemLockType(GameMakeupCategory category, int index) => LumoLockType.Non;

    public static LumoLockType GetMakeupCategoryLockType(GameMakeupCategory category) => category switch
    {
        GameMakeupCategory.Eyebrow or GameMakeupCategory.Eyelash or GameMakeupCategory.Lipstick or GameMakeupCategory.Moustache
            or GameMakeupCategory.Bouquets => LumoLockType.RV,
        _ => LumoLockType.Non,
    };

    /// <summary>The choice that takes the category's make-up off; hair and bouquets have none.</summary>
    public static MakeupRoleItemData GetClearItemData(GameMakeupCategory category) =>
        category is > GameMakeupCategory.None and < GameMakeupCategory.Hair or GameMakeupCategory.Beard or GameMakeupCategory.Moustache
            ? new(category, 0)
            : new();

    /// <summary>Three rows lie above the button that leads on.</summary>
    public static readonly GridInfo Grid = new(new(15, 0, 4, RoomBelow), new(126, 136), Vector2.Zero);

    /// <summary>For four in a row. The room around a card doesn't shrink with it, so the cells overlap.</summary>
    public static readonly GridInfo NarrowGrid = new(new(15, 0, 12, RoomBelow), new(103, 131), new(-8, 0));

    /// <summary>Such as "Lipstick_girl".</summary>
    public static string GetTaskType(GameMakeupCategory category, bool isgirl) => category + (isgirl ? "_girl" : "_boy");

    private static GameMakeupCategoryData Category(GameMakeupCategory category, string icon, string template, string shownItem) => new()
    {
        Category = category,
        IconNormalPath = "Sprite/Category/ico_" + icon,
        ShownItem = shownItem,
        ItemTemplatesPath = "templates/Makeup_Item_" + template,
    };

    private static List<MakeupRoleItemData> Items(GameMakeupCategory category, int first, int last) =>
        [.. Enumerable.Range(first, last - first + 1).Select(i => new MakeupRoleItemData(category, i))];
}

namespace Game.Jobs;

/// <summary>What jobs are made from: clothes for every day, names, and the pictures of wishes.</summary>
public static partial class BasicDataConfig
{
    /// <summary>What customers wear on an ordinary day.</summary>
    public static readonly string[][] BasicSuit_girl =
    [
        ["girl_dress_001"],
        ["girl_dress_002"],
        ["girl_dress_003"],
        ["girl_top_004", "girl_bottom_004"],
        ["girl_top_005", "girl_bottom_005"],
        ["girl_top_006", "girl_bottom_006"],
        ["girl_top_007", "girl_bottom_007"],
        ["girl_dress_008"],
        ["girl_outfitter_009", "girl_top_011", "girl_bottom_009"],
        ["girl_outfitter_010", "girl_top_010", "girl_bottom_009"],
        ["girl_top_011", "girl_bottom_009"],
        ["girl_top_012", "girl_bottom_009"],
    ];

    public static readonly string[][] BasicSuit_boy =
    [
        ["boy_top_001", "boy_bottom_001"],
        ["boy_top_002", "boy_bottom_002"],
        ["boy_top_003", "boy_bottom_003"],
        ["boy_top_004", "boy_bottom_004"],
        ["boy_top_005", "boy_bottom_005"],
        ["boy_suit_006"],
        ["boy_suit_007"],
        ["boy_top_008", "boy_bottom_008"],
        ["boy_outfitter_009", "boy_top_009", "boy_bottom_009"],
        ["boy_outfitter_010", "boy_top_009", "boy_bottom_009"],
        ["boy_outfitter_011", "boy_top_009", "boy_bottom_009"],
        ["boy_top_012", "boy_bottom_009"],
    ];

    /// <summary>In what they marry unless the player finds something better: colours that fit each other.</summary>
    public static readonly string[][] WeddingSuit_girl =
    [
        ["bride_dress_001_01", "bride_shoes_001_01"],
        ["bride_dress_002_01", "bride_shoes_002_01"],
        ["bride_dress_003_01", "bride_shoes_004_01"],
        ["bride_dress_004_01", "bride_shoes_002_01"],
        ["bride_dress_005_01", "bride_shoes_002_01"],
        ["bride_dress_006_01", "bride_shoes_001_01"],
        ["bride_dress_007_01", "bride_shoes_005_01"],
        ["bride_dress_008_01", "bride_shoes_004_01"],
    ];

    public static readonly string[][] WeddingSuit_boy =
    [
        ["bridegroom_jacket_001_01", "bridegroom_pants_001_01", "bridegroom_shirt_009", "bridegroom_shoes_001_01", "bridegroom_tie_001_01"],
        ["bridegroom_jacket_002_01", "bridegroom_pants_002_01", "bridegroom_shirt_005", "bridegroom_shoes_002_01", "bridegroom_tie_004_01"],
        ["bridegroom_jacket_003_01", "bridegroom_pants_003_01", "bridegroom_shirt_009", "bridegroom_shoes_003_01", "bridegroom_tie_003_01"],
        ["bridegroom_jacket_004_01", "bridegroom_pants_004_01", "bridegroom_shirt_002", "bridegroom_shoes_002_01", "bridegroom_tie_001_01"],
        ["bridegroom_jacket_005_01", "bridegroom_pants_005_01", "bridegroom_shirt_004", "bridegroom_shoes_008_01", "bridegroom_tie_002_01"],
        ["bridegroom_jacket_006_01", "bridegroom_pants_006_01", "bridegroom_shirt_004", "bridegroom_shoes_008_01", "bridegroom_tie_003_01"],
    ];

    /// <summary>A headscarf and a turban, worn in the place of hair.</summary>
    internal static readonly string[] CoveredHair = ["bride_hair_010_001", "boy_hair_010_001"];

    public static string GetDUCategorySpritePath(bool isGirl, bool secondary, string category) =>
        !isGirl ? $"UI/du/du_boy_{category}"
        : secondary && category is "dress" or "bouquets" ? $"UI/du/du_bridesmaid_{category}"
        : $"UI/du/du_girl_{category}";

    public static string GetMUCategoryPath(bool isGirl, GameMakeupCategory category)
    {
        var word = category switch
        {
            GameMakeupCategory.Eyebrow => "brow",
            GameMakeupCategory.Eyecolor => "eye",
            GameMakeupCategory.Eyelash => "eyelash",
            GameMakeupCategory.Lipstick => "lipstick",
            GameMakeupCategory.Hair or GameMakeupCategory.HairBoy => "hair",
            GameMakeupCategory.Beard => "beards",
            GameMakeupCategory.Moustache => "moustache",
            _ => "",
        };
        return isGirl ? $"UI/mu/mu_girl_{word}" : $"UI/mu/mu_boy_{word}";
    }
}

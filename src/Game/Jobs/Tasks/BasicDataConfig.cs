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

namespace Game.Jobs;

/// <summary>What customers wear on an ordinary day.</summary>
public static class BasicSuits
{
    public static readonly string[][] Girl =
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

    public static readonly string[][] Boy =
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
}

using Game.Jobs;

namespace Game.Hub;

/// <summary>Which days of the calendar announce what.</summary>
public static class BannerConfig
{
    /// <summary>Keys of the string table.</summary>
    private static readonly string[] DescribeList =
    [
        "Solo\nDance", "Thank you\nCard", "Beautician\nTreatment", "Wedding\nVenue", "Cake\nDesign", "Spa\nDay", "Meet\nthe DJ",
        "Couple\nDance", "Best Man\nSalon", "Bridesmaid\nStyling", "Dance\nMoves",
    ];

    private static readonly string[] iconNameList =
    [
        "ico_beautician_treatment", "ico_best_man_salon", "ico_bridesmaid_styling", "ico_cake_design", "ico_couple_dance", "ico_dance_moves",
        "ico_dj", "ico_solo_dance_01", "ico_solo_dance_02", "ico_spa_day", "ico_thankyoucard", "ico_wedding_venue",
    ];

    /// <summary>No day announces the venue: the first weddings have one already.</summary>
    public static readonly BannerData
        SoloDance = new(0, 1, 7), WeddingVenue = new(3, 1, 11), SpaDay = new(5, 1, 9), BestMan = new(8, 1, 1), Bridesmaaid = new(9, 1, 2),
        ThanksCard = new(1, 2, 10), Cake = new(4, 2, 3), DJ = new(6, 2, 6), SoloDance2 = new(0, 1, 8), DanceMove = new(10, 2, 5),
        Beauticaion = new(2, 3, 0), CoupleDance = new(7, 3, 4);

    private static readonly Dictionary<int, BannerData[]> Days = new()
    {
        [2] = [Beauticaion],
        [3] = [Cake],
        [4] = [SpaDay, DJ, CoupleDance],
        [5] = [BestMan],
        [6] = [Bridesmaaid, DanceMove],
        [7] = [CoupleDance, DanceMove],
        [8] = [DanceMove, ThanksCard],
        [9] = [SoloDance2, DanceMove],
        [10] = [DanceMove, ThanksCard],
        [12] = [DanceMove],
        [13] = [DanceMove, ThanksCard],
        [15] = [SoloDance2, DanceMove],
        [16] = [DanceMove, ThanksCard],
        [17] = [SoloDance, DanceMove],
        [19] = [DanceMove, ThanksCard],
        [20] = [DanceMove],
        [22] = [SoloDance2, ThanksCard],
        [24] = [ThanksCard],
    };

    public static IReadOnlyList<BannerData> GetBannerDatas(int dayNum) => Days.GetValueOrDefault(dayNum) ?? [];

    /// <summary>Empty for an index that there isn't; the same for pictures.</summary>
    public static string GetDescribe(int index) => DescribeList.ElementAtOrDefault(index) ?? "";

    public static string GetIconName(int index) => iconNameList.ElementAtOrDefault(index) ?? "";

    public static string GetBgPath(int index) => $"banner_bg_{index.Padded(2)}";
}

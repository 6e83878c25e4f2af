namespace Game.Hub;

/// <summary>Which days of the calendar announce what.</summary>
public static class BannerConfig
{
    private static readonly BannerData
        Beautician = new("Beautician\nTreatment", 3, "ico_beautician_treatment"),
        Cake = new("Cake\nDesign", 2, "ico_cake_design"),
        SpaDay = new("Spa\nDay", 1, "ico_spa_day"),
        Music = new("Meet\nthe DJ", 2, "ico_dj"),
        CoupleDance = new("Couple\nDance", 3, "ico_couple_dance"),
        BestMan = new("Best Man\nSalon", 1, "ico_best_man_salon"),
        Bridesmaid = new("Bridesmaid\nStyling", 1, "ico_bridesmaid_styling"),
        DanceMoves = new("Dance\nMoves", 2, "ico_dance_moves"),
        ThanksCard = new("Thank you\nCard", 2, "ico_thankyoucard"),
        SoloDance = new("Solo\nDance", 1, "ico_solo_dance_01"),
        SoloDance2 = new("Solo\nDance", 1, "ico_solo_dance_02");

    private static readonly Dictionary<int, BannerData[]> Days = new()
    {
        [2] = [Beautician],
        [3] = [Cake],
        [4] = [SpaDay, Music, CoupleDance],
        [5] = [BestMan],
        [6] = [Bridesmaid, DanceMoves],
        [7] = [CoupleDance, DanceMoves],
        [8] = [DanceMoves, ThanksCard],
        [9] = [SoloDance2, DanceMoves],
        [10] = [DanceMoves, ThanksCard],
        [12] = [DanceMoves],
        [13] = [DanceMoves, ThanksCard],
        [15] = [SoloDance2, DanceMoves],
        [16] = [DanceMoves, ThanksCard],
        [17] = [SoloDance, DanceMoves],
        [19] = [DanceMoves, ThanksCard],
        [20] = [DanceMoves],
        [22] = [SoloDance2, ThanksCard],
        [24] = [ThanksCard],
    };

    public static IReadOnlyList<BannerData> GetBannerDatas(int day) => Days.GetValueOrDefault(day) ?? [];
}

namespace Game.Jobs;

/// <summary>
/// All that the preparations offer. An entry here is all that the game needs to offer one more, beside the pictures, models and tunes
/// that are named after its number.
/// </summary>
public static class WeddingChoices
{
    public static readonly IReadOnlyList<WeddingChoice> Venues = [Venue(1), Venue(2), Venue(3)];

    public static readonly IReadOnlyList<DanceMusic> Bands = [new(1, Tempo: 138, Beats: 3), new(2, Tempo: 112, Beats: 4), new(3, Tempo: 118, Beats: 4)];

    public static readonly IReadOnlyList<CakeShop> CakeShops =
    [
        new(1, Shapes: [1, 2, 3, 4, 5, 6, 7, 8], CakeCategory.Shape, CakeCategory.Color, CakeCategory.Decoration_2D, CakeCategory.Top),
        new(2, Shapes: [1], CakeCategory.Color, CakeCategory.Decoration_2D, CakeCategory.Ribbon, CakeCategory.Top),
        new(3, Shapes: [2], CakeCategory.Color, CakeCategory.Decoration_2D, CakeCategory.Decoration_3D, CakeCategory.Top),
    ];

    public static readonly IReadOnlyList<WeddingChoice> Cards =
    [
        Card(1, day: 2), Card(2, day: 2), Card(3, day: 2), Card(4, day: 3), Card(5, day: 5), Card(6, day: 8),
        Card(7, day: 10), Card(8, day: 13), Card(9, day: 16), Card(10, day: 19), Card(11, day: 22), Card(12, day: 24),
    ];

    private static WeddingChoice Venue(int number) => new(number, $"choose/venue_{number.Padded(2)}", $"choose/ico_vence_{number.Padded(2)}");

    private static WeddingChoice Card(int number, int day) => new(number, $"choose/card_{number.Padded(2)}", $"card_tip/card_{number.Padded(2)}", day);

    /// <summary>The one that a job has chosen; the first one where it has none.</summary>
    public static T Chosen<T>(this IReadOnlyList<T> offers, int number) where T : WeddingChoice
    {
        foreach (var offer in offers)
            if (offer.Number == number) return offer;
        return offers[0];
    }
}

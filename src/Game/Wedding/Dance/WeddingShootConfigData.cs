/*
 * Turns a card's number into the proportions of its pictures, one vector for each picture: card 1
 * gets three, card 3 a single one, and 0 or 13 an empty list.
 */
using System.Numerics;

namespace Game.Wedding;

/// <summary>The proportions of the photographs on each thank-you card.</summary>
public static class WeddingShootConfigData
{
    /// <summary>
    /// The row is the card's number less 1, so a row put in between renumbers all later cards.
    /// Callers get the row itself.
    /// </summary>
    private static readonly Vector2[][] m_SizeData =
    [
        [new(3, 2), new(3, 5), new(4, 3)],
        [new(6, 7), new(5, 3), new(5, 3)],
        [new(6, 5)],
        [new(5, 6)],
        [new(3, 4), new(3, 4), new(3, 4)],
        [Vector2.One, Vector2.One, Vector2.One, Vector2.One, new(3, 5)],
        [new(3, 2)],
        [Vector2.One, Vector2.One, Vector2.One, Vector2.One, Vector2.One, Vector2.One],
        [Vector2.One],
        [new(4, 3), Vector2.One, new(4, 3), new(4, 3), Vector2.One, new(4, 3)],
        [new(2, 1), Vector2.One, Vector2.One, Vector2.One],
        [new(4, 3), new(4, 3), new(3, 4), new(3, 4)],
    ];

    /// <param name="cardIndex">From 1; others have none.</param>
    public static IReadOnlyList<Vector2> GetList(int cardIndex) => cardIndex >= 1 && cardIndex <= m_SizeData.Length ? m_SizeData[cardIndex - 1] : [];
}

using System.Numerics;

namespace Game.Wedding;

/// <summary>The part of a photograph that every place of a card shows, whichever the player lays it into.</summary>
/// <param name="Photograph">Width to height of the whole photograph.</param>
/// <param name="Low">The part's lower edge as a share of the photograph's height.</param>
/// <param name="High">The same of its upper edge.</param>
/// <param name="Width">Of the part, for the photograph's height. It lies in the middle.</param>
public readonly record struct SharedPart(float Photograph, float Low, float High, float Width)
{
    /// <summary>Of what is cut off a high photograph, the most that goes below: heads are above.</summary>
    private const float CutBelow = 0.85f;

    /// <param name="photograph">Its width to its height.</param>
    /// <param name="places">Their sizes.</param>
    public static SharedPart Of(float photograph, IReadOnlyList<Vector2> places)
    {
        var shapes = places.Select(static place => place.X / place.Y).Append(photograph).ToList();
        var seen = photograph / shapes.Max();
        return new SharedPart(photograph, LowEndOf(seen), LowEndOf(seen) + seen, shapes.Min());
    }

    /// <summary>A narrow strip lies nearer to the middle: photographers who fill it with people would leave half a picture of floor below them.</summary>
    /// <param name="seen">Which share of a photograph's height is to be seen.</param>
    public static float LowEndOf(float seen) => (1 - seen) * Math.Min(CutBelow, 0.1f + 1.2f * seen);
}

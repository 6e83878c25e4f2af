using System.Numerics;

namespace Game.Beauty;

/// <summary>
/// Where lumps of foam stand: a swirl on forehead and hair, puffs on both cheeks, a dab on the chin and one on the nose. Between them the face is seen, with
/// its brows, and goes on laughing; one cloud over all of it would be a mask or a beard. Seen from before the face, in metres from the head's bone.
/// </summary>
internal static class LatherPlaces
{
    /// <summary>From one large lump to the next.</summary>
    public const float Apart = 0.0262f;

    /// <summary>Between the places that are tried.</summary>
    private const float Fine = 0.003f;

    /// <summary>Metres from a heap's edge to the middle of a large lump: some of it hangs over.</summary>
    private const float Inwards = 0.015f;

    /// <summary>Each heap is made of round ones, not quite the same on both sides: their middles, how far they reach, and the largest lumps in them.
    /// On cheeks and chin those are small: large ones would hang over the jaw like cotton wool.</summary>
    private static readonly (Vector2 Middle, Vector2 Size, float Largest)[] Heaps =
    [
        (new(0.002f, 0.261f), new(0.056f, 0.04f), 2), (new(0.047f, 0.251f), new(0.045f, 0.031f), 2), (new(-0.05f, 0.253f), new(0.045f, 0.031f), 2),
        (new(0.063f, 0.075f), new(0.025f, 0.03f), 0.72f), (new(0.051f, 0.088f), new(0.018f, 0.014f), 0.5f), (new(0.073f, 0.096f), new(0.017f, 0.019f), 0.5f),
        (new(-0.064f, 0.073f), new(0.025f, 0.029f), 0.72f), (new(-0.052f, 0.087f), new(0.017f, 0.014f), 0.5f), (new(-0.074f, 0.095f), new(0.016f, 0.02f), 0.5f),
        (new(0.001f, 0.045f), new(0.027f, 0.017f), 0.72f),
    ];

    /// <summary>On the tip of the nose, and how large each is.</summary>
    private static readonly (Vector2 Place, float Size)[] OnNose = [(new(-0.004f, 0.109f), 0.5f), (new(0.009f, 0.109f), 0.36f), (new(0.003f, 0.116f), 0.36f)];

    /// <summary>Lumps are tried from the largest: their size, and how far apart they are.</summary>
    private static readonly (float Size, float Apart)[] Sizes = [(1.15f, 0.028f), (0.72f, 0.0185f), (0.5f, 0.014f), (0.32f, 0.012f)];

    /// <summary>Metres from the middle of a lump of size 1 to its edge as it is seen, from there to small bubbles, from one of those to the next, and from lips to them.</summary>
    private const float Radius = 0.0222f, CrumbsBeside = 0.0003f, CrumbsApart = 0.026f, CrumbsFromLips = 0.008f;
    private const int CrumbWays = 16;
    private static readonly float[] CrumbSizes = [0.22f, 0.14f, 0.19f, 0.16f];

    /// <summary>The part of the face that moves with an eye: a closing lid draws skin down from as far as the brow.</summary>
    private static readonly Vector2 Lids = new(SpaFacePoints.Eye.X, 0.138f), LidsSize = new(0.056f, 0.048f);
    private const float LidsEnd = 0.213f, BetweenBrows = 0.008f;

    private static readonly Vector2 Nose = new(0, 0.112f);
    private const float NoseSize = 0.034f;

    /// <summary>Lips, and half a lump around them.</summary>
    private static readonly Vector2 Lips = new(0, 0.066f), LipsSize = new(0.05f, 0.021f);

    /// <summary>How they bend upwards, to the corners of the mouth.</summary>
    private const float Smile = 10.5f;

    /// <summary>Beyond it the jaw moves cheeks only a little.</summary>
    private const float ChinWidth = 0.055f;

    /// <summary>What a headscarf leaves free within its hem, and how much less above the eyes: foam on the hem would be curlers.</summary>
    private static readonly Vector2 Opening = new(0, 0.139f), OpeningSize = new(0.1f, 0.11f), BelowHem = new(0.088f, 0.094f);

    /// <summary>On a free face, and within a headscarf or below a turban; from the lowest, and how large each is. Found when first asked, which takes a moment.</summary>
    public static readonly IReadOnlyList<(Vector2 Place, float Size)> OfFace = Find(isBelowCloth: false), BelowCloth = Find(isBelowCloth: true);

    private static List<(Vector2 Place, float Size)> Find(bool isBelowCloth)
    {
        List<(Vector2 Place, float Size)> places = [];
        foreach (var (size, apart) in Sizes)
            while (FindGap(size, apart) is { } gap) places.Add((gap, size));
        AddCrumbs(places);
        places.AddRange(OnNose);
        // Upper ones lie over lower ones, as light from above shows them best.
        places.Sort(static (a, b) => a.Place.Y.CompareTo(b.Place.Y));
        return places;

        float Nearest(Vector2 place)
        {
            var nearest = 1f;
            foreach (var other in places) nearest = Math.Min(nearest, Vector2.Distance(place, other.Place));
            return nearest;
        }

        // The middle of the widest, so far within a heap.
        Vector2? FindGap(float large, float apart)
        {
            var (found, widest) = ((Vector2?)null, apart);
            foreach (var (middle, size, largest) in Heaps)
                for (var y = middle.Y - size.Y; large <= largest && y < middle.Y + size.Y; y += Fine)
                    for (var x = middle.X - size.X; x < middle.X + size.X; x += Fine)
                        if (new Vector2(x, y) is var place && IsFree(place, isBelowCloth) && Depth(place) > large * Inwards && Nearest(place) is var far && far > widest) (found, widest) = (place, far);
            return found;
        }
    }

    /// <summary>Foam on cheeks and chin thins out into small bubbles.</summary>
    private static void AddCrumbs(List<(Vector2 Place, float Size)> places)
    {
        var lumps = places.FindAll(static lump => lump.Place.Y < SpaFacePoints.Eye.Y);
        List<Vector2> crumbs = [];
        foreach (var (middle, size) in lumps)
            for (var way = 0; way < CrumbWays; way++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * way / CrumbWays);
                var place = middle + (size * Radius + CrumbsBeside) * new Vector2(cos, sin);
                if (lumps.Exists(l => Vector2.Distance(l.Place, place) < l.Size * Radius) || crumbs.Exists(c => Vector2.Distance(c, place) < CrumbsApart) || FromLips(place, CrumbsFromLips) < 1) continue;
                crumbs.Add(place);
                places.Add((place, CrumbSizes[crumbs.Count % CrumbSizes.Length]));
            }
    }

    /// <summary>Metres from the edge of a heap inwards.</summary>
    private static float Depth(Vector2 place)
    {
        var deepest = 0f;
        foreach (var (middle, size, _) in Heaps) deepest = Math.Max(deepest, (1 - ((place - middle) / size).Length()) * Math.Min(size.X, size.Y));
        return deepest;
    }

    private static bool IsFree(Vector2 place, bool isBelowCloth) => !isBelowCloth || ((place - Opening) / (place.Y > Opening.Y ? BelowHem : OpeningSize)).Length() <= 1;

    /// <summary>Below 1 on the lips, and so many metres around them.</summary>
    private static float FromLips(Vector2 place, float around) => ((Bend(place, -1) - Lips) / (LipsSize + new Vector2(around))).Length();

    /// <summary>How far foam there goes with the chin when the mouth opens.</summary>
    public static float ShareOfJaw(Vector2 place) =>
        Math.Clamp((Lips.Y - Bend(place, -1).Y) / LipsSize.Y, 0, 1) * MathF.Exp(-place.X * place.X / (ChinWidth * ChinWidth));

    private static Vector2 Bend(Vector2 place, float much) => place + new Vector2(0, much * MathF.Min(0.019f, Smile * place.X * place.X));

    private static bool IsBetweenBrows(Vector2 place) => MathF.Abs(place.X) < BetweenBrows;

    /// <summary>Skin there moves with the lids, or bends round the nose or into the mouth, and would draw out what is painted on it.</summary>
    public static bool IsUneven(Vector2 place)
    {
        if (FromLips(place, 0.008f) < 1) return true;
        if (place.Y > Lids.Y) return place.Y < LidsEnd && !IsBetweenBrows(place);
        return ((new Vector2(MathF.Abs(place.X), place.Y) - Lids) / LidsSize).Length() < 1 || Vector2.Distance(place, Nose) < NoseSize;
    }
}

using System.Numerics;

namespace Game.Beauty;

/// <summary>
/// Where lumps of foam stand on a face: they are a cap above the brows and a full beard round the lips, with a dab on the nose, and leave eyes and
/// the cheeks below them free. So foam looks as merry on every skin, however the finger went. Seen from before the face, in metres from the head's bone.
/// </summary>
internal static class LatherPlaces
{
    /// <summary>From one lump to the next, and how much closer they may come where two rows meet.</summary>
    public const float Apart = 0.0205f;

    private const float Closest = 0.78f * Apart;

    /// <summary>The size of lumps that fill what is too narrow for others, such as the upper lip.</summary>
    public const float Small = 0.68f;

    private const float SmallApart = 0.0132f;

    /// <summary>The beard swells towards its lower end: lumps there are larger by up to this share.</summary>
    private const float Swelling = 0.45f;

    /// <summary>Between the places that are tried to fill what gaps are left.</summary>
    private const float Fine = 0.003f;

    /// <summary>The cap's upper edge, in its middle.</summary>
    public const float Hairline = 0.244f;

    private const float HairlineBend = 3, Temple = 0.062f;

    /// <summary>The cap leaves the brows free, or the face would be blank: it rises with them, and comes down between them.</summary>
    private const float CapEdge = 0.2225f, CapRise = 0.07f, BetweenBrows = 0.008f;

    /// <summary>Lumps of the cap are so much larger than they stand apart: they hide what lies on the forehead down to its last tip.</summary>
    private const float CapSize = 1.22f;

    private const float Chin = 0.009f, Cheek = 0.088f, CheekTop = 0.06f, CheekBend = 22;

    /// <summary>Below this the beard becomes narrower, or it would be square on a broad chin.</summary>
    private const float Jaw = 0.045f, JawBend = 28;

    /// <summary>The beard's upper edge, below the nose and on the cheeks.</summary>
    private const float BeardTop = 0.092f;

    private static readonly Vector2 Nose = new(0, 0.112f);
    private const float NoseSize = 0.034f;

    /// <summary>Dabs between the brows, on the nose and above the beard hide what other tools will take off there: next to foam that would look forgotten.</summary>
    private static readonly (Vector2 Place, float Size)[] Dabs =
    [
        (new(0, 0.2f), 0.8f), (new(0, 0.211f), 0.85f), (new(0.0075f, 0.213f), 0.6f),
        (new(0.006f, 0.098f), 0.5f), (new(0.018f, 0.107f), 0.55f), (new(0.01f, 0.105f), 0.7f), (new(0, 0.11f), 0.75f),
        (new(0.016f, 0.119f), 0.5f), (new(0.009f, 0.122f), 0.55f), (new(0, 0.121f), 0.65f), (new(0.008f, 0.131f), 0.45f), (new(0, 0.131f), 0.5f),
        (new(0.045f, 0.101f), 0.6f), (new(0.059f, 0.103f), 0.6f), (new(0.073f, 0.1f), 0.65f),
    ];

    /// <summary>The part of the face that moves with an eye: a closing lid draws skin down from as far as the brow.</summary>
    private static readonly Vector2 Lids = new(SpaFacePoints.Eye.X, 0.138f), LidsSize = new(0.056f, 0.048f);
    private const float LidsEnd = 0.213f;

    /// <summary>Lips, and half a lump around them: foam comes up to their edge.</summary>
    private static readonly Vector2 Lips = new(0, 0.066f), LipsSize = new(0.047f, 0.019f);

    /// <summary>Places that are tried along one half of their edge.</summary>
    private const int LipSteps = 40;

    /// <summary>How they bend upwards, to the corners of the mouth.</summary>
    private const float Smile = 10.5f;

    /// <summary>Beyond it the jaw moves cheeks only a little.</summary>
    private const float ChinWidth = 0.055f;

    /// <summary>What a headscarf leaves free within its hem.</summary>
    private static readonly Vector2 Opening = new(0, 0.139f), OpeningSize = new(0.1f, 0.11f);

    /// <summary>On a free face, and within a headscarf; from the lowest, and how large each is. Found when first asked, which takes a moment.</summary>
    public static readonly IReadOnlyList<(Vector2 Place, float Size)> OfFace = Find(isInScarf: false), WithinScarf = Find(isInScarf: true);

    private static List<(Vector2 Place, float Size)> Find(bool isInScarf)
    {
        List<(Vector2 Place, float Size)> places = [];
        for (var i = 0; i <= LipSteps; i++)
        {
            var (aside, up) = MathF.SinCos(MathF.PI * i / LipSteps);
            AddBoth(Bend(Lips + new Vector2(aside, up) * LipsSize, 1), Small);
        }
        foreach (var (place, size) in Dabs)
        {
            places.Add((place, size));
            if (place.X > 0) places.Add((place with { X = -place.X }, size));
        }
        var row = 0;
        for (var y = Hairline; y > Chin; y -= Apart * 0.87f, row++)
            for (var x = row % 2 * Apart / 2; x < Cheek; x += Apart) AddBoth(new Vector2(x, y), 1);
        foreach (var size in (ReadOnlySpan<float>)[1, Small])
            for (var y = Hairline; y > Chin; y -= Fine)
                for (var x = 0f; x < Cheek; x += Fine) AddBoth(new Vector2(x, y), size);
        // Upper ones lie over lower ones, as light from above shows them best.
        places.Sort(static (a, b) => a.Place.Y.CompareTo(b.Place.Y));
        return places.ConvertAll(static p => (p.Place, p.Size * (p.Place.Y > CapEdge ? CapSize : 1 + Swelling * Thickness(p.Place))));

        // As much on the left as on the right.
        void AddBoth(Vector2 place, float size)
        {
            Add(place, size);
            Add(place with { X = -place.X }, size);
        }

        void Add(Vector2 place, float size)
        {
            var apart = size < 1 ? SmallApart : Closest;
            if (IsFree(place, isInScarf, size) && !places.Exists(other => Vector2.Distance(place, other.Place) < apart)) places.Add((place, size));
        }
    }

    private static bool IsFree(Vector2 place, bool isInScarf, float size)
    {
        if (isInScarf && ((place - Opening) / OpeningSize).Length() > 1) return false;
        var aside = MathF.Abs(place.X);
        if (place.Y > BeardTop) return size < 1 && aside < Temple && place.Y > CapEdge + CapRise * aside && place.Y < Hairline - HairlineBend * aside * aside;
        if (place.Y < Chin || aside > Cheek - CheekBend * Square(place.Y - CheekTop) - JawBend * Square(Jaw - place.Y)) return false;
        // Larger ones would lie on the lips.
        return FromLips(place, size < 1 ? 0 : 0.006f) > 0.98f;
    }

    /// <summary>Below 1 on the lips, and so many metres around them.</summary>
    private static float FromLips(Vector2 place, float around) => ((Bend(place, -1) - Lips) / (LipsSize + new Vector2(around))).Length();

    /// <summary>How far foam there goes with the chin when the mouth opens.</summary>
    public static float ShareOfJaw(Vector2 place) =>
        Math.Clamp((Lips.Y - Bend(place, -1).Y) / LipsSize.Y, 0, 1) * MathF.Exp(-place.X * place.X / (ChinWidth * ChinWidth));

    private static float Thickness(Vector2 place) => Math.Clamp((Lips.Y - LipsSize.Y - place.Y) / (Lips.Y - LipsSize.Y - Chin), 0, 1);

    /// <summary>Of what is above 0.</summary>
    private static float Square(float far) => far > 0 ? far * far : 0;

    private static Vector2 Bend(Vector2 place, float much) => place + new Vector2(0, much * MathF.Min(0.019f, Smile * place.X * place.X));

    public static bool IsBetweenBrows(Vector2 place) => MathF.Abs(place.X) < BetweenBrows;

    /// <summary>Skin there moves with the lids, or bends round the nose or into the mouth, and would draw out what is painted on it.</summary>
    public static bool IsUneven(Vector2 place)
    {
        if (FromLips(place, 0.008f) < 1) return true;
        if (place.Y > Lids.Y) return place.Y < LidsEnd && !IsBetweenBrows(place);
        return ((new Vector2(MathF.Abs(place.X), place.Y) - Lids) / LidsSize).Length() < 1 || Vector2.Distance(place, Nose) < NoseSize;
    }
}

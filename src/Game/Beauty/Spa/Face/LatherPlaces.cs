using System.Numerics;

namespace Game.Beauty;

/// <summary>
/// Where lumps of foam stand on a face: all together they are one cloud, as broad as the face, out of which eyes and mouth look. So foam looks as merry on
/// every skin, however the finger went. Seen from before the face, in metres from the head's bone.
/// </summary>
internal static class LatherPlaces
{
    /// <summary>From one lump to the next, along edges and in between.</summary>
    public const float Apart = 0.0262f;

    /// <summary>The size of lumps along lips, and along eyes.</summary>
    private const float Small = 0.64f, Medium = 0.78f;

    private const float SmallApart = 0.0165f, MediumApart = 0.021f;

    /// <summary>Between the places that are tried to fill what gaps are left.</summary>
    private const float Fine = 0.003f;

    /// <summary>Half the face's width at heights from the chin up, where the outer lumps stand: half of each hangs over the edge.</summary>
    private static readonly (float Height, float Wide)[] Outline =
        [(0.021f, 0), (0.022f, 0.016f), (0.03f, 0.036f), (0.045f, 0.059f), (0.065f, 0.074f), (0.09f, 0.085f), (0.12f, 0.094f), (0.16f, 0.1f), (0.21f, 0.1f), (0.235f, 0.093f), (0.25f, 0.08f), (0.258f, 0.05f), (0.26f, 0)];

    private static readonly float Lowest = Outline[0].Height, Highest = Outline[^1].Height;

    /// <summary>The round window around an open eye. No lump reaches into it: one over a corner would make the merriest eye look cross.</summary>
    private static readonly Vector2 Eye = new(SpaFacePoints.Eye.X - 0.001f, 0.143f), EyeSize = new(0.0325f, 0.029f);

    /// <summary>Half of a lump as it is seen, in metres.</summary>
    private const float Half = 0.0245f;

    /// <summary>Of a lump between the eyes.</summary>
    private const float Least = 0.28f;

    /// <summary>Between the eyes there, or their windows would end in slanting points.</summary>
    private static readonly (Vector2 Least, Vector2 Most) BesideNose = (new(0, 0.105f), new(0.033f, 0.18f));

    /// <summary>Lids are closed while foam comes: some of it lies on them, until they open.</summary>
    private static readonly Vector2[] OnLid = [new(0, 0.025f), new(-0.024f, 0.01f), new(0.024f, 0.01f), new(0, 0), new(-0.026f, -0.014f), new(0.026f, -0.014f), new(-0.011f, -0.026f), new(0.013f, -0.027f)];

    /// <summary>The part of the face that moves with an eye: a closing lid draws skin down from as far as the brow.</summary>
    private static readonly Vector2 Lids = new(SpaFacePoints.Eye.X, 0.138f), LidsSize = new(0.056f, 0.048f);
    private const float LidsEnd = 0.213f, BetweenBrows = 0.008f;

    private static readonly Vector2 Nose = new(0, 0.112f);
    private const float NoseSize = 0.034f;

    /// <summary>Lips, and half a lump around them: foam comes up to their edge.</summary>
    private static readonly Vector2 Lips = new(0, 0.066f), LipsSize = new(0.05f, 0.021f);

    /// <summary>Places that are tried along one half of an edge.</summary>
    private const int Steps = 60;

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
        // The duck's seat.
        List<(Vector2 Place, float Size)> places = [(FoamDuck.Middle, 1)];
        for (var i = 0; i <= Steps; i++)
        {
            var (aside, up) = MathF.SinCos(MathF.PI * i / Steps);
            TryBoth(Bend(Lips + new Vector2(aside, up) * LipsSize, 1), Small, SmallApart);
        }
        for (var i = 0; i <= 2 * Steps; i++)
        {
            var (up, aside) = MathF.SinCos(MathF.PI * (1 + (float)i / Steps));
            var place = Eye + new Vector2(aside, up) * (EyeSize + new Vector2(Medium * Half));
            TryBoth(place with { X = Math.Max(0, place.X) }, Medium, MediumApart);
        }
        for (var i = 0; i <= 4 * Steps; i++)
        {
            var height = float.Lerp(Lowest, Highest, (float)i / (4 * Steps));
            TryBoth(new Vector2(Wide(height), height), 1, Apart);
        }
        while (FindGap(0.8f * Apart) is { } gap) TryBoth(gap, 1, 0);
        while (FindGap(0.62f * Apart) is { } gap) TryBoth(gap, Small, 0);
        while (FindGap(0.4f * Apart, isBesideNose: true) is { } gap) TryBoth(gap, 0.5f, 0);
        foreach (var place in OnLid)
            foreach (var side in (ReadOnlySpan<int>)[1, -1]) places.Add(((Eye + place) * new Vector2(side, 1), 1));
        // Upper ones lie over lower ones, as light from above shows them best.
        places.Sort(static (a, b) => a.Place.Y.CompareTo(b.Place.Y));
        return places;

        // As much on the left as on the right.
        void TryBoth(Vector2 place, float size, float apart)
        {
            // One in the middle is its own other side.
            if (place.X < SmallApart / 2 && IsFree(place with { X = 0 }, isInScarf)) place.X = 0;
            foreach (var way in (ReadOnlySpan<Vector2>)[place, place with { X = -place.X }])
                if (IsFree(way, isInScarf) && Math.Min(size, FromEye(way) / Half) is var fitting && Nearest(way) > apart * fitting / size) places.Add((way, fitting));
        }

        float Nearest(Vector2 place)
        {
            var nearest = 1f;
            foreach (var other in places) nearest = Math.Min(nearest, Vector2.Distance(place, other.Place));
            return nearest;
        }

        // The middle of the widest.
        Vector2? FindGap(float least, bool isBesideNose = false)
        {
            var (found, widest) = ((Vector2?)null, least);
            for (var y = isBesideNose ? BesideNose.Least.Y : Lowest; y < (isBesideNose ? BesideNose.Most.Y : Highest); y += Fine)
                for (var x = 0f; x <= (isBesideNose ? BesideNose.Most.X : Wide(y)); x += Fine)
                    if (new Vector2(x, y) is var place && IsFree(place, isInScarf) && Nearest(place) is var far && far > widest) (found, widest) = (place, far);
            return found;
        }
    }

    private static float Wide(float height)
    {
        var i = 1;
        while (i < Outline.Length - 1 && Outline[i].Height < height) i++;
        var (low, high) = (Outline[i - 1], Outline[i]);
        return float.Lerp(low.Wide, high.Wide, Math.Clamp((height - low.Height) / (high.Height - low.Height), 0, 1));
    }

    private static bool IsFree(Vector2 place, bool isInScarf) =>
        (!isInScarf || ((place - Opening) / OpeningSize).Length() <= 1) && FromLips(place, 0) > 0.98f && FromEye(place) > Least * Half;

    /// <summary>Foam there goes when that eye opens.</summary>
    public static bool IsOnLid(Vector2 place) => FromEye(place) < 0;

    /// <summary>Metres to the nearer eye's window; below 0 within it.</summary>
    private static float FromEye(Vector2 place)
    {
        var way = new Vector2(MathF.Abs(place.X), place.Y) - Eye;
        return way.Length() * (1 - 1 / Math.Max((way / EyeSize).Length(), 0.01f));
    }

    /// <summary>On the skin of a closed one.</summary>
    public static Vector3 OnEye(Vector2 place) => new(place, 0.12f - 4 * place.X * place.X);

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

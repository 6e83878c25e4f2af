using System.Numerics;

namespace Game.Beauty;

/// <summary>
/// Where lumps of foam stand on a face: evenly all over it, in a smooth line around eyes and mouth. So foam is as thick everywhere,
/// however the finger went. Seen from before the face, in metres from the head's bone.
/// </summary>
internal static class LatherPlaces
{
    /// <summary>From one lump to the next, and how much closer they may come where two rows meet.</summary>
    public const float Apart = 0.0205f;

    private const float Closest = 0.78f * Apart;

    /// <summary>The size of lumps that fill what is too narrow for others, such as the nose; so much nearer to eyes and lips they may stand.</summary>
    public const float Small = 0.68f;

    private const float Nearer = 0.008f, SmallApart = 0.0155f;

    /// <summary>So much larger is the part of the face that moves with an eye.</summary>
    private const float Beside = 1.15f;

    /// <summary>Between the places that are tried to fill what gaps are left.</summary>
    private const float Fine = 0.003f;

    private const float Chin = 0.009f, Cheek = 0.091f, Temple = 0.078f, Hairline = 0.236f, HairlineBend = 3.2f;

    /// <summary>Cheeks are round towards the eyes, from this height on.</summary>
    private const float CheekTop = 0.075f, CheekBend = 22;

    /// <summary>The middle of the left brow.</summary>
    public static readonly Vector2 Brow = new(0.055f, 0.207f);

    private static readonly Vector2 Nose = new(0, 0.112f);
    private const float NoseSize = 0.034f;

    /// <summary>What a headscarf leaves free within its hem.</summary>
    private static readonly Vector2 Opening = new(0, 0.141f), OpeningSize = new(0.092f, 0.108f);

    /// <summary>Eyes with their lashes, and the mouth.</summary>
    private static readonly Hole[] Holes =
    [
        new(new Vector2(SpaFacePoints.Eye.X, 0.138f), 0.049f, 0.056f, 0.037f),
        new(new Vector2(-SpaFacePoints.Eye.X, 0.138f), 0.049f, 0.056f, 0.037f),
        new(new Vector2(0, 0.072f), 0.056f, 0.036f, 0.034f),
    ];

    /// <param name="isInScarf">Nothing may grow on or below its cloth.</param>
    /// <returns>From the lowest, and how large each is.</returns>
    public static List<(Vector2 Place, float Size)> Find(bool isInScarf)
    {
        // Right on the middle of each brow, which disappears with what covers that.
        List<(Vector2 Place, float Size)> places = [(Brow, 1), (Brow with { X = -Brow.X }, 1)];
        foreach (var hole in Holes)
        {
            var steps = (int)(MathF.PI * (hole.Aside + (hole.Above + hole.Below) / 2) / Apart);
            for (var i = 0; i < steps; i++) Add(hole.Edge(MathF.Tau * (i + 0.5f) / steps));
        }
        var row = 0;
        for (var y = Hairline; y > Chin; y -= Apart * 0.87f, row++)
            for (var x = row % 2 * Apart / 2; x < Cheek; x += Apart) AddBoth(new Vector2(x, y), 1);
        foreach (var size in (ReadOnlySpan<float>)[1, Small])
            for (var y = Hairline; y > Chin; y -= Fine)
                for (var x = 0f; x < Cheek; x += Fine) AddBoth(new Vector2(x, y), size);
        // Upper ones lie over lower ones, as light from above shows them best.
        places.Sort(static (a, b) => a.Place.Y.CompareTo(b.Place.Y));
        return places;

        // As much on the left as on the right.
        void AddBoth(Vector2 place, float size)
        {
            Add(place, size);
            Add(place with { X = -place.X }, size);
        }

        void Add(Vector2 place, float size = 1)
        {
            var (apart, nearer) = size < 1 ? (SmallApart, Nearer) : (Closest, 0);
            if (IsFree(place, isInScarf, nearer) && !places.Exists(other => Vector2.Distance(place, other.Place) < apart)) places.Add((place, size));
        }
    }

    private static bool IsFree(Vector2 place, bool isInScarf, float nearer)
    {
        var aside = MathF.Abs(place.X);
        if (place.Y < Chin || place.Y > Hairline - HairlineBend * aside * aside || aside > Side(place.Y) + nearer) return false;
        if (isInScarf && ((place - Opening) / OpeningSize).Length() > 1) return false;
        return !Array.Exists(Holes, hole => hole.Contains(place, nearer: nearer));
    }

    private static float Side(float height) =>
        height > SpaFacePoints.Eye.Y ? Temple : Cheek - CheekBend * MathF.Pow(MathF.Max(0, height - CheekTop), 2);

    /// <summary>Skin there moves with the lids or bends round the nose, and would draw out what is painted on it.</summary>
    public static bool IsUneven(Vector2 place) =>
        Holes[0].Contains(place, Beside) || Holes[1].Contains(place, Beside) || Vector2.Distance(place, Nose) < NoseSize;

    private readonly record struct Hole(Vector2 Middle, float Aside, float Above, float Below)
    {
        /// <summary>Eyes are open towards the temples: there a single row would be left.</summary>
        public bool Contains(Vector2 place, float size = 0.98f, float nearer = 0)
        {
            var way = place - Middle;
            if (way.X * Middle.X > 0) way.X *= 0.4f;
            return (way / new Vector2(Aside - nearer, (way.Y > 0 ? Above : Below) - nearer)).Length() < size;
        }

        public Vector2 Edge(float turn) => Middle + new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * new Vector2(Aside, MathF.Sin(turn) > 0 ? Above : Below);
    }
}

using System.Numerics;

namespace Game.Beauty;

/// <summary>
/// Where lumps of foam stand on a face: evenly all over it, in a smooth line around eyes, nose and mouth. So foam is as thick everywhere,
/// however the finger went. Seen from before the face, in metres from the head's bone.
/// </summary>
internal static class LatherPlaces
{
    /// <summary>From one lump to the next, and how much closer they may come where two rows meet.</summary>
    public const float Apart = 0.0205f;

    private const float Closest = 0.78f * Apart;

    /// <summary>So much larger is the part of the face that moves with an eye.</summary>
    private const float Beside = 1.15f;

    /// <summary>Between the places that are tried to fill what gaps are left.</summary>
    private const float Fine = 0.003f;

    private const float Chin = 0.004f, Cheek = 0.1f, Temple = 0.073f, Hairline = 0.238f, HairlineBend = 2.9f;

    /// <summary>The middle of the left brow.</summary>
    public static readonly Vector2 Brow = new(0.055f, 0.207f);

    /// <summary>What a headscarf leaves free within its hem.</summary>
    private static readonly Vector2 Opening = new(0, 0.141f), OpeningSize = new(0.092f, 0.108f);

    /// <summary>Eyes with their lashes, and nose and mouth.</summary>
    private static readonly Hole[] Holes =
    [
        new(new Vector2(SpaFacePoints.Eye.X, 0.138f), 0.049f, 0.056f, 0.037f),
        new(new Vector2(-SpaFacePoints.Eye.X, 0.138f), 0.049f, 0.056f, 0.037f),
        new(new Vector2(0, 0.072f), 0.056f, 0.05f, 0.034f),
    ];

    /// <param name="isInScarf">Nothing may grow on or below its cloth.</param>
    public static List<Vector2> Find(bool isInScarf)
    {
        // Right on the middle of each brow, which disappears with what covers that.
        List<Vector2> places = [Brow, Brow with { X = -Brow.X }];
        foreach (var hole in Holes)
        {
            var steps = (int)(MathF.PI * (hole.Aside + (hole.Above + hole.Below) / 2) / Apart);
            for (var i = 0; i < steps; i++) Add(hole.Edge(MathF.Tau * (i + 0.5f) / steps));
        }
        var row = 0;
        for (var y = Hairline; y > Chin; y -= Apart * 0.87f, row++)
            for (var x = -Cheek - row % 2 * Apart / 2; x < Cheek + Apart; x += Apart) Add(new Vector2(x, y));
        for (var y = Hairline; y > Chin; y -= Fine)
            for (var x = -Cheek; x < Cheek; x += Fine) Add(new Vector2(x, y));
        // Upper ones lie over lower ones, as light from above shows them best.
        places.Sort(static (a, b) => a.Y.CompareTo(b.Y));
        return places;

        void Add(Vector2 place)
        {
            if (IsFree(place, isInScarf) && !places.Exists(other => Vector2.Distance(place, other) < Closest)) places.Add(place);
        }
    }

    private static bool IsFree(Vector2 place, bool isInScarf)
    {
        var aside = MathF.Abs(place.X);
        if (place.Y < Chin || place.Y > Hairline - HairlineBend * aside * aside || aside > (place.Y > SpaFacePoints.Eye.Y ? Temple : Cheek)) return false;
        if (isInScarf && ((place - Opening) / OpeningSize).Length() > 1) return false;
        return !Array.Exists(Holes, hole => hole.Contains(place));
    }

    /// <summary>Skin there moves with the lids, and would draw out what is painted on it.</summary>
    public static bool IsAtEye(Vector2 place) => Holes[0].Contains(place, Beside) || Holes[1].Contains(place, Beside);

    private readonly record struct Hole(Vector2 Middle, float Aside, float Above, float Below)
    {
        /// <summary>Eyes are open towards the temples: there a single row would be left.</summary>
        public bool Contains(Vector2 place, float size = 0.98f)
        {
            var way = place - Middle;
            if (way.X * Middle.X > 0) way.X *= 0.4f;
            return (way / new Vector2(Aside, way.Y > 0 ? Above : Below)).Length() < size;
        }

        public Vector2 Edge(float turn) => Middle + new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * new Vector2(Aside, MathF.Sin(turn) > 0 ? Above : Below);
    }
}

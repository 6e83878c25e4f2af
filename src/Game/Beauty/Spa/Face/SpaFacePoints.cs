using System.Numerics;

namespace Game.Beauty;

/// <summary>Where the tools must go on the two faces: texture coordinates, given as pixels of 512.</summary>
internal static class SpaFacePoints
{
    private const float Size = 512;

    public static readonly Vector2[]
        GirlPimples = Of((350, 371), (249, 342), (270, 183), (168, 385), (278, 264), (156, 205)),
        BoyPimples = Of((291, 396), (225, 373), (243, 351), (163, 317), (277, 309), (306, 285)),
        GirlEyeBags = [new(0.3468242f, 0.3852028f), new(0.7602941f, 0.3814975f)],
        BoyEyeBags = Of((174, 289), (294, 289)),
        GirlBlemishes = Of((159, 217), (310, 221), (262, 193)),
        BoyBlemishes = Of((154, 296), (181, 304), (279, 304), (307, 296)),
        GirlCream = Of((167, 384), (305, 384), (237, 306), (134, 241), (237, 181), (330, 247)),
        BoyCream = Of((129, 290), (153, 385), (175, 311), (231, 407), (232, 364), (233, 320), (310, 385), (288, 312), (336, 290)),
        GirlFoam = Of((233, 399), (149, 249), (319, 249), (179, 214), (291, 214), (223, 194));

    /// <summary>His pimples as they are drawn and found: a wreath on forehead, jaw and chin, because below the eyes they look like tears.</summary>
    public static readonly Vector2[] BoyFlowers = Of((184, 396), (234, 402), (284, 397), (180, 196), (232, 176), (286, 197));

    /// <summary>Their stains, one list for each picture of them.</summary>
    public static readonly Vector2[][]
        GirlStains = [Of((230, 397), (169, 234), (308, 237), (220, 193)), Of((238, 400), (160, 236), (304, 231), (223, 196)), Of((231, 401), (163, 234), (303, 232), (226, 193))],
        BoyStains = [Of((249, 397), (301, 229), (162, 232), (247, 182)), Of((221, 394), (306, 235), (173, 233), (238, 182)), Of((203, 395), (311, 241), (164, 233))];

    /// <summary>Foreheads and chins are drawn out upwards: how wide and how high something round is in the face's picture.</summary>
    private static readonly Vector2 OnForehead = new(1, 0.66f), OnChin = new(1, 0.86f);

    /// <summary>A mark beyond these would hang over the face's edge, or lie on hair, which reaches lower beside the middle.</summary>
    private static readonly Vector2 LeastMark = SpaData.getPostion(146, 0, Size), MostMark = SpaData.getPostion(322, 393, Size), MostAside = SpaData.getPostion(322, 370, Size);

    /// <summary>The middle of the face, half the way from brow to brow, and what lies just below them.</summary>
    private const float Middle = 233 / Size, BetweenBrows = 40 / Size, BelowBrows = 350 / Size;

    /// <summary>Below the first the face bends to the chin; above the second are the eyes.</summary>
    private const float ChinBegins = 200 / Size, CheekEnds = 272 / Size;

    /// <summary>The most that cream is laid beyond the brush.</summary>
    private const float MostRound = 45 / Size;

    /// <summary>From a brow to the middle of the forehead's cream.</summary>
    private const float UpToCream = 22 / Size;

    /// <summary>The middle of the left eye's lids, in metres from the head's bone; the right one lies at the same distance.</summary>
    public static readonly Vector3 Eye = new(0.0515f, 0.141f, 0.115f);

    /// <summary>The upper and lower end of what the strip takes off his nose.</summary>
    public static readonly Vector2 BoyNoseTop = SpaData.getPostion(233, 329, Size), BoyNoseTip = SpaData.getPostion(233, 291, Size);

    /// <summary>The first point that lies near enough, or -1. Tools ask in each frame.</summary>
    /// <param name="points">Texture coordinates.</param>
    /// <param name="place">Of the tool's tip.</param>
    /// <param name="reach">Squared.</param>
    public static int FindNear(List<Vector2> points, Vector2 place, float reach)
    {
        for (var i = 0; i < points.Count; i++)
            if (Vector2.DistanceSquared(points[i], place) < reach) return i;
        return -1;
    }

    /// <summary>The nearest of some points, of which there is at least one.</summary>
    public static Vector2 Nearest(Vector2[] points, Vector2 place)
    {
        var nearest = points[0];
        foreach (var point in points)
            if (Vector2.DistanceSquared(point, place) < Vector2.DistanceSquared(nearest, place)) nearest = point;
        return nearest;
    }

    /// <summary>Width and height there of something that looks round, as shares of its size.</summary>
    public static Vector2 ShapeOfRound(Vector2 point) => point.Y > BelowBrows ? OnForehead : OnChin;

    /// <summary>Where a mark is seen as a whole.</summary>
    public static Vector2 KeepOnFace(Vector2 point) => Vector2.Clamp(point, LeastMark, MostMark);

    /// <summary>The same below a fringe.</summary>
    public static Vector2 KeepBelowHair(Vector2 point) => IsAside(point) ? Vector2.Clamp(point, LeastMark, MostAside) : KeepOnFace(point);

    public static bool IsOnBrow(Vector2 point) => IsAside(point) && point.Y > BelowBrows;

    /// <summary>A mask leaves brows free: what belongs to a point on one lies above it. Other points stay.</summary>
    public static Vector2 AboveBrow(Vector2 point) => IsOnBrow(point) ? point + new Vector2(0, UpToCream) : point;

    /// <summary>Beside the middle a broad brush lies a little farther out, round cheeks and jaw: along those, slivers of skin would look ragged.</summary>
    public static Vector2 TowardsEdge(Vector2 point)
    {
        var aside = point.X - Middle;
        // From a temple it would leave a scrap on the cheek's upper end.
        var cheek = Math.Clamp((CheekEnds - point.Y) / (CheekEnds - ChinBegins), 0, 1);
        var way = new Vector2(Math.Max(0, MathF.Abs(aside) - BetweenBrows) * MathF.Sqrt(cheek), Math.Max(0, ChinBegins - point.Y));
        return point + Vector2.Min(way, new Vector2(MostRound)) * new Vector2(MathF.Sign(aside), -1);
    }

    private static bool IsAside(Vector2 point) => MathF.Abs(point.X - Middle) >= BetweenBrows;

    private static Vector2[] Of(params (float X, float Y)[] pixels) => Array.ConvertAll(pixels, static p => SpaData.getPostion(p.X, p.Y, Size));
}

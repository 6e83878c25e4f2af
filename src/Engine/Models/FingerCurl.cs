using System.Numerics;

namespace Engine;

/// <summary>All fingers of a hand hang on one bone, which would bend them like a board. Two hinges take its place: one at the knuckles, one at the fingers' middles.</summary>
/// <param name="palm">The hand's bone.</param>
/// <param name="fingers">The bone of all fingers.</param>
/// <param name="wrist">Where the hand begins, at rest.</param>
/// <param name="joint">Where the fingers begin, at rest.</param>
internal readonly struct FingerCurl(int palm, int fingers, Vector3 wrist, Vector3 joint)
{
    /// <summary>How much of the bone's turn each hinge has made: between the two, fingertips come to where the bone alone would bring them.</summary>
    private const float AtKnuckles = 0.6f, AtTips = 1.25f;

    /// <summary>How far behind the knuckles fingers bend again, and on what length, as shares of the palm's length.</summary>
    private const float Middle = 0.28f, Soft = 0.3f;

    public Hinge Knuckles => new(palm, fingers, joint, AtKnuckles);

    /// <param name="knuckles">The other hinge's index among the mesh's bones.</param>
    public Hinge Tips(int knuckles) => new(palm, fingers, joint + Middle * (joint - wrist), AtTips, knuckles);

    /// <summary>Shares the points of all fingers out among both hinges; false if there are none.</summary>
    /// <param name="first">Index of the first hinge; the other one's follows.</param>
    public bool Take(Vector3[] points, uint[] bones, uint[] shares, int first)
    {
        var (any, palmLength) = (false, Vector3.Distance(joint, wrist));
        var way = (joint - wrist) / (palmLength * palmLength);
        for (var i = 0; i < points.Length; i++)
        {
            var place = Hinge.Place(bones[i], shares[i], fingers);
            if (place < 0) continue;
            any = true;
            var beyond = Math.Clamp((Vector3.Dot(points[i] - joint, way) - Middle) / Soft + 0.5f, 0, 1);
            var share = shares[i] >> place & 255;
            var tip = (uint)MathF.Round(share * beyond * beyond * (3 - 2 * beyond));
            var free = Free(shares[i]);
            if (free < 0) tip = tip * 2 > share ? share : 0;
            bones[i] = bones[i] & ~(255u << place) | (uint)(tip == share ? first + 1 : first) << place;
            if (tip == 0 || tip == share) continue;
            shares[i] = shares[i] - (tip << place) | tip << free;
            bones[i] = bones[i] & ~(255u << free) | (uint)(first + 1) << free;
        }
        return any;
    }

    private static int Free(uint shares)
    {
        for (var k = 0; k < 32; k += 8)
            if ((shares >> k & 255) == 0) return k;
        return -1;
    }
}

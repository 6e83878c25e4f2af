using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>
/// Lets the brows disappear under what is painted on the head below them. Each goes as one when its middle is covered: a piece of a brow
/// looks like dirt.
/// </summary>
internal static class CoveredBrows
{
    /// <param name="brows">Get a mesh and a look of their own.</param>
    /// <param name="head">Whose material carries the paint.</param>
    /// <param name="paint">The property of that material.</param>
    public static void Cover(SkinnedRenderer brows, SkinnedRenderer head, string paint)
    {
        if (brows is not { Mesh: { } plain, Material: { } look } || head is not { Mesh: { TexturePoints: { } places } skin }) return;
        var (left, right) = (FindMiddle(1), FindMiddle(-1));
        brows.Mesh = plain.CopyForShapes(Array.ConvertAll(plain.Points, point => point.X > 0 ? left : right));
        look.Shader = "Brow";
        // Before foam, which stands out from the skin.
        look.Queue = Material.SeeThroughQueue;
        look.SetTexture(paint, head.Material!.GetTexture(paint));

        Vector2 FindMiddle(int side)
        {
            var brow = Array.FindAll(plain.Points, point => point.X * side > 0);
            return places[FindNearest(skin.Points, brow.Aggregate(Vector3.Zero, static (sum, point) => sum + point) / brow.Length)];
        }
    }

    private static int FindNearest(Vector3[] points, Vector3 to)
    {
        var (best, least) = (0, float.MaxValue);
        for (var i = 0; i < points.Length; i++)
            if (Vector3.DistanceSquared(points[i], to) is var far && far < least) (best, least) = (i, far);
        return best;
    }
}

using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>
/// What makes flowers on a head a hat: small blossoms and petals that have come off and lie on both sides of them. They are made for a bare
/// skull and lie here on whatever covers it.
/// </summary>
internal static class HatTrimming
{
    /// <summary>A bare head as its bone sees it: the middle, and how far away skin is.</summary>
    public static readonly Vector3 Middle = new(0, 0.15f, -0.05f);
    public const float Skull = 0.145f;

    /// <summary>Heads are narrower beside the face.</summary>
    private const float Temples = 0.108f;

    /// <summary>Petals cross the gaps between locks like a ball of this radius.</summary>
    private const float Span = 0.045f;

    /// <summary>Above a bare head they rise no farther: they go past a bun, not over it.</summary>
    private const float Highest = 0.115f;

    /// <param name="head">Gets it as a child.</param>
    /// <param name="hair">The points of all that covers the head, as the head sees them.</param>
    public static SceneObject PutOn(SceneObject head, Vector3[] hair)
    {
        var trimming = SceneObject.Instantiate(Resources.Load<SceneObject>("flower/hat_trimming")!, head);
        foreach (var part in trimming.GetAllInChildren<MeshRenderer>())
        {
            if (part.Mesh is not { } mesh) continue;
            if (part.Name != "Petals")
            {
                // As a whole, or curls would crush it.
                var outwards = Vector3.Normalize(mesh.Bounds.Center);
                part.Transform.LocalPosition = Middle + outwards * (HeightOf(hair, outwards) - Skull);
                continue;
            }
            part.Mesh = mesh = mesh.CopyForShapes();
            for (var i = 0; i < mesh.Points.Length; i++)
            {
                var (above, way) = (mesh.Points[i].Length() - Skull, Vector3.Normalize(mesh.Points[i]));
                mesh.Points[i] = Middle + way * (HeightOf(hair, way) + above);
            }
            mesh.PointsChanged();
        }
        return trimming;
    }

    /// <summary>How far from the head's middle a ball that rolls over the hair would touch it.</summary>
    private static float HeightOf(Vector3[] hair, Vector3 way)
    {
        var height = Temples;
        foreach (var point in hair)
        {
            var from = point - Middle;
            var along = Vector3.Dot(from, way);
            if (along > height) height = Math.Max(height, along - (from.LengthSquared() - along * along) / (2 * Span));
        }
        return Math.Min(height, Skull + Highest);
    }
}

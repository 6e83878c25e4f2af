using System.Numerics;
using Engine;

namespace Game.Wedding;

/// <summary>
/// What makes flowers on a head a hat: the ends of their ribbon, which fall beside the face, and some petals. They are made for a bare skull
/// and lie here on whatever covers it.
/// </summary>
internal static class HatTrimming
{
    /// <summary>A bare head as its bone sees it: the middle, and how far away skin is.</summary>
    public static readonly Vector3 Middle = new(0, 0.15f, -0.05f);
    public const float Skull = 0.145f;

    /// <summary>Heads are narrower beside the face.</summary>
    private const float Temples = 0.108f;

    /// <summary>Ribbons cross the gaps between locks like a ball of this radius.</summary>
    private const float Span = 0.045f;

    /// <summary>Above a bare head they rise no farther: they go past a bun, not over it.</summary>
    private const float Highest = 0.115f;

    /// <summary>Of a bouquet's own points, only those of its bow reach so far out below the leaves.</summary>
    private const float BelowLeaves = 0.052f;

    /// <param name="head">Gets it as a child.</param>
    /// <param name="hair">The points of all that covers the head, as the head sees them.</param>
    /// <param name="bouquet">Has the same ribbon.</param>
    public static void PutOn(SceneObject head, Vector3[] hair, MeshRenderer bouquet)
    {
        var trimming = SceneObject.Instantiate(Resources.Load<SceneObject>("flower/hat_trimming")!, head);
        foreach (var part in trimming.GetAllInChildren<MeshRenderer>())
        {
            if (part.Mesh is not { } mesh) continue;
            if (part.Name != "Petals") part.Color = RibbonOf(bouquet);
            if (part.Name == "Bow")
            {
                // As a whole, or curls would crush it.
                var lift = mesh.Points.Max(point => HeightOf(hair, Vector3.Normalize(point)) - point.Length());
                part.Transform.LocalPosition = Middle + Vector3.Normalize(mesh.Bounds.Center) * lift;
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

    private static Color RibbonOf(MeshRenderer bouquet)
    {
        if (bouquet.Mesh is not { Colors: { } colors } mesh) return Color.White;
        var (farthest, ribbon) = (0f, Color.White);
        for (var i = 0; i < colors.Length; i++)
        {
            var point = mesh.Points[i];
            var away = new Vector2(point.X, point.Z).LengthSquared();
            if (point.Y < BelowLeaves && away > farthest) (farthest, ribbon) = (away, Color.FromBytes(colors[i]));
        }
        // Points tell amounts of light, materials what the screen shows.
        return new Color(MathF.Sqrt(ribbon.R), MathF.Sqrt(ribbon.G), MathF.Sqrt(ribbon.B)) * bouquet.Color;
    }
}

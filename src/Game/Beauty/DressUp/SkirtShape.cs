using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>How wide somebody's skirt is where hands hang, at rest.</summary>
public sealed class SkirtShape
{
    /// <summary>Heights above the floor between which hands meet a skirt, and the distance of two measures, in metres.</summary>
    private const float Lowest = 0.4f, Highest = 0.85f, Step = 0.025f;

    /// <summary>At rest, sleeves hang above this height and further out than any skirt there; so much nearer for each metre further up.</summary>
    private const float SleeveEnd = 0.74f, SleeveInside = 0.26f, SleeveSlope = 0.88f;

    private const int Rows = (int)((Highest - Lowest) / Step) + 1;

    /// <summary>Of each side of a triangle so many points are measured.</summary>
    private const int PointsOfEdge = 4;

    /// <summary>To the sides and to the front.</summary>
    private readonly Vector2[] _reach = new Vector2[Rows];

    public SkirtShape(LumoRoleEntity person)
    {
        foreach (var set in person.Dress.GetDressItemsByCategory("dress"))
            foreach (var renderer in set.ItemRenderers)
                if (renderer.Mesh is { } mesh) Measure(mesh);
    }

    /// <summary>To the sides and to the front, from the person's middle, in metres.</summary>
    public Vector2 ReachAt(float height)
    {
        var row = Math.Clamp((height - Lowest) / Step, 0, Rows - 1);
        var low = Math.Min((int)row, Rows - 2);
        return Vector2.Lerp(_reach[low], _reach[low + 1], row - low);
    }

    private void Measure(Mesh mesh)
    {
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
            for (var side = 0; side < 3; side++)
            {
                var (from, to) = (mesh.Points[mesh.Triangles[i + side]], mesh.Points[mesh.Triangles[i + (side + 1) % 3]]);
                for (var k = 0; k < PointsOfEdge; k++) Measure(Vector3.Lerp(from, to, (float)k / PointsOfEdge));
            }
    }

    private void Measure(Vector3 point)
    {
        var row = (int)MathF.Round((point.Y - Lowest) / Step);
        if (row is < 0 or >= Rows || point.Y > SleeveEnd && MathF.Abs(point.X) > SleeveInside - SleeveSlope * (point.Y - SleeveEnd)) return;
        _reach[row] = Vector2.Max(_reach[row], new Vector2(MathF.Abs(point.X), point.Z));
    }
}

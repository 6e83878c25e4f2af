using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>How far something stands out before a face, seen from the front. Asking it costs nothing, where each ray would try every strand of hair.</summary>
internal sealed class Relief
{
    /// <summary>Metres from one measured place to the next.</summary>
    private const float Step = 0.0015f;

    /// <summary>What is measured, from the head's bone.</summary>
    private static readonly Vector2 From = new(-0.13f, -0.02f), Size = new(0.26f, 0.32f);

    private static readonly int Columns = (int)(Size.X / Step), Rows = (int)(Size.Y / Step);

    private readonly float[] _heights = new float[Columns * Rows];

    /// <param name="head">The bone.</param>
    /// <param name="parts">As they are posed now.</param>
    public Relief(Transform head, IEnumerable<MeshCollider> parts)
    {
        Array.Fill(_heights, float.NegativeInfinity);
        Matrix4x4.Invert(head.World, out var toHead);
        foreach (var part in parts)
        {
            if (part.UsedMesh is not { } mesh) continue;
            var way = part.Transform.World * toHead;
            var points = Array.ConvertAll(mesh.Points, p => Vector3.Transform(p, way));
            for (var i = 0; i < mesh.Triangles.Length; i += 3) Add(points[mesh.Triangles[i]], points[mesh.Triangles[i + 1]], points[mesh.Triangles[i + 2]]);
        }
    }

    /// <summary>Below everything where nothing is.</summary>
    public float At(Vector2 place)
    {
        var (x, y) = ((int)MathF.Round((place.X - From.X) / Step), (int)MathF.Round((place.Y - From.Y) / Step));
        return x >= 0 && y >= 0 && x < Columns && y < Rows ? _heights[y * Columns + x] : float.NegativeInfinity;
    }

    private void Add(Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac) = (b - a, c - a);
        var area = ab.X * ac.Y - ab.Y * ac.X;
        if (MathF.Abs(area) < 1e-12f) return;
        var (least, most) = ((Vector3.Min(a, Vector3.Min(b, c)).AsVector2() - From) / Step, (Vector3.Max(a, Vector3.Max(b, c)).AsVector2() - From) / Step);
        for (var y = Math.Max(0, (int)MathF.Ceiling(least.Y)); y <= Math.Min(Rows - 1, (int)most.Y); y++)
            for (var x = Math.Max(0, (int)MathF.Ceiling(least.X)); x <= Math.Min(Columns - 1, (int)most.X); x++)
            {
                var (right, up) = (From.X + x * Step - a.X, From.Y + y * Step - a.Y);
                var (u, v) = ((right * ac.Y - up * ac.X) / area, (ab.X * up - ab.Y * right) / area);
                if (u < 0 || v < 0 || u + v > 1) continue;
                ref var height = ref _heights[y * Columns + x];
                height = MathF.Max(height, a.Z + u * ab.Z + v * ac.Z);
            }
    }
}

using System.Numerics;

namespace Engine;

/// <summary>Meets every triangle of a mesh, from both sides, and tells where on the texture.</summary>
public sealed class MeshCollider : Collider
{
    private Mesh? _posed;

    /// <summary>None for the mesh of the renderer on the same object.</summary>
    [Setting] public Mesh? Mesh { get; set; }

    public Mesh? UsedMesh => Mesh ?? Get<SkinnedRenderer>()?.Mesh ?? Get<MeshRenderer>()?.Mesh;

    /// <summary>
    /// From now on rays meet the skinned mesh on this object as it stands at this moment, not at rest. Call it again after it moved; only the
    /// first call makes anything.
    /// </summary>
    public void TakePose()
    {
        if (Get<SkinnedRenderer>() is not { Mesh: { } worn } renderer) return;
        if (_posed?.Triangles == worn.Triangles)
        {
            renderer.BakePoints(_posed.Points);
            _posed.PointsChanged();
        }
        else _posed = renderer.Bake();
        Mesh = _posed;
    }

    private protected override RayHit? Meet(Ray ray)
    {
        if (UsedMesh is not { } mesh) return null;
        var (from, to) = RayShapes.ThroughBox(ray, mesh.Bounds);
        if (from > to + 1e-4f || to < 0) return null;
        var (nearest, first, share) = (float.PositiveInfinity, -1, Vector2.Zero);
        var (points, corners) = (mesh.Points, mesh.Triangles);
        for (var i = 0; i < corners.Length; i += 3)
        {
            if (!MeetTriangle(ray, points[corners[i]], points[corners[i + 1]], points[corners[i + 2]], out var at, out var where) || at >= nearest) continue;
            (nearest, first, share) = (at, i, where);
        }
        if (first < 0) return null;
        var (a, b, c) = (corners[first], corners[first + 1], corners[first + 2]);
        var normal = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
        if (Vector3.Dot(normal, ray.Direction) > 0) normal = -normal;
        return new RayHit(this, default, normal, nearest, Between(mesh.TexturePoints, a, b, c, share), Between(mesh.SecondTexturePoints, a, b, c, share))
        {
            TextureSpread = Spread(mesh, a, b, c) / MathF.Max(Transform.WorldScale.X, 1e-6f),
        };
    }

    /// <summary>How many texture units fit on a metre along each axis of the texture.</summary>
    private static Vector2 Spread(Mesh mesh, int a, int b, int c)
    {
        if (mesh.TexturePoints is not { } texture) return default;
        var (right, up) = (texture[b] - texture[a], texture[c] - texture[a]);
        var (ab, ac) = (mesh.Points[b] - mesh.Points[a], mesh.Points[c] - mesh.Points[a]);
        var size = MathF.Abs(right.X * up.Y - right.Y * up.X);
        return new Vector2(size / MathF.Max((ab * up.Y - ac * right.Y).Length(), 1e-9f), size / MathF.Max((ac * right.X - ab * up.X).Length(), 1e-9f));
    }

    private static Vector2 Between(Vector2[]? points, int a, int b, int c, Vector2 share) =>
        points is null ? default : points[a] * (1 - share.X - share.Y) + points[b] * share.X + points[c] * share.Y;

    private static bool MeetTriangle(in Ray ray, Vector3 a, Vector3 b, Vector3 c, out float distance, out Vector2 share)
    {
        (distance, share) = (0, default);
        var (ab, ac) = (b - a, c - a);
        var p = Vector3.Cross(ray.Direction, ac);
        var size = Vector3.Dot(ab, p);
        if (MathF.Abs(size) < 1e-12f) return false;
        var from = ray.Origin - a;
        var u = Vector3.Dot(from, p) / size;
        if (u is < 0 or > 1) return false;
        var q = Vector3.Cross(from, ab);
        var v = Vector3.Dot(ray.Direction, q) / size;
        if (v < 0 || u + v > 1) return false;
        (distance, share) = (Vector3.Dot(ac, q) / size, new Vector2(u, v));
        return distance >= 0;
    }
}

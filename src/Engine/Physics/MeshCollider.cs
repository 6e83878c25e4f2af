using System.Numerics;

namespace Engine;

/// <summary>Meets every triangle of a mesh, from both sides, and tells where on the texture.</summary>
public sealed class MeshCollider : Collider
{
    /// <summary>None for the mesh of the renderer on the same object.</summary>
    [Setting] public Mesh? Mesh { get; set; }

    public Mesh? UsedMesh => Mesh ?? Get<SkinnedRenderer>()?.Mesh ?? Get<MeshRenderer>()?.Mesh;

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
        return new RayHit(this, default, normal, nearest, Between(mesh.TexturePoints, a, b, c, share), Between(mesh.SecondTexturePoints, a, b, c, share));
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

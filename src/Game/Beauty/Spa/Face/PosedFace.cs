using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Finds points of a head's texture on the head as it was posed last. They go with the bone since, so nothing lags behind a head that turns.</summary>
internal sealed class PosedFace(MeshCollider head, Transform bone)
{
    private Matrix4x4 _toBone;

    /// <summary>The triangle below each point that was asked for, and where in it the point lies.</summary>
    private readonly Dictionary<Vector2, (int First, Vector2 Share)> _found = [];

    public void TakePose()
    {
        head.TakePose();
        Matrix4x4.Invert(bone.World, out var inBone);
        _toBone = head.Transform.World * inBone;
    }

    public Vector3 InWorld(Vector2 point)
    {
        var (a, b, c, share) = TriangleBelow(point);
        return a + (b - a) * share.X + (c - a) * share.Y;
    }

    /// <summary>Whether somebody there could see the point, if only the head itself were in the way.</summary>
    public bool IsTurnedTo(Vector3 eye, Vector2 point)
    {
        var (a, b, c, _) = TriangleBelow(point);
        return Vector3.Dot(Vector3.Cross(b - a, c - a), eye - a) > 0;
    }

    private (Vector3 A, Vector3 B, Vector3 C, Vector2 Share) TriangleBelow(Vector2 point)
    {
        var mesh = head.UsedMesh!;
        if (!_found.TryGetValue(point, out var at)) _found.Add(point, at = Find(mesh, point));
        var place = _toBone * bone.World;
        return (Corner(0), Corner(1), Corner(2), at.Share);
        Vector3 Corner(int i) => Vector3.Transform(mesh.Points[mesh.Triangles[at.First + i]], place);
    }

    /// <summary>The nearest triangle, for a point may lie beside all of them.</summary>
    private static (int First, Vector2 Share) Find(Mesh mesh, Vector2 point)
    {
        var (texture, corners) = (mesh.TexturePoints!, mesh.Triangles);
        var (best, missing) = ((0, Vector2.Zero), float.MaxValue);
        for (var i = 0; i < corners.Length; i += 3)
        {
            var (a, b, c) = (texture[corners[i]], texture[corners[i + 1]] - texture[corners[i]], texture[corners[i + 2]] - texture[corners[i]]);
            var size = b.X * c.Y - b.Y * c.X;
            if (MathF.Abs(size) < 1e-10f) continue;
            var way = point - a;
            var share = new Vector2((way.X * c.Y - way.Y * c.X) / size, (b.X * way.Y - b.Y * way.X) / size);
            var inside = Vector2.Clamp(share, Vector2.Zero, Vector2.One);
            if (inside.X + inside.Y > 1) inside /= inside.X + inside.Y;
            var off = ((share.X - inside.X) * b + (share.Y - inside.Y) * c).LengthSquared();
            if (off < missing) (best, missing) = ((i, inside), off);
        }
        return best;
    }
}

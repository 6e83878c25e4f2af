using System.Numerics;
using Engine;

namespace Game.Beauty;

/// <summary>Finds points of a head's texture on the head as it is posed.</summary>
internal sealed class PosedFace(MeshCollider head)
{
    /// <summary>The triangle below each point that was asked for, and where in it the point lies.</summary>
    private readonly Dictionary<Vector2, (int First, Vector2 Share)> _found = [];

    public Vector3 InWorld(Vector2 point)
    {
        var mesh = head.UsedMesh!;
        if (!_found.TryGetValue(point, out var at)) _found.Add(point, at = Find(mesh, point));
        var (a, b, c) = (mesh.Points[mesh.Triangles[at.First]], mesh.Points[mesh.Triangles[at.First + 1]], mesh.Points[mesh.Triangles[at.First + 2]]);
        return head.Transform.ToWorld(a + (b - a) * at.Share.X + (c - a) * at.Share.Y);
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

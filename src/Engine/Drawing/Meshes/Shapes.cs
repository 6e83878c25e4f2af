using System.Numerics;

namespace Engine;

/// <summary>Simple meshes that need no file, one unit wide.</summary>
public static class Shapes
{
    /// <summary>Upright, facing +Z.</summary>
    public static Mesh Quad { get; } = Square("Quad", Vector3.UnitY, Vector3.UnitZ);

    /// <summary>Lying, facing up: shadows, carpets.</summary>
    public static Mesh Ground { get; } = Square("Ground", -Vector3.UnitZ, Vector3.UnitY);

    private static Mesh Square(string name, Vector3 up, Vector3 normal)
    {
        var (x, y) = (Vector3.UnitX / 2, up / 2);
        return new Mesh
        {
            Name = name,
            Points = [-x - y, x - y, x + y, -x + y],
            Normals = [normal, normal, normal, normal],
            TexturePoints = [Vector2.Zero, Vector2.UnitX, Vector2.One, Vector2.UnitY],
            Triangles = [0, 1, 2, 0, 2, 3],
            Parts = [new MeshPart(0, 6)],
        };
    }
}

/*
 * Makes a sphere of radius 1 from rings of points, once, and hands out that same mesh on each
 * read.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>A prop of about 500 triangles.</summary>
internal static class Ball
{
    private const int Around = 24, Rings = 12;

    public static Mesh Mesh { get; } = Make();

    private static Mesh Make()
    {
        var (points, triangles) = (new List<Vector3>(), new List<int>());
        for (var ring = 0; ring <= Rings; ring++)
            for (var i = 0; i <= Around; i++)
            {
                var (up, out_) = MathF.SinCos((ring / (float)Rings - 0.5f) * MathF.PI);
                var (z, x) = MathF.SinCos(i / (float)Around * MathF.Tau);
                points.Add(new Vector3(x * out_, up, z * out_));
                // The last ring and last column begin no square, leaving 12 * 24 squares, or 576
                // triangles, on 13 * 25 = 325 points.
                if (ring == Rings || i == Around) continue;
                var (a, b) = (ring * (Around + 1) + i, (ring + 1) * (Around + 1) + i);
                triangles.AddRange([a, b, a + 1, a + 1, b, b + 1]);
            }
        // Around the origin with radius 1, a point is also its own normal.
        return new Mesh { Points = [.. points], Normals = [.. points], Triangles = [.. triangles], Parts = [new MeshPart(0, triangles.Count)] };
    }
}

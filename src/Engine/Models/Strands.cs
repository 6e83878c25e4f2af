using System.Numerics;

namespace Engine;

/// <summary>Where hair runs at each point of a mesh. Its strands follow the texture's height; told by its triangles alone, each of them would shine for itself.</summary>
internal static class Strands
{
    /// <returns>
    /// Twice the angle at which strands run, as a place on a circle: hair has no forth and back. It counts in the plane of the ground, tilted until it
    /// lies below the normal. The less the strands around a point agree, the shorter it is: crowns shine evenly.
    /// </returns>
    public static Vector2[] Find(Vector3[] points, Vector3[] normals, Vector2[] texture, List<int> triangles)
    {
        var (strands, all) = (new Vector2[points.Length], new float[points.Length]);
        for (var first = 0; first < triangles.Count; first += 3)
        {
            var (a, b, c) = (triangles[first], triangles[first + 1], triangles[first + 2]);
            var along = (texture[b].X - texture[a].X) * (points[c] - points[a]) - (texture[c].X - texture[a].X) * (points[b] - points[a]);
            foreach (var i in (ReadOnlySpan<int>)[a, b, c])
            {
                var one = Twice(along, normals[i]);
                strands[i] += one;
                all[i] += one.Length();
            }
        }
        for (var i = 0; i < strands.Length; i++)
            if (all[i] > 0) strands[i] /= all[i];
        return strands;
    }

    private static Vector2 Twice(Vector3 along, Vector3 normal)
    {
        along -= normal * Vector3.Dot(along, normal);
        var tilt = along.Y / MathF.Max(1 + normal.Y, 0.01f);
        var (x, z) = (along.X - normal.X * tilt, along.Z - normal.Z * tilt);
        var length = MathF.Sqrt(x * x + z * z);
        return length == 0 ? default : new Vector2(x * x - z * z, 2 * x * z) / length;
    }
}

using System.Numerics;

namespace Engine;

/// <summary>Where rays enter simple shapes. Directions may have any length; distances count in it.</summary>
internal static class RayShapes
{
    /// <summary>Entry and exit; the entry lies behind the exit when the ray misses.</summary>
    public static (float From, float To) ThroughBox(in Ray ray, in Bounds box)
    {
        var a = (box.Min - ray.Origin) / ray.Direction;
        var b = (box.Max - ray.Origin) / ray.Direction;
        // Where a ray runs along a face, 0 / 0 says nothing: that pair of faces holds it all the way.
        var alongFace = Vector3.IsNaN(a + b);
        var near = Vector3.ConditionalSelect(alongFace, new Vector3(float.NegativeInfinity), Vector3.Min(a, b));
        var far = Vector3.ConditionalSelect(alongFace, new Vector3(float.PositiveInfinity), Vector3.Max(a, b));
        return (MathF.Max(near.X, MathF.Max(near.Y, near.Z)), MathF.Min(far.X, MathF.Min(far.Y, far.Z)));
    }

    /// <summary>Infinite when the ray misses or starts inside.</summary>
    public static float ThroughBall(in Ray ray, Vector3 center, float radius)
    {
        var from = ray.Origin - center;
        return Entry(ray.Direction.LengthSquared(), Vector3.Dot(from, ray.Direction), from.LengthSquared() - radius * radius);
    }

    /// <summary>The side of an upright rod without its ends.</summary>
    public static float ThroughRod(in Ray ray, Vector3 center, float radius, float halfHeight)
    {
        var (from, along) = (ray.Origin - center, ray.Direction);
        var entry = Entry(along.X * along.X + along.Z * along.Z, from.X * along.X + from.Z * along.Z, from.X * from.X + from.Z * from.Z - radius * radius);
        return MathF.Abs(from.Y + along.Y * entry) <= halfHeight ? entry : float.PositiveInfinity;
    }

    private static float Entry(float a, float halfB, float c)
    {
        var inside = halfB * halfB - a * c;
        if (a <= 0 || inside < 0) return float.PositiveInfinity;
        var entry = (-halfB - MathF.Sqrt(inside)) / a;
        return entry >= 0 ? entry : float.PositiveInfinity;
    }
}

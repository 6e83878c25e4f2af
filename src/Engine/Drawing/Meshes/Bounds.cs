/*
 * Keeps an upright box as its lowest and highest corners, gathered in one pass over points, for
 * rays to be tested against.
 */
using System.Numerics;

namespace Engine;

/// <summary>An upright box around something.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    public float Radius => Size.Length() / 2;

    /// <summary>Also when the ray starts inside.</summary>
    public bool Meets(in Ray ray)
    {
        var (from, to) = RayShapes.ThroughBox(ray, this);
        // An interval that ends below 0 lies wholly behind the ray's start.
        return from <= to && to >= 0;
    }

    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        // Without points both corners lie at the origin.
        if (points.IsEmpty) return default;
        var (min, max) = (points[0], points[0]);
        foreach (var p in points) (min, max) = (Vector3.Min(min, p), Vector3.Max(max, p));
        return new Bounds(min, max);
    }
}

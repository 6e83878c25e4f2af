using System.Numerics;

namespace Engine;

/// <summary>An upright rod with round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    [Setting] public Vector3 Center { get; set; }

    [Setting] public float Radius { get; set; } = 0.5f;

    /// <summary>From end to end.</summary>
    [Setting] public float Height { get; set; } = 2;

    private protected override RayHit? Meet(Ray ray)
    {
        var half = MathF.Max(0, Height / 2 - Radius);
        var nearest = RayShapes.ThroughRod(ray, Center, Radius, half);
        nearest = MathF.Min(nearest, RayShapes.ThroughBall(ray, Center + Vector3.UnitY * half, Radius));
        nearest = MathF.Min(nearest, RayShapes.ThroughBall(ray, Center - Vector3.UnitY * half, Radius));
        if (float.IsInfinity(nearest)) return null;
        var point = ray.At(nearest) - Center;
        return new RayHit(this, default, point with { Y = point.Y - Math.Clamp(point.Y, -half, half) }, nearest);
    }
}

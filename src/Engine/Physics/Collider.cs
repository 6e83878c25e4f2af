using System.Numerics;

namespace Engine;

/// <summary>A shape that rays and particles can meet. Works on interface objects, too.</summary>
public abstract class Collider : Component
{
    public override void OnActivated() => Colliders.Add(this);

    public override void OnDeactivated() => Colliders.Remove(this);

    /// <summary>Tests this collider alone, whatever stands before it.</summary>
    public bool Raycast(Ray ray, out RayHit hit, float distance = float.PositiveInfinity)
    {
        hit = default;
        if (!Matrix4x4.Invert(Transform.World, out var toLocal)) return false;
        var origin = Vector3.Transform(ray.Origin, toLocal);
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        // The direction keeps its stretched length, so that distances along the ray mean the same here and in the world.
        if (Meet(new Ray(origin, direction)) is not { } met || met.Distance > distance) return false;
        var normal = Vector3.Normalize(Vector3.TransformNormal(met.Normal, Matrix4x4.Transpose(toLocal)));
        hit = met with { Point = ray.At(met.Distance), Normal = normal };
        return true;
    }

    /// <summary>The nearest meeting in the object's own space; the distance counts in lengths of the ray's direction.</summary>
    private protected abstract RayHit? Meet(Ray ray);
}

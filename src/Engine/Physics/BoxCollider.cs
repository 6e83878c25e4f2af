using System.Numerics;

namespace Engine;

public sealed class BoxCollider : Collider
{
    [Setting] public Vector3 Center { get; set; }

    [Setting] public Vector3 Size { get; set; } = Vector3.One;

    private protected override RayHit? Meet(Ray ray)
    {
        var (from, to) = RayShapes.ThroughBox(ray, new Bounds(Center - Size / 2, Center + Size / 2));
        if (from > to || from < 0) return null;
        var point = (ray.At(from) - Center) / Vector3.Max(Size, new Vector3(1e-6f));
        var far = Vector3.Abs(point);
        var normal = far.X >= far.Y && far.X >= far.Z ? Vector3.UnitX * MathF.Sign(point.X)
            : far.Y >= far.Z ? Vector3.UnitY * MathF.Sign(point.Y) : Vector3.UnitZ * MathF.Sign(point.Z);
        return new RayHit(this, default, normal, from);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>Draws a stiff mesh.</summary>
public sealed class MeshRenderer : Renderer
{
    [Setting] public Mesh? Mesh { get; set; }

    internal override Mesh? MeshToDraw => Mesh;

    internal override (Vector3 Center, float Radius) Extent
    {
        get
        {
            var bounds = Mesh!.Bounds;
            var world = Transform.World;
            var scale = MathF.Sqrt(MathF.Max(Length(world.M11, world.M12, world.M13), MathF.Max(Length(world.M21, world.M22, world.M23), Length(world.M31, world.M32, world.M33))));
            return (Vector3.Transform(bounds.Center, world), bounds.Radius * scale);
        }
    }

    public override Bounds WorldBounds =>
        Mesh is null ? base.WorldBounds : Bounds.Around(Array.ConvertAll(Mesh.Points, Transform.ToWorld));

    private static float Length(float x, float y, float z) => x * x + y * y + z * z;
}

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
            return (Vector3.Transform(bounds.Center, world), bounds.Radius * LargestScale(world));
        }
    }

    public override Bounds WorldBounds =>
        Mesh is null ? base.WorldBounds : Bounds.Around(Array.ConvertAll(Mesh.Points, Transform.ToWorld));
}

using System.Numerics;

namespace Engine;

/// <summary>Draws a stiff mesh.</summary>
public sealed class MeshRenderer : Renderer
{
    private int _look;
    private long _notedIn;

    [Setting] public Mesh? Mesh { get; set; }

    /// <summary>Glows and light on the ground that nobody ever stands behind: they belong to the picture that is kept of a room, see-through or not.</summary>
    [Setting] public bool IsBackground { get; set; }

    /// <summary>The last frame in which it looked or stood otherwise than when it was seen before; long ago if it never did.</summary>
    internal long ChangedIn { get; private set; } = int.MinValue;

    /// <summary>For <see cref="ChangedIn"/>, by whoever draws it.</summary>
    internal void NoteLook()
    {
        if (_notedIn == Time.FrameCount) return;
        _notedIn = Time.FrameCount;
        var hash = new HashCode();
        hash.Add(Mesh);
        hash.Add(Transform.World);
        foreach (var material in SharedMaterials)
        {
            hash.Add(material);
            hash.Add(material?.LookVersion);
        }
        var look = hash.ToHashCode();
        if (_look != 0 && look != _look) ChangedIn = _notedIn;
        _look = look;
    }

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

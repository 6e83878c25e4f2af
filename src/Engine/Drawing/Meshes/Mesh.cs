using System.Numerics;

namespace Engine;

/// <summary>
/// Triangles with what materials and skeletons need. Shared by everybody who shows it; whoever changes points works on
/// <see cref="CopyForShapes"/>.
/// </summary>
public sealed class Mesh : Resource
{
    private int _handle;
    private IGraphicsDevice? _device;
    private Bounds? _bounds;

    ~Mesh()
    {
        if (_handle == 0) return;
        var (device, handle) = (_device!, _handle);
        MainThread.Post(() => Free(device, handle));
    }

    public required Vector3[] Points { get; init; }

    /// <summary>Corners of triangles, counter-clockwise seen from outside.</summary>
    public required int[] Triangles { get; init; }

    /// <summary>One for each material.</summary>
    public required MeshPart[] Parts { get; init; }

    public Vector3[]? Normals { get; init; }

    /// <summary>Origin at the texture's lower left corner.</summary>
    public Vector2[]? TexturePoints { get; init; }

    public Vector2[]? SecondTexturePoints { get; init; }

    /// <summary>Red in the lowest byte.</summary>
    public uint[]? Colors { get; init; }

    /// <summary>For skinned meshes: four indices into <see cref="BindPoses"/> for each point, the strongest first.</summary>
    public uint[]? BoneIndices { get; init; }

    /// <summary>Four shares for each point, together 255.</summary>
    public uint[]? BoneShares { get; init; }

    /// <summary>From the mesh to each bone, at rest.</summary>
    public Matrix4x4[] BindPoses { get; init; } = [];

    public MeshShape[] Shapes { get; init; } = [];

    public Bounds Bounds => _bounds ??= Bounds.Around(Points);

    /// <summary>The device's number of this mesh; made at first use.</summary>
    public int Handle
    {
        get
        {
            var device = Host.Platform.Graphics;
            if (_handle != 0 && _device == device) return _handle;
            _device = device;
            return _handle = device.CreateMesh(this);
        }
    }

    /// <summary>After <see cref="Points"/> changed.</summary>
    public void PointsChanged()
    {
        _bounds = null;
        if (_handle != 0 && _device == Host.Platform.Graphics) _device.UpdatePoints(_handle, this);
    }

    /// <summary>A twin with points of its own and everything else shared.</summary>
    public Mesh CopyForShapes() => new()
    {
        Name = Name,
        Points = (Vector3[])Points.Clone(),
        Triangles = Triangles,
        Parts = Parts,
        Normals = Normals,
        TexturePoints = TexturePoints,
        SecondTexturePoints = SecondTexturePoints,
        Colors = Colors,
        BoneIndices = BoneIndices,
        BoneShares = BoneShares,
        BindPoses = BindPoses,
        Shapes = Shapes,
    };

    public void Release()
    {
        if (_handle == 0) return;
        Free(_device!, _handle);
        _handle = 0;
    }

    private static void Free(IGraphicsDevice device, int handle)
    {
        if (device == Host.Platform.Graphics) device.FreeMesh(handle);
    }
}

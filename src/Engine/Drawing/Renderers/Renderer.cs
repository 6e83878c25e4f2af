using System.Numerics;

namespace Engine;

/// <summary>Base of what cameras draw: a mesh with a material for each of its parts. A part without a material isn't drawn.</summary>
public abstract class Renderer : Component, IColored
{
    private Material?[] _materials = [];
    private bool[] _isOwn = [];

    /// <summary>As given by the template, for all clones together. Setting it gives up own copies.</summary>
    public Material?[] SharedMaterials
    {
        get => _materials;
        set => (_materials, _isOwn) = (value, new bool[value.Length]);
    }

    /// <summary>For the cloner: from then on own copies belong to both, until one of them reads them again.</summary>
    [Setting]
    private Material?[] MaterialsForClone
    {
        get
        {
            Array.Clear(_isOwn);
            return _materials;
        }
        set => SharedMaterials = value;
    }

    /// <summary>Drawn over all parts, after their own material.</summary>
    [Setting] public Material? ExtraMaterial { get; set; }

    /// <summary>Among see-through things of one queue, lower ones are drawn first; equal ones from far to near.</summary>
    [Setting] public int SortOrder { get; set; }

    /// <summary>The <see cref="Material.Queue"/> of what has no material.</summary>
    internal virtual int SelfDrawnQueue => 3000;

    /// <summary>Raised when a camera that sees this renderer is about to draw. Other cameras may render meanwhile.</summary>
    public event Action<Camera>? BeforeDraw;

    internal bool HasBeforeDraw => BeforeDraw is not null;

    internal void TellBeforeDraw(Camera camera) => BeforeDraw?.Invoke(camera);

    /// <summary>This renderer's own first material; reading it the first time copies the shared one.</summary>
    public Material? Material
    {
        get => MaterialAt(0);
        set => SetMaterial(0, value);
    }

    /// <summary>All materials as own copies.</summary>
    public Material?[] Materials
    {
        get
        {
            for (var i = 0; i < _materials.Length; i++) MaterialAt(i);
            return _materials;
        }
        set => SharedMaterials = value;
    }

    public Material? SharedMaterial
    {
        get => _materials.Length > 0 ? _materials[0] : null;
        set
        {
            if (_materials.Length == 0) SharedMaterials = [value];
            else (_materials[0], _isOwn[0]) = (value, false);
        }
    }

    /// <summary>The tint of all parts.</summary>
    public Color Color
    {
        get => SharedMaterial?.Color ?? Color.White;
        set
        {
            for (var i = 0; i < _materials.Length; i++)
                if (MaterialAt(i) is { } material) material.Color = value;
        }
    }

    public Material? MaterialAt(int index)
    {
        if (index >= _materials.Length || _materials[index] is not { } material) return null;
        if (_isOwn[index]) return material;
        _isOwn[index] = true;
        return _materials[index] = material.Copy();
    }

    public void SetMaterial(int index, Material? material)
    {
        if (index >= _materials.Length)
        {
            Array.Resize(ref _materials, index + 1);
            Array.Resize(ref _isOwn, index + 1);
        }
        (_materials[index], _isOwn[index]) = (material, true);
    }

    public override void OnActivated() => SceneDrawing.Add(this);

    public override void OnDeactivated() => SceneDrawing.Remove(this);

    internal override void MakeReadyToDraw()
    {
        _ = MeshToDraw?.Handle;
        foreach (var material in _materials) material?.MakeReadyToDraw();
    }

    /// <summary>An upright box around everything that it draws now. Looks at every point, so not for each frame.</summary>
    public virtual Bounds WorldBounds
    {
        get
        {
            var (center, radius) = DrawsItself ? Extent : (Transform.Position, 0);
            return new Bounds(center - new Vector3(radius), center + new Vector3(radius));
        }
    }

    /// <summary>The mesh as it is to be drawn now; none when there is nothing to see.</summary>
    internal abstract Mesh? MeshToDraw { get; }

    /// <summary>A ball in the world around everything that it draws; of people, as if they stood.</summary>
    internal abstract (Vector3 Center, float Radius) Extent { get; }

    /// <summary>Whether any of it may lie between a camera's planes.</summary>
    internal virtual bool IsSeen(ReadOnlySpan<Vector4> planes)
    {
        var (center, radius) = Extent;
        return Frustum.Sees(planes, center, radius);
    }

    /// <summary>From the mesh at rest to the world for each bone; empty for stiff things.</summary>
    internal virtual ReadOnlySpan<Matrix4x4> Pose => default;

    /// <summary>Has no mesh, but triangles that it makes anew for each camera.</summary>
    internal virtual bool DrawsItself => false;

    /// <summary>Drawn over the interface instead of by the cameras.</summary>
    internal virtual bool IsOverlay => false;

    /// <param name="view">From the world to the clip space of the whole target.</param>
    /// <param name="right">The viewer's right hand in the world.</param>
    /// <param name="up">Above the viewer.</param>
    internal virtual void DrawFor(in Matrix4x4 view, Vector3 right, Vector3 up) { }

    /// <summary>By how much a matrix makes anything larger, whichever way it points.</summary>
    private protected static float LargestScale(in Matrix4x4 matrix) =>
        MathF.Sqrt(MathF.Max(matrix.X.AsVector3().LengthSquared(), MathF.Max(matrix.Y.AsVector3().LengthSquared(), matrix.Z.AsVector3().LengthSquared())));
}

using System.Numerics;

namespace Engine;

/// <summary>
/// Draws a mesh that bones bend. <see cref="Bones"/> may be replaced at any time, so that a dress follows another skeleton with the
/// same bone names; the mesh keeps its own resting pose. A missing bone leaves its points where <see cref="RootBone"/> puts them.
/// </summary>
public sealed class SkinnedRenderer : Renderer
{
    private Mesh? _mesh;
    private Mesh? _shaped;
    private float[] _weights = [];
    private bool _weightsChanged;
    private Matrix4x4[] _pose = [];

    /// <summary>Shared by all who wear it.</summary>
    [Setting]
    public Mesh? Mesh
    {
        get => _mesh;
        set
        {
            _mesh = value;
            _shaped?.Release();
            _shaped = null;
            _weightsChanged = true;
        }
    }

    /// <summary>In the order of the mesh's resting poses; entries may be none.</summary>
    [Setting] public Transform?[] Bones { get; set; } = [];

    [Setting] public Transform? RootBone { get; set; }

    /// <summary>Amounts of the mesh's shapes, 100 for full; set one with <see cref="SetShape"/>.</summary>
    [Setting]
    public float[] ShapeWeights
    {
        get => _weights;
        set => (_weights, _weightsChanged) = (value, true);
    }

    public float GetShape(int index) => index < _weights.Length ? _weights[index] : 0;

    public void SetShape(int index, float weight)
    {
        if (index >= (_mesh?.Shapes.Length ?? 0) || GetShape(index) == weight) return;
        if (index >= _weights.Length) Array.Resize(ref _weights, _mesh!.Shapes.Length);
        _weights[index] = weight;
        _weightsChanged = true;
    }

    public override void OnDestroyed()
    {
        _shaped?.Release();
        _shaped = null;
    }

    internal override Mesh? MeshToDraw
    {
        get
        {
            if (_weightsChanged) ApplyShapes();
            return _shaped ?? _mesh;
        }
    }

    internal override (Vector3 Center, float Radius) Extent
    {
        get
        {
            var bounds = _mesh!.Bounds;
            // The root moves with the person; arms and skirts reach further than at rest.
            var place = RestOf(RootBone, bounds.Center);
            return (place, bounds.Radius * 1.5f * MathF.Max(0.01f, (RootBone ?? Transform).WorldScale.X) + 0.2f);
        }
    }

    /// <summary>Every point lies between the balls of its bones, so a mesh whose balls all lie behind one plane is out of sight.</summary>
    internal override bool IsSeen(ReadOnlySpan<Vector4> planes)
    {
        if (_mesh!.BoneIndices is null || _mesh.BoneShares is null) return base.IsSeen(planes);
        var pose = Pose;
        var (balls, bent) = (_mesh.BoneBalls, ShapeReach);
        var closed = (1 << planes.Length) - 1;
        for (var i = 0; i < balls.Length; i++)
        {
            if (balls[i].W < 0) continue;
            var center = new Vector4(Vector3.Transform(balls[i].AsVector3(), pose[i]), 1);
            var radius = (balls[i].W + bent) * LargestScale(pose[i]);
            for (var k = 0; k < planes.Length; k++)
                if (Vector4.Dot(planes[k], center) >= -radius) closed &= ~(1 << k);
            if (closed == 0) return true;
        }
        return false;
    }

    /// <summary>How many metres before somebody's eye the first of its points lies, at least. Follows <see cref="IsSeen"/>, which has looked where the bones are.</summary>
    internal float NearestTo(Vector3 eye, Vector3 forward)
    {
        if (_mesh!.BoneIndices is null || _mesh.BoneShares is null) return 0;
        var (balls, nearest) = (_mesh.BoneBalls, float.MaxValue);
        for (var i = 0; i < balls.Length; i++)
            if (balls[i].W >= 0)
                nearest = MathF.Min(nearest, Vector3.Dot(Vector3.Transform(balls[i].AsVector3(), _pose[i]) - eye, forward) - balls[i].W * LargestScale(_pose[i]));
        return nearest;
    }

    /// <summary>How far the shapes may have moved a point away from its rest.</summary>
    private float ShapeReach
    {
        get
        {
            var reach = 0f;
            for (var i = 0; i < Math.Min(_weights.Length, _mesh!.Shapes.Length); i++) reach += Math.Abs(_weights[i]) / 100 * _mesh.Shapes[i].Reach;
            return reach;
        }
    }

    internal override ReadOnlySpan<Matrix4x4> Pose
    {
        get
        {
            var (rests, hinges, hands) = (_mesh!.BindPoses, _mesh.Hinges, _mesh.Hands);
            if (_pose.Length != _mesh.PoseCount) _pose = new Matrix4x4[_mesh.PoseCount];
            for (var i = 0; i < rests.Length; i++)
            {
                var bone = i < Bones.Length ? Bones[i] : null;
                if (bone is null || bone.Object.IsDestroyed) bone = RootBone ?? Transform;
                _pose[i] = rests[i] * bone.World;
            }
            for (var i = 0; i < hinges.Length; i++) _pose[rests.Length + i] = hinges[i].PoseBetween(_pose[hinges[i].Upper], _pose[hinges[i].Lower]);
            for (var i = 0; i < hands.Length; i++) hands[i].Pose(_pose, rests.Length + hinges.Length + i * Fingers.Poses);
            return _pose;
        }
    }

    public override Bounds WorldBounds
    {
        get
        {
            if (_mesh is null) return base.WorldBounds;
            var points = new Vector3[_mesh.Points.Length];
            BakePoints(points);
            return Bounds.Around(Array.ConvertAll(points, Transform.ToWorld));
        }
    }

    /// <summary>The mesh as it stands now, as seen from this object: for rays, sparkles and pictures.</summary>
    public Mesh Bake()
    {
        var source = MeshToDraw ?? throw new InvalidOperationException($"{Name} has no mesh to bake");
        var baked = source.CopyForShapes();
        BakePoints(baked.Points);
        return baked;
    }

    /// <summary>Writes where each point of the mesh stands now, as seen from this object, and gives their number.</summary>
    public int BakePoints(Span<Vector3> points)
    {
        if (MeshToDraw is not { } source) return 0;
        var count = Math.Min(points.Length, source.Points.Length);
        if (source.BoneIndices is not { } indices || source.BoneShares is not { } shares)
        {
            source.Points.AsSpan(0, count).CopyTo(points);
            return count;
        }
        var pose = Pose;
        if (!Matrix4x4.Invert(Transform.World, out var toLocal)) toLocal = Matrix4x4.Identity;
        for (var i = 0; i < count; i++)
        {
            var (sum, at) = (Vector3.Zero, source.Points[i]);
            for (var k = 0; k < 32; k += 8)
            {
                var share = shares[i] >> k & 255;
                if (share > 0) sum += Vector3.Transform(at, pose[(int)(indices[i] >> k & 255)]) * (share / 255f);
            }
            points[i] = Vector3.Transform(sum, toLocal);
        }
        return count;
    }

    private Vector3 RestOf(Transform? root, Vector3 point)
    {
        var rests = _mesh!.BindPoses;
        for (var i = 0; i < rests.Length && i < Bones.Length; i++)
            if (Bones[i] is { } bone && (bone == root || root is null) && !bone.Object.IsDestroyed) return Vector3.Transform(point, rests[i] * bone.World);
        return Vector3.Transform(point, (root ?? Transform).World);
    }

    /// <summary>Bends an own copy of the mesh; without any weight the shared one serves.</summary>
    private void ApplyShapes()
    {
        _weightsChanged = false;
        if (_mesh is null || (_shaped is null && Array.TrueForAll(_weights, static w => w == 0))) return;
        _shaped ??= _mesh.CopyForShapes();
        _mesh.Points.CopyTo(_shaped.Points, 0);
        for (var s = 0; s < Math.Min(_weights.Length, _mesh.Shapes.Length); s++)
        {
            if (_weights[s] == 0) continue;
            var shape = _mesh.Shapes[s];
            for (var i = 0; i < shape.Points.Length; i++) _shaped.Points[shape.Points[i]] += shape.Moves[i] * (_weights[s] / 100);
        }
        _shaped.PointsChanged();
    }
}

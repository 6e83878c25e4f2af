using System.Numerics;

namespace Engine;

/// <summary>
/// The pose of an object and its place in the tree. Right-handed, Y up, metres; people and props look along their +Z,
/// cameras along their -Z. Euler angles are degrees, turned about Z, then X, then Y.
/// </summary>
public sealed class Transform
{
    private readonly List<Transform> _children = [];
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _dirty = true;
    private BonePose? _rest;

    internal Transform(SceneObject o) => Object = o;

    public SceneObject Object { get; }

    public Transform? Parent { get; private set; }

    public int ChildCount => _children.Count;

    /// <summary>Set by <see cref="InterfaceRect.For"/>; places this object by anchors instead of by position.</summary>
    public InterfaceRect? Rect { get; internal set; }

    public Transform Child(int index) => _children[index];

    public Transform Root => Parent?.Root ?? this;

    /// <summary>Grows with every change of this pose or one above it; renderers compare it instead of matrices.</summary>
    public int Version { get; private set; }

    public Vector3 LocalPosition
    {
        get => Rect is null ? _localPosition : Rect.PlaceFor(_localPosition.Z);
        set
        {
            if (Rect is not null) Rect.MoveTo(value);
            _localPosition = value;
            Touch();
        }
    }

    public Quaternion LocalRotation { get => _localRotation; set { _localRotation = value; Touch(); } }

    public Vector3 LocalScale { get => _localScale; set { _localScale = value; Touch(); } }

    /// <summary>Where it was before a clip moved it for the first time.</summary>
    internal BonePose Rest => _rest ?? BonePose.Of(this);

    /// <summary>Back to there, until a clip moves it again.</summary>
    public void TakeRest() => SetPose(Rest);

    /// <summary>All local values at once, for clips.</summary>
    internal void SetPose(in BonePose pose)
    {
        _rest ??= BonePose.Of(this);
        if (pose.Turn == _localRotation && pose.Place == _localPosition && pose.Size == _localScale) return;
        (_localPosition, _localRotation, _localScale) = (pose.Place, pose.Turn, pose.Size);
        Rect?.MoveTo(pose.Place);
        Touch();
    }

    public Vector3 LocalEuler { get => Angles.ToEuler(_localRotation); set => LocalRotation = Angles.FromEuler(value); }

    public Vector3 Euler { get => Angles.ToEuler(Rotation); set => Rotation = Angles.FromEuler(value); }

    /// <summary>From this object's space to the world's, for row vectors.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (!_dirty) return _world;
            var local = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
            local.Translation = LocalPosition;
            _world = Parent is null ? local : local * Parent.World;
            _dirty = false;
            return _world;
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => Parent is null ? _localRotation : Parent.Rotation * _localRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The scale in the world; exact as long as nothing above is both turned and scaled unevenly.</summary>
    public Vector3 WorldScale => Parent is null ? _localScale : Parent.WorldScale * _localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 world) => Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    /// <summary>Turns +Z towards a point in the world (a camera: see <see cref="LookFrom"/>).</summary>
    public void LookAt(Vector3 point)
    {
        var direction = point - Position;
        if (direction.LengthSquared() > 1e-12f) Rotation = Angles.Look(direction, Vector3.UnitY);
    }

    /// <summary>Places a camera and turns its view, -Z, towards a point.</summary>
    public void LookFrom(Vector3 eye, Vector3 target)
    {
        Position = eye;
        if ((target - eye).LengthSquared() > 1e-12f) Rotation = Angles.Look(eye - target, Vector3.UnitY);
    }

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? Engine.World.RootIndex(Object);
        set
        {
            if (Parent is null)
            {
                Engine.World.MoveRoot(Object, value);
                return;
            }
            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
            Engine.World.StructureChanged();
        }
    }

    public void SetParent(Transform? parent, ReparentMode mode = ReparentMode.KeepWorldPose)
    {
        if (parent == Parent) return;
        for (var at = parent; at is not null; at = at.Parent)
            if (at == this) throw new InvalidOperationException($"{Object.Name} can't hang below itself");
        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        var wasRoot = Parent is null;
        Parent?._children.Remove(this);
        Parent = parent;
        parent?._children.Add(this);
        if (Object.IsLive)
        {
            if (wasRoot) Engine.World.RemoveRoot(Object);
            if (parent is null) Engine.World.AddRoot(Object);
        }
        Touch();
        Place(mode, position, rotation, scale);
        if (!Object.IsLive) return;
        Engine.World.StructureChanged();
        Activation.Refresh(Object);
    }

    private void Place(ReparentMode mode, Vector3 position, Quaternion rotation, Vector3 scale)
    {
        if (mode == ReparentMode.KeepWorldPose)
        {
            Rotation = rotation;
            var outer = Parent?.WorldScale ?? Vector3.One;
            LocalScale = new Vector3(Part(scale.X, outer.X), Part(scale.Y, outer.Y), Part(scale.Z, outer.Z));
            Position = position;
        }
        else if (mode == ReparentMode.ResetLocalValues)
        {
            LocalPosition = Vector3.Zero;
            LocalRotation = Quaternion.Identity;
            LocalScale = Vector3.One;
        }
    }

    private static float Part(float whole, float outer) => outer == 0 ? whole : whole / outer;

    /// <summary>Leaves the parent without a word to anybody; for what is being destroyed.</summary>
    internal void Detach()
    {
        Parent?._children.Remove(this);
        Parent = null;
    }

    internal void CopyPose(Transform source)
    {
        _localPosition = source._localPosition;
        _localRotation = source._localRotation;
        _localScale = source._localScale;
        _rest = source._rest;
        if (source.Rect is not null) InterfaceRect.For(Object).CopyFrom(source.Rect);
        Touch();
    }

    /// <summary>A clean transform has clean ancestors, so an already dirty one has told everything below it.</summary>
    internal void Touch()
    {
        if (_dirty && Rect is null) return;
        _dirty = true;
        Version++;
        Rect?.Forget();
        foreach (var child in _children) child.Touch();
    }
}

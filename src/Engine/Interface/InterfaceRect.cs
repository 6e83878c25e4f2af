using System.Numerics;

namespace Engine;

/// <summary>
/// The rectangle of an interface object: anchored to its parent's rectangle, in layout units, origin at the own pivot, Y up.
/// </summary>
public sealed class InterfaceRect
{
    private readonly Transform _transform;
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _anchoredPosition, _sizeDelta = new(100);
    private Vector2 _size;
    private bool _known;

    private InterfaceRect(Transform transform) => _transform = transform;

    /// <summary>The object's rectangle, made when it has none yet.</summary>
    public static InterfaceRect For(SceneObject o) => o.Transform.Rect ??= new InterfaceRect(o.Transform);

    public SceneObject Object => _transform.Object;

    public Vector2 AnchorMin { get => _anchorMin; set { _anchorMin = value; _transform.Touch(); } }

    public Vector2 AnchorMax { get => _anchorMax; set { _anchorMax = value; _transform.Touch(); } }

    public Vector2 Pivot { get => _pivot; set { _pivot = value; _transform.Touch(); } }

    /// <summary>The pivot, seen from the anchors' point of the same share.</summary>
    public Vector2 AnchoredPosition { get => _anchoredPosition; set { _anchoredPosition = value; _transform.Touch(); } }

    /// <summary>How much larger than the space between the anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set { _sizeDelta = value; _transform.Touch(); } }

    /// <summary>The lower left corner, seen from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The upper right corner, seen from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size
    {
        get
        {
            if (_known) return _size;
            _size = ParentSize * (_anchorMax - _anchorMin) + _sizeDelta;
            _known = true;
            return _size;
        }
        set => SizeDelta = value - ParentSize * (_anchorMax - _anchorMin);
    }

    public Vector2 ParentSize => _transform.Parent?.Rect?.Size ?? Vector2.Zero;

    /// <summary>Lower left corner in the object's own space.</summary>
    public Vector2 Min => -Size * _pivot;

    public Vector2 Max => Size * (Vector2.One - _pivot);

    /// <summary>Anchors at the parent's corners and no border: fills the parent.</summary>
    public InterfaceRect Fill(float border = 0)
    {
        (_anchorMin, _anchorMax) = (Vector2.Zero, Vector2.One);
        SetOffsets(new Vector2(border), new Vector2(-border));
        return this;
    }

    public void SetOffsets(Vector2 min, Vector2 max)
    {
        _sizeDelta = max - min;
        _anchoredPosition = min + _sizeDelta * _pivot;
        _transform.Touch();
    }

    /// <summary>Changes the size around the pivot's side, keeping the anchors.</summary>
    public void SetSize(Vector2 size) => Size = size;

    public bool Contains(Vector2 local) => local.X >= Min.X && local.X <= Max.X && local.Y >= Min.Y && local.Y <= Max.Y;

    /// <summary>Where the pivot stands in the parent's space.</summary>
    internal Vector3 PlaceFor(float z) => new(Reference + _anchoredPosition, z);

    internal void MoveTo(Vector3 local) => _anchoredPosition = new Vector2(local.X, local.Y) - Reference;

    private Vector2 Reference
    {
        get
        {
            var parent = _transform.Parent?.Rect;
            return parent is null ? Vector2.Zero : parent.Min + parent.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
        }
    }

    internal void Forget() => _known = false;

    internal void CopyFrom(InterfaceRect source)
    {
        (_anchorMin, _anchorMax, _pivot) = (source._anchorMin, source._anchorMax, source._pivot);
        (_anchoredPosition, _sizeDelta) = (source._anchoredPosition, source._sizeDelta);
        _transform.Touch();
    }
}

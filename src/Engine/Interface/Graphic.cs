using System.Numerics;

namespace Engine;

/// <summary>Base of what a canvas draws inside the rectangle of its object.</summary>
public abstract class Graphic : Component, IColored, ISized
{
    private readonly FlatMesh _mesh = new();
    private Color _color = Color.White;
    private Material? _material;
    private bool _catchesTouches = true;
    private Vector2 _builtMin, _builtMax;

    [Setting]
    public Color Color
    {
        get => _color;
        set
        {
            if (_color == value) return;
            _color = value;
            Changed();
        }
    }

    /// <summary>Changes the look of the whole picture: its "_Grey" takes the colour away, 0 to 1; its "_Veil" is mixed in, as much as it is opaque.</summary>
    [Setting]
    public Material? Material
    {
        get => _material;
        set
        {
            if (_material == value) return;
            _material = value;
            Changed();
        }
    }

    /// <summary>Takes the pointer away from what lies below it.</summary>
    [Setting]
    public bool CatchesTouches
    {
        get => _catchesTouches;
        set
        {
            _catchesTouches = value;
            Canvas?.Changed();
        }
    }

    /// <summary>How far beyond the rectangle touches still count, for small targets.</summary>
    [Setting] public float TouchRoom { get; set; }

    public InterfaceRect Rect => InterfaceRect.For(Object);

    /// <summary>The size in layout units that shows everything undistorted.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    internal abstract Texture? Texture { get; }

    internal CanvasContent? Canvas { get; set; }

    internal virtual bool IsStale { get; private set; } = true;

    /// <summary>Has the triangles made anew before the next drawing.</summary>
    protected void Changed() => IsStale = true;

    /// <summary>Makes the triangles, in layout units around the pivot.</summary>
    protected abstract void Build(FlatMesh mesh);

    internal FlatMesh FreshMesh()
    {
        var (min, max) = (Rect.Min, Rect.Max);
        if (!IsStale && min == _builtMin && max == _builtMax) return _mesh;
        (IsStale, _builtMin, _builtMax) = (false, min, max);
        _mesh.Clear();
        if (!Guard.Call(this, static g => g.Build(g._mesh))) _mesh.Clear();
        return _mesh;
    }

    /// <summary>A text's letters are painted while its triangles are made.</summary>
    internal override void MakeReadyToDraw()
    {
        FreshMesh();
        _ = Texture?.Handle;
    }

    /// <summary>A last word on where the triangles go; texts settle on whole pixels.</summary>
    internal virtual Matrix4x4 Settle(in Matrix4x4 place) => place;
}

using System.Numerics;

namespace Engine;

/// <summary>Shows a texture, or a part of it, stretched over the rectangle: photos, finished pictures of cameras. Who needs another form builds it.</summary>
public class TextureImage : Graphic
{
    private Texture? _source;
    private Vector4 _part = new(0, 0, 1, 1);
    private float _softEdge;

    [Setting]
    public Texture? Source
    {
        get => _source;
        set
        {
            if (_source == value) return;
            _source = value;
            Changed();
            Canvas?.Changed();
        }
    }

    /// <summary>The shown part as shares of the texture: left, bottom, width, height.</summary>
    [Setting]
    public Vector4 Part
    {
        get => _part;
        set
        {
            _part = value;
            Changed();
        }
    }

    /// <summary>How wide the edge fades: a photograph that lies crooked has stairs without.</summary>
    [Setting]
    public float SoftEdge
    {
        get => _softEdge;
        set
        {
            _softEdge = value;
            Changed();
        }
    }

    public override Vector2 PreferredSize => _source?.Size ?? Vector2.Zero;

    internal override Texture? Texture => _source;

    public void SetNativeSize()
    {
        if (_source is not null) Rect.Size = _source.Size;
    }

    protected override void Build(FlatMesh mesh)
    {
        var (from, to) = (new Vector2(_part.X, _part.Y), new Vector2(_part.X + _part.Z, _part.Y + _part.W));
        var half = new Vector2(_softEdge / 2);
        mesh.Quad(Rect.Min + half, Rect.Max - half, from, to, Color.ToBytes());
        if (_softEdge > 0) mesh.FadeOut(Rect.Min - half, Rect.Max + half);
    }
}

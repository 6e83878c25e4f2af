using System.Numerics;
using Engine;
using Lumora.Kit;

namespace Game.Wedding;

/// <summary>
/// A leaf of the album while it turns. Both its pages are drawn into one picture, side by side as in the open book, with whatever lies on
/// them; that picture bends. The fold is the middle of this object.
/// </summary>
public sealed class BookLeaf : TextureImage
{
    /// <summary>Of a page in the book's picture, in layout units.</summary>
    private const float Width = 437, Bottom = -299, Top = 225;

    private const int Strips = 28;

    /// <summary>By which the free edge is ahead of the fold, as a share of the way.</summary>
    private const float Lead = 0.38f;

    /// <summary>What is nearer to the eye is larger, and further up.</summary>
    private const float EyeHeight = 2100, Rise = 0.1f;

    /// <summary>Paper that is turned away from the light; it stays warm.</summary>
    private static readonly Color Shade = Color.Hex("#EBCFC8");

    private const float ShadowWidth = 120, ShadowStrength = 0.3f;

    /// <summary>Points away from the light.</summary>
    private static readonly Vector2 Light = new(-0.4f, 0.9f);

    /// <summary>Bare paper in the picture, from which the shadow is cut.</summary>
    private static readonly Vector2 Paper = new(0.985f, 0.975f);

    /// <summary>The open book without its cards.</summary>
    [Setting] public SceneObject book = null!;

    private SceneObject? _table;
    private float _way;

    /// <summary>0 lies on the right, 1 on the left.</summary>
    public float Way
    {
        get => _way;
        set
        {
            _way = value;
            Changed();
        }
    }

    /// <summary>Lifts the leaf off the book. What is to turn with it goes below the object that this gives, placed as in the book.</summary>
    public SceneObject Lift()
    {
        Lay();
        var size = new Vector2(Width * 2, Top - Bottom) * InterfaceSpace.PixelsPerUnit * Object.Parent!.Transform.LocalScale.X;
        Source = new Texture((int)size.X, (int)size.Y) { IsTarget = true };
        var table = _table = new SceneObject("Leaf");
        var camera = table.Add<Camera>(c =>
        {
            (c.Target, c.Depth, c.Layers) = (Source, int.MinValue, 0);
            (c.IsOrthographic, c.OrthographicSize, c.NearPlane, c.FarPlane) = (true, size.Y / 2 * InterfaceSpace.Scale, -1, 1);
        });
        var canvas = new SceneObject("Canvas", table);
        canvas.Add<Canvas>(c => (c.FixedSize, c.Camera) = (size, camera));
        var scale = size.X / (Width * 2);
        var pages = Ui.Place(canvas, "Pages", 0, -(Top + Bottom) / 2 * scale, 0, 0);
        pages.Transform.LocalScale = new Vector3(scale);
        SceneObject.Instantiate(book, pages);
        Object.SetActive(true);
        return pages;
    }

    /// <summary>The leaf is a part of the book again; what still lies on it is gone.</summary>
    public void Lay()
    {
        Object.SetActive(false);
        if (_table is null) return;
        SceneObject.Destroy(_table);
        Source!.Release();
        (_table, Source) = (null, null);
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Alive(_table)) SceneObject.Destroy(_table);
        Source?.Release();
    }

    /// <summary>From the fold to the free edge, so that what is higher covers what is lower.</summary>
    protected override void Build(FlatMesh mesh)
    {
        Span<Vector2> line = stackalloc Vector2[Strips + 1];
        Span<float> angles = stackalloc float[Strips];
        for (var i = 0; i < Strips; i++)
        {
            angles[i] = AngleAt((i + 0.5f) / Strips);
            var (up, along) = MathF.SinCos(angles[i]);
            line[i + 1] = line[i] + new Vector2(along, up) * (Width / Strips);
        }
        AddShadow(mesh, line[Strips].X);
        for (var i = 0; i < Strips; i++) AddStrip(mesh, i, line[i], line[i + 1], angles[i]);
    }

    /// <param name="share">Of the way from the fold to the free edge.</param>
    private float AngleAt(float share)
    {
        var way = Math.Clamp(_way * (1 + Lead) - Lead * (1 - share), 0, 1);
        return MathF.PI * way * way * (3 - 2 * way);
    }

    private static void AddStrip(FlatMesh mesh, int i, Vector2 from, Vector2 to, float angle)
    {
        var (left, right) = (See(from), See(to));
        var isFront = right.Low.X >= left.Low.X;
        var facing = isFront ? new Vector2(-MathF.Sin(angle), MathF.Cos(angle)) : new Vector2(MathF.Sin(angle), -MathF.Cos(angle));
        var color = Color.Lerp(Shade, Color.White, Math.Clamp(Vector2.Dot(facing, Light) / Light.Y, 0, 1)).ToBytes();
        var (start, end) = (Across(i), Across(i + 1));
        AddQuad(mesh, left, right, new Vector2(start, 0), new Vector2(end, 1), color, color);

        float Across(int strip) => 0.5f + (isFront ? 0.5f : -0.5f) * strip / Strips;
    }

    /// <summary>On the pages below, beside the free edge: first on the right one, then on the left one.</summary>
    private void AddShadow(FlatMesh mesh, float edge)
    {
        var strength = ShadowStrength * MathF.Sin(MathF.PI * _way);
        Add(Math.Max(edge, 0), 1, strength * (1 - _way));
        Add(Math.Min(edge, 0), -1, strength * _way);

        void Add(float from, int side, float alpha)
        {
            var to = Math.Clamp(from + side * ShadowWidth, -Width, Width);
            AddQuad(mesh, See(new(from, 0)), See(new(to, 0)), Paper, Paper, Ui.Plum.WithAlpha(alpha).ToBytes(), Ui.Plum.WithAlpha(0).ToBytes());
        }
    }

    private static void AddQuad(FlatMesh mesh, (Vector2 Low, Vector2 High) left, (Vector2 Low, Vector2 High) right, Vector2 textureMin, Vector2 textureMax, uint leftColor, uint rightColor)
    {
        var a = mesh.Add(left.Low, textureMin, leftColor);
        var b = mesh.Add(right.Low, new Vector2(textureMax.X, textureMin.Y), rightColor);
        var c = mesh.Add(right.High, textureMax, rightColor);
        var d = mesh.Add(left.High, new Vector2(textureMin.X, textureMax.Y), leftColor);
        mesh.Triangle(a, b, c);
        mesh.Triangle(a, c, d);
    }

    /// <summary>Both ends of the upright line through a point of the bent leaf: sideways from the fold, and above the book.</summary>
    private static (Vector2 Low, Vector2 High) See(Vector2 point)
    {
        var near = 1 + point.Y / EyeHeight;
        var (x, middle, half) = (point.X * near, (Top + Bottom) / 2 + point.Y * Rise, (Top - Bottom) / 2 * near);
        return (new Vector2(x, middle - half), new Vector2(x, middle + half));
    }
}

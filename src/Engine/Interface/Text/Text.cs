using System.Numerics;

namespace Engine;

/// <summary>Shows words, crisp at every window size. Marks in the content colour and size parts of it, see <see cref="TextMarks"/>.</summary>
public sealed class Text : Graphic
{
    private readonly TextLayout _layout = new();
    private string _content = "";
    private Font? _font;
    private float _size = 26, _smallestSize, _lineSpacing = 1;
    private Align _align = Align.Middle;
    private bool _wraps = true, _hasMarks = true;
    private TextEdge _outline = TextEdge.None, _shadow = TextEdge.None;
    private int _builtGlyphs, _builtFonts;
    private float _builtPixels;
    private int _settings = 1;
    private ((float Width, int Settings, int Fonts) Asked, Vector2 Size) _measured;

    [Setting] public string Content { get => _content; set => Set(ref _content, value ?? ""); }

    /// <summary>None for <see cref="Engine.Font.Default"/>.</summary>
    [Setting] public Font? Font { get => _font; set => Set(ref _font, value); }

    /// <summary>The letters' height in layout units.</summary>
    [Setting] public float Size { get => _size; set => Set(ref _size, value); }

    /// <summary>Above 0, the letters shrink down to this size until the text fits its rectangle.</summary>
    [Setting] public float SmallestSize { get => _smallestSize; set => Set(ref _smallestSize, value); }

    [Setting] public float LineSpacing { get => _lineSpacing; set => Set(ref _lineSpacing, value); }

    [Setting] public Align Align { get => _align; set => Set(ref _align, value); }

    /// <summary>Breaks lines at the rectangle's width.</summary>
    [Setting] public bool Wraps { get => _wraps; set => Set(ref _wraps, value); }

    /// <summary>Off for what players typed.</summary>
    [Setting] public bool HasMarks { get => _hasMarks; set => Set(ref _hasMarks, value); }

    [Setting] public TextEdge Outline { get => _outline; set => Set(ref _outline, value); }

    [Setting] public TextEdge Shadow { get => _shadow; set => Set(ref _shadow, value); }

    public override Vector2 PreferredSize => new(PreferredWidth, PreferredHeight);

    /// <summary>The width that needs no line break.</summary>
    public float PreferredWidth => Measure(float.MaxValue).X;

    /// <summary>The height of all lines at the rectangle's width.</summary>
    public float PreferredHeight => Measure(_wraps ? Rect.Size.X : float.MaxValue).Y;

    /// <summary>False when words break apart or stand out of the rectangle, however small they may get.</summary>
    public bool Fits => LayOut(Rect.Size).Fits;

    /// <summary>The width that the words take now, and their letters' height, which may have shrunk to fit.</summary>
    internal (float Width, float Letters) Shown
    {
        get
        {
            var (letters, _) = LayOut(Rect.Size);
            return (_layout.Size.X, letters);
        }
    }

    internal override Texture? Texture => GlyphAtlas.Texture;

    internal override bool IsStale => base.IsStale
        || _builtGlyphs != GlyphAtlas.Version || _builtFonts != Font.Version || _builtPixels != Density;

    /// <summary>Pixels for a layout unit.</summary>
    private float Density => Canvas?.PixelsPerUnit ?? InterfaceSpace.PixelsPerUnit;

    private Font UsedFont => _font ?? Font.Default;

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _settings++;
        Changed();
    }

    private Vector2 Measure(float width)
    {
        var asked = (width, _settings, Font.Version);
        if (_measured.Asked == asked) return _measured.Size;
        _layout.Read(_content, _size, _hasMarks);
        _layout.LayOut(UsedFont, _size, width, _lineSpacing);
        _measured = (asked, _layout.Size);
        return _layout.Size;
    }

    protected override void Build(FlatMesh mesh)
    {
        (_builtGlyphs, _builtFonts, _builtPixels) = (GlyphAtlas.Version, Font.Version, Density);
        if (_content.Length == 0) return;
        var box = Rect.Size;
        LayOut(box);
        var (column, row) = ((int)_align % 3, (int)_align / 3);
        _layout.Align(column / 2f, box.X);
        var corner = new Vector2(Rect.Min.X, Rect.Max.Y - (box.Y - _layout.Size.Y) * row / 2);
        var painter = new TextPainter(mesh, _layout, corner, _builtPixels, Color);
        if (_shadow.IsVisible) painter.AddEdge(_shadow, _outline.IsVisible ? _outline.Width : 0);
        if (_outline.IsVisible) painter.AddEdge(_outline, 0);
        painter.AddLetters();
    }

    private (float Letters, bool Fits) LayOut(Vector2 box)
    {
        _layout.Read(_content, _size, _hasMarks);
        var width = _wraps ? box.X : float.MaxValue;
        if (Try(_size)) return (_size, true);
        if (_smallestSize <= 0) return (_size, false);
        var (small, large) = (_smallestSize, _size);
        while (large - small > 0.5f)
        {
            var middle = (small + large) / 2;
            if (Try(middle)) small = middle;
            else large = middle;
        }
        return (small, Try(small));

        bool Try(float size) => _layout.LayOut(UsedFont, size, width, _lineSpacing) && _layout.Size.Y <= box.Y + 0.5f && _layout.Size.X <= box.X + 0.5f;
    }

    /// <summary>Upright text at its normal size begins at a whole pixel, or all its edges would blur.</summary>
    internal override Matrix4x4 Settle(in Matrix4x4 place)
    {
        if (place.M12 != 0 || place.M21 != 0 || MathF.Abs(place.M11 - InterfaceSpace.Scale) > 1e-5f) return place;
        var (settled, corner) = (place, Canvas!.ToPixelCorner(place.Translation));
        (settled.M41, settled.M42) = (corner.X, corner.Y);
        return settled;
    }
}

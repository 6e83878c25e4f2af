using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a sprite; without one a plain colour. Sprites with borders stretch in nine parts; the shadow's margin of a sprite lies
/// outside the rectangle.
/// </summary>
public sealed class Image : Graphic
{
    private Sprite? _sprite;
    private Fill _fill;
    private float _fillAmount = 1;
    private bool _clockwise = true, _keepsShape;
    private float _frame = 1;

    [Setting]
    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value) return;
            _sprite = value;
            Changed();
        }
    }

    [Setting]
    public Fill Fill
    {
        get => _fill;
        set
        {
            _fill = value;
            Changed();
        }
    }

    /// <summary>How much is shown, 0 to 1; see <see cref="Fill"/>.</summary>
    [Setting]
    public float FillAmount
    {
        get => _fillAmount;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_fillAmount == value) return;
            _fillAmount = value;
            Changed();
        }
    }

    [Setting]
    public bool FillsClockwise
    {
        get => _clockwise;
        set
        {
            _clockwise = value;
            Changed();
        }
    }

    /// <summary>Fits the sprite into the rectangle instead of stretching it.</summary>
    [Setting]
    public bool KeepsShape
    {
        get => _keepsShape;
        set
        {
            _keepsShape = value;
            Changed();
        }
    }

    /// <summary>For small cards: how large the edges of a stretched sprite are, as a share of their usual size.</summary>
    [Setting]
    public float Frame
    {
        get => _frame;
        set
        {
            if (_frame == value) return;
            _frame = value;
            Changed();
        }
    }

    public override Vector2 PreferredSize => _sprite?.NativeSize ?? Vector2.Zero;

    internal override Texture? Texture => _sprite?.Texture;

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (_sprite is not null) Rect.Size = _sprite.NativeSize;
    }

    protected override void Build(FlatMesh mesh)
    {
        var color = Color.ToBytes();
        var (min, max) = (Rect.Min, Rect.Max);
        if (min.X >= max.X || min.Y >= max.Y) return;
        if (_sprite is null)
        {
            new FilledShape(mesh, new Box(min, max), _fill, _fillAmount, _clockwise, color).Add(min, max, Vector2.Zero, Vector2.Zero);
            return;
        }
        if (_keepsShape) (min, max) = Fit(min, max, _sprite.NativeSize);
        new SpriteShape(_sprite, min, max, _frame).Build(mesh, _fill, _fillAmount, _clockwise, color);
    }

    private static (Vector2 Min, Vector2 Max) Fit(Vector2 min, Vector2 max, Vector2 native)
    {
        var size = max - min;
        var half = native * Math.Min(size.X / native.X, size.Y / native.Y) / 2;
        var centre = (min + max) / 2;
        return (centre - half, centre + half);
    }
}

using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>The form of a stamp, stretched to its size.</summary>
public sealed class LumoMakeupBrush : LumoMakeupMask
{
    /// <summary>Leaves a pattern's colours as they are.</summary>
    public const uint Grey = 0xFF808080;

    private const float SmallestSpacing = 0.125f;

    /// <summary>Columns and rows of <see cref="Print"/> for soft brushes.</summary>
    private const int FineSize = 256;

    private Vector2 _size, _spacing;
    private bool _isSoft;
    private (byte[] Mask, byte[] Fine)? _fine;

    /// <param name="mask">Its alphas are the brush.</param>
    /// <param name="size">As large as the mask when left out.</param>
    /// <param name="color">See <see cref="MixColor"/>.</param>
    /// <param name="spacing">Half the size when left out.</param>
    public LumoMakeupBrush(Texture? mask, Vector2? size = null, uint color = Grey, Vector2? spacing = null) : base(mask) => Init(size, color, spacing);

    /// <inheritdoc cref="LumoMakeupBrush(Texture?, Vector2?, uint, Vector2?)"/>
    public LumoMakeupBrush(byte[] alphas, int width, Vector2? size = null, uint color = Grey, Vector2? spacing = null) : base(alphas, width) =>
        Init(size, color, spacing);

    private void Init(Vector2? size, uint color, Vector2? spacing)
    {
        var given = size ?? new Vector2(MaskWidth, MaskHeight);
        (_spacing, MixColor) = (spacing ?? given / 2, color);
        Size = given;
    }

    /// <summary>In pixels of what is painted on, at least 1 each.</summary>
    public Vector2 Size
    {
        get => _size;
        set
        {
            _size = Vector2.Max(value, Vector2.One);
            ClampMaxSpacing();
        }
    }

    /// <summary>The widest gap between two stamps of a stroke.</summary>
    public Vector2 PointMaxSpacing
    {
        get => _spacing;
        set
        {
            _spacing = value;
            ClampMaxSpacing();
        }
    }

    /// <summary>Laid over the pattern's colours; one byte a part, red lowest.</summary>
    public uint MixColor { get; set; }

    /// <summary>
    /// Stamps lie in each other instead of adding up: however slowly a finger moves, a stroke keeps the soft edge of its brush, and no single
    /// stamp shows. Its stamps lie as close together as they may.
    /// </summary>
    public bool IsSoft
    {
        get => _isSoft;
        set
        {
            _isSoft = value;
            ClampMaxSpacing();
        }
    }

    /// <summary>What a stamp reads: the mask, or for soft brushes a finer one without its steps.</summary>
    internal (byte[] Alphas, int Width, int Height) Print
    {
        get
        {
            if (!IsSoft) return (MaskAlphas, MaskWidth, MaskHeight);
            if (_fine?.Mask != MaskAlphas) _fine = (MaskAlphas, MakeFine());
            return (_fine!.Value.Fine, FineSize, FineSize);
        }
    }

    private byte[] MakeFine()
    {
        var fine = new byte[FineSize * FineSize];
        for (var i = 0; i < fine.Length; i++)
        {
            var (x, y) = ((i % FineSize + 0.5f) / FineSize * MaskWidth - 0.5f, (i / FineSize + 0.5f) / FineSize * MaskHeight - 0.5f);
            var (left, bottom) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
            fine[i] = (byte)MathF.Round(float.Lerp(Row(bottom), Row(bottom + 1), y - bottom));
            float Row(int row) => float.Lerp(At(left, row), At(left + 1, row), x - left);
        }
        return fine;
        float At(int column, int row) => MaskAlphas[Math.Clamp(row, 0, MaskHeight - 1) * MaskWidth + Math.Clamp(column, 0, MaskWidth - 1)];
    }

    public void SetSize(float value) => Size = new Vector2(value);

    private void ClampMaxSpacing() =>
        _spacing = Vector2.Max(Vector2.Clamp(_isSoft ? Vector2.Zero : _spacing, _size * SmallestSpacing, _size), Vector2.One);
}

using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>The form of a stamp, stretched to its size.</summary>
public sealed class LumoMakeupBrush : LumoMakeupMask
{
    private const float SmallestSpacing = 0.125f;

    private Vector2 _size;

    public LumoMakeupBrush(Texture? mask) : base(mask)
    {
        var size = new Vector2(MaskWidth, MaskHeight);
        Spacing = size / 2;
        Size = size;
    }

    /// <summary>In pixels of what is painted on, at least 1 each.</summary>
    public Vector2 Size
    {
        get => _size;
        set
        {
            _size = Vector2.Max(value, Vector2.One);
            Spacing = Vector2.Max(Vector2.Clamp(Spacing, _size * SmallestSpacing, _size), Vector2.One);
        }
    }

    /// <summary>The widest gap between two stamps of a stroke.</summary>
    internal Vector2 Spacing { get; private set; }

    public void SetSize(float value) => Size = new Vector2(value);
}

using System.Numerics;

namespace Lumora.Content;

/// <summary>A category as its provider describes it.</summary>
public sealed record LumoMakeupCategoryData
{
    public LumoMakeupCategory Category { get; init; }
    public string m_IconNormalPath { get; init; } = "";
    public string m_IconSelectedPath { get; init; } = "";
    public string m_ItemTemplatesPath { get; init; } = "";

    /// <summary>How it comes onto the face.</summary>
    public required LumoMakeupCategoryPaintData PaintData { get; init; }

    public LumoMakeupPaintLayer PaintLayer { get; init; }
}

public enum LumoMakeupPaintType
{
    /// <summary>All at once.</summary>
    ChangeTexture = 0,

    /// <summary>Under the finger.</summary>
    PaintTexture = 1,
}

public abstract record LumoMakeupCategoryPaintData(LumoMakeupPaintType paintType);

public sealed record LumoMakeupCategoryPaintData_ChangeTexture() : LumoMakeupCategoryPaintData(LumoMakeupPaintType.ChangeTexture);

public sealed record LumoMakeupCategoryPaintData_PaintTexture() : LumoMakeupCategoryPaintData(LumoMakeupPaintType.PaintTexture)
{
    /// <summary>A picture whose alphas say where it sticks; empty for everywhere.</summary>
    public string paintMaskPath { get; init; } = "";

    public string paintBrushPath { get; init; } = "";

    /// <summary>In pixels of the texture; none for a brush as wide as a fingertip on the screen.</summary>
    public Vector2 BrushSize { get; init; }

    /// <summary>Higher ones cover the others.</summary>
    public int paintLayerId { get; init; }

    /// <summary>Takes a tint, see <see cref="LumoMakeupControlPaintBlendColor"/>.</summary>
    public bool paintBlendColor { get; init; }

    /// <summary>For the scene, which turns the person.</summary>
    public bool faceToCameraWhenPaint { get; init; }
}

using System.Numerics;
using Engine;
using Lumora.App;

namespace Lumora.Content;

/// <summary>Paints under the finger.</summary>
public class LumoMakeupControlPaint : LumoMakeupControlExecutorBase
{
    /// <summary>In units of the interface.</summary>
    private const float Fingertip = 54;

    /// <summary>Covers any texture from its middle.</summary>
    private const float Everywhere = 2048;

    /// <summary>The share of a change that a brush takes over with each move.</summary>
    private const float SizeStep = 0.15f;

    private readonly bool _usesSecondPoints;
    private bool _isAsWideAsFinger, _hasPainted, _isInStroke;

    /// <param name="target">Has the surface on it or below it.</param>
    /// <param name="property">The texture to paint on; empty for the main one.</param>
    /// <param name="usesSecondPoints">The texture lies by the mesh's second texture points.</param>
    /// <param name="sample">Put on the surface first.</param>
    public LumoMakeupControlPaint(SceneObject target, string property, bool usesSecondPoints = false, Texture? sample = null) : base(target)
    {
        _usesSecondPoints = usesSecondPoints;
        if (sample is not null) Renderer!.Material?.SetTexture(property.Length == 0 ? Material.MainTexture : property, sample);
        PaintKit = new LumoMakeupPaintKit(Renderer!.Object, property);
    }

    private LumoMakeupPaintKit Kit => PaintKit!;

    public override void SwitchItem(LumoMakeupItemData? old, LumoMakeupItemData? item)
    {
        if (item is null) return;
        if (old?.Category != item.Category && LumoRoot.GetInstance<ILumoMakeupData>().GetCategoryData(item.Category)?.PaintData is LumoMakeupCategoryPaintData_PaintTexture how)
        {
            _isAsWideAsFinger = how.BrushSize == default;
            Kit.CurrentBrush = new LumoMakeupBrush(Resources.Load<Texture>(how.paintBrushPath), how.BrushSize) { IsSoft = true };
            Kit.CurrentPaintMask = new LumoMakeupMask(how.paintMaskPath.Length == 0 ? null : Resources.Load<Texture>(how.paintMaskPath));
            Kit.SetCurrentCanvasLayer(how.paintLayerId);
        }
        if (old?.m_TexturePath != item.m_TexturePath)
            Kit.CurrentPattern = new LumoMakeupPattern(Resources.Load<Texture>(item.m_TexturePath), LumoMakeupPattern.FillMode.CanvasArea);
        Resources.ReleaseUnused();
    }

    public override void PaintDirectly()
    {
        if (Kit.CurrentBrush is not { } brush) return;
        var size = brush.Size;
        Kit.PaintEnd();
        brush.SetSize(Everywhere);
        Kit.Paint(new Vector2(0.5f));
        Kit.PaintEnd();
        brush.Size = size;
    }

    public override bool OnPaint(Vector2 screen)
    {
        if (!Meet(screen, out var hit)) return false;
        if (_isAsWideAsFinger && Kit.CurrentBrush is { } brush)
        {
            // It changes from triangle to triangle, which nobody may see along a stroke.
            var size = PaintTip.SizeAt(hit, Camera.Main!, Fingertip, Kit.TextureSize);
            brush.Size = _isInStroke ? Vector2.Lerp(brush.Size, size, SizeStep) : size;
        }
        Kit.Paint(_usesSecondPoints ? hit.SecondTexturePoint : hit.TexturePoint);
        return _hasPainted = _isInStroke = true;
    }

    public override bool OnPaintEnd()
    {
        Kit.PaintEnd();
        var painted = _hasPainted;
        _hasPainted = _isInStroke = false;
        return painted;
    }
}

using System.Numerics;
using Engine;

namespace Lumora.Content;

/// <summary>Exchanges a whole texture at a touch.</summary>
public sealed class LumoMakeupControlChange : LumoMakeupControlExecutorBase
{
    private readonly Material? _material;
    private readonly string _property;
    private readonly Texture? _originTexture;
    private Texture? _texture;
    private bool _hasPainted;

    /// <param name="target">Has the surface on it or below it.</param>
    /// <param name="property">The texture to exchange; empty for the main one.</param>
    public LumoMakeupControlChange(SceneObject target, string property) : base(target)
    {
        (_material, _property) = (Renderer!.Material, property.Length == 0 ? Material.MainTexture : property);
        _originTexture = _material?.GetTexture(_property);
    }

    public override void SwitchItem(LumoMakeupItemData? old, LumoMakeupItemData? item) { }

    public override void PaintDirectly()
    {
        _texture?.Release();
        _texture = ItemData is null ? null : Resources.Load<Texture>(ItemData.m_TexturePath)?.Copy();
        _material?.SetTexture(_property, _texture);
    }

    public override bool OnPaint(Vector2 screen)
    {
        if (!Meet(screen, out _)) return false;
        PaintDirectly();
        return _hasPainted = true;
    }

    public override bool OnPaintEnd()
    {
        var painted = _hasPainted;
        _hasPainted = false;
        return painted;
    }

    /// <summary>The first look is back.</summary>
    public void ResetTexture() => _material?.SetTexture(_property, _originTexture);
}

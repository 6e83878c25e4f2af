using Engine;

namespace Lumora.Content;

/// <summary>One thing to wear: its 3D parts and its pictures, of which the first is its icon.</summary>
public sealed class LumoDressItemHolder : LumoAssetHolderBase
{
    public List<LumoAssetModelHolder> modelHolders = [];
    public List<LumoAssetHolder<Sprite>> spriteHolders = [];

    /// <summary>None for a role's own parts outside the wardrobe.</summary>
    public LumoDressCategoryHolder? Category => ParentHolder as LumoDressCategoryHolder;

    public bool IsMain => Category is { isMain: true };

    /// <summary>Its own, or else its category's.</summary>
    public override LumoDressCoverLayer CoverLayer =>
        base.CoverLayer != LumoDressCoverLayer.None ? base.CoverLayer : Category?.CoverLayer ?? LumoDressCoverLayer.None;

    /// <summary>The same thing twice, or two that cover the same.</summary>
    public bool ConflictsWith(LumoDressItemHolder other) => other == this || (CoverLayer & other.CoverLayer) != 0;

    /// <summary>Leaves the image as it is when there is no icon.</summary>
    public void LoadIconImage(Image image, bool nativeSize)
    {
        if (spriteHolders.Count == 0) return;
        spriteHolders[0].LoadAsset();
        if (spriteHolders[0].AssetEntity is { } sprite)
        {
            image.Sprite = sprite;
            if (nativeSize) image.Rect.Size = sprite.NativeSize;
        }
        spriteHolders[0].UnloadAsset();
    }

    protected override void LoadProcess() => modelHolders.ForEach(static m => m.LoadAsset());

    protected override void UnloadProcess() => modelHolders.ForEach(static m => m.UnloadAsset());
}

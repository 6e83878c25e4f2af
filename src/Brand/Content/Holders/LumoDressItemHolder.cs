using System.Collections;
using Engine;

namespace Lumora.Content;

/// <summary>One thing to wear: its 3D parts and its pictures, of which the first is its icon.</summary>
public sealed class LumoDressItemHolder : LumoAssetHolderBase
{
    public List<LumoAssetModelHolder> modelHolders = [];
    public List<LumoAssetSpriteHolder> spriteHolders = [];

    /// <summary>
    /// Of hair, mostly from 0 to 1: how far it stands off the head, and how much it covers the ears or the neck. Veils, earrings and necklaces have
    /// a shape for that.
    /// </summary>
    public float fullness, overEars, overNeck;

    private readonly HashSet<LumoRoleDressItemHolder> _offers = [];

    /// <summary>Who offers this, in which dressing room.</summary>
    public IReadOnlySet<LumoRoleDressItemHolder> LinkedRoleDressItemHolders => _offers;

    /// <summary>None for a role's own parts outside the wardrobe.</summary>
    public LumoDressCategoryHolder? Category => ParentHolder as LumoDressCategoryHolder;

    public bool IsMain => Category is { isMain: true };

    /// <summary>Its own, or else its category's.</summary>
    public override LumoDressCoverLayer CoverLayer =>
        base.CoverLayer != LumoDressCoverLayer.None ? base.CoverLayer : Category?.CoverLayer ?? LumoDressCoverLayer.None;

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        LinkSubHolders(modelHolders);
        LinkSubHolders(spriteHolders);
    }

    public void LinkRoleDressItemHolder(LumoRoleDressItemHolder roleDressItemHolder) => _offers.Add(roleDressItemHolder);

    /// <summary>Leaves the image as it is when there is no icon.</summary>
    public void LoadIconImage(Image image, bool nativeSize)
    {
        if (spriteHolders.Count == 0) return;
        // Also for the routine below: another image may have let the pictures go meanwhile.
        LoadSubHolderAssets(spriteHolders);
        var icon = spriteHolders[0];
        if (icon.AssetEntity is { } sprite)
        {
            image.Sprite = sprite;
            if (nativeSize) image.Rect.Size = sprite.NativeSize;
        }
        if (icon.materialHolder is not null) image.Material = icon.materialHolder.AssetEntity;
        UnloadSubHolderAssets(spriteHolders);
    }

    /// <summary>A routine that reads the pictures over several frames.</summary>
    public IEnumerator LoadAsyncIconImage(Image image, bool nativeSize)
    {
        if (spriteHolders.Count == 0) yield break;
        yield return LoadAsyncSubHolderAssets(spriteHolders);
        if (Alive(image)) LoadIconImage(image, nativeSize);
    }

    protected override void LoadProcess() => LoadSubHolderAssets(modelHolders);

    protected override IEnumerator LoadAsyncProcess() => LoadAsyncSubHolderAssets(modelHolders);

    protected override void UnloadProcess() => UnloadSubHolderAssets(modelHolders);
}

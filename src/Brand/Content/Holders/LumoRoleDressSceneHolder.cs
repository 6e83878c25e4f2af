namespace Lumora.Content;

/// <summary>What one dressing room offers.</summary>
public sealed class LumoRoleDressSceneHolder : LumoHolderBase
{
    public List<LumoRoleDressItemHolder> itemHolders = [];

    /// <summary>By category, in the order of the document. Offers of things that don't exist are left out.</summary>
    public Dictionary<string, List<LumoRoleDressItemHolder>> CategoryItemHolderDic { get; private set; } = [];

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        CategoryItemHolderDic = [];
        var items = ((LumoAssetConfigHolder)parentHolder!.ParentHolder!).ItemHolderDic;
        foreach (var offer in itemHolders)
        {
            offer.LinkParent(this);
            if (!items.TryGetValue(offer.id, out var item)) continue;
            offer.LinkedDressItemHolder = item;
            if (!CategoryItemHolderDic.TryGetValue(item.Category!.id, out var offers)) CategoryItemHolderDic.Add(item.Category.id, offers = []);
            offers.Add(offer);
        }
    }
}

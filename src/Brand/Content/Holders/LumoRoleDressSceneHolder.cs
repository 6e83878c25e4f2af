namespace Lumora.Content;

/// <summary>What one dressing room offers.</summary>
public sealed class LumoRoleDressSceneHolder : LumoHolderBase
{
    public List<LumoRoleDressItemHolder> itemHolders = [];

    /// <summary>By category, in the order of the document. Offers of things that don't exist are left out.</summary>
    public OrderedDictionary<string, List<LumoRoleDressItemHolder>> CategoryItemHolderDic { get; private set; } = [];

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        LinkSubHolders(itemHolders);
        CategoryItemHolderDic = [];
        var items = ((LumoAssetConfigHolder)parentHolder!.ParentHolder!).ItemHolderDic;
        foreach (var offer in itemHolders)
        {
            if (!items.TryGetValue(offer.id, out var item)) continue;
            offer.LinkedDressItemHolder = item;
            item.LinkRoleDressItemHolder(offer);
            if (!CategoryItemHolderDic.TryGetValue(item.Category!.id, out var offers)) CategoryItemHolderDic.Add(item.Category.id, offers = []);
            offers.Add(offer);
        }
    }

    public IReadOnlyList<LumoRoleDressItemHolder>? GetItemHolders(string categoryId) => CategoryItemHolderDic.GetValueOrDefault(categoryId);

    public LumoRoleDressItemHolder? GetItemHolder(string itemId) =>
        CategoryItemHolderDic.Values.SelectMany(static o => o).FirstOrDefault(o => o.id == itemId);

    public LumoRoleDressItemHolder? GetItemHolder(string categoryId, string itemId) => GetItemHolders(categoryId)?.FirstOrDefault(o => o.id == itemId);

    /// <summary>One by chance; none when there is nothing to choose from.</summary>
    public LumoRoleDressItemHolder? GetRandomItemHolder(bool onlyOwned) => RoleDressOffers.One(itemHolders, onlyOwned);

    /// <inheritdoc cref="GetRandomItemHolder(bool)"/>
    public LumoRoleDressItemHolder? GetRandomItemHolder(string categoryId, bool onlyOwned) => RoleDressOffers.One(GetItemHolders(categoryId), onlyOwned);

    /// <summary>An outfit by chance: main categories always, each other one or not.</summary>
    public List<LumoRoleDressItemHolder> GetRandomSuitItemHolders(bool onlyOwned) =>
        ((LumoRoleDressHolder)ParentHolder!).GetRandomSuitItems(CategoryItemHolderDic, static o => o, onlyOwned);

    /// <summary>One thing of each of these categories.</summary>
    public List<LumoRoleDressItemHolder> GetRandomSuitItemHolders(IReadOnlyList<string> categoryIds, bool onlyOwned) =>
        [.. categoryIds.Select(c => GetRandomItemHolder(c, onlyOwned)).OfType<LumoRoleDressItemHolder>()];

    public List<string> GetRandomSuitItemIds(bool onlyOwned) => GetRandomSuitItemHolders(onlyOwned).ConvertAll(static o => o.id);

    public List<string> GetRandomSuitItemIds(IReadOnlyList<string> categoryIds, bool onlyOwned) =>
        GetRandomSuitItemHolders(categoryIds, onlyOwned).ConvertAll(static o => o.id);
}

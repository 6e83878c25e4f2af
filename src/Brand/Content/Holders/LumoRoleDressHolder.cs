namespace Lumora.Content;

/// <summary>What a kind of person may choose from, by dressing room.</summary>
public sealed class LumoRoleDressHolder : LumoHolderBase
{
    public List<LumoRoleDressSceneHolder> sceneHolders = [];

    public OrderedDictionary<string, LumoRoleDressSceneHolder> SceneHolderDic { get; private set; } = [];

    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        LinkSubHolders(sceneHolders);
        SceneHolderDic = [];
        foreach (var scene in sceneHolders) SceneHolderDic.TryAdd(scene.id, scene);
    }

    public LumoRoleDressSceneHolder? GetSceneHolder(string sceneId) => SceneHolderDic.GetValueOrDefault(sceneId);

    public List<LumoRoleDressSceneHolder> GetSceneHoldersContainCategory(string categoryId) =>
        sceneHolders.FindAll(s => s.CategoryItemHolderDic.ContainsKey(categoryId));

    public List<LumoRoleDressSceneHolder> GetSceneHoldersContainItem(string itemId) => sceneHolders.FindAll(s => s.GetItemHolder(itemId) is not null);

    public List<LumoRoleDressSceneHolder> GetSceneHoldersContainItem(string categoryId, string itemId) =>
        sceneHolders.FindAll(s => s.GetItemHolder(categoryId, itemId) is not null);

    /// <summary>One offer by chance; none when there is nothing to choose from.</summary>
    public LumoRoleDressItemHolder? GetRandomItemHolder(bool onlyOwned) => LumoData.GetRandomItem(sceneHolders)?.GetRandomItemHolder(onlyOwned);

    /// <inheritdoc cref="GetRandomItemHolder(bool)"/>
    public LumoRoleDressItemHolder? GetRandomItemHolder(string categoryId, bool onlyOwned) =>
        LumoData.GetRandomItem(GetSceneHoldersContainCategory(categoryId))?.GetRandomItemHolder(categoryId, onlyOwned);

    /// <inheritdoc cref="GetRandomItemHolder(bool)"/>
    public LumoRoleDressItemHolder? GetRandomItemHolder(string sceneId, string categoryId, bool onlyOwned) =>
        GetSceneHolder(sceneId)?.GetRandomItemHolder(categoryId, onlyOwned);

    /// <summary>An outfit by chance: main categories always, each other one or not; in any order.</summary>
    public List<LumoRoleDressItemHolder> GetRandomSuitItemHolders(bool onlyOwned) => GetRandomSuitItems(Collect(SceneHolderDic.Keys), static o => o, onlyOwned);

    public List<LumoRoleDressItemHolder> GetRandomSuitItemHolders(IReadOnlyList<string> sceneIds, bool onlyOwned) =>
        GetRandomSuitItems(Collect(sceneIds), static o => o, onlyOwned);

    /// <param name="sceneIds">The dressing rooms to choose from.</param>
    /// <param name="categoryIds">Empty for all.</param>
    /// <param name="onlyOwned">Leaves out what the player would have to get first.</param>
    public List<LumoRoleDressItemHolder> GetRandomSuitItemHolders(IReadOnlyList<string> sceneIds, IReadOnlyList<string> categoryIds, bool onlyOwned) =>
        GetRandomSuitItems(Collect(sceneIds, categoryIds), static o => o, onlyOwned);

    /// <summary>None when there is no such dressing room.</summary>
    public List<LumoRoleDressItemHolder>? GetRandomSuitItemHolders(string sceneId, bool onlyOwned) => GetSceneHolder(sceneId)?.GetRandomSuitItemHolders(onlyOwned);

    /// <summary>One thing of each of these categories; none when there is no such dressing room.</summary>
    public List<LumoRoleDressItemHolder>? GetRandomSuitItemHolders(string sceneId, IReadOnlyList<string> categoryIds, bool onlyOwned) =>
        GetSceneHolder(sceneId)?.GetRandomSuitItemHolders(categoryIds, onlyOwned);

    public List<string> GetRandomSuitItemIds(bool onlyOwned) => GetRandomSuitItems(Collect(SceneHolderDic.Keys), static o => o.id, onlyOwned);

    public List<string> GetRandomSuitItemIds(IReadOnlyList<string> sceneIds, bool onlyOwned) => GetRandomSuitItems(Collect(sceneIds), static o => o.id, onlyOwned);

    public List<string> GetRandomSuitItemIds(IReadOnlyList<string> sceneIds, IReadOnlyList<string> categoryIds, bool onlyOwned) =>
        GetRandomSuitItems(Collect(sceneIds, categoryIds), static o => o.id, onlyOwned);

    public List<string> GetRandomSuitItemIds(string sceneId, bool onlyOwned) => GetRandomSuitItemIds([sceneId], onlyOwned);

    /// <summary>An outfit out of these categories: unlike the offers of the same arguments, not every one of them is in it.</summary>
    public List<string> GetRandomSuitItemIds(string sceneId, IReadOnlyList<string> categoryIds, bool onlyOwned) =>
        GetRandomSuitItemIds([sceneId], categoryIds, onlyOwned);

    /// <summary>At most one thing of each category that the chance of <see cref="LumoAssetConfigHolder.GetRandomSuitCategoryIds"/> leaves.</summary>
    public List<T> GetRandomSuitItems<T>(
        IReadOnlyDictionary<string, List<LumoRoleDressItemHolder>> categoryItemHolders, Func<LumoRoleDressItemHolder, T> extractFunc, bool onlyOwned)
    {
        var categories = ((LumoAssetConfigHolder)ParentHolder!).GetRandomSuitCategoryIds(categoryItemHolders.Keys);
        var order = new LumoRandomIdGenerator(categories.Count);
        var suit = new List<T>();
        foreach (var _ in categories)
            if (RoleDressOffers.One(categoryItemHolders[categories[order.RandomId()]], onlyOwned) is { } offer) suit.Add(extractFunc(offer));
        return suit;
    }

    private OrderedDictionary<string, List<LumoRoleDressItemHolder>> Collect(IEnumerable<string> sceneIds, IReadOnlyList<string>? categoryIds = null)
    {
        var offers = new OrderedDictionary<string, List<LumoRoleDressItemHolder>>();
        foreach (var (category, found) in sceneIds.Select(GetSceneHolder).OfType<LumoRoleDressSceneHolder>().SelectMany(static s => s.CategoryItemHolderDic))
        {
            if (categoryIds is { Count: > 0 } && !categoryIds.Contains(category)) continue;
            if (!offers.TryAdd(category, [.. found])) offers[category].AddRange(found);
        }
        return offers;
    }

    /// <summary>What the player would have to get first, in all dressing rooms.</summary>
    public List<LumoRoleDressItemHolder> GetUnOwnedItemHolders(bool containTempOwned) =>
        [.. sceneHolders.SelectMany(s => RoleDressOffers.UnOwned(s.itemHolders, RoleDressOffers.Record, containTempOwned) ?? [])];

    /// <summary>None when there is no such dressing room, or an empty one.</summary>
    public List<LumoRoleDressItemHolder>? GetUnOwnedItemHolders(string sceneId, bool containTempOwned) =>
        RoleDressOffers.UnOwned(GetSceneHolder(sceneId)?.itemHolders, RoleDressOffers.Record, containTempOwned);

    /// <summary>None without a dressing room or categories.</summary>
    public List<LumoRoleDressItemHolder>? GetUnOwnedItemHolders(string sceneId, IReadOnlyList<string>? categoryIds, bool containTempOwned) =>
        categoryIds is not { Count: > 0 } || GetSceneHolder(sceneId) is not { } scene ? null
            : [.. categoryIds.SelectMany(c => RoleDressOffers.UnOwned(scene.GetItemHolders(c), RoleDressOffers.Record, containTempOwned) ?? [])];

    /// <summary>None without categories.</summary>
    public List<LumoRoleDressItemHolder>? GetUnOwnedItemHolders(IReadOnlyList<string>? categoryIds, bool containTempOwned) =>
        categoryIds is not { Count: > 0 } ? null : [.. sceneHolders.SelectMany(s => GetUnOwnedItemHolders(s.id, categoryIds, containTempOwned) ?? [])];

    /// <summary>None for an empty list.</summary>
    public static List<LumoRoleDressItemHolder>? GetOwnedItemHoldersInList(
        IReadOnlyList<LumoRoleDressItemHolder>? inItemHolders, LumoDressStateModel stateModel, bool containTempOwned) =>
        RoleDressOffers.Owned(inItemHolders, stateModel, containTempOwned);

    /// <summary>None for an empty list. A free thing behind a lock is in both lists.</summary>
    public static List<LumoRoleDressItemHolder>? GetUnOwnedItemHoldersInList(
        IReadOnlyList<LumoRoleDressItemHolder>? inItemHolders, LumoDressStateModel stateModel, bool containTempOwned) =>
        RoleDressOffers.UnOwned(inItemHolders, stateModel, containTempOwned);
}

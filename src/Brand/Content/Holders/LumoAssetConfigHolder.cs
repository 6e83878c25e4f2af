/*
 * Holds the lists of documents for categories, wardrobes, bodies and roles, and makes their
 * contents available by id. Loading reads the documents, and LinkParent afterwards fills the
 * dictionaries from what was read, so lookups find nothing before both have run in this order.
 * Wardrobes, bodies and roles fall back to the common entry, while categories and items do not.
 * The random picks draw from the same linked holders.
 */
using System.Collections;
using Engine;

namespace Lumora.Content;

/// <summary>The root of the asset configuration: everybody's models and wardrobe. Its document lists the others.</summary>
public sealed class LumoAssetConfigHolder : LumoAssetHolderBase
{
    /// <summary>Stands in for roles, wardrobes and bodies that nobody described.</summary>
    public const string CommonId = "common";

    /// <summary>
    /// These four lists only name documents; the holders described in them are reached through the
    /// dictionaries below.
    /// </summary>
    public List<LumoDressCategoryConfigHolder> categoryConfigHolders = [];
    public List<LumoRoleDressConfigHolder> roleDressConfigHolders = [];
    public List<LumoRoleBodyConfigHolder> roleBodyConfigHolders = [];
    public List<LumoRoleConfigHolder> roleConfigHolders = [];

    public OrderedDictionary<string, LumoDressCategoryHolder> CategoryHolderDic { get; } = [];

    /// <summary>Of all categories.</summary>
    public Dictionary<string, LumoDressItemHolder> ItemHolderDic { get; } = [];

    public OrderedDictionary<string, LumoRoleDressHolder> RoleDressHolderDic { get; } = [];

    public OrderedDictionary<string, LumoRoleBodyHolder> RoleBodyHolderDic { get; } = [];

    public OrderedDictionary<string, LumoRoleHolder> RoleHolderDic { get; } = [];

    public LumoDressCategoryHolder? GetCategoryHolder(string categoryId) => CategoryHolderDic.GetValueOrDefault(categoryId);

    public LumoDressItemHolder? GetItemHolder(string itemId) => ItemHolderDic.GetValueOrDefault(itemId);

    /// <summary>
    /// Searches only the given category, so an item of another one gives null even though its id
    /// exists.
    /// </summary>
    public LumoDressItemHolder? GetItemHolder(string categoryId, string itemId) => GetCategoryHolder(categoryId)?.ItemHolderDic.GetValueOrDefault(itemId);

    /// <summary>In the order of the ids. Unknown ones are left out.</summary>
    public List<LumoDressItemHolder> GetItemHolders(IEnumerable<string> itemIds)
    {
        var found = new List<LumoDressItemHolder>();
        foreach (var itemId in itemIds)
        {
            // An id given twice yields its item twice; an unknown one makes the result shorter
            // than the request, so positions need not match.
            if (GetItemHolder(itemId) is { } item) found.Add(item);
            else Log.Error($"[{nameof(LumoAssetConfigHolder)}]->LoadItems: item id [{itemId}] NOT exists !");
        }
        return found;
    }

    public LumoRoleDressHolder? GetRoleDressHolder(string dressId) => Find(RoleDressHolderDic, dressId);

    public LumoRoleBodyHolder? GetRoleBodyHolder(string bodyId) => Find(RoleBodyHolderDic, bodyId);

    public LumoRoleHolder? GetRoleHolder(string roleId) => Find(RoleHolderDic, roleId);

    /// <summary>
    /// Gives null only when the common entry is missing as well.
    /// </summary>
    private static T? Find<T>(OrderedDictionary<string, T> holders, string id) where T : class =>
        holders.GetValueOrDefault(id) ?? holders.GetValueOrDefault(CommonId);

    /// <summary>One by chance out of a category by chance; none when that one is empty.</summary>
    public LumoDressItemHolder? GetRandomItemHolder() => LumoData.GetRandomItem(LumoData.GetRandomItem(CategoryHolderDic.Values)?.itemHolders);

    public LumoDressItemHolder? GetRandomItemHolder(string categoryId) => LumoData.GetRandomItem(GetCategoryHolder(categoryId)?.itemHolders);

    /// <summary>
    /// An unknown wardrobe id draws from the common wardrobe, through GetRoleDressHolder.
    /// </summary>
    public LumoRoleDressItemHolder? GetRoleRandomItemHolder(string dressId, bool onlyOwned) => GetRoleDressHolder(dressId)?.GetRandomItemHolder(onlyOwned);

    public LumoRoleDressItemHolder? GetRoleRandomItemHolder(string dressId, string categoryId, bool onlyOwned) =>
        GetRoleDressHolder(dressId)?.GetRandomItemHolder(categoryId, onlyOwned);

    public LumoRoleDressItemHolder? GetRoleRandomItemHolder(string dressId, string sceneId, string categoryId, bool onlyOwned) =>
        GetRoleDressHolder(dressId)?.GetRandomItemHolder(sceneId, categoryId, onlyOwned);

    /// <summary>The main ones of these categories, and about half of the others.</summary>
    public List<string> GetRandomSuitCategoryIds(IEnumerable<string> categoryIds) => [.. categoryIds.Where(c => CategoryHolderDic[c].isMain || Chance.Coin())];

    /// <summary>Offers need the items, and roles need wardrobes and bodies, so the order matters.</summary>
    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        // Linking can be repeated: LumoAssetControl does it for each request, so the dictionaries
        // are emptied and built anew.
        ItemHolderDic.Clear();
        Link(categoryConfigHolders, CategoryHolderDic);
        // When two items share an id, the first keeps its place here and the later one is only
        // reported.
        foreach (var item in CategoryHolderDic.Values.SelectMany(static c => c.itemHolders))
            if (!ItemHolderDic.TryAdd(item.id, item)) Log.Error(item.id);
        Link(roleDressConfigHolders, RoleDressHolderDic);
        Link(roleBodyConfigHolders, RoleBodyHolderDic);
        Link(roleConfigHolders, RoleHolderDic);
    }

    /// <summary>
    /// Links the documents themselves, then what was read from them. T is the type of the content,
    /// not of the document.
    /// </summary>
    private void Link<T>(IReadOnlyCollection<LumoAssetJsonHolder<T>> documents, OrderedDictionary<string, T> byId) where T : LumoHolderBase
    {
        byId.Clear();
        LinkSubHolders(documents);
        // A document that failed to load has no entity, and OfType drops it here, so one bad
        // document doesn't stop the others.
        foreach (var holder in documents.Select(static d => d.AssetEntity).OfType<T>())
        {
            holder.LinkParent(this);
            // Unlike with items, a later holder with the same id replaces the earlier one without
            // a message.
            byId[holder.id] = holder;
        }
    }

    /// <summary>
    /// Loading, loading over several frames and unloading all go through this list, so a new kind
    /// of document must be added here as well as in LinkParent.
    /// </summary>
    private IEnumerable<LumoAssetHolderBase> Documents => [.. categoryConfigHolders, .. roleDressConfigHolders, .. roleBodyConfigHolders, .. roleConfigHolders];

    /// <summary>Reads the documents; models and pictures come when they are needed.</summary>
    protected override void LoadProcess() => LoadSubHolderAssets(Documents);

    protected override IEnumerator LoadAsyncProcess() => LoadAsyncSubHolderAssets(Documents);

    /// <summary>
    /// Empties the documents only; the dictionaries keep their holders until LinkParent runs again.
    /// </summary>
    protected override void UnloadProcess() => UnloadSubHolderAssets(Documents);
}

using Engine;

namespace Lumora.Content;

/// <summary>The root of the asset configuration: everybody's models and wardrobe. Its document lists the others.</summary>
public sealed class LumoAssetConfigHolder : LumoAssetHolderBase
{
    /// <summary>Stands in for roles, wardrobes and bodies that nobody described.</summary>
    public const string CommonId = "common";

    public List<LumoAssetJsonHolder<LumoDressCategoryHolder>> categoryConfigHolders = [];
    public List<LumoAssetJsonHolder<LumoRoleDressHolder>> roleDressConfigHolders = [];
    public List<LumoAssetJsonHolder<LumoRoleBodyHolder>> roleBodyConfigHolders = [];
    public List<LumoAssetJsonHolder<LumoRoleHolder>> roleConfigHolders = [];

    private readonly Dictionary<string, LumoRoleDressHolder> _dresses = [];
    private readonly Dictionary<string, LumoRoleBodyHolder> _bodies = [];
    private readonly Dictionary<string, LumoRoleHolder> _roles = [];

    /// <summary>Of all categories.</summary>
    public Dictionary<string, LumoDressItemHolder> ItemHolderDic { get; } = [];

    public LumoRoleDressHolder? GetRoleDressHolder(string dressId) => Find(_dresses, dressId);

    public LumoRoleBodyHolder? GetRoleBodyHolder(string bodyId) => Find(_bodies, bodyId);

    public LumoRoleHolder? GetRoleHolder(string roleId) => Find(_roles, roleId);

    private static T? Find<T>(Dictionary<string, T> holders, string id) where T : class =>
        holders.GetValueOrDefault(id) ?? holders.GetValueOrDefault(CommonId);

    /// <summary>In the order of the ids. Unknown ones are left out.</summary>
    public List<LumoDressItemHolder> GetItemHolders(IEnumerable<string> itemIds)
    {
        var found = new List<LumoDressItemHolder>();
        foreach (var itemId in itemIds)
        {
            if (ItemHolderDic.TryGetValue(itemId, out var item)) found.Add(item);
            else Log.Error($"[{nameof(LumoAssetConfigHolder)}]->LoadItems: item id [{itemId}] NOT exists !");
        }
        return found;
    }

    /// <summary>Offers need the items, and roles need wardrobes and bodies, so the order matters.</summary>
    public override void LinkParent(LumoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        ItemHolderDic.Clear();
        foreach (var category in Link(categoryConfigHolders, []).Values)
            foreach (var item in category.itemHolders)
                if (!ItemHolderDic.TryAdd(item.id, item)) Log.Error($"There are two dress items {item.id}");
        Link(roleDressConfigHolders, _dresses);
        Link(roleBodyConfigHolders, _bodies);
        Link(roleConfigHolders, _roles);
    }

    private Dictionary<string, T> Link<T>(List<LumoAssetJsonHolder<T>> documents, Dictionary<string, T> byId) where T : LumoHolderBase
    {
        byId.Clear();
        foreach (var holder in documents.Select(static d => d.AssetEntity).OfType<T>())
        {
            holder.LinkParent(this);
            byId[holder.id] = holder;
        }
        return byId;
    }

    /// <summary>Reads the documents; models and pictures come when they are needed.</summary>
    protected override void LoadProcess()
    {
        categoryConfigHolders.ForEach(static d => d.LoadAsset());
        roleDressConfigHolders.ForEach(static d => d.LoadAsset());
        roleBodyConfigHolders.ForEach(static d => d.LoadAsset());
        roleConfigHolders.ForEach(static d => d.LoadAsset());
    }
}

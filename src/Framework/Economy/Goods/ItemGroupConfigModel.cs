using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>Packs and upgrade chains. Lists are the table's own, for reading.</summary>
public sealed class ItemGroupConfigModel : ConfigModel<ItemGroupConfigData>
{
    [Inject] public ItemConfigModel itemConfigModel = null!;
    [Inject] public InventoryStateModel inventoryStateModel = null!;

    /// <summary>A copy; none when there is no such group.</summary>
    public ItemGroupConfigData? GetGroup(string id) => Copy(Find(id));

    /// <inheritdoc cref="GetGroup"/>
    public ItemGroupConfigData? GetGroupByName(string name) => Copy(Configs.FirstOrDefault(group => group.name == name));

    /// <inheritdoc cref="GetGroup"/>
    /// <param name="category">Its name is the category.</param>
    public ItemGroupConfigData? GetGroupByCategory(Enum category)
    {
        var name = category.ToString();
        return Copy(Configs.FirstOrDefault(group => group.category == name));
    }

    public List<ItemGroupConfigData> GetAllGroups() => [.. Configs.OrderBy(static group => group.index)];

    public int GetIndex(string id) => Read(id).index;

    public List<AssetData> GetAssets(string id) => Read(id).assets;

    public ItemGroupConfigType GetItemGroupType(string id) => Read(id).type;

    public List<string> GetItemIds(string id) => Read(id).items;

    public List<GameElementData> GetRestrictions(string id) => Read(id).restrictions;

    /// <inheritdoc cref="GetUsedItemId(ItemGroupConfigData)"/>
    public string GetUsedItemId(string groupId) => GetUsedItemId(Read(groupId));

    /// <summary>The level that the player has chosen; empty when none. Of two, the one owned for longer.</summary>
    public string GetUsedItemId(ItemGroupConfigData itemGroup) =>
        IsChain(itemGroup) ? inventoryStateModel.GetItemsInUse().Find(item => itemGroup.items.Contains(item.itemConfigId))?.itemConfigId ?? "" : "";

    /// <summary>The level after this one; empty when there is none.</summary>
    public string GetNextUpgradeItemId(string itemId, string groupId)
    {
        var group = Read(groupId);
        var index = IsChain(group) ? group.items.IndexOf(itemId) : -1;
        return index >= 0 && index + 1 < group.items.Count ? group.items[index + 1] : "";
    }

    /// <summary>A copy of the item that holds the pack's price; none when it has none.</summary>
    public ItemConfigData? GetPackCost(string groupId)
    {
        var group = Read(groupId);
        if (group.type != ItemGroupConfigType.Pack)
        {
            Log.Error($"Attempted to get cost for an item group type that is not a pack: {group.type}");
            return null;
        }
        if (group.items.Find(id => itemConfigModel.GetItemType(id) == ItemType.PackCost) is { } price) return itemConfigModel.GetItem(price);
        Log.Error($"Cannot find a pack cost item for item group with id {groupId}");
        return null;
    }

    private static bool IsChain(ItemGroupConfigData group)
    {
        if (group.type == ItemGroupConfigType.Upgrades) return true;
        Log.Error($"Attempted to get next item upgrade for an item group of type: {group.type}");
        return false;
    }
}

using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>
/// What the player owns. An item keeps its entry when it is used up. True means that the change was made and can be stored.
/// </summary>
public sealed class InventoryStateModel : StateModel<InventoryStateData>
{
    [Inject] public ItemConfigModel itemConfigModel = null!;

    public int ItemsCount() => _data.items.Count;

    public int GetIndex(string itemConfigId) => _data.items.FindIndex(item => item.itemConfigId == itemConfigId);

    public int GetIndex(ItemData itemData) => GetIndex(itemData.itemConfigId);

    /// <summary>A copy; none for an item that the player never had.</summary>
    public ItemData? GetItem(string itemConfigId) => Find(itemConfigId)?.Clone();

    /// <param name="category">Its name is the category.</param>
    public List<ItemData> GetItemsByCategory(Enum category)
    {
        var name = category.ToString();
        return _data.items.FindAll(item => item.category == name);
    }

    /// <summary>True also when the last one was used up.</summary>
    public bool HasItem(string itemConfigId) => Find(itemConfigId) is not null;

    public bool ItemInUse(string itemConfigId) => Find(itemConfigId) is { inUse: true };

    public bool SetItemUsability(string itemConfigId, bool isUsable)
    {
        if (Find(itemConfigId) is not { } item) return false;
        item.inUse = isUsable;
        return Save();
    }

    public bool SetItemInUse(string itemConfigId) => SetItemUsability(itemConfigId, true);

    public bool SetItemUnUsed(string itemConfigId) => SetItemUsability(itemConfigId, false);

    public List<ItemData> GetItemsInUse() => _data.items.FindAll(static item => item.inUse);

    public bool SetAllItemsUnUsed()
    {
        foreach (var item in _data.items) item.inUse = false;
        return Save();
    }

    public int GetQuantity(string itemConfigId) => Find(itemConfigId)?.quantity ?? 0;

    public bool IncreaseQuantity(GameElementData gameElement) => IncreaseQuantity(gameElement.key, gameElement.value);

    /// <summary>Only what the catalogue knows can be owned.</summary>
    public bool IncreaseQuantity(string itemConfigId, int amount) => SetQuantity(itemConfigId, Amounts.Add(GetQuantity(itemConfigId), amount));

    /// <inheritdoc cref="IncreaseQuantity(string, int)"/>
    public bool SetQuantity(string itemConfigId, int amount)
    {
        if (FindOrAdd(itemConfigId) is not { } item) return false;
        item.quantity = amount;
        return Save();
    }

    /// <summary>Takes the whole amount or nothing.</summary>
    public bool DecreaseQuantity(string itemConfigId, int amount)
    {
        if (Find(itemConfigId) is not { } item) return false;
        if (item.quantity < amount)
        {
            Log.Warning($"Tried to decrease {itemConfigId} by {amount} when only {item.quantity} are available");
            return false;
        }
        item.quantity = Amounts.Add(item.quantity, -(long)amount);
        return Save();
    }

    public bool VerifyRestriction(GameElementData restriction) =>
        restriction.type == GameElementType.Item && GetQuantity(restriction.key) >= restriction.value;

    private ItemData? Find(string itemConfigId) => _data.items.Find(item => item.itemConfigId == itemConfigId);

    private ItemData? FindOrAdd(string itemConfigId)
    {
        if (Find(itemConfigId) is { } owned) return owned;
        if (itemConfigModel.GetItem(itemConfigId) is not { } config)
        {
            Log.Error("Attempted to access non existing item config");
            return null;
        }
        var item = new ItemData { itemConfigId = itemConfigId, category = config.category };
        _data.items.Add(item);
        return item;
    }
}

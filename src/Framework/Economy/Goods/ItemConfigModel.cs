using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>
/// The catalogue. Single values and lists are the catalogue's own, for reading; of an item that doesn't exist they are the defaults of
/// <see cref="ItemConfigData"/>.
/// </summary>
public sealed class ItemConfigModel : ConfigModel<ItemConfigData>
{
    /// <summary>A copy; none when there is no such item.</summary>
    public ItemConfigData? GetItem(string itemId) => Copy(Find(itemId));

    /// <param name="category">Its name is the category.</param>
    public List<ItemConfigData> GetItemsByCategory(Enum category)
    {
        var name = category.ToString();
        return GetAllItems().FindAll(item => item.category == name);
    }

    public List<ItemConfigData> GetAllItems() => [.. Configs.OrderBy(static item => item.index)];

    public string GetName(string itemId) => Read(itemId).name;

    public int GetQuantity(string itemId) => Read(itemId).quantity;

    public string GetCategory(string itemId) => Read(itemId).category;

    public int GetIndex(string itemId) => Read(itemId).index;

    public string GetCurrencyKey(string itemId) => Read(itemId).currencyKey;

    public ItemType GetItemType(string itemId) => Read(itemId).itemType;

    public string GetItemTypeKey(string itemId) => Read(itemId).itemTypeKey;

    public List<GameElementData> GetCosts(string itemId) => Read(itemId).costs;

    public List<GameElementData> GetAlternativeCosts(string itemId) => Read(itemId).alternativeCosts;

    public List<GameElementData> GetRestrictions(string itemId) => Read(itemId).restrictions;

    public List<AssetData> GetAssets(string itemId) => Read(itemId).assets;

    public List<AssetData> GetAssets(string itemId, AssetType assetType) => Read(itemId).assets.FindAll(asset => asset.assetType == assetType);

    public AssetData? GetAsset(string itemId, string assetId) => Read(itemId).assets.Find(asset => asset.id == assetId);

    public List<GenericPropertyData> GetProperties(string itemId) => Read(itemId).properties;

    public bool HasAnyCosts(ItemConfigData item) => item.costs.Count > 0 || item.alternativeCosts.Count > 0;

    /// <summary>What the player gets for buying the item once.</summary>
    public GameElementData ToGameElement(ItemConfigData item) => item.itemType switch
    {
        ItemType.PackCost => new(GameElementType.Currency, nameof(CurrenciesType.soft), 0),
        ItemType.Currency => new(GameElementType.Currency, item.itemTypeKey, item.quantity),
        _ => GameElementData.CreateItem(item.id, item.quantity),
    };
}

using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

/// <summary>One item of the catalogue.</summary>
public sealed class ItemConfigData : IConfigData
{
    public string id = "";
    public string name = "";

    /// <summary>What one purchase gives.</summary>
    public int quantity = 1;

    public string category = "";

    /// <summary>Its place in lists.</summary>
    public int index = 1;

    public string currencyKey = "";
    public ItemType itemType;

    /// <summary>Which currency an <see cref="ItemType.Currency"/> turns into, or which configuration has the contents of a <see cref="ItemType.Reward"/>.</summary>
    public string itemTypeKey = "";

    public List<GameElementData> costs = [];

    /// <summary>The price of an item without <see cref="costs"/>.</summary>
    public List<GameElementData> alternativeCosts = [];

    /// <summary>What a buyer must have or have reached.</summary>
    public List<GameElementData> restrictions = [];

    /// <summary>What shows the item.</summary>
    public List<AssetData> assets = [];

    public List<GenericPropertyData> properties = [];

    public string GetTableName() => "item_config";

    public string GetId() => id;

    public string ToLogString() => $"ItemConfigData: Id: {id}, Name: {name}, Quantity: {quantity}, Category: {category}, Index: {index}\n" +
        $"\tCurrencyKey: {currencyKey}, ItemType: {itemType}, ItemTypeKey: {itemTypeKey}\n" +
        $"\tCosts: {costs.ArrayString()}\n\tAlternativeCosts: {alternativeCosts.ArrayString()}\n\tRestrictions: {restrictions.ArrayString()}\n" +
        $"\tAssets: {assets.ArrayString()}\n\tProperties: {properties.ArrayString()}";
}

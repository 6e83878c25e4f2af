using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Economy;

public enum ItemGroupConfigType
{
    /// <summary>Items that are sold together.</summary>
    Pack,

    /// <summary>Items that replace one another, from the first level to the last.</summary>
    Upgrades,
}

/// <summary>Items of the catalogue that belong together.</summary>
public sealed class ItemGroupConfigData : IConfigData
{
    public string id = "";
    public string name = "";
    public string category = "";

    /// <summary>Its place in lists.</summary>
    public int index = 1;

    public ItemGroupConfigType type;

    /// <summary>Ids in the catalogue.</summary>
    public List<string> items = [];

    public List<GameElementData> restrictions = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];

    public string GetTableName() => "item_group_config";

    public string GetId() => id;

    public string ToLogString() => $"ItemGroupConfigData: Id: {id}, Name: {name},  Category: {category}, Index: {index}\n\tType: {type},\n" +
        $"\tRestrictions: {restrictions.ArrayString()},\n\tItemIds: {items.ArrayString()}\n\tAssets: {assets.ArrayString()},\n\tProperties: {properties.ArrayString()}";
}

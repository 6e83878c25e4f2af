using Zelvora.Kernel;

namespace Zelvora.Persistence;

/// <summary>A kind of items, in the order in which a shop shows them.</summary>
public sealed class CategoryConfigData : IConfigData
{
    public string id = "";
    public string name = "";
    public List<GameElementData> restrictions = [];
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];
    public int index;

    public string GetTableName() => "category_config";

    public string GetId() => id;

    public string ToLogString() => $"CategoryConfigData: Id: {id}, Name: {name}, \n\tIndex: {index}\n\tRestrictions: {restrictions.ArrayString()}"
        + $",\n\tAssets: {assets.ArrayString()},\n\tProperties: {properties.ArrayString()}";
}

using Zelvora.Kernel;

namespace Zelvora.Persistence;

public sealed class CollectibleConfigData : IConfigData
{
    public string id = "";
    public string name = "";
    public List<AssetData> assets = [];
    public List<GenericPropertyData> properties = [];

    public string GetTableName() => "collectible_config";

    public string GetId() => id;

    public string ToLogString() => $"CollectibleConfigData: Id:{id}, Name: {name}, Assets: {assets.ArrayString()}, Properties:{properties.ArrayString()}";
}

namespace Zelvora.Persistence;

/// <summary>Points to an asset: by resource path, web address or path on the storage server, as its type says.</summary>
public sealed record AssetData
{
    public string id = "";
    public AssetType assetType;
    public string value = "";
}

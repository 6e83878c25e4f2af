namespace Zelvora.Persistence;

/// <summary>A reference to a picture, a template or a text.</summary>
public sealed class AssetData
{
    public string id = "";
    public AssetType assetType;

    /// <summary>A resource's path, a web address or a path on the storage server, by type.</summary>
    public string value = "";

    public AssetData() { }

    public AssetData(string id, AssetType type, string value) => (this.id, assetType, this.value) = (id, type, value);

    public AssetData Clone() => new(id, assetType, value);

    public override string ToString() => $"[AssetData: Id={id}, Type={assetType}, Value={value}]";
}

public enum AssetType
{
    Image = 0,
    Template = 1,
    String = 2,
    ServerImage = 3,
}

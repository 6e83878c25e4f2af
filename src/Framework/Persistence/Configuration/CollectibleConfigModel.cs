namespace Zelvora.Persistence;

/// <inheritdoc cref="CategoryConfigModel"/>
public sealed class CollectibleConfigModel : ConfigModel<CollectibleConfigData>
{
    public string GetName(string id) => Find(id)?.name ?? "";

    public List<AssetData> GetAssets(string id) => Find(id)?.assets ?? [];

    public List<GenericPropertyData> GetProperies(string id) => Find(id)?.properties ?? [];

    /// <summary>By their id.</summary>
    public List<CollectibleConfigData> GetAllCollectible() => [.. Configs.OrderBy(static collectible => collectible.id, StringComparer.Ordinal)];
}

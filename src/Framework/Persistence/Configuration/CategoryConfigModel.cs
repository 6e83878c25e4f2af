namespace Zelvora.Persistence;

/// <summary>What its operations answer are the held records' own lists: for reading only. An unknown id answers an empty value.</summary>
public sealed class CategoryConfigModel : ConfigModel<CategoryConfigData>
{
    public string GetName(string id) => Find(id)?.name ?? "";

    public int GetIndex(string id) => Find(id)?.index ?? 0;

    public List<GameElementData> GetRestrictions(string id) => Find(id)?.restrictions ?? [];

    public List<AssetData> GetAssets(string id) => Find(id)?.assets ?? [];

    /// <summary>By their index.</summary>
    public List<CategoryConfigData> GetAllCategories() => [.. Configs.OrderBy(static category => category.index)];
}

namespace Lumora.Content;

/// <summary>One packed file; its id is its name in the location.</summary>
public sealed class AssetBundleData
{
    public string Id = "";
    public List<ResourceData> ResourceDatas { get; set => field = value ?? []; } = [];
}

using System.Text.Json.Serialization;

namespace Lumora.Content;

/// <summary>One packed file; its id is its name in the location.</summary>
public sealed class AssetBundleData : HolderData
{
    public List<ResourceData> ResourceDatas { get; set => field = Entries(value); } = [];
    public List<SceneData> SceneDatas { get; set => field = Entries(value); } = [];

    /// <summary>Bundles that must be open before this one.</summary>
    public List<string>? Dependencies { get; set => field = value is null ? null : Entries(value); } = [];

    /// <summary>Set by the catalogue's index, as is <see cref="DependencyDatas"/>.</summary>
    [JsonIgnore]
    public LocationData? InLocation { get; internal set; }

    [JsonIgnore]
    public List<AssetBundleData>? DependencyDatas { get; internal set; }
}

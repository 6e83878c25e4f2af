using System.Text.Json.Serialization;

namespace Lumora.Content;

/// <summary>A scene that needs what lies in a bundle. The scene itself is a recipe.</summary>
public sealed class SceneData
{
    public string SceneName { get; set => field = value ?? ""; } = "";

    [JsonIgnore]
    public AssetBundleData? InAssetBundle { get; internal set; }
}

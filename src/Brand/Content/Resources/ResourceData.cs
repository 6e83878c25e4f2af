using System.Text.Json.Serialization;

namespace Lumora.Content;

/// <summary>Something inside a bundle, as the game asks for it.</summary>
public sealed class ResourceData
{
    public string Path { get; set => field = value ?? ""; } = "";

    /// <summary>The full name of the type that it is loaded as.</summary>
    public string Type { get; set => field = value ?? ""; } = "";

    [JsonIgnore]
    public AssetBundleData? InAssetBundle { get; internal set; }
}

using System.Text.Json;
using Engine;

namespace Lumora.Content;

/// <summary>
/// Finds what the catalogue lists in its bundle, and everything else among the game's own files. The start reads the catalogue and
/// opens all bundles; without them the game's own files serve alone.
/// </summary>
public static class ResourceManager
{
    private const string Platform = "desktop";

    private static readonly Dictionary<string, LocationData> Locations = [];
    private static readonly Dictionary<string, (AssetBundleData Data, LocationData Location)> Bundles = [];
    private static readonly Dictionary<(string Type, string Path), string> BundleOfResource = [];
    private static readonly Dictionary<string, ResourceBundle> Opened = [];

    static ResourceManager() => Host.OnReset(Forget);

    public static IReadOnlyList<string> AllLocationIds => [.. Locations.Keys];

    public static IReadOnlyList<string> AllAssetBundleIds => [.. Bundles.Keys];

    private static string PathOf(string folder, string file) => Path.Combine(Host.Settings.PackagedFolder, "_resources", Platform, folder, file);

    /// <returns>False without a readable catalogue.</returns>
    public static bool Init()
    {
        Forget();
        try
        {
            if (JsonMapper.FromJson<ConfigData>(File.ReadAllText(PathOf("config", "resource_config.json"))) is not { } config) return false;
            foreach (var location in config.LocationDatas) Index(location);
            return true;
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The resource catalogue can't be read: {e.Message}");
            return false;
        }
    }

    /// <summary>The first of an id or path counts.</summary>
    private static void Index(LocationData location)
    {
        if (!Locations.TryAdd(location.Id, location)) return;
        foreach (var bundle in location.AssetBundleDatas)
        {
            if (!Bundles.TryAdd(bundle.Id, (bundle, location))) continue;
            foreach (var resource in bundle.ResourceDatas) BundleOfResource.TryAdd((resource.Type, resource.Path), bundle.Id);
        }
    }

    /// <summary>None for a place that the catalogue doesn't list.</summary>
    public static LoadRequest? LoadLocationAsync(string locationId)
    {
        if (Locations.TryGetValue(locationId, out var location)) return new LocationLoadRequest(location);
        Log.Error($"ResourceManager->LoadLocation: location data [{locationId}] NOT be configured.");
        return null;
    }

    /// <summary>None for bundles that the catalogue doesn't list, and for those of a place that can't be used.</summary>
    public static LoadRequest? LoadAssetBundleAsync(string bundleId)
    {
        if (!Bundles.TryGetValue(bundleId, out var bundle)) Log.Error($"ResourceManager->LoadAssetBundleAsync: assetBundle data [{bundleId}] NOT be configured.");
        else if (bundle.Location.Location == LocationType.Streaming)
            return new AssetBundleLoadRequest(PathOf("assetbundle", bundleId), opened => Opened[bundleId] = opened);
        return null;
    }

    /// <summary>What is listed in a bundle that isn't open gives none.</summary>
    public static T? Load<T>(string path) where T : class
    {
        if (!BundleOfResource.TryGetValue((typeof(T).FullName!, path), out var bundle)) return Resources.Load<T>(path);
        return Opened.GetValueOrDefault(bundle)?.Load(path[(path.LastIndexOf('/') + 1)..], typeof(T)) as T;
    }

    private static void Forget()
    {
        Locations.Clear();
        Bundles.Clear();
        BundleOfResource.Clear();
        Opened.Clear();
    }
}

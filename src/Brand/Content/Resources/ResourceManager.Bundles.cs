namespace Lumora.Content;

/// <summary>Locations and the bundles in them, by their ids in the catalogue.</summary>
public static partial class ResourceManager
{
    private static LocationUnit _locationUnit = new();
    private static AssetBundleUnit _assetBundleUnit = new();

    /// <summary>As the catalogue lists them, with those that it lists twice.</summary>
    public static List<string> GetAllLocationIds() => [.. (_config?.LocationDatas ?? []).Select(static l => l.Id)];

    /// <inheritdoc cref="GetAllLocationIds"/>
    public static List<string> GetAllAssetBundleIds() =>
        [.. (_config?.LocationDatas ?? []).SelectMany(static l => l.AssetBundleDatas).Select(static b => b.Id)];

    public static LocationData? GetLocationData(string locationId) => _config?.GetLocationData(locationId);

    public static AssetBundleData? GetAssetBundleData(string assetBundleId) => _config?.GetAssetBundleData(assetBundleId);

    /// <summary>All that must be open before a bundle, in the order of opening; some may come twice.</summary>
    public static List<AssetBundleData> GetAssetBundleDependenceDatas(AssetBundleData assetBundleData)
    {
        var all = new List<AssetBundleData>();
        foreach (var id in assetBundleData.Dependencies ?? [])
        {
            if (GetAssetBundleData(id) is { } dependency) all.AddRange([.. GetAssetBundleDependenceDatas(dependency), dependency]);
            else
                ResourceDebug.Log(
                    "ResourceManager->GetAssetBundleDependenceDatas: assetBundle data [{0}]: dependency data [{1}] NOT found.", assetBundleData.Id, id);
        }
        return all;
    }

    public static LocationHolder? GetLoadedLocationHolder(string locationId) => _locationUnit.GetLoadedHolder(locationId);

    /// <summary>None for a place that the catalogue doesn't list.</summary>
    public static LocationHolder? LoadLocation(string locationId) => Listed(GetLocationData(locationId), LocationMissing, locationId, _locationUnit.Load);

    /// <summary>Who gets the request runs it. None also for a place that is loaded.</summary>
    public static LocationLoadRequest? LoadLocationAsync(string locationId) =>
        Listed(GetLocationData(locationId), LocationMissing, locationId, _locationUnit.LoadAsync);

    public static AssetBundleHolder? GetLoadedAssetBundleHolder(string assetBundleId) => _assetBundleUnit.GetLoadedHolder(assetBundleId);

    /// <summary>None for bundles that the catalogue doesn't list, and for those of a place that isn't loaded.</summary>
    public static AssetBundleHolder? LoadAssetBundle(string assetBundleId) => Listed(
        GetAssetBundleData(assetBundleId), "ResourceManager->LoadAssetBundle: assetBundle data [{0}] NOT be configured.", assetBundleId, _assetBundleUnit.Load);

    /// <summary>Who gets the request runs it. None also for a bundle that is open.</summary>
    public static AssetBundleLoadRequest? LoadAssetBundleAsync(string assetBundleId) => Listed(
        GetAssetBundleData(assetBundleId), "ResourceManager->LoadAssetBundleAsync: assetBundle data [{0}] NOT be configured.", assetBundleId,
        _assetBundleUnit.LoadAsync);

    /// <summary>Closes it unless others need it. Nothing that was loaded from it may be used any more.</summary>
    public static void UnloadAssetBundle(string assetBundleId)
    {
        if (GetAssetBundleData(assetBundleId) is { } data) _assetBundleUnit.Unload(data);
        else ResourceDebug.Log("ResourceManager->UnloadAssetBundle: assetBundle data [{0}] NOT exists.", assetBundleId);
    }

    private const string LocationMissing = "ResourceManager->LoadLocation: location data [{0}] NOT be configured.";

    private static TResult? Listed<TData, TResult>(TData? data, string missing, string id, Func<TData, TResult?> load) where TResult : class
    {
        if (data is not null) return load(data);
        ResourceDebug.Log(missing, id);
        return null;
    }
}

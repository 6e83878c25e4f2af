/*
 * Turns the nested lists of locations, bundles, resources and scenes into dictionaries and links
 * the records to each other. Init fills the dictionaries and sets where each accepted record
 * belongs, then cuts circular dependencies, and last turns dependency ids into records. The order
 * matters, since the later steps find bundles by id. Before Init the lookups find nothing.
 */
namespace Lumora.Content;

/// <summary>
/// The resource catalogue: which bundles there are, where they lie, and what is in them. The build writes it. Of two with the same
/// id, path or name the first counts.
/// </summary>
public sealed class ConfigData
{
    private readonly Dictionary<string, LocationData> _locationDataDic = [];
    private readonly Dictionary<string, AssetBundleData> _assetBundleDataDic = [];
    private readonly Dictionary<string, ResourceData> _resourceDataDic = [];
    private readonly Dictionary<string, SceneData> _sceneDataDic = [];

    public List<LocationData> LocationDatas { get; set => field = HolderData.Entries(value); } = [];

    /// <summary>
    /// The type is part of the key, so resources of different types can share a path: "a/b" with
    /// type "X.Y" gives "X.Y|a/b".
    /// </summary>
    public static string GetResourceKey(string path, string typeName) => $"{typeName}|{path}";

    public static string GetResourceKey(string path, Type type) => GetResourceKey(path, type.FullName!);

    /// <summary>Before anything is looked up.</summary>
    public void Init()
    {
        InitDataDic();
        InitAssetBundleDependencies();
    }

    public ResourceData? GetResourceData(string path, Type type) => _resourceDataDic.GetValueOrDefault(GetResourceKey(path, type));

    public SceneData? GetSceneData(string sceneName) => _sceneDataDic.GetValueOrDefault(sceneName);

    public AssetBundleData? GetAssetBundleData(string assetBundleName) => _assetBundleDataDic.GetValueOrDefault(assetBundleName);

    public LocationData? GetLocationData(string locationId) => _locationDataDic.GetValueOrDefault(locationId);

    private void InitDataDic()
    {
        // Emptied first, or a second Init would take the records of the first for duplicates.
        _locationDataDic.Clear();
        _assetBundleDataDic.Clear();
        _resourceDataDic.Clear();
        _sceneDataDic.Clear();
        foreach (var location in LocationDatas)
        {
            // A duplicate location is dropped with its bundles, even those whose ids occur nowhere
            // else.
            if (_locationDataDic.TryAdd(location.Id, location))
                foreach (var bundle in location.AssetBundleDatas) Add(bundle, location);
            else ResourceDebug.Log("{0}->InitData: location [{1}] duplicated !", nameof(ConfigData), location.Id);
        }
    }

    private void Add(AssetBundleData bundle, LocationData location)
    {
        if (!_assetBundleDataDic.TryAdd(bundle.Id, bundle))
        {
            ResourceDebug.Log("{0}->InitData: asset bundle [{1}] duplicated !", nameof(ConfigData), bundle.Id);
            // The contents of a rejected bundle aren't indexed either.
            return;
        }
        bundle.InLocation = location;
        foreach (var resource in bundle.ResourceDatas)
        {
            var key = GetResourceKey(resource.Path, resource.Type);
            if (_resourceDataDic.TryAdd(key, resource)) resource.InAssetBundle = bundle;
            else ResourceDebug.Log("{0}->InitData: resource [{1}({2})] duplicated !", nameof(ConfigData), key, bundle.Id);
        }
        foreach (var scene in bundle.SceneDatas)
        {
            if (_sceneDataDic.TryAdd(scene.SceneName, scene)) scene.InAssetBundle = bundle;
            else ResourceDebug.Log("{0}->InitData: scene [{1}({2})] duplicated !", nameof(ConfigData), scene.SceneName, bundle.Id);
        }
    }

    private void InitAssetBundleDependencies()
    {
        var seen = new Dictionary<AssetBundleData, bool>();
        // A pass of its own: DropCycles shortens the Dependencies lists, and the next loop must
        // read them only when all circles are gone.
        foreach (var bundle in _assetBundleDataDic.Values) DropCycles(bundle, seen);
        foreach (var bundle in _assetBundleDataDic.Values) bundle.DependencyDatas = bundle.Dependencies is null ? null : GetDependencyDatas(bundle);
    }

    /// <summary>A bundle that needs itself, however indirectly, could never open: the link that closes the circle goes.</summary>
    /// <param name="bundle">Where to begin.</param>
    /// <param name="seen">True for those whose dependencies are being followed.</param>
    private void DropCycles(AssetBundleData bundle, Dictionary<AssetBundleData, bool> seen)
    {
        // A bundle is followed once. This ends the recursion in a circle, and keeps RemoveAll from
        // being entered again for a list that it is still working on.
        if (!seen.TryAdd(bundle, true)) return;
        // Goes depth first. If A and B need each other and the walk begins at A, both are marked
        // true, B finds A still true and drops it, and A keeps B. Beginning at B, it would be the
        // other way round.
        bundle.Dependencies?.RemoveAll(id =>
        {
            // An unknown id stays in the list; GetDependencyDatas logs it and leaves it out.
            if (GetAssetBundleData(id) is not { } dependency) return false;
            DropCycles(dependency, seen);
            // False means that the dependency is finished, so it doesn't lead back here. Two
            // bundles may thus share one without losing it.
            if (!seen[dependency]) return false;
            Engine.Log.Error($"The bundles {bundle.Id} and {id} need each other; {bundle.Id} opens without");
            return true;
        });
        // Only after all dependencies have been followed; any earlier, a link back to this bundle
        // wouldn't be noticed.
        seen[bundle] = false;
    }

    private List<AssetBundleData> GetDependencyDatas(AssetBundleData bundle)
    {
        var found = new List<AssetBundleData>();
        foreach (var id in bundle.Dependencies!)
        {
            if (GetAssetBundleData(id) is { } dependency) found.Add(dependency);
            else ResourceDebug.Log("{0}->GetDependencyDatas: can NOT found dependency data [{1}] for asset bundle [{2}]!", nameof(ConfigData), id, bundle.Id);
        }
        return found;
    }
}

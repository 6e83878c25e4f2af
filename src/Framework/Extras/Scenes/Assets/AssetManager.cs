using System.Collections;
using Engine;
using Zelvora.Data;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Scenes;

/// <summary>
/// Serves assets from the bundles that a server lists, and everything else from the built-in resources. It is the application's asset
/// manager when it lies on its object; without a server's address it finds the built-in ones only.
/// </summary>
public partial class AssetManager : BundleManager, IAssetManager
{
    [Setting] public ServerAddress assetServerAddress = new() { port = 8000 };

    private int _loggerModule;
    private AssetCatalog? _catalog;

    /// <summary>The server has answered, or it is certain that it won't.</summary>
    public bool CatalogReady => _catalog is not null;

    /// <summary>Where the list of all bundles is; empty without a server.</summary>
    protected virtual string CatalogUrl => assetServerAddress.ip.Length == 0 ? "" : $"http://{assetServerAddress}/api/assetcatalogs";

    public override void OnFirstFrame() => _loggerModule = LoggerModules.AssetManager;

    public virtual ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(Init);

    /// <summary>The bundle that holds the asset; an empty text when none does.</summary>
    public string GetBundleName(string assetPath) => _catalog?[assetPath]["bundle"] ?? "";

    /// <summary>What the asset is called in its bundle.</summary>
    public string GetAssetName(string assetPath) => _catalog?[assetPath]["name"] ?? "";

    /// <summary>Not started yet.</summary>
    public virtual ITask<T> LoadResource<T>(string path) where T : class
    {
        CoreLogger.LogDebug(_loggerModule, $"resource {path} requested - adding a loader task from bundle");
        return new LoadFromBundleTask<T>(this, path);
    }

    public virtual void LoadResources(IEnumerable<string> resourceNames, Action<DefaultingDictionary<string, object>> handler) =>
        EngineAssetManager.LoadResources(resourceNames, LoadResource<object>, handler);

    public virtual Func<IEnumerator> GetBundleCacher(IEnumerable<string> bundleNames) => EnumerableAction.Serialize(
        bundleNames.Where(static name => name.Length > 0).Select(name => (Func<IEnumerator>)(() => DownloadAndCache(name, static _ => { }, 0))).ToList());

    public virtual Func<IEnumerator> GetResourceCacher(IEnumerable<string> resourceNames) =>
        GetBundleCacher(resourceNames.Select(GetBundleName).Distinct());

    /// <summary>From a bundle in memory, or else a built-in one.</summary>
    public virtual T? GetResource<T>(string path, bool isCascading = false) where T : class
    {
        var began = Time.RealNow;
        var bundleName = GetBundleName(path);
        if (bundleName.Length > 0 && GetBundle(bundleName, 0)?.Load(GetAssetName(path), typeof(T)) is T found)
        {
            Debug($"resource {path} requested immediately, loaded from bundle {bundleName} in {Time.RealNow - began:0.000} seconds");
            return found;
        }
        Debug($"unable to obtain bundle {bundleName} from cache; loading {path} locally in {Time.RealNow - began:0.000} seconds");
        return EngineAssetManager.Find<T>(path);
    }

    private IEnumerator Init()
    {
        if (CatalogUrl.Length == 0)
        {
            _catalog = new AssetCatalog(DataElement.Null);
            yield break;
        }
        CoreLogger.LogInfo(_loggerModule, $"url {CatalogUrl} requested");
        var request = new WebRequest(CatalogUrl);
        while (!request.IsDone) yield return null;
        var answer = DataElement.Null;
        if ((request.Error ?? (request.Status == 200 ? null : $"status {request.Status}")) is { } error) Warn($"failed to retrieve url - {error}");
        else answer = Parse(request.Text);
        var isList = answer.DataType == DataType.Array && answer.Count > 0;
        if (isList) CoreLogger.LogInfo(_loggerModule, $"received catalog: {answer}");
        else Warn("response is not a json array - no catalog will be available");
        _catalog = new AssetCatalog(isList ? answer[0] : DataElement.Null);
    }

    private DataElement Parse(string text)
    {
        try
        {
            return DataElement.Parse(text);
        }
        catch (FormatException e)
        {
            Warn($"the catalog can't be read: {e.Message}");
            return DataElement.Null;
        }
    }

    private void Warn(string message) => CoreLogger.LogWarning(_loggerModule, message);

    private void Debug(FormattableString message) => CoreLogger.LogDebug(_loggerModule, FormattableString.Invariant(message));

    /// <summary>Which bundle holds an asset, and under which name.</summary>
    public sealed class AssetCatalog
    {
        private readonly DataObject _index = new();

        public AssetCatalog(DataElement data)
        {
            foreach (var bundle in Items(data["assetbundle_set"]))
                foreach (var asset in Items(bundle["asset_set"]))
                    _index[(string)asset["path"]] = new DataObject { ["name"] = asset["name"], ["bundle"] = bundle["path"] };
        }

        /// <summary>An object with "name" and "bundle"; both are empty for what isn't listed.</summary>
        public DataElement this[string assetPath] => _index[assetPath];

        /// <summary>None when a server sends something else than a list.</summary>
        private static IEnumerable<DataElement> Items(DataElement list) => list.DataType == DataType.Array ? list.Cast<DataElement>() : [];
    }
}

using System.Text.Json;
using Engine;

namespace Lumora.Content;

/// <summary>
/// Finds what the catalogue lists in its bundle, and everything else among the game's own files. The start reads the catalogue and
/// opens all bundles; without them the game's own files serve alone.
/// </summary>
public static partial class ResourceManager
{
    private static ConfigData? _config;

    static ResourceManager() => Host.OnReset(static () =>
    {
        _config = null;
        (_locationUnit, _assetBundleUnit, PlatformDirectory) = (new LocationUnit(), new AssetBundleUnit(), "");
    });

    /// <summary>The folder of this kind of device in each location; set before the first location is loaded.</summary>
    public static string PlatformDirectory
    {
        get
        {
            if (field.Length == 0) ResourceDebug.Log("ResourceManager->PlatformDirectory: platform directory NOT be set !");
            return field;
        }
        set;
    } = "";

    /// <inheritdoc cref="ResourceServerLocation"/>
    public static string ServerRootUri { get => ResourceServerLocation.RuntimeRootUri; set => ResourceServerLocation.RuntimeRootUri = value; }

    public static ResourceAsyncHelper AsyncHelper => ResourceAsyncHelper.Instance;

    /// <summary>Takes a new catalogue; what is open stays open.</summary>
    /// <returns>False without a readable one.</returns>
    public static bool Init(string configJson)
    {
        _config = null;
        try
        {
            _config = JsonMapper.FromJson<ConfigData>(configJson);
        }
        catch (JsonException e)
        {
            Log.Error($"The resource catalogue can't be read: {e.Message}");
        }
        _config?.Init();
        return _config is not null;
    }

    public static ResourceData? GetResourceData(string path, Type type) => _config?.GetResourceData(path, type);

    public static SceneData? GetSceneData(string sceneName) => _config?.GetSceneData(sceneName);

    /// <summary>What is listed in a bundle that isn't open gives none.</summary>
    public static T? Load<T>(string path) where T : class => Load(path, typeof(T)) as T;

    /// <inheritdoc cref="Load{T}"/>
    public static object? Load(string path, Type type)
    {
        if (GetResourceData(path, type) is not { } listed) return Resources.Load(path, type);
        return OpenBundle(listed.InAssetBundle!, nameof(Load))?.Load(NameIn(path), type);
    }

    /// <summary>Who gets the request runs it. None for what is listed in a bundle that isn't open.</summary>
    public static ResourceLoadRequest? LoadAsync<T>(string path) where T : class => LoadAsync(path, typeof(T));

    /// <inheritdoc cref="LoadAsync{T}"/>
    public static ResourceLoadRequest? LoadAsync(string path, Type type)
    {
        if (GetResourceData(path, type) is not { } listed) return new ResourceDefaultLoadRequest(path, type);
        return OpenBundle(listed.InAssetBundle!, nameof(LoadAsync)) is { } bundle ? new ResourceInAssetBundleLoadRequest(NameIn(path), type, bundle) : null;
    }

    /// <summary>Changes nothing when the scene is listed in a bundle that isn't open.</summary>
    /// <param name="sceneName">A registered scene.</param>
    /// <param name="additive">Beside the loaded ones, not in their place.</param>
    public static void LoadScene(string sceneName, bool additive = false) => LoadScene(sceneName, additive, nameof(LoadScene));

    /// <inheritdoc cref="LoadScene(string, bool)"/>
    public static SceneOperation? LoadSceneAsync(string sceneName, bool additive = false) => LoadScene(sceneName, additive, nameof(LoadSceneAsync));

    private static SceneOperation? LoadScene(string sceneName, bool additive, string asked) =>
        GetSceneData(sceneName) is { } listed && OpenBundle(listed.InAssetBundle!, asked) is null ? null : SceneHost.Load(sceneName, additive);

    private static ResourceBundle? OpenBundle(AssetBundleData data, string asked)
    {
        if (GetLoadedAssetBundleHolder(data.Id) is { } holder) return holder.Entity;
        ResourceDebug.Log("ResourceManager->{0}: can NOT load because the asset bundle [{1}] not loaded.", asked, data.Id);
        return null;
    }

    private static string NameIn(string path) => path[(path.LastIndexOf('/') + 1)..];
}

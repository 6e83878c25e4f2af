using System.Collections;
using Engine;
using Lumora.Content;

namespace Game.Shell;

/// <summary>Reads the resource catalogue, once, and asks for everything that it lists.</summary>
public sealed class GameAssetHelperSample
{
    private static GameAssetHelperSample? _instance;

    static GameAssetHelperSample() => Host.OnReset(static () => _instance = null);

    public static GameAssetHelperSample Instance => _instance ??= new GameAssetHelperSample();

    /// <summary>True once there is a catalogue.</summary>
    public bool IsInited { get; private set; }

    public IEnumerator Init()
    {
        if (IsInited) yield break;
        ResourceManager.PlatformDirectory = ResourceSettings.PLATFORM_DIRECTORY_DESKTOP;
        var file = ResourceStreamingLocation.GetConfigFullFilePath(ResourceManager.PlatformDirectory);
        var reading = FileWork.Do(() => File.ReadAllText(file));
        yield return FileWork.WaitFor(reading);
        if (reading.IsCompletedSuccessfully) IsInited = ResourceManager.Init(reading.Result);
        else Log.Error($"{nameof(GameAssetHelperSample)}->Init: config load failed, uri [{file}], error [{reading.Exception?.InnerException?.Message}]");
        ResourceDebug.Log("{0}->Init: config init finished, uri [{1}], success [{2}]", nameof(GameAssetHelperSample), file, IsInited);
    }

    public GroupLoadRequest<string> LoadAllLocationsAsync() => new(ResourceManager.GetAllLocationIds(), ResourceManager.LoadLocationAsync);

    /// <summary>After the locations.</summary>
    public GroupLoadRequest<string> LoadAllAssetBundlesAsync() => new(ResourceManager.GetAllAssetBundleIds(), ResourceManager.LoadAssetBundleAsync);
}

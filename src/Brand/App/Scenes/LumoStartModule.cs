using System.Collections;
using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// The first and central module: it holds the scene table and the current scene's module, and loads scenes through the empty one.
/// The game derives its own from it, fills the table and adds its models and modules.
/// </summary>
public abstract class LumoStartModule : LumoModuleBase
{
    private const string EmptyScene = "Empty";

    private readonly List<LumoSceneModuleData> _scenes = [];
    private LumoSceneModuleBase? _currentSceneModule;

    protected override void InitSignals()
    {
        Bind<LumoPopupShowSignal>();
        Bind<LumoPopupClosedSignal>();
        Bind<LumoRemovePopupSignal>();
        Bind<LumoSceneLoadingStartSignal>();
        Bind<LumoSceneLoadingFinishSignal>();
        Bind<LumoSceneInitFinishSignal>();
        LumoRoot.BindCommand<PauseGameMusicSignal, LumoAudioMuteCommand>();
    }

    protected override void InitDatas() => InitSceneModuleDatas();

    protected override void InitSubModules() => BindSubModule<LumoLocalizationModule>();

    /// <summary>Adds the rows of the scene table; the first one added is the game's first scene.</summary>
    protected abstract void InitSceneModuleDatas();

    protected void AddSceneModuleData(LumoSceneModuleData row) => _scenes.Add(row);

    public LumoSceneModuleData? GetSceneModuleData(LumoSceneID sceneId) => _scenes.Find(r => r.sceneId == sceneId);

    public bool GetSceneWaitInit(LumoSceneID sceneId) => GetSceneModuleData(sceneId) is { waitInit: true };

    /// <summary>Called at the end of the start; the application has opened, or is about to open, the first row's scene.</summary>
    public virtual void StartGame()
    {
        var first = _scenes[0];
        LoadSceneModule(first.sceneId);
        Log.Info($"---- START FIRST SCENE: [{first.sceneId}<{first.sceneName}>] --------------------------");
    }

    public bool LoadSceneModule(LumoSceneID sceneId)
    {
        if (GetSceneModuleData(sceneId) is not { } row)
        {
            Log.Error($"{GetType().Name}->AddSceneModule: can NOT found scene module for scene [{sceneId}]!");
            return false;
        }
        _currentSceneModule = LumoMainController.Instance.AddModule<LumoSceneModuleBase>(row.moduleType ?? typeof(LumoSceneModuleBase), row.moduleAssetPath);
        if (_currentSceneModule is null) return false;
        _currentSceneModule.Data = row;
        return true;
    }

    public bool UnloadCurrSceneModule()
    {
        if (_currentSceneModule is null) return false;
        LumoMainController.Instance.RemoveModule<LumoSceneModuleBase>();
        _currentSceneModule = null;
        return true;
    }

    /// <summary>The module comes first: the scene's manager takes it by injection.</summary>
    public void LoadScene(LumoSceneID sceneId)
    {
        if (LoadSceneModule(sceneId)) SceneHost.Load(GetSceneModuleData(sceneId)!.sceneName);
    }

    public void UnloadCurrScene()
    {
        SceneHost.Load(EmptyScene);
        UnloadCurrSceneModule();
    }

    /// <summary>Clears the current scene's manager and lets the scene go, where it is not the only one.</summary>
    public IEnumerator ClearCurrSceneAsync()
    {
        if (_currentSceneModule is null) yield break;
        if (Alive(_currentSceneModule.SceneManager)) _currentSceneModule.SceneManager!.Clear();
        yield return SceneHost.Unload(_currentSceneModule.Data.sceneName);
    }
}

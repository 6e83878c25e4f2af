using System.Collections;
using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// The first and central module: it holds the scene table and the modules of the scenes that show, and loads scenes through the empty one.
/// The game derives its own from it, fills the table and adds its models and modules.
/// </summary>
public abstract class LumoStartModule : LumoModuleBase
{
    private const string EmptyScene = "Empty";

    private LumoSceneModuleBase? _currentSceneModule, _besideSceneModule;

    /// <summary>The last opening or closing of a scene beside the current one; each waits for the one before.</summary>
    private RoutineHandle? _besideChange;

    /// <summary>The scene table; its first row is the game's first scene.</summary>
    protected OrderedDictionary<LumoSceneID, LumoSceneModuleData> SceneConfigDataDic { get; } = [];

    /// <summary>The module of the scene that fingers and keys are for: the one beside the current scene, while there is one.</summary>
    public LumoSceneModuleBase? FrontSceneModule => _besideSceneModule ?? _currentSceneModule;

    protected override void InitSignals()
    {
        Bind<LumoPopupShowSignal>();
        Bind<LumoPopupClosedSignal>();
        Bind<LumoRemovePopupSignal>();
        Bind<LumoSceneLoadingStartSignal>();
        Bind<LumoSceneLoadingFinishSignal>();
        Bind<LumoSceneInitFinishSignal>();
        BindCommand<PauseGameMusicSignal, LumoAudioMuteCommand>();
    }

    protected override void InitDatas()
    {
        SceneHost.Register(MissingFiles.SceneName, static () => MissingFiles.MakeScene());
        InitSceneModuleDatas();
    }

    protected override void InitSubModules() => BindSubModule<LumoLocalizationModule>();

    /// <summary>Adds the rows of the scene table; the first one added is the game's first scene.</summary>
    protected abstract void InitSceneModuleDatas();

    protected void AddSceneModuleData(LumoSceneModuleData row)
    {
        row.Register();
        SceneConfigDataDic.Add(row.sceneId, row);
    }

    /// <summary>Of the scene table, in its order.</summary>
    public IEnumerable<LumoSceneID> SceneIds => SceneConfigDataDic.Keys;

    public LumoSceneModuleData? GetSceneModuleData(LumoSceneID sceneId) => SceneConfigDataDic.GetValueOrDefault(sceneId);

    public bool GetSceneWaitInit(LumoSceneID sceneId) => GetSceneModuleData(sceneId) is { waitInit: true };

    /// <summary>Called at the end of the start; the application has opened, or is about to open, the first row's scene.</summary>
    public virtual void StartGame() => LoadFirstSceneModule();

    public void LoadFirstSceneModule()
    {
        var first = SceneConfigDataDic.GetAt(0).Value;
        LoadSceneModule(first.sceneId);
        Log.Info($"---- START FIRST SCENE: [{first.sceneId}<{first.sceneName}>] --------------------------");
    }

    public bool LoadSceneModule(LumoSceneID sceneId)
    {
        // When it can't be added the one that there is stays known, or it would be in the way of every later one.
        if (AddSceneModule<LumoSceneModuleBase>(sceneId) is not { } module) return false;
        _currentSceneModule = module;
        return true;
    }

    /// <typeparam name="T">What the module is registered as.</typeparam>
    private LumoSceneModuleBase? AddSceneModule<T>(LumoSceneID sceneId) where T : LumoModuleBase
    {
        if (GetSceneModuleData(sceneId) is not { } row)
        {
            Log.Error($"{GetType().Name}->AddSceneModule: can NOT found scene module for scene [{sceneId}]!");
            return null;
        }
        var module = LumoMainController.Instance.AddModule<T>(row.moduleType ?? typeof(LumoSceneModuleBase), row.moduleAssetPath) as LumoSceneModuleBase;
        module?.Data = row;
        return module;
    }

    public bool UnloadCurrSceneModule()
    {
        if (_currentSceneModule is null) return false;
        LumoMainController.Instance.RemoveModule<LumoSceneModuleBase>();
        _currentSceneModule = null;
        return true;
    }

    /// <summary>The module comes first: the scene's manager takes it when it is created. False when the scene can't open.</summary>
    public bool LoadScene(LumoSceneID sceneId) => Load(sceneId) is not null;

    private SceneOperation? Load(LumoSceneID sceneId)
    {
        if (!LoadSceneModule(sceneId)) return null;
        var load = SceneHost.Load(GetSceneModuleData(sceneId)!.sceneName);
        if (load is null) UnloadCurrSceneModule();
        return load;
    }

    public void UnloadCurrScene()
    {
        SceneHost.Load(EmptyScene);
        UnloadCurrSceneModule();
    }

    /// <summary><see cref="LoadScene"/> for a routine that waits for the scene.</summary>
    public IEnumerator LoadSceneAsync(LumoSceneID sceneId)
    {
        if (Load(sceneId) is { } load) yield return load;
    }

    /// <summary><see cref="UnloadCurrScene"/> for a routine; the module stays until the scene has gone.</summary>
    public IEnumerator UnloadCurrSceneAsync()
    {
        yield return SceneHost.Load(EmptyScene);
        UnloadCurrSceneModule();
    }

    /// <summary>Clears the managers of what shows and lets the scenes go, where they are not the only one.</summary>
    public IEnumerator ClearCurrSceneAsync()
    {
        if (_besideSceneModule is not null || _besideChange is { IsEnded: false }) yield return CloseBeside();
        if (_currentSceneModule is not null) yield return Clear(_currentSceneModule);
    }

    private static IEnumerator Clear(LumoSceneModuleBase module)
    {
        if (Alive(module.SceneManager)) Guard.Call(module.SceneManager!, static m => m.Clear());
        yield return SceneHost.Unload(module.Data.sceneName);
    }

    /// <summary>
    /// Opens a scene beside the current one, which stays as it is but hears neither buttons nor the back key. Yield the result to wait
    /// for the new scene's first frame; <see cref="FrontSceneModule"/> is then its own, unless it failed and is gone again. Whoever opened it
    /// tells it to begin, since no scene change does. It stays until <see cref="CloseBeside"/> or the next scene change.
    /// </summary>
    public RoutineHandle OpenBeside(LumoSceneID sceneId) => ChangeBeside(LoadBeside(sceneId));

    private RoutineHandle ChangeBeside(IEnumerator change) =>
        _besideChange = LumoMainController.Instance.StartRoutine(RunAfter(_besideChange, change));

    private static IEnumerator RunAfter(RoutineHandle? before, IEnumerator change)
    {
        if (before is { IsEnded: false }) yield return before;
        yield return change;
    }

    private IEnumerator LoadBeside(LumoSceneID sceneId)
    {
        if (_besideSceneModule is not null || GetSceneModuleData(sceneId) is not { opensBeside: true } row || !SceneHost.Exists(row.sceneName))
        {
            Log.Error($"{sceneId} can't open beside {FrontSceneModule?.Data.sceneId}");
            yield break;
        }
        // The current scene's module goes on standing for its own type.
        _besideSceneModule = AddSceneModule<LumoModuleBase>(sceneId);
        if (_besideSceneModule is null) yield break;
        var load = SceneHost.Load(row.sceneName, additive: true)!;
        load.BecomesActive = true;
        yield return load;
        LumoMainController.ForgetSceneObjects();
        yield return EndOfFrame.Wait;
        if (SceneHost.Active is { HasFailed: false } && _besideSceneModule?.SceneManager is { HasFailed: false }) yield break;
        Log.Error($"The scene {sceneId} failed and is closed again");
        yield return UnloadBeside();
    }

    /// <summary>Clears the scene beside the current one and lets it go; the current one takes over again.</summary>
    public RoutineHandle CloseBeside() => ChangeBeside(UnloadBeside());

    private IEnumerator UnloadBeside()
    {
        if (_besideSceneModule is not { } module) yield break;
        yield return Clear(module);
        LumoMainController.Instance.RemoveModule<LumoModuleBase>();
        _besideSceneModule = null;
        LumoMainController.ForgetSceneObjects();
    }
}

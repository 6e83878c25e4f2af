using System.Collections;
using System.Threading.Tasks;
using Engine;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Lumora.App;

/// <summary>
/// The one controller of the running game, made at the end of the start and never destroyed. It holds the modules, enters
/// scenes and blocks touch.
/// </summary>
public sealed class LumoMainController : LumoModuleContainer
{
    /// <summary>In which the first scene has the computer for itself.</summary>
    private const double FirstLook = 4;

    private static SceneObject? _canvas;
    private static Camera? _camera;
    private static long _lastBlock;

    private readonly List<(long Number, object? Owner)> _blocks = [];
    private LumoSceneSwitchControl? _runningSwitch;
    private TouchBlock _sharedBlock;
    private SceneObject? _curtain;
    private bool _isPaused;
    private float _timeScale = 1;

    /// <summary>Covers the screen and swallows touches while it is active.</summary>
    [Setting] public SceneObject? screenMask;

    [Setting] public LumoAdsControl adsControl = null!;

    [Setting] public LumoPluginManager pluginManager = null!;

    static LumoMainController() => Host.OnReset(static () =>
    {
        Instance = null!;
        ForgetSceneObjects();
    });

    /// <summary>Valid from the controller's first frame on.</summary>
    public static LumoMainController Instance { get; private set; } = null!;

    public LumoStartModule StartModule { get; private set; } = null!;

    public LumoAdsControl AdsControl => adsControl;

    public LumoPluginManager PluginManager => pluginManager;

    /// <summary>Hands the fingers' gestures to the scenes.</summary>
    public LumoTouchGestureController? FingerControl => GetInChildren<LumoTouchGestureController>();

    [Inject] public IModalityManager popManager { get; set; } = null!;
    [Inject] public NetworkCheck networkCheck { get; set; } = null!;
    [Inject] public LumoGlobalRecordModel globalRecordModel { get; set; } = null!;

    public static bool isPopupShowing => Instance.popManager.IsModalPresent;

    /// <summary>Touch is enabled exactly while nobody blocks it; buttons, back key and drags ask for it.</summary>
    public bool TouchEnable => _blocks.Count == 0;

    /// <summary>
    /// Blocks touch until the result is disposed of: <c>using (BlockTouch())</c> in a routine, also in one that is stopped. Blocks may
    /// overlap. What is still blocked at the end of a scene change is lifted then.
    /// </summary>
    /// <param name="owner">The block ends with it at the latest; for those that last beyond a routine.</param>
    public static TouchBlock BlockTouch(Component? owner = null) => Block(owner);

    /// <summary>Blocks touch until the movement has ended, whether it was completed or not.</summary>
    public static TouchBlock BlockTouch(Tween movement) => Block(movement);

    private static TouchBlock Block(object? owner)
    {
        Instance._blocks.Add((++_lastBlock, owner));
        Instance.ShowMask();
        return new TouchBlock(_lastBlock);
    }

    /// <summary>The pointer is over something of the interface.</summary>
    public static bool IsUITouched => EventSystem.UnderPointer is not null;

    /// <summary>Off, no gesture is recognised at all; buttons go on.</summary>
    public void SetFingerEnable(bool enable) => Engine.Gestures.Enabled = enable;

    /// <summary>False holds one block that all callers share, however often it is called; true lifts only that one.</summary>
    public void SetTouchEnable(bool enable)
    {
        var before = _sharedBlock;
        _sharedBlock = enable ? default : BlockTouch();
        before.Dispose();
    }

    internal void Lift(long number)
    {
        for (var i = 0; i < _blocks.Count; i++)
        {
            if (_blocks[i].Number != number) continue;
            _blocks.RemoveAt(i);
            ShowMask();
            return;
        }
    }

    private void ShowMask() => screenMask?.SetActive(_blocks.Count > 0);

    public override void OnFrame()
    {
        if (_blocks.Count > 0 && _blocks.RemoveAll(static b => b.Owner is EngineObject { IsDestroyed: true } or Tween { IsEnded: true }) > 0) ShowMask();
    }

    public override void OnFirstFrame()
    {
        Instance = this;
        base.OnFirstFrame();
        InitGlobalModules();
        StartRoutine(SettleIn());
        StartRoutine(CountPlay());
    }

    /// <summary>While the player looks at the first scene. Each change needs the curtain at once.</summary>
    private IEnumerator SettleIn()
    {
        do yield return new WaitSeconds(FirstLook);
        while (Camera.WindowIsHidden);
        _curtain = Engine.Resources.Load<SceneObject>(LumoSceneSwitchControl.TemplatePath);
        yield return _curtain?.GetReadyToDraw();
        while (PictureFile.SettleNext()) yield return null;
    }

    private void InitGlobalModules()
    {
        AddModule<LumoUIBasicModule>();
        var template = Engine.Resources.Load<SceneObject>("GameStartModule");
        StartModule = AddModule<LumoStartModule>(template!.Get<LumoStartModule>()!.GetType(), "GameStartModule")!;
        LumoAudio.SetIsOn(true);
        StartModule.StartGame();
    }

    /// <summary>For a host that goes on without the game; in a run of its own the global modules stay to the end.</summary>
    public void CleanGlobalModules() => RemoveModule<LumoUIBasicModule>();

    /// <summary>One session a start, and the minutes of game time.</summary>
    private IEnumerator CountPlay()
    {
        globalRecordModel.SessionNumber++;
        while (true)
        {
            yield return new WaitSeconds(60);
            globalRecordModel.GameDuration++;
        }
    }

    /// <summary>Begins a change to another scene. While one runs, or when there is no such scene, nothing happens.</summary>
    public static void EnterScene(LumoSceneID id)
    {
        Log.Info($"EnterScene is {id}");
        if (Alive(Instance._runningSwitch)) return;
        if (Instance.StartModule.GetSceneModuleData(id) is not { } row || !SceneHost.Exists(row.sceneName))
        {
            Log.Error($"There is no scene to enter for {id}");
            return;
        }
        BlockTouch(Instance._runningSwitch = LumoSceneSwitchControl.Create(id));
    }

    /// <summary>Before the finish signal goes out, so that a listener can enter the next scene. Whoever forgot to lift a block is helped here.</summary>
    internal void SwitchEnded()
    {
        _runningSwitch = null;
        _blocks.Clear();
        ShowMask();
    }

    /// <summary>Opens the pop-up of a template over what shows, which comes back afterwards.</summary>
    public static AppModalHandle ShowPopup(string name, IModalMaskType maskType = IModalMaskType.NonMasked, LumoAudioID audioId = LumoAudioID.None)
    {
        LumoAudio.PlaySound(audioId);
        var handle = new AppModalHandle(name, maskType);
        Instance.popManager.Add(handle, isOverriding: true, isStacking: false);
        return handle;
    }

    /// <summary>Gives the first component of that type in the pop-up; none when it could not be opened.</summary>
    public static T? ShowPopup<T>(string name, IModalMaskType maskType = IModalMaskType.NonMasked, LumoAudioID audioId = LumoAudioID.None) where T : class =>
        ShowPopup(name, maskType, audioId).AppModalView?.GetInChildren<T>(includeInactive: true);

    /// <summary>Lets go what nobody uses any more. For moments when nothing moves fast, as behind the curtain: single frames take longer.</summary>
    public RoutineHandle CleanResources() => StartRoutine(ReleaseUnused());

    private static IEnumerator ReleaseUnused()
    {
        yield return null;
        Engine.Resources.ReleaseUnused();
        while (PictureFile.SettleNext()) yield return null;
        // An old laptop has little memory.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // By then the textures that were found unused are gone, too.
        yield return null;
        yield return null;
        // Nobody needs to wait for that.
        _ = Task.Run(Host.Platform.GiveBackMemory);
    }

    public void PauseGame()
    {
        if (_isPaused) return;
        _isPaused = true;
        _timeScale = Time.Scale;
        Time.Scale = 0;
    }

    /// <summary>Without a pause the game runs at the speed before the last one, at first 1.</summary>
    public void ResumeGame()
    {
        _isPaused = false;
        Time.Scale = _timeScale;
    }

    public static Camera? UICamera => Living(_camera) ?? (_camera = SceneObject.FindWithTag("UICamera")?.Get<Camera>());

    public static SceneObject? Canvas_UI => Living(_canvas) ?? (_canvas = SceneObject.FindWithTag("Canvas_UI"));

    public static Camera? MainCamera => Camera.Main;

    /// <summary>Stands for the tagged one until the scene changes; none has it searched for anew.</summary>
    public static void SetUICamera(Camera? camera) => _camera = camera;

    /// <inheritdoc cref="SetUICamera"/>
    public static void SetCanvas_UI(SceneObject? canvas) => _canvas = canvas;

    /// <summary>Found objects belong to the scene that is about to go.</summary>
    internal static void ForgetSceneObjects() => (_canvas, _camera) = (null, null);
}

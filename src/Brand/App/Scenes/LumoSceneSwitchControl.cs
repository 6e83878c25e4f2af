using System.Collections;
using Engine;
using Lumora.Content;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// One scene change: covers the screen, lets the old scene go, passes through the empty scene, loads the new one with its module,
/// waits for it where the scene table says so, uncovers the screen and destroys itself. Touch is blocked meanwhile. Whatever fails in
/// a scene, the screen is uncovered.
/// </summary>
public sealed class LumoSceneSwitchControl : GameView
{
    public const string TemplatePath = "UI Scene Transition";

    /// <summary>A scene that doesn't report its set-up within this time gets an error line.</summary>
    private const double PatienceSeconds = 10;

    /// <summary>An advert that reports nothing must not keep a child waiting for ever.</summary>
    private const double AdvertLimitSeconds = 120;

    private bool _sceneInitialised = true;
    private LumoSceneTransitionBase? _transition;

    /// <summary>Lets all unused content go before the new scene loads, for a game with more of it than memory; the change takes longer.</summary>
    [Setting] public bool unloadAssetsAfterLoadEmptyScene;

    [Inject] public LumoGlobalData GlobalData { get; set; } = null!;
    [Inject] public LumoStartModule StartModule { get; set; } = null!;
    [Inject] public LumoSceneLoadingStartSignal SceneLoadingStartSignal { get; set; } = null!;
    [Inject] public LumoSceneLoadingFinishSignal SceneLoadingFinishSignal { get; set; } = null!;
    [Inject] public LumoSceneInitFinishSignal SceneInitFinishSignal { get; set; } = null!;

    public LumoSceneID Target { get; private set; }

    /// <param name="transitionAssetPath">Another template than the game's curtain.</param>
    public static LumoSceneSwitchControl Create(LumoSceneID target, string? transitionAssetPath = null)
    {
        var path = string.IsNullOrEmpty(transitionAssetPath) ? TemplatePath : transitionAssetPath;
        var control = LumoLoad.InstantiateOrCreate<LumoSceneSwitchControl>(path, null, TransStayOption.Non);
        control.Target = target;
        return control;
    }

    protected override void AddListeners() => Listen(SceneInitFinishSignal, SceneInitFinish);

    private void SceneInitFinish(bool value) => _sceneInitialised = value;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _transition = GetInChildren<LumoSceneTransitionBase>();
        StartRoutine(Play());
    }

    /// <summary>The curtain moves in game time, so nobody may stop that behind it.</summary>
    public override void OnFrame()
    {
        if (Time.Scale <= 0) Time.Scale = 1;
    }

    private IEnumerator Play()
    {
        // A routine of its own: an error ends that one, and the player gets the screen back.
        yield return StartRoutine(PlayLoadScene());
        LumoMainController.Instance.SwitchEnded();
        SceneLoadingFinishSignal.Dispatch();
        SceneObject.Destroy(Object);
    }

    private IEnumerator PlayLoadScene()
    {
        Object.KeepAcrossScenes();
        LumoMainController.Instance.ResumeGame();
        // All that follows waits in game time.
        Time.Scale = 1;
        LumoMainController.ForgetSceneObjects();
        SceneLoadingStartSignal.Dispatch(Target);
        if (_transition is not null) yield return StartRoutine(_transition.TransitionInAsync());
        yield return EndOfFrame.Wait;
        yield return StartModule.ClearCurrSceneAsync();
        yield return EndOfFrame.Wait;
        StartModule.UnloadCurrScene();
        if (unloadAssetsAfterLoadEmptyScene)
        {
            yield return EndOfFrame.Wait;
            Engine.Resources.ReleaseUnused();
            yield return EndOfFrame.Wait;
        }
        Time.Scale = 1;
        // Nor may the next scene be silent because the old one went in the middle of a pause.
        LumoAudio.PauseAll(false);
        // What the old scene has left goes, beside the game's own thread, before the new one needs memory.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        yield return new WaitSeconds(0.5);

        var front = GlobalData.CurSceneID;
        if (!TryLoad(Target) && !TryLoad(front)) SceneHost.Load(MissingFiles.SceneName);
        // Two ends of a frame: the scene is created in the next frame, and must exist before anybody hears of the end.
        yield return EndOfFrame.Wait;
        yield return EndOfFrame.Wait;
        if (SceneHost.Active is { HasFailed: true }) SceneHost.Load(MissingFiles.SceneName);
        else yield return WaitForScene();
        yield return LumoMainController.Instance.CleanResources();

        var advert = ShowAdvert(front);
        var advertLimit = Time.RealNow + AdvertLimitSeconds;
        // The curtain stays closed until it is known whether one comes; without adverts that is at once.
        while (advert is { IsShown: false, IsDone: false } && Time.RealNow < advertLimit) yield return EndOfFrame.Wait;
        if (advert.IsShown) yield return new WaitSeconds(0.5);
        if (_transition is not null)
        {
            yield return StartRoutine(_transition.TransitionOutAsync());
            if (Object.ChildCount > 0) Object.Child(0).Transform.LocalScale = default;
        }
        while (!advert.IsDone && Time.RealNow < advertLimit) yield return EndOfFrame.Wait;
    }

    /// <summary>False when the scene's module fails; the player is then better off where they came from.</summary>
    private bool TryLoad(LumoSceneID scene)
    {
        LumoGlobalData.EnterSceneID = scene;
        GlobalData.SetCurSceneID(scene);
        _sceneInitialised = !StartModule.GetSceneWaitInit(scene);
        if (StartModule.LoadScene(scene)) return true;
        _sceneInitialised = true;
        Log.Error($"The scene {scene} can't open");
        return false;
    }

    private IEnumerator WaitForScene()
    {
        var deadline = Time.RealNow + PatienceSeconds;
        while (!_sceneInitialised)
        {
            if (StartModule.FrontSceneModule?.SceneManager is not { HasFailed: false })
            {
                Log.Error($"The scene {GlobalData.CurSceneID} failed during its set-up and is shown as it is");
                yield break;
            }
            yield return EndOfFrame.Wait;
            if (Time.RealNow < deadline) continue;
            Log.Error($"The scene {GlobalData.CurSceneID} has not reported its set-up; the switch goes on waiting");
            deadline = double.MaxValue;
        }
    }

    private Advert ShowAdvert(LumoSceneID front)
    {
        var advert = new Advert { IsDone = true };
        if (!GlobalData.CanShowInterstitialBetweenScene(front, Target)) return advert;
        advert.IsDone = false;
        StartRoutine(LumoMainController.Instance.AdsControl.ShowInterstitial(() => advert.IsShown = true, () => advert.IsDone = true));
        return advert;
    }

    private sealed class Advert
    {
        public bool IsShown { get; set; }
        public bool IsDone { get; set; }
    }
}

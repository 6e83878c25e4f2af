using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Lumora.App;

/// <summary>
/// Base of every scene's manager. It sits on the scene's first root object, takes the scene's module when it registers, and runs
/// <see cref="initScene"/>, <see cref="initCharacter"/>, <see cref="initUI"/> in its first frame; <see cref="PlayStart"/> follows when
/// the player sees the scene, <see cref="Clear"/> when the scene is left.
/// </summary>
public abstract class LumoGenericSceneBase : GameView, IBackButtonListener
{
    /// <summary>A finger trembles by less.</summary>
    private const float DragCentimetres = 0.5f;

    private const float CentimetresPerInch = 2.54f;

    /// <summary>Where the back key and the common back button lead; None ends the game.</summary>
    [Setting] public LumoSceneID BackSceneID;

    [Inject] public LumoGlobalData GlobalData { get; set; } = null!;
    [Inject] public LumoSceneLoadingFinishSignal loadFinishedSignal { get; set; } = null!;
    [Inject] public LumoSceneLoadingStartSignal loadStartSignal { get; set; } = null!;
    [Inject] public IBackButtonService backButtonService { get; set; } = null!;
    [Inject] public LumoStartModule startModule { get; set; } = null!;
    [Inject] public LumoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;

    /// <summary>The module that was made for this scene.</summary>
    public LumoSceneModuleBase sceneModule { get; private set; } = null!;

    public LumoSceneID m_SceneID { get; private set; }

    protected LumoMainController MainController => LumoMainController.Instance;

    protected sealed override void OnJoined()
    {
        sceneModule = startModule.FrontSceneModule!;
        sceneModule.SceneManager = this;
        m_SceneID = sceneModule.Data.sceneId;
        Listen(this);
        Listen(uiButtonClickSignal, OnUIButtonClick);
        Listen(loadFinishedSignal, OnLoadingFinished);
        Listen(loadStartSignal, OnLoadingStart);
    }

    /// <summary>See <see cref="LumoMainController.BlockTouch(Component?)"/>; the block ends with this scene at the latest.</summary>
    protected TouchBlock BlockTouch() => LumoMainController.BlockTouch(this);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Run(static m => m.initScene());
        Run(static m => m.initCharacter());
        Run(static m => m.initUI());
        // The first scene of a run comes without a switch that would tell its end.
        if (GlobalData.CurSceneID != LumoSceneID.None) return;
        GlobalData.SetCurSceneID(m_SceneID);
        StartRoutine(FinishFirstScene());
    }

    /// <summary>A hook that fails doesn't keep the others from running.</summary>
    private void Run(Action<LumoGenericSceneBase> hook)
    {
        if (!Guard.Call(this, hook)) HasFailed = true;
    }

    private IEnumerator FinishFirstScene()
    {
        yield return EndOfFrame.Wait;
        OnLoadingFinished();
    }

    protected virtual void initScene() { }
    protected virtual void initCharacter() { }
    protected virtual void initUI() { }
    protected virtual void cleanScene() { }
    protected virtual void cleanCharacter() { }
    protected virtual void cleanUI() { }

    /// <summary>The player sees the scene and may touch it.</summary>
    protected virtual void PlayStart() { }
    protected virtual void PlayEnd() { }

    /// <summary>Called by the start module when the scene is left.</summary>
    public virtual void Clear()
    {
        Run(static m => m.PlayEnd());
        Run(static m => m.cleanUI());
        Run(static m => m.cleanCharacter());
        Run(static m => m.cleanScene());
    }

    /// <summary>Run it as a routine after much was taken away; a scene change does the same by itself.</summary>
    protected static IEnumerator ClearLoadAssets()
    {
        yield return EndOfFrame.Wait;
        yield return EndOfFrame.Wait;
        yield return LumoMainController.Instance.CleanResources();
    }

    protected virtual void OnLoadingStart(LumoSceneID nextSceneID) { }

    protected virtual void OnLoadingFinished()
    {
        EventSystem.DragThreshold = (int)(Host.Platform.DotsPerInch * DragCentimetres / CentimetresPerInch);
        PlayStart();
    }

    /// <summary>Clicks reach every scene; one that another scene stands beside doesn't listen.</summary>
    private void OnUIButtonClick(LumoUINormalButton button)
    {
        if (startModule.FrontSceneModule != sceneModule) return;
        var isTaken = button.UseButtonID ? OnButtonClickWithButtonId(button, button.ButtonID) : OnButtonClickWithButtonName(button, button.ButtonKey ?? "");
        if (isTaken) UnheardClicks.Take(button);
    }

    /// <summary>False for a button that this scene doesn't know.</summary>
    protected virtual bool OnButtonClickWithButtonId(LumoUINormalButton button, LumoUIButtonID buttonID)
    {
        if (buttonID != LumoUIButtonID.Common_Back) return false;
        OnBackButtonClick();
        return true;
    }

    /// <inheritdoc cref="OnButtonClickWithButtonId"/>
    protected virtual bool OnButtonClickWithButtonName(LumoUINormalButton button, string pButtonName) => false;

    public virtual void SubscribeToBackButtonEvent() => backButtonService.AddListener(this);

    public virtual void UnSubscribeFromBackButtonEvent() => backButtonService.RemoveListener(this);

    public bool HandleBackButtonPress() => OnBackButtonPress();

    /// <summary>A scene always takes the back key; while touch is blocked or a pop-up shows, nothing happens.</summary>
    protected virtual bool OnBackButtonPress()
    {
        if (!MainController.TouchEnable || LumoMainController.isPopupShowing) return true;
        if (BackSceneID != LumoSceneID.None) OnBackButtonClick();
        else LeaveGame();
        return true;
    }

    /// <summary>The back key was pressed where no scene lies behind.</summary>
    protected virtual void LeaveGame() => backButtonService.DefaultBackButtonAction();

    protected virtual void OnBackButtonClick() => LumoMainController.EnterScene(BackSceneID);
}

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
    /// <summary>Where the back key and the common back button lead; None ends the game.</summary>
    [Setting] public LumoSceneID BackSceneID;

    [Inject] public LumoGlobalData GlobalData { get; set; } = null!;
    [Inject] public LumoSceneLoadingFinishSignal loadFinishedSignal { get; set; } = null!;
    [Inject] public LumoSceneLoadingStartSignal loadStartSignal { get; set; } = null!;
    [Inject] public IBackButtonService backButtonService { get; set; } = null!;
    [Inject] public LumoSceneModuleBase sceneModule { get; set; } = null!;
    [Inject] public LumoUIButtonClickSignal uiButtonClickSignal { get; set; } = null!;

    public LumoSceneID m_SceneID { get; private set; }

    protected LumoMainController MainController => LumoMainController.Instance;

    protected override void OnRegister()
    {
        base.OnRegister();
        sceneModule.SceneManager = this;
        m_SceneID = sceneModule.Data.sceneId;
    }

    protected override void AddListeners()
    {
        backButtonService.AddListener(this);
        uiButtonClickSignal.AddListener(OnUIButtonClick);
        loadFinishedSignal.AddListener(OnLoadingFinished);
        loadStartSignal.AddListener(OnLoadingStart);
    }

    protected override void RemoveListeners()
    {
        backButtonService.RemoveListener(this);
        uiButtonClickSignal.RemoveListener(OnUIButtonClick);
        loadFinishedSignal.RemoveListener(OnLoadingFinished);
        loadStartSignal.RemoveListener(OnLoadingStart);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        initScene();
        initCharacter();
        initUI();
        // The first scene of a run comes without a switch that would tell its end.
        if (GlobalData.CurSceneID != LumoSceneID.None) return;
        GlobalData.SetCurSceneID(m_SceneID);
        StartRoutine(FinishFirstScene());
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
        PlayEnd();
        cleanUI();
        cleanCharacter();
        cleanScene();
    }

    protected virtual void OnLoadingStart(LumoSceneID nextSceneID) { }

    protected virtual void OnLoadingFinished() => PlayStart();

    private void OnUIButtonClick(LumoUINormalButton button)
    {
        if (button.UseButtonID) OnButtonClickWithButtonId(button, button.ButtonID);
        else OnButtonClickWithButtonName(button, button.ButtonKey ?? "");
    }

    protected virtual void OnButtonClickWithButtonId(LumoUINormalButton button, LumoUIButtonID buttonID)
    {
        if (buttonID == LumoUIButtonID.Common_Back) OnBackButtonClick();
    }

    protected virtual void OnButtonClickWithButtonName(LumoUINormalButton button, string pButtonName) { }

    public bool HandleBackButtonPress() => OnBackButtonPress();

    /// <summary>A scene always takes the back key; while touch is blocked or a pop-up shows, nothing happens.</summary>
    protected virtual bool OnBackButtonPress()
    {
        if (!MainController.TouchEnable || LumoMainController.isPopupShowing) return true;
        if (BackSceneID != LumoSceneID.None) OnBackButtonClick();
        else backButtonService.DefaultBackButtonAction();
        return true;
    }

    protected virtual void OnBackButtonClick() => LumoMainController.EnterScene(BackSceneID);
}

using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Stage;

/// <summary>Base of the game's scene managers: music, the button that leads on, and the way back to the office.</summary>
public abstract class GameGenericSceneBase : LumoGenericSceneBase
{
    /// <summary>Pops in when the scene's work is done; may be absent.</summary>
    [Setting] public GameUIScaleButton? nextButton;

    [Inject] public GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] public GameRoleStateModel roleStateModel { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public GameTaskManager GameTaskManager { get; set; } = null!;
    [Inject] public FTUEGuideSignal FtueGuideSignal { get; set; } = null!;

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        SceneMusic.Enter(m_SceneID);
    }

    protected override void OnLoadingStart(LumoSceneID nextSceneID) => SceneMusic.Leave(nextSceneID);

    protected override void OnBackButtonClick()
    {
        base.OnBackButtonClick();
        GameTaskManager.AutoOpenTaskType = TaskType.None;
    }

    protected override void OnButtonClickWithButtonId(LumoUINormalButton button, LumoUIButtonID buttonID)
    {
        base.OnButtonClickWithButtonId(button, buttonID);
        if (buttonID == LumoUIButtonID.Common_Complete) EnterNextScene();
    }

    public void SetNextButtonStatus(bool enable)
    {
        if (enable) nextButton?.PlayWithEffect();
        else nextButton?.Hide();
    }

    protected virtual void EnterNextScene() => LumoMainController.EnterScene(LumoSceneID.Map);
}

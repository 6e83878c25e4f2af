using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>Asks for the dance's style. From the second day on, both are presented once as new.</summary>
public sealed class WeddingSelectTypeView : WeddingChoiceView
{
    public const string TemplatePath = "wedding_popup_selecttype";

    private const double HideDelay = 0.2;

    private WeddingSelectTypeItem? m_SelectItem;
    private List<WeddingSelectTypeItem> _playLevelEffectitems = [];

    /// <summary>Marks the chosen style.</summary>
    [Setting] public SceneObject m_SelectedSign = null!;

    /// <summary>The day on the second style.</summary>
    [Setting] public SceneObject _item2LevelLock = null!;

    private bool IsNews => !SaveModule.IsSoloStepPlayedEffect && SaveModule.ScheduleData.CurDayNum > 1;

    public static WeddingSelectTypeView Create(SceneObject parent) =>
        LumoLoad.Instantiate<WeddingSelectTypeView>(TemplatePath, parent, TransStayOption.Local)!;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _playLevelEffectitems = Object.GetAllInChildren<WeddingSelectTypeItem>();
        foreach (var item in _playLevelEffectitems)
        {
            item.Init();
            item.OnClickAction = Select;
        }
        m_SelectedSign.SetActive(false);
        StartRoutine(LumoWait.WaitForFrame(2, () => _item2LevelLock.SetActive(IsNews)));
        Show(GameAudioId.dance_popup_129, FtueSubStep.FtueSub_dance_type, PlayButtonLevel);
    }

    private void PlayButtonLevel()
    {
        if (!IsNews) return;
        foreach (var item in _playLevelEffectitems) item.m_ButtonState?.PlayLevelReleaseEffct();
        SaveModule.IsSoloStepPlayedEffect = true;
        SaveModule.SaveState();
        LumoAudio.PlaySound(LumoAudioID.Button_Click_07);
    }

    private void Select(WeddingSelectTypeItem item)
    {
        if (item == m_SelectItem) return;
        m_SelectItem = item;
        m_SceneData.stepType = item.type;
        m_SelectedSign.Transform.Position = item.Transform.Position;
        m_SelectedSign.SetActive(true);
        LumoMainController.BlockTouch(this);
        Tweens.Call(HideDelay, () => Hide(static () => WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.SelectType)), this).IgnoringTimeScale();
        FirstWedding.TakeHandAway();
        if (item.type == WeddingStepType.Classical) FirstWedding.DanceQuestionAnswered(FtueSubStep.FtueSub_dance_type);
    }

    protected override void OnBackButtonClick() => LeaveForOffice();
}

using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;
using Zelvora.Platform;

namespace Game.Stage;

/// <summary>
/// Base of the game's scene managers. Each scene gets the couple of the job that the player works on, hidden until <c>this.Place</c>
/// lets them stand somewhere; the bubble with the wishes; music; the button that leads on; and the way back to the office.
/// </summary>
public abstract class GameGenericSceneBase : LumoGenericSceneBase
{
    /// <summary>The couple wears the clothes of an ordinary day.</summary>
    [Setting] public bool _useBasicDress;

    /// <summary>Shows what is wished here; may be absent.</summary>
    [Setting] public TaskTipControl? _taskTip;

    /// <summary>Pops in when the scene's work is done; may be absent.</summary>
    [Setting] public SceneObject? nextButton;

    [Inject] public LumoPopupClosedSignal popupCloseSignal { get; set; } = null!;
    [Inject] public LumoRoleControl roleControl { get; set; } = null!;
    [Inject] public LocationClosedSignal locationClosedSignal { get; set; } = null!;
    [Inject] public GameGlobalData gameGlobalData { get; set; } = null!;
    [Inject] public GameRecordStateModel recordStateModel { get; set; } = null!;
    [Inject] public GameRoleStateModel roleStateModel { get; set; } = null!;
    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public GameTaskManager GameTaskManager { get; set; } = null!;

    /// <summary>For changes of clothes that the job keeps.</summary>
    [Inject] public Wardrobe Wardrobe { get; set; } = null!;
    [Inject] public FTUEGuideSignal FtueGuideSignal { get; set; } = null!;
    [Inject] public FirstWedding FirstWedding { get; set; } = null!;
    [Inject] public ILumoAudioData audioData { get; set; } = null!;
    [Inject] public LumoGlobalRecordModel globalRecordModel { get; set; } = null!;
    [Inject] public UpdateRvStatusSignal refreshRvSignal { get; set; } = null!;

    private IReadOnlyList<LumoRoleEntity> _couple = [];
    private Tween? _nextButtonTween;

    /// <summary>Bride first. Empty when no wedding is left to prepare.</summary>
    public IReadOnlyList<LumoRoleEntity> Couple => _couple;

    protected override void OnRegister()
    {
        base.OnRegister();
        Listen(locationClosedSignal, OnLocationClosed);
        Listen(popupCloseSignal, OnPopupClose);
    }

    /// <inheritdoc cref="TaskRecordModel.Change(Action)"/>
    protected void Change(Action action) => TaskRecordModel.Change(action);

    protected override void initCharacter()
    {
        base.initCharacter();
        TaskRecordModel.CurSelectTask ??= TaskRecordModel.NextJob;
        if (TaskRecordModel.CurSelectTask is { } job) _couple = CoupleControl.GetOrCreateCouple(job, _useBasicDress);
        foreach (var person in _couple)
        {
            person.Object.SetActive(false);
            var clips = person.Animation;
            clips.SetAnimatorController(QVCharacterAnimation.BasicController);
            (clips.AutoSwitchEnable, clips.SceneAnimData, clips.CrossEnable) = (false, null, false);
        }
        HideTip();
    }

    protected override void cleanCharacter()
    {
        this.GiveBackPeople();
        _couple = [];
        base.cleanCharacter();
    }

    protected override void cleanUI()
    {
        HideTip();
        base.cleanUI();
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        // A scene that nobody has entered by its id: the player was last in the office.
        if (GlobalData.CurSceneID == LumoSceneID.None) recordStateModel.CurSceneId = LumoSceneID.Map;
        PlaySceneBgMusic();
    }

    protected override void OnLoadingStart(LumoSceneID nextSceneID) => SceneMusic.Leave(nextSceneID);

    protected override void OnBackButtonClick()
    {
        base.OnBackButtonClick();
        GameTaskManager.SetAutoTaskEnable(false);
        GameTaskManager.AutoOpenTaskType = TaskType.None;
    }

    protected override bool OnButtonClickWithButtonId(LumoUINormalButton button, LumoUIButtonID buttonID)
    {
        if (buttonID != LumoUIButtonID.Common_Complete) return base.OnButtonClickWithButtonId(button, buttonID);
        EnterNextScene();
        return true;
    }

    public override void OnAppPause(bool isPause)
    {
        if (!isPause) StartRoutine(RVrefresh());
        Pause(isPause);
    }

    /// <summary>Locks of buttons look again whether a gift is there, once the game shows.</summary>
    private IEnumerator RVrefresh()
    {
        yield return EndOfFrame.Wait;
        yield return EndOfFrame.Wait;
        Log.Debug("test RvFresh if RV is not Finished");
        refreshRvSignal.Dispatch();
    }

    public virtual void SetNextButtonStatus(bool pEnable)
    {
        if (nextButton is null) return;
        if (nextButton.Get<GameUIScaleButton>() is { } springy)
        {
            if (pEnable) springy.PlayWithEffect();
            else springy.Hide();
            return;
        }
        _nextButtonTween?.Cancel();
        var wasShown = nextButton.ActiveSelf;
        nextButton.SetActive(pEnable);
        if (!pEnable) return;
        if (wasShown)
        {
            Pulse();
            return;
        }
        nextButton.Transform.LocalScale = Vector3.Zero;
        _nextButtonTween = Tweens.Scale(nextButton, Vector3.One, 1).With(Ease.OutElastic).OnComplete(Pulse);

        void Pulse() => _nextButtonTween = Tweens.Scale(nextButton, new Vector3(1.1f), 1).PingPong();
    }

    /// <summary>Music that fits this scene plays on; other music fades out and the scene's own in.</summary>
    protected virtual void PlaySceneBgMusic() => SceneMusic.Enter(m_SceneID);

    /// <summary>A pop-up has closed.</summary>
    protected virtual void OnPopupClose(string key) { }

    /// <summary>The game went to the background, or comes back from there.</summary>
    protected virtual void Pause(bool isPause) { }

    /// <summary>The scene's work is done.</summary>
    protected virtual void SceneComplete() => SetNextButtonStatus(true);

    protected virtual void EnterNextScene() => LumoMainController.EnterScene(LumoSceneID.Map);

    private void OnLocationClosed(LocationResult result)
    {
        if (result.location != ApplicationLocation.AppLoaded || result.sourceAssigned) ResumeBGMusic();
    }

    /// <summary>After something that brought its own sound. What the player has muted stays muted.</summary>
    private void ResumeBGMusic()
    {
        LumoAudio.StopBgMusic();
        if (LumoAudio.IsOn) StartRoutine(PlayBgMusic());
        else LumoAudio.StopAll();
    }

    protected virtual IEnumerator PlayBgMusic()
    {
        yield return EndOfFrame.Wait;
        PlaySceneBgMusic();
    }

    /// <summary>The wishes for the bride or the groom in this scene; none of them: nothing shows.</summary>
    public void ShowTip(bool isgirl)
    {
        if (GameTaskManager.GetCurSceneTaskItem(isgirl) is { } task) _taskTip?.ShowTip(task);
        else HideTip();
    }

    public void HideTip() => _taskTip?.Hide();

    public void SetTipPosX(float posX)
    {
        if (_taskTip is not null) _taskTip.Transform.LocalPosition = _taskTip.Transform.LocalPosition with { X = posX };
    }

    public void SetTipPosY(float posY)
    {
        if (_taskTip is not null) _taskTip.Transform.LocalPosition = _taskTip.Transform.LocalPosition with { Y = posY };
    }

    /// <summary>Back to the origin of whatever they hang below, the animated form too.</summary>
    protected static void ResetRoleTransform(LumoRoleEntity role)
    {
        LumoLoad.SetParent(role.Object, role.Object.Parent, TransStayOption.Non);
        LumoLoad.SetParent(role.Animation.Object, role.Animation.Object.Parent, TransStayOption.Non);
    }
}

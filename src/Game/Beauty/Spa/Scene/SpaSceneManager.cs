using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Beauty;

/// <summary>
/// Bride and groom lie on their beds. Who is chosen sits up and is treated; each finished step is reported to the job's task, and the button
/// that leads on comes with the first one that the couple has wished for.
/// </summary>
public sealed class SpaSceneManager : GameGenericSceneBase
{
    /// <summary>A person needs as long to sit up, the camera to get there.</summary>
    private const double ChangeSeconds = 1;

    private const float TipX = 370;

    /// <summary>Until a hand shows whoever came without a task whom to choose.</summary>
    private const double GuideSeconds = 1.5;

    [Setting] public SpaCharacterControl characterController_girl = null!;
    [Setting] public SpaCharacterControl characterController_boy = null!;

    /// <summary>Show bride and groom in turn.</summary>
    [Setting] public List<Image> portraits = [];

    /// <summary>Lies in the place of the button that leads on until that comes.</summary>
    [Setting] public NotYetButton notYet = null!;

    [Setting] public NextBadge nextTask = null!;

    [Inject] public SelectRoleSignal SelectRoleSignal { get; set; } = null!;
    [Inject] public NormalStateSignal NormalStateSignal { get; set; } = null!;
    [Inject] public SpaGuideHideSignal SpaGuideHideSignal { get; set; } = null!;
    [Inject] public SpaNextSignal SpaNextSingal { get; set; } = null!;
    [Inject] public UseItemSignal UseItemSignal { get; set; } = null!;
    [Inject] public TargetItemUsedSignal TargetItemUsedSignal { get; set; } = null!;

    private SpaSceneUIControl _sceneUiControl = null!;
    private SpaCategoryControl? m_UIControl;
    private bool CharacterAllFinish;

    private static SpaData Data => SpaData.Instance;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(SelectRoleSignal, OnselectRole);
        Listen(NormalStateSignal, BackaToNormalState);
        Listen(SpaNextSingal, OnSpaCategoryFinish);
        Listen(TargetItemUsedSignal, ShowNextButton);
    }

    protected override void initCharacter()
    {
        base.initCharacter();
        characterController_girl.Init(GameGlobalData.GetRoleConfigID(GameRoleID.Girl)!, GameRoleID.Girl);
        characterController_boy.Init(GameGlobalData.GetRoleConfigID(GameRoleID.Boy)!, GameRoleID.Boy);
        (Data.Girl.Character, Data.Boy.Character) = (characterController_girl, characterController_boy);
    }

    protected override void initUI()
    {
        base.initUI();
        _sceneUiControl = Get<SpaSceneUIControl>()!;
        _sceneUiControl.Hide();
        for (var i = 0; i < portraits.Count; i++)
        {
            var person = i % 2 == 0 ? CoupleControl.Girl : CoupleControl.Boy;
            if (person?.Get<CharacterBindInfo>() is { } info) portraits[i].Sprite = FacePictures.Of(info.GameRoleDB);
        }
        nextTask.Next = () => GameTaskManager.GetNextTaskAfter(GameTaskManager.GetCurSceneTaskItem(true), GameTaskManager.GetCurSceneTaskItem(false))?.TaskType.AnyRequestIcon();
        SetNextButtonStatus(false);
        // A second finger would end what the first one does to a face.
        Input.IsMultiTouch = false;
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        GrantEarlier(characterController_girl);
        GrantEarlier(characterController_boy);
        if (IsWishGranted(true) || IsWishGranted(false)) SetNextButtonStatus(true);
        CheckFinish();
        AutoSelectRole();
    }

    /// <summary>Nobody need do it again when a later task of the job wishes for what was done on an earlier visit.</summary>
    private void GrantEarlier(SpaCharacterControl character)
    {
        if (GameTaskManager.GetCurSceneTaskItem(character.IsGirl) is not { } task) return;
        foreach (var step in character.finishList.FindAll(s => task.TaskTargetItems.Exists(t => !t.Complete && t.TargetItem == s.GetTypeName())))
            UseItemSignal.Dispatch(task.TaskType, step.GetTypeName());
    }

    private bool IsWishGranted(bool isGirl) => GameTaskManager.GetCurSceneTaskItem(isGirl) is { TaskTargetItems.Count: > 0 } task && task.CalculateComplete();

    /// <summary>Whoever came for a task finds the right person sitting up, unless they were quicker themselves.</summary>
    private void AutoSelectRole()
    {
        var type = TaskRecordModel.CurStartTaskItem?.TaskType;
        if (type is TaskType.Spa or TaskType.Spa_boy) StartRoutine(SelectLater(type == TaskType.Spa));
        else SceneObject.FindFirst<SpaIdleGuide>()?.Hurry(GuideSeconds);
    }

    private IEnumerator SelectLater(bool isGirl)
    {
        yield return new WaitSeconds(ChangeSeconds);
        if (!Data.HaveSelectRole) SelectRoleSignal.Dispatch(isGirl);
    }

    private void OnselectRole(bool isGirl)
    {
        SpaGuideHideSignal.Dispatch();
        HideTip();
        if (Data.HaveSelectRole) _sceneUiControl.HideWithAnim();
        else
        {
            _sceneUiControl.Show();
            _sceneUiControl.SetHidePos();
        }
        var before = SpaData.CharacterControl;
        before.FaceToCamera();
        before.CleanFace();
        (Data.HaveSelectRole, Data.CurRoleIsGirl) = (true, isGirl);
        Data.Of(isGirl).Character.SetSpaState();
        Data.Of(!isGirl).Character.SetLyingState();
        StartRoutine(BeginTreatment(isGirl));
    }

    private IEnumerator BeginTreatment(bool isGirl)
    {
        using var _ = BlockTouch();
        var touch = new EarlyTouch(this);
        for (var end = Time.Now + ChangeSeconds; Time.Now < end; touch.Look()) yield return null;
        _sceneUiControl.ShowWithAnim();
        InitSpa();
        ShowTip(isGirl);
        SetTipPosX(TipX);
        for (var end = Time.Now + SpaSceneUIControl.Seconds; Time.Now < end; touch.Look()) yield return null;
        touch.Answer();
    }

    private void InitSpa()
    {
        Data.canDrag = true;
        m_UIControl ??= GetInChildren<SpaCategoryControl>(includeInactive: true)!;
        m_UIControl.m_dragAction = SpaCleanserButton.m_callBack = OnDragStartAction;
        m_UIControl.InitCategory();
    }

    /// <summary>Somebody drags in the scene, or takes the cream. Nothing else follows from it.</summary>
    private static void OnDragStartAction() { }

    private void BackaToNormalState()
    {
        _sceneUiControl.HideWithAnim();
        Data.HaveSelectRole = false;
        SpaData.CharacterControl.CleanFace();
        characterController_girl.SetLyingState();
        characterController_boy.SetLyingState();
        HideTip();
        var block = BlockTouch();
        Tweens.Call(ChangeSeconds, block.Dispose, this);
    }

    private void OnSpaCategoryFinish(SpaCategory step)
    {
        Change(() =>
        {
            // Only one of the two tasks can wish for it.
            UseItemSignal.Dispatch(TaskType.Spa, step.GetTypeName());
            UseItemSignal.Dispatch(TaskType.Spa_boy, step.GetTypeName());
        });
        // A scent has an answer of its own.
        if (step != SpaCategory.Perfume) SpaData.CharacterControl.Play("face_delight");
        SpaData.CharacterControl.Glow();
        StartRoutine(CheckFinishSoon());
    }

    /// <summary>Once everybody has heard of the step.</summary>
    private IEnumerator CheckFinishSoon()
    {
        yield return null;
        CheckFinish();
    }

    private void CheckFinish()
    {
        var isComplete = SpaData.AllComplete();
        if (isComplete && !CharacterAllFinish) SetNextButtonStatus(true);
        CharacterAllFinish = isComplete;
    }

    private void ShowNextButton() => SetNextButtonStatus(true);

    public override void SetNextButtonStatus(bool pEnable)
    {
        base.SetNextButtonStatus(pEnable);
        notYet.Object.SetActive(!pEnable);
    }

    protected override bool OnButtonClickWithButtonName(LumoUINormalButton button, string pButtonName)
    {
        if (pButtonName is not ("leftside" or "rightside")) return base.OnButtonClickWithButtonName(button, pButtonName);
        SelectRoleSignal.Dispatch(pButtonName == "leftside");
        return true;
    }

    protected override bool OnButtonClickWithButtonId(LumoUINormalButton button, LumoUIButtonID buttonID)
    {
        if (buttonID != LumoUIButtonID.Common_Complete) return base.OnButtonClickWithButtonId(button, buttonID);
        CompleteBoth();
        GameTaskManager.DoNextTaskLogic();
        return true;
    }

    private void CompleteBoth()
    {
        GameTaskManager.CompleteTask(true);
        GameTaskManager.CompleteTask(false);
    }

    /// <summary>While the shower is in the hand nothing else happens, as with every tool.</summary>
    protected override bool OnBackButtonPress() => m_UIControl is { IsRinsing: true } || base.OnBackButtonPress();

    /// <summary>First back to both beds, then to the office.</summary>
    protected override void OnBackButtonClick()
    {
        if (Data.HaveSelectRole) NormalStateSignal.Dispatch();
        else base.OnBackButtonClick();
    }

    protected override void PlayEnd()
    {
        // Also for whoever leaves by the back button.
        if (SpaData.AllComplete())
        {
            GameTaskManager.CompleteTask(TaskType.Spa);
            GameTaskManager.CompleteTask(TaskType.Spa_boy);
        }
        SpaCleanserButton.m_callBack = null;
        Input.IsMultiTouch = true;
        base.PlayEnd();
    }

    protected override void SceneComplete()
    {
        base.SceneComplete();
        recordStateModel.SetData(nameof(LumoSceneID.Spa), recordStateModel.GetInt(nameof(LumoSceneID.Spa)) + 1);
    }
}

using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>
/// Bride and groom lie there in bathrobes. Whoever the task is for sits up into a close view, and a panel offers all make-up. A tap on the
/// other one changes over, and back leads first to both beds, then to the office.
/// </summary>
public sealed class GameMakeupSceneManager : TwoRolesSceneBase
{
    /// <summary>From the screen's left edge.</summary>
    private const float TipX = 80;

    /// <summary>Up to this width of the interface a head that sways comes into the bubble: there it rises so far, above face and hand.</summary>
    private const float Narrow = 1180, TipRises = 48;

    /// <summary>Of what hangs on a finger, before somebody's place, in metres.</summary>
    private const float GazeDistance = 0.5f;

    [Setting] public MakeupRoleControl _makeupRoleControl = null!;
    [Setting] public MakeupCameraControl _makeupCameraControl = null!;
    [Setting] public MakeupEffectControl _makeupEffectControl = null!;
    [Setting] public RoleTouch _roleTouch = null!;

    /// <summary>Gets the panel.</summary>
    [Setting] public SceneObject _uiRoot = null!;

    /// <summary>To choose from while nobody is made up.</summary>
    [Setting] public RoleTab _girlButton = null!;

    [Setting] public RoleTab _boyButton = null!;

    [Setting] public bool _canRotateRole = true;

    [Inject] public GameMakeupItemClickSignal MakeupItemClickSignal { get; set; } = null!;

    [Inject] public GroupItemStateModel GroupItemStateModel { get; set; } = null!;

    private PpState _curPpState = PpState.Middle;
    private GameMakeupPopupView? _makeupPopupObj;
    private bool _isCoupleSitUp, _havenInit, _isBackWanted;

    public GameMakeupSceneManager() => BackSceneID = LumoSceneID.Map;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(MakeupItemClickSignal, _ => RoleFaceToCamera());
    }

    protected override void initCharacter()
    {
        base.initCharacter();
        _curRoleGender = GenderOf(TaskRecordModel.CurStartTaskItem);
        _makeupRoleControl.InitCharacter();
        _roleTouch.OnTapped += gender =>
        {
            if (_havenInit) OnRoleClick(gender);
        };
        _roleTouch.CanTurn = () => _canRotateRole && !_isAutoWorking && _curRoleGender != RoleGender.None;
        ShowRoleButtons(false);
        _uiRoot.Add<NextStepGuide>(g => g.Next = () => WhoIsNext);
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        _makeupCameraControl.SetCamera(RoleGender.None);
        if (Couple.Count > 0) StartRoutine(Begin());
        _havenInit = true;
    }

    /// <summary>From the view of both, so it must have been seen once.</summary>
    private IEnumerator Begin()
    {
        _isAutoWorking = true;
        yield return null;
        yield return StartRoutine(SelectRole(_curRoleGender));
    }

    protected override void ChangeTo(RoleGender gender)
    {
        _curRoleGender = gender;
        FirstWedding.OtherOneIsMadeUp();
        StartRoutine(SelectRole(gender));
    }

    private IEnumerator SelectRole(RoleGender gender)
    {
        _isAutoWorking = true;
        if (gender != RoleGender.None) ExpectPanel();
        HideTip();
        ShowRoleButtons(false);
        if (Alive(_makeupPopupObj))
        {
            LumoAudio.PlaySound(GameAudioId.dressup_pop_up2_044_048);
            _makeupPopupObj.Hide();
        }
        if (_curPpState != PpState.Middle)
        {
            RoleFaceToCamera();
            yield return new WaitSeconds(0.3);
        }
        if (gender == RoleGender.None)
        {
            _isCoupleSitUp = false;
            yield return new WaitSeconds(_makeupRoleControl.SitUp(false));
        }
        _curPpState = gender == RoleGender.None ? PpState.Middle : PpState.NotMiddle;
        _makeupRoleControl.SetCurRole(gender);
        yield return StartRoutine(MoveCamera());
        _isAutoWorking = false;
        Log.Debug("The change is done!");
        if (_isBackWanted) OnBackButtonClick();
    }

    private IEnumerator MoveCamera()
    {
        var flight = StartRoutine(_makeupCameraControl.MoveCameraByRole(_curRoleGender));
        if (_curRoleGender == RoleGender.None)
        {
            yield return flight;
            ShowRoleButtons(true);
            yield break;
        }
        if (!_isCoupleSitUp)
        {
            _isCoupleSitUp = true;
            // Meanwhile, or the close view would be empty at first.
            yield return new WaitSeconds(_makeupRoleControl.SitUp(true));
        }
        yield return flight;
        if (!_isBackWanted) StartRoutine(ShowPop());
    }

    /// <summary>While both lie there: the first one whose task is open.</summary>
    private SceneObject? WhoIsNext
    {
        get
        {
            if (!_girlButton.Object.ActiveSelf) return null;
            var isHisTurn = !IsOpen(isGirl: true) && IsOpen(isGirl: false);
            return (isHisTurn ? _boyButton : _girlButton).Object;

            bool IsOpen(bool isGirl) => GameTaskManager.GetCurSceneTaskItem(isGirl) is { TaskCompleteState: false };
        }
    }

    private void ShowRoleButtons(bool isShown)
    {
        foreach (var (button, person) in ((RoleTab, LumoRoleEntity?)[])[(_girlButton, CoupleControl.Girl), (_boyButton, CoupleControl.Boy)])
        {
            button.Object.SetActive(isShown && person is not null);
            // With what was changed meanwhile.
            if (isShown) button.Show(person?.Get<CharacterBindInfo>()?.GameRoleDB);
        }
    }

    private IEnumerator ShowPop()
    {
        using (BlockTouch())
        {
            CreatePopupView(_curRoleGender);
            yield return EndOfFrame.Wait;
            // The panel builds itself in its first frame.
            yield return EndOfFrame.Wait;
            yield return Show(_makeupPopupObj!.ShowPanel());
            SetTipPosX(TipX);
            SetTipPosY(InterfaceSpace.Size.X < Narrow ? TipRises : 0);
            ShowTip(_curRoleGender == RoleGender.Female);
        }
    }

    private void CreatePopupView(RoleGender gender)
    {
        _makeupPopupObj = GameMakeupPopupView.Create(gender, _uiRoot);
        _makeupPopupObj._effectControl = _makeupEffectControl;
    }

    public override void OnFrame()
    {
        base.OnFrame();
        Watch(roleControl.CurRole, !_isAutoWorking && Alive(_makeupPopupObj) && _makeupPopupObj.IsDragging, GazeDistance);
    }

    private void RoleFaceToCamera()
    {
        foreach (var person in Couple) Tweens.RotateLocal(person.Object, Vector3.Zero, 0.5);
    }

    /// <summary>While somebody is on the way, it waits for them.</summary>
    protected override void OnBackButtonClick()
    {
        _isBackWanted = _isAutoWorking && _isCoupleSitUp;
        if (_isBackWanted) return;
        if (_isCoupleSitUp) OnRoleClick(RoleGender.None);
        else base.OnBackButtonClick();
    }

    protected override void PlayEnd()
    {
        base.PlayEnd();
        GroupItemStateModel.ClearTempUnlockFlags();
        _makeupRoleControl.PlayEnd();
    }
}

using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>
/// Two people get dressed, one after the other: bride and groom, or their friends. A tap on the one who waits brings them to the wardrobe,
/// with a panel of all that they can wear.
/// </summary>
public sealed class GameDressupSceneManager : TwoRolesSceneBase
{
    private const string SwitchSound = GameAudioId.dressup_pop_up_023_027;

    /// <summary>A ribbon is pulled, or let go.</summary>
    private const string OnSound = GameAudioId.button_click_17, OffSound = GameAudioId.button_click_18;

    /// <summary>Where the bubble's tail ends: right of and above the middle of the person's head, at the edge of all her hair, or of his, in metres.</summary>
    private static readonly Vector3 Head = new(0, 1.28f, 0), BesideHer = new(0.19f, 0.12f, 0), BesideHim = new(0.165f, 0.09f, 0);

    /// <summary>The same height from near, where there is room beside the cheek.</summary>
    private const float BesideCheek = 0.02f;

    /// <summary>From there to the bubble's middle, and the most that it reaches to the right and up: up to the panel and the window's edge.</summary>
    private static readonly Vector2 FromTail = new(62, 36), Free = new(494, 62);

    /// <summary>How far before somebody a thing seems to hang on the finger, in metres.</summary>
    private const float GazeDistance = 0.8f;

    /// <summary>Towards the viewer, a little turned.</summary>
    private static readonly Vector3 ToCamera = new(0, -8, 0);

    [Setting] public DressupRoleControl _dressupRoleControl = null!;
    [Setting] public DressupCameraControl _dressupCameraControl = null!;
    [Setting] public DressupBgControl _dressupBgControl = null!;
    [Setting] public RoleTouch _roleTouch = null!;
    [Setting] public MirrorTwin _mirror = null!;

    /// <summary>Gets the panel.</summary>
    [Setting] public SceneObject _uiRoot = null!;

    /// <summary>Bridesmaid and best man instead of the couple.</summary>
    [Setting] public bool _isSecondaryRole;

    [Setting] public bool _isLongWalk;
    [Setting] public bool _canRotateRole = true;

    [Inject] public GameDressupCategoryBtnClickSignal DressupCategoryBtnClickSignal { get; set; } = null!;
    [Inject] public GameDressupWalkEndSignal WalkEndSignal { get; set; } = null!;
    [Inject] public GameDressupItemBtnClickSignal DressupItemBtnClick { get; set; } = null!;
    [Inject] public GameDressupOnRoleClickSignal OnRoleClickSignal { get; set; } = null!;
    [Inject] public GroupItemStateModel GroupItemStateModel { get; set; } = null!;

    private GameDressupPopupView? _dressupPopupObj;
    private RoutineHandle? _tipMove;

    /// <summary>The camera is near, or will be.</summary>
    private bool _isNear;

    /// <summary>The camera moves, and heads pass where the bubble was. Or only feet are to be seen: nobody is there who could wish.</summary>
    private bool _isTipAway;

    /// <summary>The interface's size when the bubble was placed.</summary>
    private Vector2 _tipPlacedIn;

    private bool IsGirl => _curRoleGender == RoleGender.Female;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(WalkEndSignal, OnWalkEnd);
        Listen(DressupItemBtnClick, OnItemButtonClick);
        Listen(DressupCategoryBtnClickSignal, OnCategoryClick);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (TaskRecordModel.CurSelectTask is null) return;
        _curRoleGender = GenderOf(TaskRecordModel.CurStartTaskItem);
        _dressupBgControl.OnRoleClick(_curRoleGender);
        _dressupRoleControl.Init(_curRoleGender);
        _dressupCameraControl.InitRoleGender(_curRoleGender);
        _mirror.Show(roleControl.CurRole);
        _roleTouch.OnTapped += OnRoleTapped;
        _roleTouch.CanTurn = () => _canRotateRole && !_isAutoWorking;
        ShowPopupView();
        FirstWedding.DressingBegun();
    }

    private void ShowPopupView() => _dressupPopupObj = GameDressupPopupView.Create(_curRoleGender, _uiRoot, _isSecondaryRole);

    /// <summary>Beside the head of whoever wishes, however near the camera is.</summary>
    private void PlaceTip()
    {
        _tipPlacedIn = InterfaceSpace.Size;
        if (roleControl.CurRole?.Transform is not { } person || _taskTip is null) return;
        var beside = IsGirl ? BesideHer : BesideHim;
        if (_isNear) beside.Y = BesideCheek;
        var seen = Camera.Main!.WorldToScreen(person.Position + (Head + beside) * person.WorldScale.Y);
        var place = InterfaceSpace.ToWorld(new Vector2(seen.X, seen.Y)).AsVector2() / InterfaceSpace.Scale + FromTail;
        var most = InterfaceSpace.Size / 2 - Free;
        // Held back by the panel, it would lie on the hair: it goes up instead.
        place.Y += 1.5f * Math.Max(0, place.X - most.X);
        _taskTip.Transform.Position = new Vector3(Vector2.Min(place, most) * InterfaceSpace.Scale, _taskTip.Transform.Position.Z);
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        _dressupBgControl.doors.BeSeen();
        ExpectPanel();
        if (_dressupPopupObj is not null) StartRoutine(roleStateModel.IsFtueFinished ? ShowPop() : ShowGuidePop());
    }

    private IEnumerator ShowPop()
    {
        using var _ = BlockTouch();
        // The panel builds itself in its first frame.
        yield return EndOfFrame.Wait;
        yield return EndOfFrame.Wait;
        yield return Show(_dressupPopupObj!.ShowPanel());
        PlaceTip();
        if (!_isTipAway) ShowTip(IsGirl);
    }

    private IEnumerator ShowGuidePop()
    {
        using (BlockTouch()) yield return Show(_dressupPopupObj!.ShowPanel());
        yield return new WaitSeconds(1);
        if (!_isAutoWorking) _dressupPopupObj.PlayGuide();
    }

    private void OnRoleTapped(RoleGender gender)
    {
        if (gender == _curRoleGender) _mirror.Wink(_isNear);
        else OnRoleClick(gender);
    }

    protected override void ChangeTo(RoleGender gender)
    {
        _isAutoWorking = true;
        Log.Debug("A change begins");
        ExpectPanel();
        _dressupPopupObj?.SwitchGenderHandle();
        _dressupRoleControl.StandStill(false);
        _dressupRoleControl.WearJacket(true);
        FirstWedding.OtherOneDresses(gender);
        _curRoleGender = gender;
        StartRoutine(SelectRole(gender));
        StopRoutine(_tipMove);
        _isNear = _isTipAway = false;
        HideTip();
    }

    private IEnumerator SelectRole(RoleGender gender)
    {
        OnRoleClickSignal.Dispatch(gender);
        if (Alive(_dressupPopupObj))
        {
            _dressupPopupObj.Hide();
            LumoAudio.PlaySound(SwitchSound);
        }
        yield return EndOfFrame.Wait;
        _dressupRoleControl.SetCurRole(gender);
        _mirror.Show(roleControl.CurRole);
        _dressupCameraControl.MoveCameraByRole(gender, _isLongWalk);
        FirstWedding.TakeHandAway();
    }

    public override void OnFrame()
    {
        base.OnFrame();
        var isComing = !_isAutoWorking && Alive(_dressupPopupObj) && _dressupPopupObj.IsDragging;
        Watch(roleControl.CurRole, isComing, GazeDistance);
        if (isComing) _dressupRoleControl.Expect();
        // In a window of another shape the room is seen from somewhere else.
        if (!_isTipAway && !_isAutoWorking && _tipPlacedIn != InterfaceSpace.Size && _tipMove is not { IsEnded: false }) _tipMove = StartRoutine(OnZoomEndSetTipsPos());
    }

    private void OnWalkEnd(PpState state)
    {
        ShowPopupView();
        StartRoutine(ShowPop());
        _isAutoWorking = false;
        Log.Debug("The change is done");
    }

    /// <summary>Something was put on, which sparkles, or taken off.</summary>
    private void OnItemButtonClick(GameDressupItemButton button)
    {
        if (roleControl.CurRole is not { } person) return;
        Tweens.RotateLocal(person.Object, ToCamera, 0.5);
        LumoAudio.PlaySound(button.IsSelect ? OffSound : OnSound);
        if (!button.IsSelect) StartRoutine(PlayEffect(person, button.DressupItemData.id));
    }

    private static IEnumerator PlayEffect(LumoRoleEntity person, string itemId)
    {
        yield return EndOfFrame.Wait;
        yield return null;
        foreach (var renderer in person.Dress.GetDressItem(itemId)?.ItemRenderers ?? []) LumoSkinnedMeshEffect.Create(renderer);
    }

    private void OnCategoryClick(GameDressupCategoryButton button)
    {
        var category = button.DressupCategoryData.CategoryID;
        var isNear = GameDressupPopupView.IsSeenFromNear(category);
        _dressupRoleControl.StandStill(isNear);
        _dressupRoleControl.WearJacket(category != "shirt");
        StopRoutine(_tipMove);
        if (isNear || _isNear)
        {
            _isTipAway = true;
            HideTip();
        }
        _isNear = isNear;
        if (category != GameDressupPopupView.Shoes) _tipMove = StartRoutine(OnZoomEndSetTipsPos());
    }

    private IEnumerator OnZoomEndSetTipsPos()
    {
        yield return new WaitSeconds(1);
        PlaceTip();
        if (!_isTipAway) yield break;
        _isTipAway = false;
        ShowTip(IsGirl);
    }

    protected override void OnBackButtonClick()
    {
        base.OnBackButtonClick();
        FirstWedding.DressingLeft();
    }

    protected override void PlayEnd()
    {
        base.PlayEnd();
        GroupItemStateModel.ClearTempUnlockFlags();
    }

    protected override void cleanUI()
    {
        StopRoutine(_tipMove);
        base.cleanUI();
    }

    protected override void cleanCharacter()
    {
        _dressupRoleControl.WearJacket(true);
        base.cleanCharacter();
    }
}

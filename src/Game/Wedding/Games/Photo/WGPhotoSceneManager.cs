using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>
/// The photograph after the dance: the player chooses who is in it, then a pose. A photographer runs up, everybody holds the pose for the
/// flash, and the picture is theirs for the card.
/// </summary>
public sealed class WGPhotoSceneManager : WeddingGameManager
{
    private const string Opening = "camera@camera_pose_01";
    private const float HiddenY = -200;
    private const double SlideSeconds = 0.3;

    /// <summary>The one place that shows everything from near.</summary>
    private const int WidePlace = 7;
    private const float WideLens = 47, Lens = 35;

    /// <summary>Edges between which people stand at rest, see <see cref="GroupFrame"/>: above what is chosen from, or the floor, and beside the pause.</summary>
    private const float PosesEdge = -0.47f, FloorEdge = -0.85f, HairEdge = 0.8f, PauseEdge = 0.26f;

    /// <summary>Down to there hems and shoes may come, so that a strip of floor lies between them and what is chosen from.</summary>
    private const float HemsEdge = 0.43f;

    /// <summary>While the player is asked and while they choose a pose, people are the picture: only a little air is left above them.</summary>
    private const float AirEdge = 0.92f, AirBeside = 0.05f;

    /// <summary>In a narrow window people are small while he falls: they stand low, below painted paper rather than above empty floor.</summary>
    private const float FloorBeforeFall = 0.2f;

    /// <summary>The highest of raised arms may come to there while people pose, and what a pose of two needs.</summary>
    private const float ArmsEdge = 0.94f;
    private static readonly Vector3 CoupleRoom = new(0.96f, 1.72f, 0);

    /// <summary>Beside the photographer there is none of it: not far from him the painted paper ends.</summary>
    private const float AirBeforePhotographer = 1;

    /// <summary>Of the air above and below friends, the share below their shoes: what wide places cut off a high photograph is floor, not faces.</summary>
    private const float FriendsFloor = 0.82f;

    /// <summary>The same for two, who are cut above their hems, and for two in the air, seen from the third place.</summary>
    private const float CoupleFloor = 0.25f, JumpFloor = 0.65f;
    private const int KissPlace = 2, JumpPlace = 3;

    /// <summary>From the kiss's place the middle of the painted paper would lie behind the bride's head: half a heart would look out of her hair.</summary>
    private const float AsideForKiss = 0.42f;

    /// <summary>By then the first friend stands on the highest step.</summary>
    private const float StepBackSeconds = 0.45f;

    /// <summary>Until the flash, from the moment the finger of the photographer moves.</summary>
    private const double FlashSeconds = 0.1;

    [Setting] public WGPhotoRoleControl m_RoleControl = null!;
    [Setting] public WeddingCameraControl m_CameraControl = null!;
    [Setting] public StudioBackdrops backdrops = null!;

    /// <summary>The poses hang below it. It slides in from below.</summary>
    [Setting] public SceneObject m_UIRoot = null!;
    [Setting] public GameUIScaleButton m_ButtonFinish = null!;
    [Setting] public PhotoSelectTypeView m_SelectTypeView = null!;

    /// <summary>From where photographs are taken, in the order of <see cref="WGPhotoItemData.sortIndex"/>.</summary>
    [Setting] public List<Transform> m_CameraShootPositionArray = [];

    /// <summary>Of the main camera, each with its lens: at rest, while the photographer works, and while bride and groom stand there alone.</summary>
    [Setting] public Transform m_DefaultTrans = null!, m_ShootTrans = null!, coupleView = null!;
    [Setting] public Camera m_MainCamera = null!;

    /// <summary>In metres a second.</summary>
    [Setting] public float camera_move_speed = 1;

    /// <summary>Limits for the seconds of a way of the main camera.</summary>
    [Setting] public float minTime, maxTime = 1;

    private List<WGPhotoItemButton> _poses = [];
    private WGPhotoItemButton? m_SelectButton;
    private WGPhotoItemData m_ItemData = null!;
    private bool m_RoleLoaded, m_InPlay, m_Finish, m_HideRoleFinished, m_FinishButtonShowed;

    /// <summary>Of the place that photographs are taken from; 0 at rest.</summary>
    private int m_CameraIndex;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        InitButtons();
        InitRole();
    }

    private void InitButtons()
    {
        m_UIRoot.Transform.LocalPosition = m_UIRoot.Transform.LocalPosition with { Y = HiddenY };
        m_ButtonFinish.OnClickEvent += OnFinishClick;
        m_ButtonFinish.Hide();
        _poses = m_UIRoot.GetAllInChildren<WGPhotoItemButton>(includeInactive: true);
        m_SelectTypeView.OnCloseAction = OnTypeSelected;
        m_SelectTypeView.Object.SetActive(false);
        m_SelectTypeView.Object.Add<NextStepGuide>(g => g.Next = () => m_SelectTypeView.m_ButtonRoot.GetInChildren<PhotoSelectTypeItem>()?.Object);
        m_UIRoot.Add<NextStepGuide>(g => g.Next = () => NextStep);
    }

    /// <summary>Once a photograph is taken, to the card.</summary>
    private SceneObject? NextStep => m_InPlay || m_Finish || m_UIRoot.Transform.LocalPosition.Y < -1 ? null
        : m_ButtonFinish.Object.ActiveInHierarchy ? m_ButtonFinish.Object
        : _poses.Find(static p => p.Object.ActiveInHierarchy)?.Object;

    private void InitRole()
    {
        if (m_RoleLoaded) return;
        m_RoleLoaded = true;
        m_RoleControl.LoadRole();
    }

    protected override void OnGameStart()
    {
        InitRole();
        backdrops.ShowNext();
        m_RoleControl.Arrange(CrowdShape, backdrops.Shade);
        m_RoleControl.LoadAnimator(WGPhotoType.Type_06);
        StartRoutine(WaitForGameStart());
        base.OnGameStart();
    }

    private IEnumerator WaitForGameStart()
    {
        m_RoleControl.PlayReady();
        yield return m_CameraControl.WaitForPlay(Opening);
        m_CameraControl.Stop();
        ShowAboveCards();
        m_RoleControl.HideCamreaman(true);
        if (Choices.Count == 0) m_SelectTypeView.Show();
        else OnTypeSelected((PhotoType)Choices[0]);
        if (Choices.Count > 1) OnSelectButtonClick(_poses[Choices[1]]);
    }

    private void OnTypeSelected(PhotoType type)
    {
        if (Choices.Count == 0) KeepChoices((int)type);
        foreach (var pose in _poses)
        {
            pose.OnClickAction = OnSelectButtonClick;
            pose.Object.SetActive(WGPhotoConfig.KindOf(pose.ButtonData!.type) == type);
        }
        ShowUI();
        if (Choices.Count < 2) ShowChosen(type);
    }

    /// <summary>What was chosen is to be seen before there is a pose, above what there is to choose from: for a couple the friends go.</summary>
    private void ShowChosen(PhotoType type)
    {
        if (type == PhotoType.Double) StartRoutine(m_RoleControl.MakeRoomFor(WGPhotoType.Type_02));
        ShowAboveCards();
    }

    private void ShowAboveCards() =>
        ShowPeople(new GroupFrame(PosesEdge, AirEdge, m_MainCamera.Aspect - AirBeside) { Depth = HemsEdge }.AddHems(m_RoleControl.Shown.Select(static p => p.Object)));

    private void ShowUI()
    {
        m_SelectButton?.SetSelect(false);
        m_SelectButton?.SetDisable();
        SlideTo(0);
    }

    private void HideUI() => SlideTo(HiddenY);

    private void SlideTo(float y)
    {
        Tweens.Cancel(m_UIRoot);
        Tweens.MoveLocalY(m_UIRoot, y, SlideSeconds);
    }

    private void OnSelectButtonClick(WGPhotoItemButton button)
    {
        if (m_InPlay || m_Finish) return;
        m_SelectButton = button;
        button.SetSelect(true);
        KeepChoices((int)WGPhotoConfig.KindOf(button.ButtonData!.type), _poses.IndexOf(button));
        Play(button.ButtonData);
    }

    private void Play(WGPhotoItemData pose)
    {
        m_ItemData = pose;
        HideUI();
        StartRoutine(PlayPhotoAction());
    }

    private IEnumerator PlayPhotoAction()
    {
        m_InPlay = true;
        if (WGPhotoConfig.KindOf(m_ItemData.type) == PhotoType.Friends) StepBack();
        else if (m_RoleControl.Shown.Count == 2) MoveCamera(m_ItemData.sortIndex); // with the poses: without them two would stand above bare floor
        yield return m_RoleControl.MakeRoomFor(m_ItemData.type);
        m_RoleControl.LoadAnimator(m_ItemData.type);
        yield return new WaitSeconds(0.3);
        MoveCamera(m_ItemData.sortIndex);
        yield return new WaitSeconds(0.1);
        m_RoleControl.ShowCameraman(m_ItemData.GetShootTime() + FlashSeconds);
        PlayShoot(m_ItemData.GetShootTime());
        Tweens.Call(m_ItemData.GetShootTime(), m_RoleControl.flash.Play, m_RoleControl.flash);
        yield return m_RoleControl.Play(GetAnimationName());
        MoveDefault();
        yield return m_RoleControl.PlayFall();
        m_RoleControl.HideCamreaman(true);
        yield return new WaitSeconds(0.4);
        m_InPlay = false;
        SetGameFinish();
    }

    private string GetAnimationName() => $"photopose_{WGPhotoConfig.GetAnimationString(m_ItemData.type)}_{m_ItemData.index.Padded(3)}";

    /// <summary>Friends are going to pop up on high steps: nobody does so with their head above the picture.</summary>
    private void StepBack()
    {
        backdrops.Widen(true, StepBackSeconds);
        MoveMainCamera(m_DefaultTrans, PlaceFor(m_DefaultTrans.Object, FramePosing(m_RoleControl.RoomFor(m_ItemData.type))), StepBackSeconds);
    }

    /// <param name="room">Of the pose, to both sides and up.</param>
    /// <param name="roomLeft">See <see cref="GroupFrame.RoomLeft"/>.</param>
    private GroupFrame FramePosing(Vector3 room, float roomLeft = 0.5f) =>
        new GroupFrame(FloorEdge, ArmsEdge) { RoomBelow = 0.1f, RoomLeft = roomLeft }.AddRoom(m_RoleControl.m_MainPalace.Transform.Position, room);

    /// <summary>The photographer's camera takes its place, the main one looks over his shoulder.</summary>
    private void MoveCamera(int camera_index)
    {
        if (camera_index == m_CameraIndex) return;
        m_CameraIndex = camera_index;
        var (camera, place) = (m_ShootCamera.Transform, m_CameraShootPositionArray[camera_index - 1]);
        (camera.Position, camera.Rotation) = (place.Position, place.Rotation);
        m_ShootCamera.FieldOfView = camera_index == WidePlace ? WideLens : Lens;
        var (view, room) = WGPhotoConfig.KindOf(m_ItemData.type) == PhotoType.Double ? (coupleView, CoupleRoom) : (m_ShootTrans, m_RoleControl.RoomFor(m_ItemData.type));
        backdrops.Widen(true, StepBackSeconds);
        MoveMainCamera(view, PlaceFor(view.Object, FramePosing(room, AirBeforePhotographer).Add(m_RoleControl.PostFace, WGPhotoRoleControl.PostRoom)));
    }

    protected override void Aim()
    {
        m_RoleControl.StepOut();
        backdrops.Fit(isPhotographed: true, m_ItemData.sortIndex == KissPlace ? AsideForKiss : 0);
        if (WGPhotoConfig.KindOf(m_ItemData.type) == PhotoType.Friends)
            FrameCrowd(m_RoleControl.Shown, GroupFrame.Bust, FriendsFloor);
        else if (m_ItemData.sortIndex == JumpPlace) FramePose(m_RoleControl.Shown, GroupFrame.Half, JumpFloor, isWhole: true);
        else FramePose(m_RoleControl.Shown, GroupFrame.Half, CoupleFloor, isWhole: false);
        m_RoleControl.LookInto(m_ShootCamera.Transform.Position);
    }

    protected override void Release()
    {
        backdrops.Fit(isPhotographed: false);
        m_RoleControl.LookBack();
    }

    /// <summary>Everybody is to be seen, and the photographer's fall beside them.</summary>
    private void MoveDefault()
    {
        ShowPeople(new GroupFrame(FloorEdge, HairEdge, m_MainCamera.Aspect - PauseEdge) { RoomBelow = FloorBeforeFall }
            .AddRoom(WGPhotoRoleControl.FallMiddle, WGPhotoRoleControl.FallRoom).Add(WGPhotoRoleControl.LampHood));
        backdrops.Widen(false, maxTime);
    }

    /// <param name="frame">Of those who stand there now.</param>
    private void ShowPeople(GroupFrame frame)
    {
        m_CameraIndex = 0;
        frame.Add(m_RoleControl.Shown.Select(static p => p.Object), GroupFrame.Whole);
        MoveMainCamera(m_DefaultTrans, PlaceFor(m_DefaultTrans.Object, frame));
    }

    private void MoveMainCamera(Transform to, Vector3 place, float mostSeconds = float.MaxValue)
    {
        var camera = m_MainCamera.Object;
        Tweens.Cancel(camera);
        var seconds = Math.Min(mostSeconds, Math.Clamp(Vector3.Distance(camera.Transform.Position, place) / camera_move_speed, minTime, maxTime));
        Tweens.Move(camera, place, seconds).With(Ease.OutSine);
        Tweens.Rotate(camera, to.Euler, seconds).With(Ease.OutSine);
        if (to.Object.Get<VirtualCamera>() is { } view)
            Tweens.Value(m_MainCamera.FieldOfView, view.FieldOfView, seconds, lens => m_MainCamera.FieldOfView = lens, camera).With(Ease.OutSine);
    }

    private void OnFinishClick(LumoUINormalButton button) => SetGameFinish();

    private void SetGameFinish()
    {
        if (m_Finish || m_InBack) return;
        m_Finish = true;
        m_ButtonFinish.Hide();
        StartRoutine(EditCard());
    }

    protected override void HideParty()
    {
        base.HideParty();
        m_RoleControl.Clear();
    }

    /// <summary>The card is not edited after all.</summary>
    public void SetFinishedDisabel()
    {
        m_ButtonFinish.Hide();
        m_Finish = false;
    }

    /// <summary>The photographer has done his work.</summary>
    public void HidePhotoRole()
    {
        if (m_HideRoleFinished) return;
        m_HideRoleFinished = true;
        m_RoleControl.RemovePhotographer();
    }

    /// <summary>For players who have enough photographs.</summary>
    public void ShowFinishButton()
    {
        if (m_FinishButtonShowed) return;
        m_FinishButtonShowed = true;
        m_ButtonFinish.PlayWithEffect();
    }
}

using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>
/// The photograph after the dance: the player chooses who is in it, then a pose. A photographer runs up, everybody holds the pose for the
/// flash, and the picture is theirs for the card.
/// </summary>
public sealed partial class WGPhotoSceneManager : WeddingGameManager
{
    private const string Opening = "camera@camera_pose_01";
    private const float HiddenY = -200;
    private const double SlideSeconds = 0.3;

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

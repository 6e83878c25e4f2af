using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>What shows over a dance: how far it is, the pause, and a shutter for the player's own photographs.</summary>
public sealed class VowstepUIControl : GameBackView
{
    public const string TemplatePath = "vowstep_UI";

    /// <summary>Photographs for one dance.</summary>
    public const int SHOOT_MAXCOUNT = 9;

    private const double HintDelay = 2, HintSeconds = 2.5;

    /// <summary>From the shutter's middle: the hand comes over the bare floor, since guests stand above the shutter.</summary>
    private static readonly Vector2 Fingertip = new(-60, 24);

    private SimpleClickGuide? _clickGuide;
    private bool _isClickedTakePhoto;

    [Setting] public LumoUINormalButton m_ButtonPause = null!;
    [Setting] public ContestProcessControl m_ProcessControl = null!;
    [Setting] public CardEditShootControl m_ShootControl = null!;
    [Setting] public CardEditShootButton m_ShootButton = null!;
    [Setting] public GameCountdownControl m_Countdown = null!;
    [Setting] public PhotoPile pile = null!;

    [Inject] public GameRoleStateModel GameRoleStateModel { get; set; } = null!;
    [Inject] public WeddingSceneData m_SceneData { get; set; } = null!;

    /// <summary>How many the player may still take; the scene takes the rest by itself.</summary>
    public int m_ShootCount => SHOOT_MAXCOUNT - (m_SceneData.textureList?.Count ?? 0);

    /// <summary>One more is taken.</summary>
    public Action? OnPhotograph { get; set; }

    public ContestProcessControl Process => m_ProcessControl;

    public CardEditShootControl ShootControl => m_ShootControl;

    public static VowstepUIControl Create(SceneObject parent) => LumoLoad.Instantiate<VowstepUIControl>(TemplatePath, parent, TransStayOption.Local)!;

    /// <summary>It hides until the dance begins.</summary>
    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_ShootButton.OnClickEvent += TakeShoot;
        m_ButtonPause.OnClickEvent += OnPauseButtonClick;
        m_ShootControl.Init();
        m_ShootControl.SetShootCamera(Camera.Main!);
        m_ShootButton.Init();
        Object.SetActive(false);
    }

    /// <summary>A routine; the shutter is there when it ends. Photographs from before an interruption lie in the corner again.</summary>
    public IEnumerator PlayCountdown()
    {
        m_ShootButton.SetCount(m_ShootCount);
        m_SceneData.textureList?.ForEach(pile.Add);
        yield return m_Countdown.Play();
        m_ShootButton.Show();
    }

    public void TakeShoot(LumoUINormalButton button)
    {
        if (m_ShootControl.InPlay) return;
        StartRoutine(m_ShootControl.Play(OnShot));
        _isClickedTakePhoto = true;
        HideGuide();
    }

    private void OnShot()
    {
        m_ShootButton.SetCount(m_ShootCount);
        if (m_SceneData.textureList is [.., var photo]) pile.Add(photo);
        OnPhotograph?.Invoke();
    }

    public void OnPauseButtonClick(LumoUINormalButton button) => OnBackButtonClick();

    protected override void OnBackButtonClick()
    {
        if (GameRoleStateModel.IsFtueFinished) WeddingPausePopup.Create();
        else WeddingPausePopup.CreateGuide();
    }

    /// <summary>Shows a new player the shutter, once in their life.</summary>
    public void ShowGuide()
    {
        if (GameRoleStateModel.IsWeddingPhotoGuided) return;
        StartRoutine(TakePhotoGuide());
        CompleteTakePhotoFlag();
    }

    /// <summary>A routine. Who has taken a photograph already needs no hint.</summary>
    public IEnumerator TakePhotoGuide()
    {
        yield return new WaitSeconds(HintDelay);
        if (_isClickedTakePhoto) yield break;
        _clickGuide ??= SimpleClickGuide.Create(m_ShootButton.Object);
        _clickGuide.PointAt(m_ShootButton.Object);
        HandReach.Hold(_clickGuide.hand.Object, m_ShootButton.Transform.Position, -Vector2.UnitX);
        _clickGuide.hand.Object.Rect!.AnchoredPosition += Fingertip;
        yield return new WaitSeconds(HintSeconds);
        HideGuide();
    }

    public void HideGuide()
    {
        if (_clickGuide is not null) SceneObject.Destroy(_clickGuide.Object);
        _clickGuide = null;
        CompleteTakePhotoFlag();
    }

    public void CompleteTakePhotoFlag()
    {
        if (GameRoleStateModel.IsWeddingPhotoGuided) return;
        GameRoleStateModel.IsWeddingPhotoGuided = true;
        GameRoleStateModel.PublicSave();
    }
}

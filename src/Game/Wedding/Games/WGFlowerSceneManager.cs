using System.Collections;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>
/// The bouquet toss: three, two, one, the bride throws over her head, time slows, and a wreath closes. Touched in time, the planner catches
/// the flowers; otherwise a bridesmaid does, after they have landed on somebody's hair.
/// </summary>
public sealed partial class WGFlowerSceneManager : WeddingGameManager
{
    private const double BannerSeconds = 4.5;

    /// <summary>From the catch, high in the air, until she stands again and is seen close up.</summary>
    private const double LandSeconds = 0.25;

    [Setting] public WGFlowerRoleControl m_RoleControl = null!;
    [Setting] public GameCountdownControl m_Countdown = null!;
    [Setting] public WGFlowerPlayButton m_PlayButton = null!;
    [Setting] public LumoUINormalButton? m_FinishButton;

    /// <summary>Praise for the planner's catch, and for everybody else's.</summary>
    [Setting] public SceneObject m_Good = null!, m_Bad = null!;

    private SceneObject m_PlayButtonRoot = null!;
    private GLDFlowerItemData m_GLDItemData = null!;
    private FlowerResult m_Result;
    private bool m_RoleLoaded, m_InWaitResult;

    protected override bool IsMomentGood => !m_RoleControl.IsInAir && !m_RoleControl.IsCatcherHidden;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_PlayButtonRoot = m_PlayButton.Object.Parent!;
        m_PlayButton.OnClickAction = OnTouch;
        foreach (var o in (SceneObject?[])[m_PlayButtonRoot, m_FinishButton?.Object, m_Good, m_Bad]) o?.SetActive(false);
        m_FinishButton?.OnClickEvent += OnFinishClick;
        m_GLDItemData = GLDFlowerConfigData.GetItemData(roleStateModel.HasCaughtBouquet ? SaveModule.ScheduleData.CurDayNum : 1);
        LoadRole();
    }

    private void LoadRole()
    {
        if (m_RoleLoaded) return;
        m_RoleLoaded = true;
        m_RoleControl.LoadRole();
    }

    protected override void OnGameStart()
    {
        LoadRole();
        m_RoleControl.PlayStandby();
        LookAtEverybody();
        StartRoutine(IEPlayGame());
        base.OnGameStart();
    }

    private IEnumerator IEPlayGame()
    {
        m_PlayButton.SetTime(m_GLDItemData.buttonTime);
        m_Countdown.SetStayTime(m_GLDItemData.minTime);
        var lesson = roleStateModel.HasCaughtBouquet ? null : StartRoutine(Teach());
        yield return m_Countdown.Play();
        StopRoutine(lesson);
        EndLesson();

        LumoAudio.PlaySound(Stage.GameAudioId.cheering_and_clapps);
        AnnounceWreath();
        Tweens.Call(RingSeconds, ShowFlowerButton, this);
        var start = Time.RealNow;
        PlayShoot();
        yield return m_RoleControl.PlayReady();
        Log.Debug($"The throw took {(int)(Time.RealNow - start)} s");
        // With few frames a second slow motion begins late, and the throw would end before the wreath has closed.
        while (m_InWaitResult && m_PlayButtonRoot.ActiveSelf) yield return null;
        if (m_InWaitResult) SetPlayResult(FlowerResult.Good);
        while (m_RoleControl.IsSwinging) yield return null;
        var view = LookAtRow();
        if (m_Result == FlowerResult.Good)
            yield return m_RoleControl.PlayHat(star => LookAtHat(view, star));
        var (wait, seconds) = m_Result == FlowerResult.Good ? FromFriend : FromBride;
        Tweens.Call(wait, () => FollowFlowers(view, seconds), this);
        yield return m_RoleControl.PlayEnd();
        Tweens.Call(LandSeconds, () => LookAtCatch(view), this);

        var banner = m_Result == FlowerResult.Perfect ? m_Good : m_Bad;
        var size = banner.Transform.LocalScale;
        banner.Transform.LocalScale = size * 0.7f;
        banner.SetActive(true);
        Tweens.Scale(banner, size, 0.5).With(Ease.InOutBack);
        yield return new WaitSeconds(BannerSeconds);
        banner.SetActive(false);
        yield return EditCard();
    }

    private void PlayShoot() => PlayShoot(Chance.One(JsonMapper.FromJson<List<double>>(Resources.Load<TextResource>("flower_time")!.Text)!));

    private void SetPlayResult(FlowerResult result)
    {
        if (!m_InWaitResult) return;
        (m_Result, m_InWaitResult) = (result, false);
        // Whoever has missed may try again.
        if (result == FlowerResult.Perfect) KeepChoices((int)result);
        m_RoleControl.ReachOut();
        m_RoleControl.SetResule(result);
        m_PlayButtonRoot.SetActive(false);
        KeepPace();
        if (result == FlowerResult.Perfect && !roleStateModel.HasCaughtBouquet)
        {
            roleStateModel.HasCaughtBouquet = true;
            roleStateModel.PublicSave();
        }
    }

    private void OnFinishClick(LumoUINormalButton button) => SaveAndBack();

    /// <summary>Whatever ends the game, nobody else is slow after it.</summary>
    public override void OnDestroyed()
    {
        base.OnDestroyed();
        if (m_InWaitResult) Time.Scale = 1;
    }
}

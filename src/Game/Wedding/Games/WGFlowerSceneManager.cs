using System.Collections;
using System.Numerics;
using Engine;
using Lumora.App;

namespace Game.Wedding;

/// <summary>
/// The bouquet toss: three, two, one, the bride throws over her head, time slows, and a wreath closes. Touched in time, the planner catches
/// the flowers; otherwise a bridesmaid does, after they have landed on somebody's hair.
/// </summary>
public sealed class WGFlowerSceneManager : WeddingGameManager
{
    /// <summary>From the beginning of the throw until time slows: just before the flowers leave her hands.</summary>
    private const double RingSeconds = 1.8333334;

    private const float SlowMotion = 0.1f;
    private const double BannerSeconds = 4.5;

    /// <summary>Short, for a photograph may be due at once.</summary>
    private const double CloseUpSeconds = 0.45;

    /// <summary>At which the camera looks when flowers come down on somebody.</summary>
    private const float JumpHeight = 1.45f;

    /// <summary>With the flowers in hand, the camera comes nearer, and down to the face.</summary>
    private static readonly Vector3 CloseUp = new(0, -0.26f, -0.95f);

    [Setting] public WGFlowerRoleControl m_RoleControl = null!;
    [Setting] public GameCountdownControl m_Countdown = null!;
    [Setting] public WGFlowerPlayButton m_PlayButton = null!;
    [Setting] public LumoUINormalButton? m_FinishButton;

    /// <summary>Praise for the planner's catch, and for everybody else's.</summary>
    [Setting] public SceneObject m_Good = null!, m_Bad = null!;

    /// <summary>What a touch sets off where the wreath was, in time and too early.</summary>
    [Setting] public SceneObject hit = null!, miss = null!;

    private SceneObject m_PlayButtonRoot = null!;
    private GLDFlowerItemData m_GLDItemData = null!;
    private FlowerResult m_Result;
    private bool m_RoleLoaded, m_InWaitResult;

    protected override bool IsMomentGood => !m_RoleControl.IsInAir;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        m_PlayButtonRoot = m_PlayButton.Object.Parent!;
        m_PlayButton.OnClickAction = OnTouch;
        foreach (var o in (SceneObject?[])[m_PlayButtonRoot, m_FinishButton?.Object, m_Good, m_Bad, hit, miss]) o?.SetActive(false);
        m_FinishButton?.OnClickEvent += OnFinishClick;
        m_GLDItemData = GLDFlowerConfigData.GetItemData(SaveModule.ScheduleData.CurDayNum);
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
        StartRoutine(IEPlayGame());
        base.OnGameStart();
    }

    private IEnumerator IEPlayGame()
    {
        m_PlayButton.SetTime(m_GLDItemData.buttonTime);
        m_Countdown.SetStayTime(m_GLDItemData.minTime);
        yield return m_Countdown.Play();

        LumoAudio.PlaySound(Stage.GameAudioId.cheering_and_clapps);
        Tweens.Call(RingSeconds, ShowFlowerButton, this);
        var start = Time.RealNow;
        PlayShoot();
        yield return m_RoleControl.PlayReady();
        Log.Debug($"The throw took {(int)(Time.RealNow - start)} s");
        // With few frames a second slow motion begins late, and the throw would end before the wreath has closed.
        while (m_InWaitResult && m_PlayButtonRoot.ActiveSelf) yield return null;
        if (m_InWaitResult) SetPlayResult(FlowerResult.Good);
        if (m_Result == FlowerResult.Good)
        {
            LookAt("flight", m_RoleControl.HatWearer);
            yield return m_RoleControl.PlayHat();
        }
        var view = LookAt("catch", m_RoleControl.Catcher);
        yield return m_RoleControl.PlayEnd();
        Tweens.Move(view, view.Transform.Position + Vector3.Transform(CloseUp, view.Transform.Rotation), CloseUpSeconds).With(Ease.OutSine);

        var banner = m_Result == FlowerResult.Perfect ? m_Good : m_Bad;
        var size = banner.Transform.LocalScale;
        banner.Transform.LocalScale = size * 0.7f;
        banner.SetActive(true);
        Tweens.Scale(banner, size, 0.5).With(Ease.InOutBack);
        yield return new WaitSeconds(BannerSeconds);
        banner.SetActive(false);
        yield return EditCard();
    }

    /// <summary>From before the bride, who would be in the way. Gives the view.</summary>
    private SceneObject LookAt(string name, SceneObject? person)
    {
        var view = room.FindBelow($"camera {name}")!;
        var eye = room.FindBelow("camera catch")!.Transform.Position;
        if (person is not null) view.Transform.LookFrom(eye, person.Transform.Position + new Vector3(0, JumpHeight, 0));
        Look(name);
        return view;
    }

    private void PlayShoot() => PlayShoot(Chance.One(JsonMapper.FromJson<List<double>>(Resources.Load<TextResource>("flower_time")!.Text)!));

    private void ShowFlowerButton()
    {
        if (m_InBack) return;
        m_PlayButtonRoot.Transform.LocalPosition = new Vector3(Chance.Next(-300, 300), Chance.Next(-200, 200), 0);
        m_PlayButtonRoot.SetActive(true);
        m_InWaitResult = true;
        KeepPace();
        StartRoutine(m_PlayButton.PlayAnimation(KeepPace));
    }

    /// <summary>The world is slow while the wreath is there. A pause may begin and end meanwhile.</summary>
    private void KeepPace()
    {
        if (Time.Scale > 0) Time.Scale = m_PlayButtonRoot.ActiveSelf && !m_InBack ? SlowMotion : 1;
    }

    public override void OnFrame()
    {
        if (m_InWaitResult) KeepPace();
    }

    /// <summary>The wreath is gone in the same frame; something takes its place for a moment.</summary>
    private void OnTouch(FlowerResult result)
    {
        if (m_InWaitResult) Answer(result == FlowerResult.Perfect);
        SetPlayResult(result);
    }

    private void Answer(bool isHit)
    {
        var answer = isHit ? hit : miss;
        answer.Transform.LocalPosition = m_PlayButtonRoot.Transform.LocalPosition;
        answer.SetActive(true);
        if (isHit)
        {
            var ring = answer.GetInChildren<Image>()!;
            Tweens.Scale(ring.Object, new Vector3(1.25f), 0.35).With(Ease.OutBack);
            Tweens.Fade(ring, 0, 0.4).After(0.3);
        }
        else
        {
            Tweens.MoveLocalY(answer, -700, 0.8).With(Ease.InBack);
            Tweens.RotateLocal(answer, new Vector3(0, 0, 100), 0.8).With(Ease.InSine);
        }
    }

    private void SetPlayResult(FlowerResult result)
    {
        if (!m_InWaitResult) return;
        (m_Result, m_InWaitResult) = (result, false);
        m_RoleControl.SetResule(result);
        m_PlayButtonRoot.SetActive(false);
        KeepPace();
    }

    private void OnFinishClick(LumoUINormalButton button) => SaveAndBack();

    /// <summary>Whatever ends the game, nobody else is slow after it.</summary>
    public override void OnDestroyed()
    {
        base.OnDestroyed();
        if (m_InWaitResult) Time.Scale = 1;
    }
}

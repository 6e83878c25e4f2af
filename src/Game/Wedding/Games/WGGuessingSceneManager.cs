using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>
/// The cake smash: the player chooses a hand for the bride, the groom's hand is left to chance, and who loses gets a piece of cake in the
/// face. After a draw they feed each other.
/// </summary>
public sealed partial class WGGuessingSceneManager : WeddingGameManager
{
    /// <summary>Of the hands to choose from, out of sight below the screen and above its edge.</summary>
    private const float HiddenY = -133, ShownY = 150;

    private const float TitleAwayY = 500;
    private const double SlideSeconds = 0.3, BannerSeconds = 0.5;

    /// <summary>Degrees by which the hands to choose from wave to both sides.</summary>
    private const float Wave = 6;

    /// <summary>By which the camera sinks while somebody chooses: the cake's foot shows above the hands. Before and after it heads need the room.</summary>
    private const float ChoiceDepth = 0.17f;
    private const double MoveSeconds = 0.7;

    /// <summary>By which the camera stands back until the title is gone: hair, title, cake and the hands to choose from share the picture.</summary>
    private const float TitleDistance = 0.6f;

    /// <summary>By which it stands back and rises while hands fight above the heads, and then a ribbon hangs there: a leap for joy stays clear of it.</summary>
    private const float PraiseDistance = 0.26f, PraiseHeight = 0.15f;

    /// <summary>
    /// Of that ribbon, between the awning and the heads: gold shows on the blue there. Whoever wins has jumped for joy before. In a narrow window,
    /// which shows more above and below, it hangs lower.
    /// </summary>
    private const float PraiseY = 214;
    private const double HintDelay = 2, HintSeconds = 2.5;

    [Inject] public FTUEStorySignal FTUEStorySignal { get; set; } = null!;

    /// <summary>The bride's hand.</summary>
    [Setting] public WGGPlayButton m_PlayButton = null!;

    /// <summary>The groom's.</summary>
    [Setting] public WGGPlayButton m_ButtonRandom = null!;

    /// <summary>Holds the hands to choose from.</summary>
    [Setting] public SceneObject m_ButtonRoot = null!;
    [Setting] public WGGRoleControl m_RoleControl = null!;
    [Setting] public GameUIScaleButton? m_CompleteButton;

    [Setting] public SceneObject m_IamgeDraw = null!, m_ImageWin = null!;
    [Setting] public SceneObject m_Tittle = null!;

    /// <summary>What the hint for a new player taps.</summary>
    [Setting] public SceneObject _targetTrans = null!;
    [Setting] public CreamOnGlass glass = null!;
    [Setting] public HandFight fight = null!;

    private WGGuessingType m_LeftType, m_RightType;
    private SceneObject? m_SelectButton;
    private SimpleClickGuide? _clickGuide;
    private bool m_InPlay, _isClickedGuessing;
    private Vector3 _eye;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        InitButtons();
        var view = View("main").Transform;
        _eye = view.Position;
        // Cameras look against their Forward.
        view.Position += TitleDistance * view.Forward - ChoiceDepth / 2 * Vector3.UnitY;
        m_ButtonRoot.Add<NextStepGuide>(g => g.Next = () => m_InPlay || _clickGuide is not null || m_ButtonRoot.Transform.LocalPosition.Y < ShownY - 1 ? null : _targetTrans);
        (m_RoleControl.OnTake, m_RoleControl.OnHit) = (LookAtFaces, glass.Play);
        m_ButtonRandom.OnRoll = m_RoleControl.KeepPace;
        fight.OnWin = () => m_RoleControl.React(GetResult(m_LeftType, m_RightType));
    }

    private void InitButtons()
    {
        m_CompleteButton?.Hide();
        m_CompleteButton?.OnClickEvent += OnFinishClick;
        m_ButtonRoot.Transform.LocalPosition = m_ButtonRoot.Transform.LocalPosition with { Y = HiddenY };
        foreach (var hidden in (SceneObject[])[m_Tittle, m_IamgeDraw, m_ImageWin, m_PlayButton.Object, m_ButtonRandom.Object]) hidden.SetActive(false);
        foreach (var hand in Hands)
        {
            hand.OnClickAction += hers => Choose(hers, GetRandomType());
            // Each at its own pace, as hands of a class that all know the answer.
            hand.Transform.LocalEuler = new Vector3(0, 0, -Wave);
            Tweens.RotateLocal(hand.Object, new Vector3(0, 0, Wave), Chance.Between(0.45f, 0.6f)).With(Ease.InOutSine).PingPong();
        }
    }

    protected override void OnGameStart()
    {
        ShowUI();
        base.OnGameStart();
    }

    private void ShowUI()
    {
        if (m_SelectButton is { } chosen)
        {
            chosen.Transform.LocalScale = Vector3.One;
            chosen.SetActive(true);
        }
        Slide(ShownY).OnComplete(BeginChoice);
        StartRoutine(ShowTittle());
    }

    private void BeginChoice()
    {
        if (Choices is [var hers, var his] && Hands.Find(h => (int)h.ButtonData == hers) is { } hand) Choose(hand, (WGGuessingType)his);
        else ShowGuide();
    }

    private List<WGGuessingItemButtom> Hands => m_ButtonRoot.GetAllInChildren<WGGuessingItemButtom>(includeInactive: true);

    private void HideUI()
    {
        Slide(HiddenY);
        MoveTo(_eye);
    }

    private void MoveTo(Vector3 eye)
    {
        var view = View("main");
        Tweens.Cancel(view);
        Tweens.Move(view, eye, MoveSeconds).With(Ease.InOutSine);
    }

    private Tween Slide(float y)
    {
        Tweens.Cancel(m_ButtonRoot);
        return Tweens.MoveLocalY(m_ButtonRoot, y, SlideSeconds);
    }

    private IEnumerator ShowTittle()
    {
        yield return new WaitSeconds(0.3);
        m_Tittle.Transform.LocalScale = new Vector3(0.6f);
        m_Tittle.SetActive(true);
        Tweens.Scale(m_Tittle, Vector3.One, 0.6).With(Ease.InOutBack);
        yield return new WaitSeconds(1.6);
        Tweens.MoveLocalY(m_Tittle, TitleAwayY, 0.4);
        if (!m_InPlay) MoveTo(_eye - ChoiceDepth * Vector3.UnitY);
        if (!roleStateModel.IsFtueFinished && !_isClickedGuessing) FTUEStorySignal.Dispatch(FtueStoryStep.FtueStory_guessing);
    }

    /// <summary>Sooner than for others who hesitate, but once in a player's life, and not in their first wedding.</summary>
    private void ShowGuide()
    {
        if (roleStateModel.IsGuessingGuided || !roleStateModel.IsFtueFinished) return;
        StartRoutine(GuessingGuide());
        CompleteTakePhotoFlag();
    }

    private IEnumerator GuessingGuide()
    {
        Log.Debug("A hint is due for whoever doesn't choose");
        yield return new WaitSeconds(HintDelay);
        Log.Debug($"A hand is chosen: {_isClickedGuessing}");
        if (_isClickedGuessing) yield break;
        _clickGuide ??= SimpleClickGuide.Create(_targetTrans);
        _clickGuide.PointAt(_targetTrans);
        yield return new WaitSeconds(HintSeconds);
        HideGuide();
    }

    private void HideGuide()
    {
        if (_clickGuide is not null) SceneObject.Destroy(_clickGuide.Object);
        _clickGuide = null;
        if (roleStateModel.IsFtueFinished) CompleteTakePhotoFlag();
    }

    private void CompleteTakePhotoFlag()
    {
        if (roleStateModel.IsGuessingGuided) return;
        roleStateModel.IsGuessingGuided = true;
        roleStateModel.PublicSave();
    }

    private void Choose(WGGuessingItemButtom hers, WGGuessingType his)
    {
        if (m_InPlay) return;
        (m_RightType, m_LeftType, m_SelectButton) = (hers.ButtonData, his, hers.Object);
        KeepChoices((int)m_RightType, (int)m_LeftType);
        HideUI();
        StartRoutine(Play());
        FTUEStorySignal.Dispatch(FtueStoryStep.Non);
        _isClickedGuessing = true;
        HideGuide();
    }

    private static WGGuessingType GetRandomType() => Chance.One([WGGuessingType.Scissors, WGGuessingType.Rock, WGGuessingType.Paper]);

    private IEnumerator Play()
    {
        m_InPlay = true;
        m_SelectButton!.SetActive(false);
        m_SelectButton.Transform.LocalScale = Vector3.One;
        m_PlayButton.SetSprite(m_RightType);
        m_PlayButton.Object.SetActive(true);
        m_PlayButton.Move(m_SelectButton);
        m_RoleControl.Strike(m_RightType, m_LeftType);
        yield return new WaitSeconds(0.2);
        m_ButtonRandom.Show();
        yield return new WaitSeconds(0.3);
        yield return m_ButtonRandom.PlayRandom(m_LeftType);
        yield return new WaitSeconds(0.5);
        var result = GetResult(m_LeftType, m_RightType);
        MoveTo(_eye + PraiseDistance * View("main").Transform.Forward + PraiseHeight * Vector3.UnitY);
        yield return fight.Play(result);

        m_PlayButton.Hide();
        m_ButtonRandom.Hide();
        yield return new WaitSeconds(WGGPlayButton.HideSeconds);
        PlayShoot(result);
        PlayResultUI(result);
        yield return m_RoleControl.PlayResult(result);
        yield return EditCard();
    }

    protected override void HideParty()
    {
        base.HideParty();
        m_RoleControl.HideCake();
    }

    public static WGGuessingResult GetResult(WGGuessingType left, WGGuessingType right) => (left, right) switch
    {
        _ when left == right => WGGuessingResult.Draw,
        (WGGuessingType.Scissors, WGGuessingType.Paper) or (WGGuessingType.Paper, WGGuessingType.Rock) or (WGGuessingType.Rock, WGGuessingType.Scissors) =>
            WGGuessingResult.Left,
        _ => WGGuessingResult.Right,
    };

    private void PlayShoot(WGGuessingResult result)
    {
        var moments = JsonMapper.FromJson<List<List<double>>>(Resources.Load<TextResource>("guessing_time")!.Text)!;
        PlayShoot(Chance.One(moments[result switch { WGGuessingResult.Left => 0, WGGuessingResult.Draw => 1, _ => 2 }]));
    }

    private void PlayResultUI(WGGuessingResult result)
    {
        var banner = result == WGGuessingResult.Draw ? m_IamgeDraw : m_ImageWin;
        var lens = View("main").Get<VirtualCamera>()!.FieldOfView;
        var widened = Camera.Main!.HalfHeightThrough(lens) / MathF.Tan(float.DegreesToRadians(lens / 2));
        banner.Transform.LocalPosition = new Vector3(0, PraiseY / widened, 0);
        if (result != WGGuessingResult.Draw) HandFight.Celebrate(banner);
        banner.Transform.LocalScale = new Vector3(0.7f);
        banner.SetActive(true);
        Tweens.Scale(banner, Vector3.One, 0.3).With(Ease.InOutBack).OnComplete(() => Tweens.Call(BannerSeconds, () =>
        {
            banner.SetActive(false);
            MoveTo(_eye);
        }, this));
    }

    private void OnFinishClick(LumoUINormalButton button) => SaveAndBack();
}

using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Bride and groom behind their cake: they wait, throw, get it in the face, and find it good.</summary>
public sealed partial class WGGRoleControl : GameView
{
    private const string Win = "game_cake_win", Lose = "game_cake_lose", Eat = "game_eatcake";

    /// <summary>Named after who throws: the bride, the groom.</summary>
    private const string BrideThrows = "game_cake_01", GroomThrows = "game_cake_02";

    /// <summary>Shares of those clips at which the cake hits.</summary>
    private const float GroomHit = 31 / 90f, BrideHit = 25 / 90f;

    /// <summary>Three strikes, and then the hand shows its sign.</summary>
    private const string Rock = "game_cake_rock", Paper = "game_cake_paper", Scissors = "game_cake_scissors";

    /// <summary>Seconds of those clips: the strikes, and from the last one on until fingers are stretched.</summary>
    private const float StrikesFrom = 0.5f, StrikesTo = 1.8f, StretchSeconds = 0.08f;

    /// <summary>Shapes of the cream on a face: it runs down, and shrinks from its edges until nothing is left.</summary>
    private const int Runs = 0, Goes = 1;

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;
    [Inject] public WeddingSceneData SceneData { get; set; } = null!;

    /// <summary>Both stand here; their clips keep them apart.</summary>
    [Setting] public SceneObject m_RolePalace = null!;

    /// <summary>The cake on the counter, and the pieces that come from it.</summary>
    [Setting] public SceneObject m_CakeRoot = null!;

    /// <summary>The piece that is thrown.</summary>
    [Setting] public Animator m_CakeAnimator = null!;

    /// <summary>The pieces with which they feed each other.</summary>
    [Setting] public AnimationPlayer m_CakeEatAnimation = null!;

    /// <summary>Cream on a whole face. It stays below this scene and goes with it, whatever becomes of the couple.</summary>
    [Setting] public SceneObject m_GirlMask = null!, m_BoyMask = null!;

    /// <summary>What a bite leaves on the nose and beside the mouth.</summary>
    [Setting] public SceneObject girlTaste = null!, boyTaste = null!;

    /// <summary>The pieces with which they feed each other, hers first, before and after a bite.</summary>
    [Setting] public List<SceneObject> whole = [], bitten = [];

    [Setting] public StrikingHand girlHand = null!, boyHand = null!;

    /// <summary>The bride's answer to a throw.</summary>
    [Setting] public CreamDab dab = null!;

    /// <summary>Of the piece that is thrown.</summary>
    [Setting] public List<CakeCrumb> crumbs = [];

    /// <summary>Of the groom's free hand.</summary>
    [Setting] public PalmShadow palm = null!;

    /// <summary>What of a thrown piece hits hair and clothes.</summary>
    [Setting] public List<CreamDab> blobs = [];

    /// <summary>Where the wedding's own cake stands.</summary>
    [Setting] public SceneObject cakePlace = null!;

    /// <summary>Of all pieces: it is that of the wedding's cake.</summary>
    [Setting] public List<Renderer> icing = [];

    private WeddingCakeControl? _cake;
    private LumoRoleEntity? m_LeftRole, m_RightRole;
    private SkinnedRenderer m_GirlFace = null!, m_BoyFace = null!;
    private float maskLength_Left, maskLength_Right;
    private WGGuessingType _hers, _his;
    private Color _swirl;
    private RoutineHandle? _reaction;

    public IEnumerable<LumoRoleEntity> Couple => new[] { m_LeftRole, m_RightRole }.OfType<LumoRoleEntity>();

    /// <summary>Somebody takes a piece of cake; what comes of it is worth a nearer look.</summary>
    public Action<WGGuessingResult>? OnTake { get; set; }

    /// <summary>It has arrived in a face: 0 for the left one, 1 for the right one.</summary>
    public Action<int>? OnHit { get; set; }

    /// <summary>After the scene has hidden them.</summary>
    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        InitRole();
    }

    private void InitRole()
    {
        (m_LeftRole, m_RightRole) = (CoupleControl.Boy, CoupleControl.Girl);
        m_GirlFace = Dress(m_RightRole, "cake_girl_animator", m_GirlMask, girlTaste, girlHand);
        m_BoyFace = Dress(m_LeftRole, "cake_boy_animator", m_BoyMask, boyTaste, boyHand);
        (palm.Hand, palm.Fingers) = (m_LeftRole?.Object.FindBelow("Hand_Right")?.Transform, m_LeftRole?.Object.FindBelow("Fingers_Right")?.Transform);
        blobs.ForEach(static b => b.Object.SetActive(false));
        crumbs.ForEach(static c => c.Object.SetActive(false));
        foreach (var hidden in (SceneObject[])[girlTaste, boyTaste, dab.Object, m_CakeAnimator.Object, m_CakeEatAnimation.Object]) hidden.SetActive(false);
        if (SceneData.cake is { } design) _cake = WeddingCakeControl.CreateOnStand(design, cakePlace);
        icing.ForEach(i => _cake?.Ice(i));
        _swirl = _cake?.Swirl ?? WeddingCakeControl.Pink;
        InitMaskEvent();
    }

    private SkinnedRenderer Dress(LumoRoleEntity? person, string clips, SceneObject mask, SceneObject taste, StrikingHand hand)
    {
        this.Place(person, m_RolePalace);
        person?.Animation.SetAnimatorController(clips);
        person?.Animation.Play("game_cake_standby");
        foreach (var worn in (SceneObject[])[mask, taste]) person?.Dress.RebindModelBone(worn);
        if (person is not null) hand.PutOn(person);
        person?.Animation.CrossEnable = true;
        var cream = mask.GetInChildren<SkinnedRenderer>(includeInactive: true)!;
        if (person is not null) CreamShade.Below(cream, person, Goes);
        return cream;
    }

    private void InitMaskEvent()
    {
        Show(m_GirlFace, false);
        Show(m_BoyFace, false);
        maskLength_Left = LengthOf(m_RightRole, BrideThrows) * GroomHit;
        maskLength_Right = LengthOf(m_RightRole, GroomThrows) * BrideHit;
    }

    private static float LengthOf(LumoRoleEntity? person, string clip) => person?.Animation.animator.GetClipLength(clip) ?? 0;

    /// <summary>Rock, paper, scissors! <see cref="KeepPace"/> leads them on.</summary>
    public void Strike(WGGuessingType hers, WGGuessingType his)
    {
        (_hers, _his) = (hers, his);
        m_RightRole?.Animation.Play(ClipOf(hers));
        m_LeftRole?.Animation.Play(ClipOf(his));
    }

    private static string ClipOf(WGGuessingType sign) =>
        sign switch { WGGuessingType.Paper => Paper, WGGuessingType.Scissors => Scissors, _ => Rock };

    /// <summary>The last strike falls with the last card, however long they roll.</summary>
    /// <param name="share">Of the cards' way.</param>
    /// <param name="next">The same after so many seconds.</param>
    /// <param name="seconds">Until the next card.</param>
    public void KeepPace(float share, float next, double seconds)
    {
        foreach (var person in Couple)
        {
            var animator = person.Animation.animator;
            var now = animator.NormalizedTime * animator.CurrentState?.Clip.Length ?? 0;
            animator.Speed = share < 1 ? Math.Max(0, (float)((float.Lerp(StrikesFrom, StrikesTo, next) - now) / seconds)) : 1;
        }
        if (share >= 1) Tweens.Call(StretchSeconds, () => ShowSigns(true), this);
    }

    private void ShowSigns(bool areShown)
    {
        girlHand.Present(areShown);
        boyHand.Present(areShown);
        girlHand.IsScissors = areShown && _hers == WGGuessingType.Scissors;
        boyHand.IsScissors = areShown && _his == WGGuessingType.Scissors;
    }

    /// <summary>One hand is better: one of them leaps for joy, and the other one can't believe it.</summary>
    public void React(WGGuessingResult result)
    {
        var (winner, loser) = result == WGGuessingResult.Right ? (m_RightRole, m_LeftRole) : (m_LeftRole, m_RightRole);
        ShowSigns(false);
        LumoAudio.PlaySound(GameAudioId.win_09);
        winner?.Animation.Play(Win);
        if (loser is not null) _reaction = StartRoutine(loser.Animation.StartPlay(Lose));
    }

    /// <summary>Also what of it is on their faces, and the shadow of a hand that has gone with them.</summary>
    public void HideCake()
    {
        blobs.ForEach(static b => b.Object.SetActive(false));
        crumbs.ForEach(static c => c.Object.SetActive(false));
        foreach (var cake in (SceneObject[])[m_CakeRoot, m_GirlMask, m_BoyMask, girlTaste, boyTaste, dab.Object, palm.Object]) cake.SetActive(false);
    }
}

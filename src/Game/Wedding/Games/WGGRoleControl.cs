using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Bride and groom behind their cake: they wait, throw, get it in the face, and find it good.</summary>
public sealed class WGGRoleControl : GameView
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

    private const int SolidQueue = 2000, ClearQueue = 3000;

    private const double EffectDelay = 0.5, LickDelay = 1.5, RunSeconds = 1.7, GoSeconds = 0.45;

    /// <summary>Of <see cref="Eat"/>: when they take their pieces, when he bites, and when she does.</summary>
    private const double TakeSeconds = 1.7, HisBiteSeconds = 3, BiteSeconds = 3.7;

    /// <summary>Of a throw: when the piece leaves the cake.</summary>
    private const double SnatchSeconds = 0.33;

    /// <summary>Of the groom's throw: when the bride has cream on her finger, and when he has it on his nose.</summary>
    private const double ScoopSeconds = 3.3, DabSeconds = 3.75;

    /// <summary>Degrees from the cake's front to where each of them takes a slice: on their own side, and in sight.</summary>
    private const float SliceSide = 56;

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

    /// <summary>A routine that ends when everybody has had enough cake.</summary>
    public IEnumerator PlayResult(WGGuessingResult result)
    {
        ShowSigns(false);
        yield return result switch
        {
            WGGuessingResult.Right => PlayRightWin(),
            WGGuessingResult.Left => PlayLeftWin(),
            _ => PlayDraw(),
        };
        yield return new WaitSeconds(result switch { WGGuessingResult.Right => 1.3, WGGuessingResult.Left => 0.8, _ => 0.2 });
    }

    /// <summary>They feed each other, and both keep cream on their noses.</summary>
    private IEnumerator PlayDraw()
    {
        LumoLoad.Instantiate("guessing_draw_effect", Object, TransStayOption.Local);
        LumoAudio.PlaySound(GameAudioId.rock_paper_sccisors_draw);
        m_LeftRole?.Animation.Play(Eat);
        m_RightRole?.Animation.Play(Eat);
        var pieces = m_CakeEatAnimation[Eat]!;
        Tweens.Call(TakeSeconds, () =>
        {
            _cake?.TakeSlice(0, count: 2);
            // Until now they are a part of it.
            pieces.Time = TakeSeconds;
            m_CakeEatAnimation.Object.SetActive(true);
            m_CakeEatAnimation.Play(Eat);
            OnTake?.Invoke(WGGuessingResult.Draw);
        }, this);
        bitten.ForEach(static b => b.SetActive(false));
        Tweens.Call(HisBiteSeconds, () => Bite(0, boyTaste), this);
        Tweens.Call(BiteSeconds, () =>
        {
            LumoAudio.PlaySound(GameAudioId.eat_055);
            Bite(1, girlTaste);
        }, this);
        yield return new WaitSeconds(pieces.Length);
        // Until a photograph covers the picture, what is left of them stays in their hands.
        foreach (var rest in bitten) rest.Transform.SetParent(m_CakeRoot.Transform);
        m_CakeEatAnimation.Object.SetActive(false);
    }

    private void Bite(int piece, SceneObject taste)
    {
        whole[piece].SetActive(false);
        bitten[piece].SetActive(true);
        taste.SetActive(true);
    }

    /// <summary>Also what of it is on their faces, and the shadow of a hand that has gone with them.</summary>
    public void HideCake()
    {
        blobs.ForEach(static b => b.Object.SetActive(false));
        crumbs.ForEach(static c => c.Object.SetActive(false));
        foreach (var cake in (SceneObject[])[m_CakeRoot, m_GirlMask, m_BoyMask, girlTaste, boyTaste, dab.Object, palm.Object]) cake.SetActive(false);
    }

    private IEnumerator PlayLeftWin() =>
        PlayThrow(WGGuessingResult.Left, m_LeftRole, m_RightRole, m_GirlFace, GroomThrows, "guessing_effect_left", maskLength_Right, 1.2);

    private IEnumerator PlayRightWin() =>
        PlayThrow(WGGuessingResult.Right, m_RightRole, m_LeftRole, m_BoyFace, BrideThrows, "guessing_effect_right", maskLength_Left, 1);

    /// <param name="result">Who throws.</param>
    /// <param name="winner">Of the same side.</param>
    /// <param name="loser">The other one.</param>
    /// <param name="face">The loser's cream.</param>
    /// <param name="clip">Of both people and of the cake.</param>
    /// <param name="effect">The splash.</param>
    /// <param name="hit">Seconds of the clip after which the cake arrives.</param>
    /// <param name="rest">Seconds before the clip's end when the face is clean again.</param>
    private IEnumerator PlayThrow(
        WGGuessingResult result, LumoRoleEntity? winner, LumoRoleEntity? loser, SkinnedRenderer face, string clip, string effect, float hit, double rest)
    {
        // What React began.
        yield return _reaction;
        OnTake?.Invoke(result);
        Tweens.Call(SnatchSeconds, () =>
        {
            _cake?.TakeSlice(result == WGGuessingResult.Right ? SliceSide : -SliceSide);
            // Until now it is a part of it.
            m_CakeAnimator.Object.SetActive(true);
            m_CakeAnimator.Play(clip, (float)SnatchSeconds / m_CakeAnimator.GetClipLength(clip));
        }, this);
        winner?.Animation.Play(clip);
        loser?.Animation.Play(clip);
        Tweens.Call(EffectDelay, () => Splash(effect), this);
        Tweens.Call(hit, () => Smear(face, loser), this);
        Tweens.Call(hit + LickDelay, static () => LumoAudio.PlaySound(GameAudioId.lick_cake_016), this);
        if (result == WGGuessingResult.Left)
        {
            Tweens.Call(ScoopSeconds, () => dab.Scoop(loser), this);
            Tweens.Call(DabSeconds, () => dab.PutOnNose(winner), this);
        }
        yield return new WaitSeconds(LengthOf(loser, clip) - rest);
        LumoAudio.PlaySound(GameAudioId.player_turn_animation_019);
        foreach (var blob in blobs) Tweens.Scale(blob.Object, Vector3.Zero, GoSeconds).With(Ease.InBack);
        // Where cream fades, a face looks old and wrinkled.
        Tweens.Value(0, 100, GoSeconds, share => face.SetShape(Goes, share), this).With(Ease.InOutSine);
        Tweens.Call(GoSeconds, () => Show(face, false), this);
        m_CakeAnimator.Object.SetActive(false);
    }

    /// <summary>Cream is solid: its heaps hide each other from any side.</summary>
    private static void Show(SkinnedRenderer cream, bool isShown) =>
        (cream.Material!.Color, cream.Material.Queue) = isShown ? (Color.White, SolidQueue) : (Color.Clear, ClearQueue);

    private void Splash(string effect)
    {
        if (LumoLoad.Instantiate(effect, Object, TransStayOption.Local)?.GetInChildren<ParticleSystem>() is { } drops)
            drops.Emitter = drops.Emitter with { Colors = [.. drops.Emitter.Colors, SwirledCream.Whip(_swirl)] };
    }

    /// <summary>All at once, and then it runs down, but not below a headscarf. What is left of the cake trembles.</summary>
    private void Smear(SkinnedRenderer face, LumoRoleEntity? loser)
    {
        Show(face, true);
        CakeCrumb.Burst(crumbs, loser, face == m_GirlFace ? 1 : -1);
        if (loser is not null) CreamDab.Splatter(blobs, loser, face == m_GirlFace ? 1 : -1);
        LumoAudio.PlaySound(GameAudioId.throw_cake_015);
        if (loser?.Dress.GetDressItemsByCategory("hair") is not [{ ItemHolder.overNeck: > 0 }, ..])
            Tweens.Value(0, 100, RunSeconds, share => face.SetShape(Runs, share), this).With(Ease.InOutSine);
        m_CakeRoot.Transform.LocalScale = new Vector3(1.09f, 1, 1.09f);
        Tweens.Scale(m_CakeRoot, Vector3.One, 0.9).With(Ease.OutElastic);
        OnHit?.Invoke(face == m_GirlFace ? 1 : 0);
    }
}

using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>The bride, and behind her back those who hope for her bouquet: the designer, for whom the player catches, and four bridesmaids.</summary>
public sealed partial class WGFlowerRoleControl : GameView
{
    private const string Win = "flower_win", Out = "flower_out", Jump = "flower_out_jump", Reach = "flower_pose", Ready = "flower_ready", Fun = "flower_fun";

    /// <summary>The bride's.</summary>
    private const string Standby = "flower_standby", Throwing = "flower_throw";

    /// <summary>Seconds in which she begins to tease her friends, and in which she throws after all.</summary>
    private const float TeaseFade = 0.3f, ThrowFade = 0.1f;

    /// <summary>Of the throw: when she swings the flowers for the last time.</summary>
    private const float LastSwing = 1.62f;

    /// <summary>The designer has left her apron in the office.</summary>
    private const string PartyDress = "designer_dress_party";

    /// <summary>Of a catch: when the hand closes.</summary>
    private const float CatchSeconds = 0.6f;

    /// <summary>Of the throw: when the flowers leave the bride's hands, and when some who can't wait jump for them.</summary>
    private const double ThrowSeconds = 2, JumpSeconds = 1.2333333;

    /// <summary>So many bridesmaids, the first ones, have somebody on each side. The flowers that the player misses land on one of them.</summary>
    private const int BesideDesigner = 2;

    /// <summary>Where a head has its face, and how far from it blossoms leave it free.</summary>
    private static readonly Vector3 Face = new(0, 0.14f, 0.04f);

    private const float HiddenBy = 0.24f;

    /// <summary>Of whoever has the flowers: what rays shine around, and where confetti comes from behind her.</summary>
    private static readonly Vector3 Chin = new(0, 1.3f, 0), Above = new(0, 2.9f, -1.85f);

    /// <summary>Rays rise behind hedge and house like those of the sun: on the lawn they would end in a line.</summary>
    private const float BehindHouse = -13.7f;

    /// <summary>Where a hem and the tips of shoes are.</summary>
    private static readonly Vector3 BelowHips = new(0, -0.9f, 0.07f);

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;
    [Inject] public TaskRecordModel TaskModule { get; set; } = null!;

    [Setting] public WGFlowerControl m_Flower = null!;
    [Setting] public SceneObject m_MainPalace = null!;
    [Setting] public SceneObject m_DesignPalace = null!;

    /// <summary>One for each bridesmaid.</summary>
    [Setting] public List<SceneObject> m_RolePalace = [];

    /// <summary>Marks the catching hand; its parent stands where the catcher stands.</summary>
    [Setting] public SceneObject m_End = null!;

    /// <summary>For whoever has caught the flowers, and for the player's catch.</summary>
    [Setting] public ParticleSystem rays = null!, confetti = null!;

    private LumoRoleEntity? m_Girl, m_Designer, m_WinRole, _under, _thrower;
    private bool m_InPlay, _isWorn;
    private double _throwStart;
    private readonly List<Gaze> _eyes = [];

    public List<LumoRoleEntity> girlList { get; } = [];

    public LumoRoleEntity? Bride => m_Girl;

    /// <summary>Who gets the flowers.</summary>
    public SceneObject? Catcher => m_WinRole?.Object;

    /// <summary>From the beginning of a throw until the flowers are caught.</summary>
    public bool IsInAir => m_InPlay;

    /// <summary>On their way from above the hair to the belly the flowers hide the face for a moment.</summary>
    public bool IsCatcherHidden =>
        m_WinRole?.Body.GetBone(LumoRoleBoneID.Head)?.ToWorld(Face) - m_Flower.Blossoms is { } way && new Vector2(way.X, way.Y).Length() < HiddenBy;

    /// <summary>While time is slow for the flowers, those who wait for them hop on as ever, and the bride teases them.</summary>
    public bool IsRowLively
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var person in Everybody) person.Animation.animator.IgnoresTimeScale = value;
            Tease(value);
        }
    }

    /// <summary>The flowers are still in the bride's hands.</summary>
    public bool IsSwinging => Time.Now < _throwStart + ThrowSeconds;

    /// <summary>The middle of each head, the bride's too.</summary>
    public IEnumerable<Vector3> Heads => Everybody.Append(m_Girl).Select(static p => p?.Body.GetBone(LumoRoleBoneID.Head)?.Position).OfType<Vector3>();

    /// <summary>But the bride.</summary>
    public IEnumerable<LumoRoleEntity> Everybody => girlList.Append(m_Designer).OfType<LumoRoleEntity>();

    /// <summary>The wedding lends its bridesmaids; without a wedding there are new ones.</summary>
    public void LoadRole()
    {
        m_Flower.LoadFlower(TaskModule.CurSelectTask?.BouquetIndex ?? 0);
        girlList.Clear();
        CoupleControl.Boy?.Object.SetActive(false);
        m_Girl = CoupleControl.Girl;
        this.Place(m_Girl, m_MainPalace);
        m_Girl?.Animation.SetAnimatorController("girl_flower_animator");
        if (m_Girl is not null) StandBeforeFriends(m_Girl);
        m_Designer = CoupleControl.CreateOtherRole(GameRoleID.Designer, m_DesignPalace);
        m_Designer?.Animation.SetAnimatorController("designer_flower_animator");
        m_Designer?.Dress.Queue.Wear([PartyDress]);
        var friends = MixHair(SceneObject.FindFirst<WeddingRoleControl>()?.girlList ?? []);
        for (var i = 0; i < m_RolePalace.Count; i++)
        {
            var maid = friends.ElementAtOrDefault(i);
            if (maid is not null) this.Place(maid, m_RolePalace[i]);
            else maid = CoupleControl.CreateRanomRoleEntity(GameRoleID.Bridesmaid, m_RolePalace[i]);
            if (maid is null) continue;
            maid.Animation.SetAnimatorController($"BM{(i + 1).Padded(3)}_flower_animator");
            girlList.Add(maid);
        }
        StandOut();
        foreach (var person in Everybody)
        {
            person.Animation.CrossEnable = true;
            StandOnLawn(person);
        }
    }

    /// <summary>Everybody is there and waits for the throw.</summary>
    public void PlayStandby()
    {
        foreach (var person in Everybody) person.Object.SetActive(true);
        m_Girl?.Animation.Play(Standby);
        // Never twice the same picture: each is somewhere else in what she does.
        foreach (var person in Everybody) person.Animation.Play(new QVAnimationData(Ready) { normalizedTime = Chance.Share() });
    }

    /// <summary>A routine that ends when the flowers leave the bride's hands.</summary>
    public IEnumerator PlayReady()
    {
        m_InPlay = true;
        Tweens.Call(ThrowSeconds, static () => LumoAudio.PlaySound(GameAudioId.throw_flowers), this);
        return Throw();
    }

    /// <summary>The flowers are about to leave the bride's hands: all arms go up.</summary>
    public void ReachOut()
    {
        foreach (var person in Everybody) PlayThenCheer(person, Reach, Ready);
    }

    private IEnumerator Throw()
    {
        m_Flower.Init();
        _eyes.Clear();
        _thrower = null;
        foreach (var person in Everybody.Append(m_Girl).OfType<LumoRoleEntity>()) _eyes.Add(person.Object.GetOrAdd<Gaze>());
        _throwStart = Time.Now;
        PlayThenCheer(m_Girl, Throwing, "flower_clap");
        return m_Flower.FlowerAnimator.WaitForPlay("flower");
    }

    /// <summary>The bride swings her flowers and looks round at her friends, or throws them after all.</summary>
    private void Tease(bool begins)
    {
        if (m_Girl is not { Animation.animator: var bride } || HandOf(m_Girl) is not { } hand) return;
        bride.IgnoresTimeScale = begins;
        if (begins)
        {
            m_Flower.StayIn(hand.Object);
            bride.FadeTo(Standby, TeaseFade);
        }
        else if (bride.GetClipLength(Throwing) is > 0 and var length)
        {
            _throwStart = Time.Now - LastSwing;
            bride.FadeTo(Throwing, ThrowFade, LastSwing / length);
        }
    }

    /// <summary>
    /// All eyes follow the flowers, and look at them in somebody else's hand. Whoever wears them looks up by herself, and the bride looks at
    /// her friends until they fly.
    /// </summary>
    public override void OnFrame()
    {
        var flying = m_InPlay && !_isWorn && !IsRowLively && Time.Now > _throwStart + LookUpSeconds;
        foreach (var eyes in _eyes)
        {
            var isBride = eyes.Object == Bride?.Object;
            var looksAway = eyes.Object == Catcher && !m_InPlay || _isWorn && eyes.Object == _thrower?.Object || isBride && IsSwinging;
            // From her place before the row the bride looks right at them; later she stands among her friends.
            var isInRow = !isBride || _thrower is not null;
            eyes.Target = looksAway ? null : flying && isInRow ? SeenFrom(eyes.Transform) : m_Flower.Place;
            eyes.Eagerness = flying && isInRow ? Eager : Vector2.One;
        }
    }

    /// <summary>Chooses who catches.</summary>
    public void SetResule(FlowerResult result)
    {
        m_WinRole = result == FlowerResult.Perfect || girlList.Count == 0 ? m_Designer : Chance.One(girlList);
        _under = girlList.GetRange(0, Math.Min(BesideDesigner, girlList.Count)).FindAll(g => g != m_WinRole) is { Count: > 0 } others ? Chance.One(others) : null;
        if (m_WinRole is null) return;
        var (place, catcher) = (m_End.Parent!.Transform, m_WinRole.Transform);
        (place.Position, place.Rotation) = (catcher.Position, catcher.Rotation);
        // The next step of the animation poses her as she is again.
        m_WinRole.Animation.animator.Sample(Win, CatchSeconds);
        if (HandOf(m_WinRole) is { } hand) (m_End.Transform.Position, m_End.Transform.Rotation) = (hand.Position, hand.Rotation);
    }

    /// <summary>A routine: the flowers fly and are caught.</summary>
    public IEnumerator PlayEnd()
    {
        yield return FlyAndCatch();
        LumoAudio.PlaySound(GameAudioId.catch_flowers);
        LumoAudio.PlaySound(GameAudioId.cheering_and_clapps);
    }

    private IEnumerator FlyAndCatch()
    {
        var flight = m_WinRole is { } winner ? GatherAround(winner, () => FlyTo(winner.Transform)) : m_Flower.PlayThrow(m_End);
        yield return new WaitSeconds(flight - CatchSeconds);
        foreach (var person in Everybody)
        {
            if (person == m_WinRole) PlayThenCheer(person, Win, "flower_wave");
            else if (person != _thrower) PlayThenCheer(person, Out, "flower_cheer");
        }
        yield return new WaitSeconds(CatchSeconds);
        if (m_WinRole is not null && HandOf(m_WinRole) is { } hand) m_Flower.SetEnd(hand);
        m_InPlay = false;
        Celebrate();
    }

    private double FlyTo(Transform winner)
    {
        var place = m_End.Parent!.Transform;
        (place.Position, place.Rotation) = (winner.Position, winner.Rotation);
        return m_Flower.PlayThrow(m_End, LetSomebodyMiss());
    }

    private void Celebrate()
    {
        if (m_WinRole?.Transform is not { } winner || Camera.Main is not { } camera) return;
        ShineBehindCatcher(camera.Transform.Position);
        rays.Play();
        if (m_WinRole != m_Designer) return;
        confetti.Transform.Position = winner.ToWorld(Above);
        confetti.Play();
    }

    /// <param name="person">None: nothing happens.</param>
    /// <param name="clip">Plays once.</param>
    /// <param name="cheer">Goes on for ever.</param>
    private static void PlayThenCheer(LumoRoleEntity? person, string clip, string cheer) => person?.Animation.PlayList([new(clip), new(cheer)]);

    private static Transform? HandOf(LumoRoleEntity person) => person.Body.GetBone(LumoRoleBoneID.Hand_Right);

    /// <summary>The whole toss at once, unless one is going on.</summary>
    public void PlayFlower(FlowerResult result, Action? finishAction = null)
    {
        if (!m_InPlay) StartRoutine(Play(result, finishAction));
    }

    private IEnumerator Play(FlowerResult result, Action? finishAction)
    {
        m_InPlay = true;
        SetResule(result);
        StartRoutine(PlayoneyJump());
        yield return Throw();
        yield return FlyAndCatch();
        Log.Debug("Play");
        finishAction?.Invoke();
    }

    /// <summary>A routine: one or two can't wait.</summary>
    public IEnumerator PlayoneyJump()
    {
        yield return new WaitSeconds(JumpSeconds);
        foreach (var person in GetJumpList()) person.Animation.animator.Play(Jump);
    }

    public List<LumoRoleEntity> GetJumpList()
    {
        List<LumoRoleEntity> all = [.. Everybody];
        var ids = new LumoRandomIdGenerator(all.Count);
        return [.. Enumerable.Range(0, Math.Min(all.Count, Chance.Next(1, 3))).Select(_ => all[ids.RandomId()])];
    }
}

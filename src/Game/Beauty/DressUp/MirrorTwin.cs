using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Beauty;

/// <summary>
/// The round mirror is a hole, behind which whoever is dressed stands once more, in the same clothes, left and right exchanged, and does the
/// same. It hangs behind them, so it shows the back of whoever looks at the child.
/// When either is tapped, they turn to the mirror, out of which the reflection winks.
/// </summary>
public sealed class MirrorTwin : GameView
{
    private const string Winking = "du_wink";

    private const double TurnSeconds = 0.3, WinkSeconds = 1.1;

    /// <summary>In degrees, from the child: the reflection's back, and its face while it winks, half to the child and half to the person.</summary>
    private const float Away = 180, Winked = -20;

    /// <summary>How far somebody turns to see their reflection, in degrees.</summary>
    private const float ToMirror = 84;

    private static readonly Vector3 Exchanged = new(-1, 1, 1);

    private readonly Dictionary<LumoRoleEntity, LumoRoleEntity> _twins = [];
    private LumoRoleEntity? _person, _twin;

    /// <summary>Of the person, and what the reflection holds.</summary>
    private SceneObject? _flowers, _flowersInMirror;

    /// <summary>From the child, in degrees, if the person didn't turn.</summary>
    private float _turnedAway = Away;

    /// <summary>Ends a wink.</summary>
    private Tween? _wink;

    private bool _isWinking;

    /// <summary>Behind her mirror and behind his.</summary>
    [Setting] public SceneObject girlSpot = null!;
    [Setting] public SceneObject boySpot = null!;

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;
    [Inject] public GameDressupItemBtnClickSignal DressupItemBtnClick { get; set; } = null!;
    [Inject] public DressupTools DressupTools { get; set; } = null!;

    protected override void AddListeners() => Listen(DressupItemBtnClick, _ => DressAlike());

    public void Show(LumoRoleEntity? person)
    {
        if (person == _person) return;
        LetGo();
        _person = person;
        if (person?.Get<CharacterBindInfo>() is not { } info) return;
        _twin = _twins.GetValueOrDefault(person) ?? CoupleControl.CreateRoleEntity(info.GameRoleDB, info.RoleId == GameRoleID.Girl ? girlSpot : boySpot, isBasicDress: false);
        if (_twin is null) return;
        _twins[person] = _twin;
        _twin.Object.SetActive(true);
        RoleTouch.InitPlayerCollider(_twin);
        var clips = _twin.Animation;
        (clips.SoundEnable, clips.AutoSwitchEnable) = (false, false);
        person.Animation.OnPlayAnimation += Follow;
        if (person.Animation.CurrAnimData is { } clip) clips.Play(clip);
        DressAlike();
    }

    /// <param name="isSeenFromNear">Nobody turns away from a camera that looks at what they wear.</param>
    public void Wink(bool isSeenFromNear)
    {
        if (_isWinking || _person is not { } person || _twin is not { } twin) return;
        _isWinking = true;
        LumoAudio.PlaySound(GameAudioId._10bubble_020);
        var clip = AnimationConfig.Get($"{(twin.RoleHolder.id == nameof(GameRoleID.Girl) ? "player01" : "player02")}@{Winking}");
        twin.Animation.Play(clip);
        if (!isSeenFromNear)
        {
            person.Animation.Play(clip);
            Turn(person, ToMirror);
        }
        TurnTo(isSeenFromNear ? Winked : Winked + ToMirror);
        _wink = Tweens.Call(TurnSeconds + WinkSeconds, LookAway, this);
    }

    private static void Turn(LumoRoleEntity person, float degrees)
    {
        Tweens.Cancel(person.Object);
        Tweens.RotateLocal(person.Object, new Vector3(0, degrees, 0), TurnSeconds).With(Ease.InOutSine);
    }

    private Tween TurnTo(float turnedAway) => Tweens.Value(_turnedAway, turnedAway, TurnSeconds, degrees => _turnedAway = degrees, this).With(Ease.InOutSine);

    private void LookAway()
    {
        _wink?.Cancel();
        _wink = null;
        if (_person is not null) Turn(_person, 0);
        TurnTo(Away).OnComplete(BeReflectionAgain);
    }

    private void BeReflectionAgain()
    {
        _isWinking = false;
        if (_person?.Animation.CurrAnimData is { } clip) Follow(clip);
    }

    /// <summary>Whatever the person does next ends a wink.</summary>
    private void Follow(QVAnimationData clip)
    {
        if (!_isWinking) _twin?.Animation.Play(clip);
        else if (_wink is not null && clip.AnimName != Winking) LookAway();
    }

    private void DressAlike()
    {
        if (_person is null || _twin is not { } twin) return;
        var worn = _person.Dress.GetAllDressIds();
        twin.Dress.Queue.Wear(worn);
        twin.Dress.Queue.TakeOff([.. twin.Dress.GetAllDressIds().Except(worn)], () => GameCoupleControl.FitTogether(twin));
    }

    /// <summary>Turned to one side by a finger, the reflection turns to the other.</summary>
    public override void OnFrame()
    {
        if (_person is null || _twin is null) return;
        _twin.Transform.LocalRotation = Angles.FromEuler(new Vector3(0, _turnedAway, 0)) * Quaternion.Inverse(_person.Transform.LocalRotation);
        _twin.Transform.LocalScale = Exchanged * (_person.Object.Parent?.Transform.LocalScale ?? Vector3.One);
        if (_twin.Dress.CoveredLayers != _person.Dress.CoveredLayers)
        {
            _twin.Dress.CoveredLayers = _person.Dress.CoveredLayers;
            GameCoupleControl.FitTogether(_twin);
        }
        if (DressupTools.BouquetOf(_person) is { } flowers && flowers != _flowers) HoldAlike(flowers);
    }

    private void HoldAlike(SceneObject flowers)
    {
        _flowers = flowers;
        SceneObject.Destroy(_flowersInMirror);
        _flowersInMirror = SceneObject.Instantiate(flowers, _twin!.Body.GetBone(LumoRoleBoneID.Hand_Right)?.Object, ReparentMode.KeepLocalValues);
    }

    private void LetGo()
    {
        if (_person is not null && _twin is not null) _person.Animation.OnPlayAnimation -= Follow;
        Tweens.Cancel(this);
        (_twin, _wink, _isWinking, _turnedAway) = (null, null, false, Away);
    }

    /// <summary>The person lives on, without a reflection.</summary>
    public override void OnDestroyed()
    {
        base.OnDestroyed();
        LetGo();
    }
}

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
/// Only when either is tapped, the reflection hops round and winks by itself.
/// </summary>
public sealed class MirrorTwin : GameView
{
    private const string Winking = "du_wink";

    private const double HopSeconds = 0.3, WinkSeconds = 1.1;

    /// <summary>In metres.</summary>
    private const float HopHeight = 0.07f;

    private const float Away = 180;

    private static readonly Vector3 Exchanged = new(-1, 1, 1);

    private readonly Dictionary<LumoRoleEntity, LumoRoleEntity> _twins = [];
    private LumoRoleEntity? _person, _twin;

    /// <summary>Of the person, and what the reflection holds.</summary>
    private SceneObject? _flowers, _flowersInMirror;

    /// <summary>From the child, in degrees.</summary>
    private float _turnedAway = Away;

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

    public void Wink()
    {
        if (_isWinking || _twin is not { } twin) return;
        _isWinking = true;
        LumoAudio.PlaySound(GameAudioId._10bubble_020);
        twin.Animation.Play(AnimationConfig.Get($"{(twin.RoleHolder.id == nameof(GameRoleID.Girl) ? "player01" : "player02")}@{Winking}"));
        HopTo(0);
        Tweens.Call(HopSeconds + WinkSeconds, () => HopTo(Away).OnComplete(BeReflectionAgain), this);
    }

    private Tween HopTo(float turnedAway) => Tweens.Value(_turnedAway, turnedAway, HopSeconds, degrees => _turnedAway = degrees, this).With(Ease.InOutSine);

    private void BeReflectionAgain()
    {
        _isWinking = false;
        if (_person?.Animation.CurrAnimData is { } clip) Follow(clip);
    }

    private void Follow(QVAnimationData clip)
    {
        if (!_isWinking) _twin?.Animation.Play(clip);
    }

    private void DressAlike()
    {
        if (_person is null || _twin is not { } twin) return;
        var worn = _person.Dress.GetAllDressIds();
        twin.Dress.Queue.Wear(worn);
        twin.Dress.Queue.TakeOff([.. twin.Dress.GetAllDressIds().Except(worn)], () => GameCoupleControl.FitTogether(twin));
    }

    /// <summary>Turned to one side by a finger, the reflection turns to the other. It gives the same hop, too.</summary>
    public override void OnFrame()
    {
        if (_person is null || _twin is null) return;
        _twin.Transform.LocalPosition = Vector3.UnitY * (HopHeight * MathF.Sin(float.DegreesToRadians(_turnedAway)));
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
        _twin = null;
    }

    /// <summary>The person lives on, without a reflection.</summary>
    public override void OnDestroyed()
    {
        base.OnDestroyed();
        LetGo();
    }
}

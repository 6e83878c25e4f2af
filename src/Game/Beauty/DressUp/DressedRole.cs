using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Somebody on the stage of a dressing room, with what belongs to them there.</summary>
internal sealed class DressedRole
{
    /// <summary>How far they turn to where they walk.</summary>
    private const float Aside = 70;

    private const double TurnSeconds = 0.2;

    /// <summary>How far they turn to somebody else who shows new clothes, and how high that face is, in metres.</summary>
    private const float ToOther = 26, FaceHeight = 1.3f;

    /// <summary>How far they go to make room, in metres.</summary>
    private const float Room = 1.1f;

    /// <summary>Of shadows: on the smooth step, and above the rug where one waits.</summary>
    private const float OnStep = 0.004f, AboveRug = 0.02f;

    /// <summary>Of the flat top on which they stand, in metres.</summary>
    private const float StepWidth = 1.2f;

    /// <summary>Warm, as both rooms' rugs are: a violet shadow would be a stain there.</summary>
    private static readonly Color ShadeOnRug = Color.Hex("#7D3E30");

    /// <summary>The whole person's shadow fades while they are seen from near: around shoes it would look like dirt.</summary>
    private const float Shade = 0.45f;

    /// <summary>Of a gown's on the rug: hardly more than its edge is seen. And of whoever stands in lamplight: more would put it out.</summary>
    private const float ShadeOfGown = 0.55f, ShadeInLight = 0.2f;

    private const double ShadeSeconds = 0.5;

    /// <summary>Where hearts rise beside shoes that are seen from near: before any skirt, in metres; and their size there.</summary>
    private static readonly Vector3 BeforeShoes = new(0, 0.06f, 0.5f);

    private const float NearHearts = 0.7f;

    /// <summary>It also owns what must go on when a new way begins.</summary>
    private readonly SceneObject? _heart;

    private readonly Vector3 _besideFace;
    private readonly List<LumoRoleShadow> _shadows = [];
    private Vector3? _spot;
    private Tween? _way, _shading, _admiring;
    private bool _isAside;

    public DressedRole(LumoRoleEntity person, RoleGender gender, SceneObject place)
    {
        (Person, IsGirl, Place, Clips) = (person, gender == RoleGender.Female, place, new DressupAnimationData(gender));
        Light = LumoLoad.Instantiate("light_cylinder", place, TransStayOption.Local);
        _heart = LumoLoad.Instantiate(IsGirl ? "headBubble_girl" : "headBubble_boy", place, TransStayOption.Local);
        _besideFace = _heart?.Transform.LocalPosition ?? default;
        Light?.SetActive(false);
        if (IsGirl) place.Add<HandsOnSkirt>(h => h.Person = person);
        if (IsGirl) place.Add<LiftedGown>(g => g.Person = person);
        _shadows.AddRange(SoleShadows.Add(person, place));
        if (person.Shadow is { } whole) _shadows.Add(whole);
    }

    public LumoRoleEntity Person { get; }

    public bool IsGirl { get; }

    /// <summary>They go where it goes, and it ends with the scene.</summary>
    public SceneObject Place { get; }

    public DressupAnimationData Clips { get; }

    public SceneObject? Light { get; }

    /// <summary>What they do while the other one is dressed.</summary>
    public QVAnimationData Watching => AnimationConfig.Get(IsGirl ? "player01@du_watch" : "player02@du_watch");

    /// <summary>Hearts rise beside the face, or where only shoes are to be seen.</summary>
    public void ShowHeart(bool isAtShoes, bool isSeenFromNear)
    {
        if (_heart is null) return;
        _heart.Transform.LocalPosition = isAtShoes ? BeforeShoes : _besideFace;
        _heart.Transform.LocalScale = new Vector3(isSeenFromNear ? NearHearts : 1);
        foreach (var side in _heart.GetAllInChildren<ParticleSystem>()) side.Play();
    }

    private bool IsOnStep => Place.Transform.Position.Y > AboveRug;

    private float WholeShade => IsOnStep ? Shade : IsGirl && Hem.HidesShoes(Person) ? ShadeOfGown : ShadeInLight;

    /// <summary>From near, only the soles throw a shadow.</summary>
    public void BeSeen(bool isFromNear)
    {
        if (Person.Shadow is not { } whole) return;
        _shading?.Cancel();
        _shading = Tweens.Value(whole.ShadowStrength, isFromNear ? 0 : WholeShade, ShadeSeconds, s => whole.ShadowStrength = s, _heart);
    }

    public void Walk(List<SceneObject> way, double seconds)
    {
        _isAside = false;
        Go([.. way.Select(static p => p.Transform.Position)], seconds);
        _spot = way[^1].Transform.Position;
    }

    /// <summary>Whoever waits leaves the picture, which would cut them in half, while the other one is seen from near.</summary>
    public void MakeRoom(bool isAside, double seconds)
    {
        if (isAside == _isAside) return;
        _isAside = isAside;
        var spot = _spot ??= Place.Transform.Position;
        Go([isAside ? spot - Vector3.UnitX * Room : spot], seconds);
        _way!.OnComplete(() => Light?.SetActive(!isAside));
    }

    /// <summary>Out of a clip that would show their back.</summary>
    public void FaceFront()
    {
        if (Person.Animation.CurrAnimData is { } pose && DressupAnimationData.BeginsWithTurn(pose)) Person.Animation.SwitchAnimation();
    }

    /// <summary>Whoever waits turns to the other one and looks, instead of at their own back.</summary>
    /// <param name="isDelighted">Shows it, too; hands with flowers have no room for that.</param>
    public void Admire(DressedRole other, bool isDelighted, double seconds)
    {
        if (_isAside || _way is { IsEnded: false }) return;
        Clips.HavePlayedPoseData();
        if (isDelighted) Person.Animation.PlayList([IsGirl ? AnimationConfig.DU_RESPONSE_PLAYER01 : AnimationConfig.DU_RESPONSE_PLAYER02]);
        else FaceFront();
        Person.Object.GetOrAdd<Gaze>().Glance(other.Place.Transform.Position + Vector3.UnitY * FaceHeight, seconds);
        Turn(other.Place.Transform.Position.X < Place.Transform.Position.X ? -ToOther : ToOther);
        _admiring?.Cancel();
        _admiring = Tweens.Call(seconds, () => Turn(0), _heart);
    }

    private void Go(Vector3[] way, double seconds)
    {
        _admiring?.Cancel();
        Light?.SetActive(false);
        foreach (var shadow in _shadows) shadow.EnableFollowFreezeY(AboveRug);
        PlayAtOnce([AnimationConfig.Get(IsGirl ? "player01@common_walk" : "player02@common_walk")]);
        Turn(way[^1].X < Place.Transform.Position.X ? -Aside : Aside);
        _way?.Cancel();
        _way = Tweens.MoveAlong(Place, [Place.Transform.Position, .. way], seconds, curved: true).With(Ease.InOutSine).OnComplete(Arrive);
    }

    /// <summary>The first clip doesn't begin softly: legs would slide, and a turn would be late.</summary>
    public void PlayAtOnce(List<QVAnimationData?> clips)
    {
        Person.Animation.CrossEnable = false;
        Person.Animation.PlayList(clips);
        Person.Animation.CrossEnable = true;
    }

    private void Arrive()
    {
        Turn(0);
        LayShadows();
        // Whoever has just come doesn't turn their back at once.
        Clips.HavePlayedPoseData();
        Person.Animation.SwitchAnimation();
    }

    /// <summary>As low as the ground there allows: higher ones would veil the soles. Once they stand here: what is changed earlier would stay with them in other places.</summary>
    public void LayShadows()
    {
        var isOnStep = IsOnStep;
        if (Person.Shadow is { } whole) (whole.MostWidth, whole.ShadowStrength) = (isOnStep ? StepWidth : float.PositiveInfinity, WholeShade);
        foreach (var shadow in _shadows)
        {
            shadow.EnableFollowFreezeY(isOnStep ? OnStep : AboveRug);
            if (shadow.ShadowMaterial is { } look) look.Color = ShadeOnRug.WithAlpha(look.Color.A);
        }
    }

    private void Turn(float degrees)
    {
        Tweens.Cancel(Person.Object);
        Tweens.RotateLocal(Person.Object, new Vector3(0, degrees, 0), TurnSeconds).With(Ease.OutSine);
    }
}

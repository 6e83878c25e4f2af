using System.Collections;
using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>The photographer: he tells everybody to move closer, runs up, kneels down, clicks, and falls over his lamp.</summary>
public sealed partial class WGPhotoRoleControl
{
    private const string Ready = "pose_01", Shoot = "pose02", Run = "run", Walk = "walk", Duck = "duck", Trip = "trip";
    private const double RunSeconds = 0.5;

    /// <summary>He works here: no wedding guest wears a striped jumper.</summary>
    private static readonly List<string> WorkClothes = ["boy_top_005", Vest, "boy_bottom_001", "bridegroom_shoes_008"];

    /// <summary>Over stripes that break below a raised arm. Its checks would be too much beside them.</summary>
    private const string Vest = "boy_outfitter_011";
    private static readonly Color VestCloth = Color.Hex("#C08A56"), VestEdge = Color.Hex("#8A5A3C");

    /// <summary>He wears the first one that neither the groom nor a friend wears.</summary>
    private static readonly string[] Hair = ["boy_hair_003_001", "boy_hair_007_001", "boy_hair_005_001", "boy_hair_001_001", "boy_hair_006_001", "boy_hair_008_001"];

    /// <summary>His way to the lamp takes him whole strides, because his fall begins with the same foot; so long before it he turns.</summary>
    private const double StumbleSeconds = 0.8, CornerSeconds = 0.45;

    /// <summary>From one of his movements to the next.</summary>
    private const float BlendSeconds = 0.12f;

    /// <summary>Of his clip: when he clicks.</summary>
    private const double ClickSeconds = 1.2;

    /// <summary>Of his fall: when he begins to tip over, and how long that takes; when his feet come below him again, and when he jumps up.</summary>
    private const double FallDelay = 0.1, TipSeconds = 0.35, RiseDelay = 1.15, GatherSeconds = 0.3, JumpDelay = 1.62, JumpSeconds = 0.34;

    /// <summary>The lamp wavers, then tips over and rattles, by so many degrees at first.</summary>
    private const double LampDelay = 0.22, LampSeconds = 0.4, RattleSeconds = 0.5;
    private const float Rattle = 7;

    /// <summary>His feet slip back and up: also in a narrow window his head is to be seen, and his knees don't sink into the floor.</summary>
    private static readonly Vector3 Slip = new(-0.7f, 0.08f, 0);

    /// <summary>Of his shadow, along his fall and across.</summary>
    private static readonly Vector3 StandingShadow = new(1.2f, 1, 1), LyingShadow = new(2.8f, 1, 0.8f);
    private const float LyingShade = 0.6f;

    /// <summary>How the lamp lies, on two feet and its hood, in degrees: it tips over, and whirls away from us, so that its hood falls on nobody.</summary>
    private const float LampTurn = 84.5f, LampWhirl = -122;

    /// <summary>From the middle of its feet to those that it tips over.</summary>
    private const float LampFeet = 0.17f;

    /// <summary>From his post he comes nearer to everybody, then turns towards the lamp: all the way beside them, so that he hides nobody.</summary>
    private static readonly Vector3 CornerOfCouple = new(1.1f, 0, -1.9f), CornerOfGroup = new(1.3f, 0, -2.35f), CornerEnd = new(1.02f, 0, -3.08f);

    /// <summary>Where its feet are going to lie, just beyond his hands.</summary>
    private static readonly Vector3 LampFoot = new(2.44f, LampFeet, -3.65f);

    /// <summary>The near edge of its hood: the rest may lie in the margin beside people, who are the larger for it.</summary>
    internal static readonly Vector3 LampHood = new(2.82f, 0.2f, -4.45f);

    /// <summary>He photographs from the side: whoever is in the picture is to be seen by the player, too.</summary>
    private static readonly Vector3 BesideCouple = new(0.27f, 0, -2);

    /// <summary>The same, counted from the edge of what a group needs.</summary>
    private static readonly Vector3 BesideGroup = new(-0.36f, 0, -2);

    /// <summary>He comes from his own side, falls and leaves there, so that he never runs past the couple.</summary>
    private static readonly Vector3 Away = new(3.35f, 0, -0.9f), FallPlace = new(1.22f, 0, -3.12f), CrouchPlace = new(1.54f, 0, -3.08f), BowPlace = new(1.84f, 0, -3f);

    /// <summary>Degrees by which he turns out of his way when he runs up: from the side he would hardly have a face.</summary>
    private const float TowardsUs = 48;

    /// <summary>Degrees by which he stands turned while he photographs: from the side we see his face, his hands and the camera before his eye.</summary>
    internal const float TowardsBride = 266;

    private Vector3 Post => _shown.Count > 2 ? BesideGroup + new Vector3(_reach, 0, 0) : BesideCouple;

    /// <summary>Where his face is while he photographs, and what it needs with his arms.</summary>
    internal Vector3 PostFace => Post + new Vector3(0, 1.1f, 0);
    internal const float PostRoom = 0.32f;

    /// <summary>What his fall and his bow need.</summary>
    internal static readonly Vector3 FallMiddle = new(1.47f, 0, -3.1f), FallRoom = new(0.85f, 1.6f, 0);

    /// <summary>The photographer stands at its origin.</summary>
    [Setting] public SceneObject m_CameramanRoot = null!;

    /// <summary>Moves his camera with his hand.</summary>
    [Setting] public Animator m_PhotoAnimation = null!;

    /// <summary>Shines from his camera when he clicks.</summary>
    [Setting] public ParticleSystem flash = null!;

    /// <summary>He knocks it over.</summary>
    [Setting] public SceneObject lamp = null!;

    private LumoRoleEntity? m_PhotoRole;
    private RoutineHandle? _work;
    private bool _isWatched;
    private List<LumoRoleShadow> _soles = [];

    public LumoRoleEntity? PhotoRole => m_PhotoRole;

    public void LoadPhotoRole()
    {
        var record = GameRoleDB.CreateRoleDB(GameRoleID.Boy);
        record.CharacterDressDatas = [.. WorkClothes];
        record.CharacterHairDatas = [Array.Find(Hair, h => !IsWorn(m_Boy, h) && !boyList.Exists(friend => IsWorn(friend, h))) ?? Hair[0]];
        m_PhotoRole = CoupleControl.CreateRoleEntity(record, m_CameramanRoot, isBasicDress: false);
        if (m_PhotoRole?.Animation is { } clips)
        {
            clips.SetAnimatorController("photographe_animator");
            (clips.CrossEnable, clips.CrossSeconds) = (true, BlendSeconds);
        }
        if (m_PhotoRole?.Dress.GetDressItem(Vest) is { } vest) vest.ItemRenderers.ForEach(MakePlain);
        if (m_PhotoRole is not null)
            foreach (var sole in _soles = StandOnPaper(m_PhotoRole)) (sole.FollowInLocalSpace, sole.ShadowAnglesInLocalSpace) = (false, false);
        // He falls over as a whole, and his shadow stays on the floor below his belly.
        if (m_PhotoRole?.Shadow is { } shadow)
            (shadow.FollowTarget, shadow.FollowInLocalSpace, shadow.ShadowAnglesInLocalSpace) = (m_PhotoRole.Body.GetBone(LumoRoleBoneID.Body), false, false);
    }

    private static void MakePlain(Renderer vest) => vest.SharedMaterials = [.. vest.SharedMaterials.Select(static (cloth, part) =>
    {
        if (cloth?.Copy() is not { } plain) return null;
        (plain.Texture, plain.Color) = (null, part == 0 ? VestCloth : VestEdge);
        return plain;
    })];

    private static bool IsWorn(LumoRoleEntity? person, string hair) =>
        person?.Get<CharacterBindInfo>()?.GameRoleDB.CharacterHairDatas.Exists(worn => worn.StartsWith(hair[..^3], StringComparison.Ordinal)) == true;

    /// <summary>He arranges everybody with his hands.</summary>
    public void PlayReady() => Work(Ready, Ready);

    /// <summary>He kneels down, clicks and is content.</summary>
    public void PlayShoot()
    {
        Work(Shoot, "pose_02");
        Log.Debug($"PlayShoot = {m_PhotoRole?.Animation.animator.GetClipLength(Shoot)}");
    }

    /// <param name="clip">His.</param>
    /// <param name="prop">The same moment of his camera.</param>
    /// <param name="start">Share of the clip to begin at.</param>
    private void Work(string clip, string prop, float start = 0)
    {
        if (Alive(m_PhotoAnimation)) m_PhotoAnimation.FadeTo(prop, BlendSeconds, start);
        m_PhotoRole?.Animation.Play(new QVAnimationData(clip) { normalizedTime = start });
    }

    /// <summary>He runs up, and clicks in time.</summary>
    /// <param name="click">Seconds from now until the shutter is heard.</param>
    public void ShowCameraman(double click)
    {
        StopRoutine(_work);
        _work = StartRoutine(RunAndShoot(click));
    }

    private IEnumerator RunAndShoot(double click)
    {
        RunTo(Post, TowardsUs);
        yield return new WaitSeconds(RunSeconds);
        Turn(new Vector3(0, TowardsBride, 0));
        var rest = click - RunSeconds - ClickSeconds;
        if (rest > 0)
        {
            PlayReady();
            yield return new WaitSeconds(rest);
        }
        Work(Shoot, "pose_02", (float)(Math.Max(0, -rest) / (m_PhotoRole?.Animation.animator.GetClipLength(Shoot) ?? 1)));
    }

    /// <summary>He and his lamp are on no photograph, wherever it is taken from.</summary>
    public void StepOut()
    {
        foreach (var thing in (SceneObject[])[m_CameramanRoot, lamp])
            foreach (var part in thing.GetAllInChildren<Renderer>(includeInactive: true)) part.Object.Layer = FaceView.HiddenLayer;
    }

    /// <param name="animationEnable">He runs out of the picture; otherwise he is gone at once.</param>
    public void HideCamreaman(bool animationEnable)
    {
        StopRoutine(_work);
        if (animationEnable)
        {
            RunTo(Away);
            return;
        }
        Tweens.Cancel(m_CameramanRoot);
        m_CameramanRoot.Transform.Position = Away;
        PlayShoot();
    }

    /// <summary>A routine: on his way he falls flat on his nose, gets up, and bows as if that had been the plan.</summary>
    public IEnumerator PlayFall()
    {
        StopRoutine(_work);
        _isWatched = true;
        StartRunning(_shown.Count > 2 ? Duck : Walk);
        Tweens.MoveCurved(m_CameramanRoot, _shown.Count > 2 ? CornerOfGroup : CornerOfCouple, CornerEnd, FallPlace, StumbleSeconds);
        Tweens.RotateLocal(m_CameramanRoot, new Vector3(0, 90, 0), CornerSeconds).With(Ease.InOutSine).After(StumbleSeconds - CornerSeconds);
        yield return new WaitSeconds(StumbleSeconds);
        Work(Trip, Trip);
        LumoAudio.PlaySound(GameAudioId.photographer_falls);
        Tweens.RotateLocal(m_CameramanRoot, new Vector3(89, 90, 0), TipSeconds).With(Ease.InQuad).After(FallDelay);
        Tweens.Move(m_CameramanRoot, FallPlace + Slip, TipSeconds).With(Ease.InQuad).After(FallDelay);
        Tweens.Value(0, 1, TipSeconds, ShadeFall, m_CameramanRoot).After(FallDelay);
        Tweens.MoveX(lamp, LampFoot.X, LampDelay + TipSeconds / 2).With(Ease.OutSine);
        Tweens.Value(0, LampTurn, LampSeconds, TipLamp, lamp).With(Ease.InQuad).After(LampDelay);
        Tweens.Value(0, Rattle, RattleSeconds, up => TipLamp(LampTurn - MathF.Abs(up)), lamp).With(Ease.Punch).After(LampDelay + LampSeconds);
        yield return new WaitSeconds(FallDelay);
        PlayForAll($"photopose_laugh_{_people}");
        yield return new WaitSeconds(TipSeconds);
        LumoAudio.PlaySound(GameAudioId.friends_laugh);
        yield return new WaitSeconds(RiseDelay - FallDelay - TipSeconds);
        Turn(new Vector3(0, 90, 0), GatherSeconds);
        Tweens.Move(m_CameramanRoot, CrouchPlace, GatherSeconds).With(Ease.OutSine);
        Tweens.Value(1, 0, GatherSeconds / 2, ShadeFall, m_CameramanRoot);
        yield return new WaitSeconds(JumpDelay - RiseDelay);
        Turn(Vector3.Zero, JumpSeconds);
        // Beside the others, not before them.
        Tweens.Move(m_CameramanRoot, BowPlace, JumpSeconds);
        yield return new WaitSeconds(JumpSeconds);
        LumoAudio.PlaySound(GameAudioId._13tada_037);
        yield return new WaitSeconds(TripSeconds - JumpDelay - JumpSeconds);
        PlayForAll(Standby);
        _isWatched = false;
    }

    /// <summary>Soles that look up throw no shadow of their own; the whole of him throws a long one.</summary>
    /// <param name="lying">0 to 1.</param>
    private void ShadeFall(float lying)
    {
        foreach (var sole in _soles) sole.ShadowStrength = SoleShade * (1 - lying);
        if (m_PhotoRole?.Shadow is { } whole)
            (whole.ShadowSize, whole.ShadowStrength) = (Vector3.Lerp(StandingShadow, LyingShadow, lying), float.Lerp(ShoesShade, LyingShade, lying));
    }

    /// <summary>Two of its feet stay on the floor.</summary>
    private void TipLamp(float angle)
    {
        var place = lamp.Transform;
        place.LocalEuler = new Vector3(0, LampWhirl * angle / LampTurn, angle);
        place.Position = place.Position with { Y = LampFeet * MathF.Sin(float.DegreesToRadians(angle)) };
    }

    /// <summary>He and his camera are gone for good.</summary>
    public void RemovePhotographer()
    {
        StopRoutine(_work);
        if (m_PhotoRole is not null) SceneObject.Destroy(m_PhotoRole.Object);
        SceneObject.Destroy(m_PhotoAnimation.Object);
        m_PhotoRole = null;
    }

    private double TripSeconds => m_PhotoRole?.Animation.animator.GetClipLength(Trip) ?? 0;

    private void RunTo(Vector3 place, float aside = 0)
    {
        var way = place - m_CameramanRoot.Transform.Position;
        StartRunning(Run);
        Turn(new Vector3(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) + aside, 0));
        Tweens.Move(m_CameramanRoot, place, RunSeconds);
    }

    /// <param name="clip">His, and his camera's.</param>
    private void StartRunning(string clip)
    {
        Tweens.Cancel(m_CameramanRoot);
        Work(clip, clip);
        LumoAudio.PlaySound(GameAudioId._8steps_016);
    }

    private void Turn(Vector3 to, double seconds = 0.15) => Tweens.RotateLocal(m_CameramanRoot, to, seconds).With(Ease.OutSine);

    /// <summary>All eyes follow him while he makes a fool of himself.</summary>
    public override void OnFrame()
    {
        Vector3? face = _isWatched ? m_PhotoRole?.Body.GetBone(LumoRoleBoneID.Head)?.Position : null;
        foreach (var eyes in _eyes) eyes.Target = face;
    }

    private void LookAway()
    {
        foreach (var eyes in _eyes)
            if (Alive(eyes)) eyes.Target = null;
        _eyes.Clear();
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        LookAway();
    }
}

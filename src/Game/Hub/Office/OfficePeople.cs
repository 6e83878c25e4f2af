using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>The designer at her desk and the couple that visits her. All of them move by themselves.</summary>
public sealed class OfficePeople : GameView
{
    /// <summary>How long the couple takes to come or go where it is seen.</summary>
    public const double PopSeconds = 0.3;

    private const float GuestSize = 1.2f, Hidden = 0.01f;

    /// <summary>So much lower the couple sits where the desk is free: its edge hides the hands that they hold.</summary>
    private const float Lower = 0.17f;

    /// <summary>Sitting up, it is higher than its place in the room.</summary>
    private const float Higher = 0.07f;

    /// <summary>Of the way, each second, while they sit up or lean back.</summary>
    private const float SitUpPace = 5;

    /// <summary>Between these angles round the desk, 0 before it, the light comes along with the eye.</summary>
    private const float LightSetsOut = 0.3f, LightArrives = 1.7f;

    /// <summary>So far from the desk that no wide skirt reaches into it.</summary>
    internal const float GuestsAway = 1;

    /// <summary>Where they sit: objects of the room.</summary>
    [Setting] public SceneObject designerSpot = null!;

    [Setting] public SceneObject coupleSpot = null!;

    /// <summary>The visitors bring it along: before the desk it would stand in the way.</summary>
    [Setting] public SceneObject sofa = null!;

    /// <summary>The designer's cup, which she drinks from, with all that lies before her.</summary>
    [Setting] public AnimationPlayer cup = null!;

    /// <summary>The visitors look the other way than the designer, so in a meeting the light comes from her side.</summary>
    [Setting] public SceneObject meetingLight = null!;

    [Inject] public GameCoupleControl CoupleControl { get; set; } = null!;
    [Inject] public MapSceneData MapSceneData { get; set; } = null!;
    [Inject] public DownEventSignal DownEventSignal { get; set; } = null!;
    [Inject] public LumoUIButtonClickSignal ButtonClickSignal { get; set; } = null!;
    [Inject] public TargetItemUsedSignal TargetItemUsedSignal { get; set; } = null!;

    private readonly DesingerAnimdata _designerClips = new();
    private LumoRoleEntity? _designer;
    private TaskSystem? _guests;
    private int _manner, _liked;
    private LightSettings _lightBefore = null!, _lightBehind = null!;
    private float _lightTurn, _upright;
    private bool _wasWatching;

    /// <summary>Of the couple, while something is prepared for them.</summary>
    internal CoupleGaze Gaze => field ??= new(CoupleControl);

    protected override void AddListeners()
    {
        Listen(DownEventSignal, finger => Greet(finger.Position));
        Listen(ButtonClickSignal, OnClick);
        Listen(TargetItemUsedSignal, OnWishFulfilled);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        _upright = coupleSpot.Transform.LocalPosition.Y + Higher;
        coupleSpot.Transform.LocalPosition += new Vector3(0, Higher - Lower, 0);
        (_lightBefore, _lightBehind) = (designerSpot.GetInParents<SceneLight>()!.Settings, meetingLight.Get<SceneLight>()!.Settings);
    }

    /// <summary>On the way round the desk nobody's face gets brighter at once.</summary>
    public override void OnAfterFrame()
    {
        var eye = Camera.Main!.Transform.Position;
        var turn = Math.Clamp((MathF.Abs(MathF.Atan2(eye.X, eye.Z)) - LightSetsOut) / (LightArrives - LightSetsOut), 0, 1);
        if (turn == _lightTurn) return;
        _lightTurn = turn;
        meetingLight.SetActive(turn > 0);
        meetingLight.Get<SceneLight>()!.Settings = LightSettings.Lerp(_lightBefore, _lightBehind, turn);
    }

    /// <summary>Whoever is touched says hello.</summary>
    private void Greet(Vector2 finger)
    {
        var touched = TouchedPeople.At(finger, _designer, CoupleControl.Girl, CoupleControl.Boy);
        if (touched is null) return;
        TouchedPeople.Glance(finger, touched);
        if (touched == _designer) Answer(touched, "designer@hello", GameAudioId.hello_designer);
        else if (touched == CoupleControl.Girl) Answer(touched, "client01@delight", GameAudioId.hello_girl);
        else Answer(touched, "client@man_delight", GameAudioId.hello_boy);
    }

    private void OnClick(LumoUINormalButton button)
    {
        if (button is WeddingSelectItemButton or CakeItemButton) Like();
    }

    /// <summary>
    /// Something was chosen for the couple: in turn, one of them is delighted, the other one nods, and both look at once what came of it.
    /// Who begins is a couple's own manner, and he throws up a hand only every other time.
    /// </summary>
    public void Like()
    {
        Gaze.LookAnew();
        var isHisTurn = (_liked + _manner / 2) % 2 == 0;
        var his = _liked / 2 % 2 == 0 ? "client@man_touched" : "client@man_delight";
        _liked++;
        Answer(CoupleControl.Girl, isHisTurn ? "client01@nod" : "client01@delight", isHisTurn ? "" : GameAudioId.like_girl);
        Answer(CoupleControl.Boy, isHisTurn ? his : "client@man_nod", isHisTurn ? GameAudioId.like_boy : "");
    }

    /// <summary>Just what they wished for.</summary>
    private void OnWishFulfilled()
    {
        if (IsWatching) Cheer();
    }

    /// <summary>Both of the couple are delighted; in some couples it's her who throws up a hand.</summary>
    public void Cheer()
    {
        var isHers = _manner % 2 > 0;
        Answer(CoupleControl.Girl, isHers ? "client01@hurray" : "client01@delight", GameAudioId.love_girl);
        Answer(CoupleControl.Boy, isHers ? "client@man_nod" : "client@man_delight", "");
    }

    private static void Answer(LumoRoleEntity? person, string clip, string word)
    {
        person?.Animation.animator.Speed = 1;
        person?.Animation.Play(AnimationConfig.Get(clip));
        LumoAudio.PlaySound(word);
    }

    /// <summary>A band plays for the couple from now on, or no more.</summary>
    public void Hear(DanceMusic? tune)
    {
        foreach (var person in (ReadOnlySpan<LumoRoleEntity?>)[CoupleControl.Girl, CoupleControl.Boy])
            if (person?.Animation is { SceneAnimData: ClientAnimData clips } animation) clips.Hear(tune, animation);
    }

    private bool IsWatching => MapSceneData.CurMeetingState == MeetingState.Screen;

    public override void OnFrame()
    {
        if (_wasWatching != IsWatching) Watch(_wasWatching = IsWatching);
        SitUp();
        if (IsWatching) Gaze.Follow();
    }

    private void Watch(bool isWatching)
    {
        foreach (var person in (ReadOnlySpan<LumoRoleEntity?>)[CoupleControl.Girl, CoupleControl.Boy])
            if (person?.Animation is { SceneAnimData: ClientAnimData clips } animation) clips.Watch(isWatching, animation);
    }

    /// <summary>From 0 to 1, while something is prepared that would hide them otherwise.</summary>
    public float SitsUp { get; set; }

    private void SitUp()
    {
        var place = coupleSpot.Transform.LocalPosition;
        var way = _upright - Lower * (IsWatching ? 1 - SitsUp : 1) - place.Y;
        if (MathF.Abs(way) > 0.0005f) coupleSpot.Transform.LocalPosition = place with { Y = place.Y + way * MathF.Min(1, SitUpPace * (float)Time.Delta) };
    }

    public void ShowDesigner()
    {
        _designer = CoupleControl.CreateOtherRole(GameRoleID.Designer, designerSpot);
        if (_designer is null) return;
        _designer.Animation.OnPlayAnimation += OnDesignerPlayAnim;
        Seat(_designer, _designerClips);
    }

    /// <summary>Whatever else she begins, the cup stands on its saucer.</summary>
    private void OnDesignerPlayAnim(QVAnimationData clip) => cup.Play(clip == AnimationConfig.STANDBY02_DESIGNER ? "cup" : "standby");

    /// <summary>The designer follows it with her eyes.</summary>
    public void LookAt(Vector2 screen) => TouchedPeople.Glance(screen, _designer);

    /// <summary>Dresses a couple before anybody sees the room, so that their meeting begins without a stutter.</summary>
    public void Expect(TaskSystem job)
    {
        foreach (var person in CoupleControl.GetOrCreateCouple(job, useBasicDress: true)) person.Object.MakeReadyToDraw();
        if (_guests is not null) CoupleControl.GetOrCreateCouple(_guests, useBasicDress: true);
    }

    /// <summary>Who sits there already stays.</summary>
    public void ShowCouple(TaskSystem job)
    {
        if (_guests == job) return;
        this.GiveBackPeople();
        _guests = job;
        sofa.SetActive(true);
        CoupleControl.GetOrCreateCouple(job, useBasicDress: true);
        // A couple always sits in the same manner.
        (_manner, _liked) = (job.CustomerKey.Sum(static letter => letter), 0);
        Visit(CoupleControl.Girl, new(0.23f, -0.163f, GuestsAway), -172, new(isWoman: true, _manner));
        Visit(CoupleControl.Boy, new(-0.27f, -0.143f, GuestsAway), 172, new(isWoman: false, _manner));
    }

    private void Visit(LumoRoleEntity? person, Vector3 place, float turn, ClientAnimData clips)
    {
        if (person is null) return;
        this.Place(person, coupleSpot);
        person.Transform.LocalPosition = place;
        person.Transform.LocalEuler = new(0, turn, 0);
        person.Transform.LocalScale = new(GuestSize);
        Seat(person, clips);
    }

    /// <summary>The chair hides the ground below them.</summary>
    private static void Seat(LumoRoleEntity person, ISceneAnimationData clips)
    {
        person.Shadow?.Object.SetActive(false);
        (person.Animation.CrossEnable, person.Animation.AutoSwitchEnable) = (true, true);
        person.Animation.SceneAnimData = clips;
        person.Animation.SwitchAnimation();
    }

    /// <summary>The couple likes what was done for them.</summary>
    public void Please()
    {
        CoupleControl.Girl?.Animation.Play(AnimationConfig.LOOK_CLIENT01);
        CoupleControl.Boy?.Animation.Play(AnimationConfig.MAN_TALK_CLIENT);
    }

    /// <summary>The couple pops up with its sofa, or is gone as fast.</summary>
    /// <param name="isComing">False to leave.</param>
    /// <param name="delay">In seconds.</param>
    public void Pop(bool isComing, double delay = 0)
    {
        foreach (var person in new[] { CoupleControl.Girl, CoupleControl.Boy }.OfType<LumoRoleEntity>()) Pop(person.Object, GuestSize);
        Pop(sofa, 1);

        void Pop(SceneObject o, float size)
        {
            if (isComing) o.Transform.LocalScale = new(Hidden);
            Tweens.Scale(o, new(isComing ? size : Hidden), PopSeconds).With(isComing ? Ease.OutBack : Ease.InBack).After(delay);
        }
    }

    /// <summary>Seen from the front they would hide the desk.</summary>
    public void SendHome()
    {
        this.GiveBackPeople();
        _guests = null;
        sofa.SetActive(false);
    }

    /// <summary>The designer listens and talks instead of working.</summary>
    public void SetMeeting(bool isMeeting)
    {
        _designerClips.IsMeeting = isMeeting;
        _designer?.Animation.SwitchAnimation();
    }

    /// <summary>From her own place the designer isn't seen, and what lay before her has made room for the couple's cards.</summary>
    public void ShowSide(bool isBehindDesk)
    {
        _designer?.Object.SetActive(!isBehindDesk);
        cup.Object.SetActive(!isBehindDesk);
        if (!isBehindDesk) _designer?.Animation.SwitchAnimation();
    }
}

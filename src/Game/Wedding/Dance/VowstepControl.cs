using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Wedding;

/// <summary>Plays the dance that the player has put together, with its music, its camera and what shows over it.</summary>
public sealed class VowstepControl : GameView
{
    private const float MusicVolume = 0.7f, FadeSeconds = 1.8f;

    /// <summary>Between these edges people dance, below the notes that count their moves. See <see cref="GroupFrame"/>.</summary>
    private const float FloorEdge = -0.93f, NotesEdge = 0.78f;

    /// <summary>Where a long row of dancers leaves room, lamps are nicer to see than the side of the stage.</summary>
    private const float LittleFloor = 0.15f;

    /// <summary>See <see cref="GroupFrame.LeastSlope"/>.</summary>
    private const float FromAbove = 0.11f;

    /// <summary>How far faces may turn away in a photograph, see <see cref="FaceView.Rate"/>.</summary>
    private const float TurnedAway = 0.4f;

    /// <summary>The same of dancers who turn their heads to the camera when the picture is taken, see <see cref="Gaze.TurnInto"/>.</summary>
    private const float CannotTurn = 0.25f;

    private RoutineHandle? m_CameraRoutine;
    private Camera? _photographer;

    [Setting] public WeddingRoleControl m_RoleContrl = null!;
    [Setting] public WeddingCameraControl m_CameraControl = null!;
    [Setting] public WeddingVenue venue = null!;
    [Setting] public DanceConfetti confetti = null!;

    /// <summary>What shows over the dance hangs below it.</summary>
    [Setting] public SceneObject m_UIRoot = null!;

    [Inject] public WeddingSceneData m_SceneData { get; set; } = null!;
    [Inject] public TaskRecordModel TaskModule { get; set; } = null!;

    public VowstepUIControl? UIControl { get; private set; }

    /// <summary>A classical dance is a waltz, whichever band plays.</summary>
    private DanceMusic? Music =>
        DanceMusic.Get(TaskModule.CurSelectTask?.WeddingData.index_DJ ?? 0)?.CountedIn(m_SceneData.stepType == WeddingStepType.Classical ? 3 : 4);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        UIControl = VowstepUIControl.Create(m_UIRoot);
        UIControl.ShootControl.Photographer = TakePhotograph;
        UIControl.ShootControl.SeesFaces = () => m_RoleContrl.RateFaces(m_CameraControl.m_MainCamera) > CannotTurn;
    }

    /// <summary>One from near, then one with more of the dance, and so on.</summary>
    private Texture TakePhotograph(Camera view, CardLayout card)
    {
        _photographer ??= FaceView.AddCamera(Object, view);
        (_photographer.Transform.Position, _photographer.Transform.Rotation) = (view.Transform.Position, view.Transform.Rotation);
        var (picture, rate) = m_RoleContrl.TakeDance(_photographer, card.MaxSize, card.Seen, isNear: UIControl!.m_ShootCount % 2 == 0);
        if (rate < TurnedAway) m_SceneData.turnedAway.Add(picture);
        return picture;
    }

    public void Play() => StartRoutine(PlayAnimation());

    /// <summary>A routine; its end is told as that of <see cref="WeddingSceneStep.Dance"/>.</summary>
    public IEnumerator PlayAnimation()
    {
        yield return LumoMainController.Instance.AdsControl.showInterstitial();
        LumoAudio.StopBgMusic();
        UIControl!.Object.SetActive(true);
        yield return UIControl.PlayCountdown();
        UIControl.ShowGuide();
        PlayBgMusic();
        LumoAudio.PlaySound(GameAudioId.cheering_05);
        m_CameraRoutine = StartRoutine(PlayCamera());
        yield return PlayMoves(UIControl.Process);
        while (UIControl.ShootControl.InPlay) yield return null;
        UIControl.Object.SetActive(false);
        yield return EndOfFrame.Wait;
        yield return EndOfFrame.Wait;
        // The pause may have been touched in the last frame. What comes next blocks touch, and nobody could end the pause any more.
        while (Time.Scale == 0) yield return null;
        StopRoutine(m_CameraRoutine);
        m_CameraControl.Stop();
        // What follows isn't danced to music.
        (m_RoleContrl.Speed, m_CameraControl.Speed) = (1, 1);
        LumoAudio.PlaySound(GameAudioId.dance_end_cheering_028);
        confetti.Play();
        WeddingSignals.StepCompleteSingal.Dispatch(WeddingSceneStep.Dance);
    }

    /// <summary>Each begins when it is due by the music, whatever the frames before cost.</summary>
    private IEnumerator PlayMoves(ContestProcessControl process)
    {
        var due = Time.Now;
        for (var i = 0; i < m_SceneData.danceStepList.Count; i++)
        {
            m_RoleContrl.PlayAnimation(m_SceneData.danceStepList[i]);
            process.Play(i, m_RoleContrl.AnimationLength, 0);
            due += m_RoleContrl.AnimationLength;
            yield return new WaitSeconds(due - Time.Now);
        }
    }

    public void PlayBgMusic()
    {
        GameSoundControl.Instance?.ResetVolume();
        if (Music is { } music)
        {
            LumoAudio.PlayBgMusic(music.Path);
            (m_RoleContrl.Speed, m_CameraControl.Speed) = (music.Speed, music.CameraSpeed);
            venue.Celebrate(m_SceneData.stepType == WeddingStepType.Modern, music.Speed);
            venue.m_SceneRoot.FindBelow("soft")?.GetOrAdd<DanceLamps>().Follow(music);
        }
        GameSoundControl.Instance?.PlayDown(0, MusicVolume, FadeSeconds);
    }

    /// <summary>A routine without an end: a short view, then a long way around the dancers, and so on. Everybody on the floor is whole in both.</summary>
    public IEnumerator PlayCamera()
    {
        var ways = new WeddingCameraConfigData(m_SceneData.stepType, m_SceneData.dancerIndex);
        var everybody = FrameFloor(DanceTemplates.Shutter);
        while (true)
        {
            yield return m_CameraControl.WaitForPlay(ways.GetRandomCloseAnimationName(), everybody);
            yield return m_CameraControl.WaitForPlay(ways.GetAnimationName(ways.RandomIndex), everybody);
        }
    }

    /// <param name="corner">See <see cref="GroupFrame.Corner"/>.</param>
    /// <param name="high">The picture's upper edge for them, see <see cref="GroupFrame"/>.</param>
    internal GroupFrame FrameFloor((float, float)? corner = null, float high = NotesEdge) =>
        venue.AddGuests(m_RoleContrl.AddFloor(new GroupFrame(FloorEdge, high)
        {
            RoomBelow = LittleFloor,
            Corner = corner,
            LeastSlope = m_RoleContrl.IsLongRow ? FromAbove : float.MinValue,
        }));
}

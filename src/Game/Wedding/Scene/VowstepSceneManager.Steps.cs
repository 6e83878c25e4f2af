using System.Collections;
using System.Numerics;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using static Game.Wedding.WeddingSceneStep;

namespace Game.Wedding;

/// <summary>The order of the steps, and what each of them does.</summary>
public sealed partial class VowstepSceneManager
{
    private const string KissSound = GameAudioId.kiss_124, KissWay = "camera/camera@dance_kiss";

    /// <summary>Until the curtain begins to open; how long the camera sinks to the couple from then on; and when the lips meet.</summary>
    private const double CurtainSeconds = 1, ArrivalSeconds = 2.4, KissSeconds = 4.5;

    /// <summary>Everybody enjoys the end of the ceremony, and that of the dance.</summary>
    private const double CheerSeconds = 3.8, DuskSeconds = 0.7, DanceEndSeconds = 5.5, CountdownSeconds = 3;

    /// <summary>Seconds into the end of a dance, and for how long: the camera comes as near as leaves everybody whole.</summary>
    private const double NearerAfter = 2, NearerSeconds = 3;

    /// <summary>Up to there, as nothing covers the picture any more, see <see cref="GroupFrame"/>.</summary>
    private const float LastSky = 0.92f;

    /// <summary>One stage takes the other's place while their outlines still show: slow computers stay there for a while.</summary>
    private const float DeepestDusk = 0.88f;

    private static readonly WeddingSceneStep[] m_StepArray =
        [Opening, SelectType, SelectDancer, SelectStep, WeddingSceneStep.Dance, DanceEnd, EditPhoto_Dance, WeddingSceneStep.Game];

    private Dictionary<WeddingSceneStep, Action> m_StepActionDict = [];
    private WeddingSceneStep m_CurStep;

    /// <summary>Holds from the end of the dance until the card can be filled.</summary>
    private TouchBlock _untilCard;

    private Dictionary<WeddingSceneStep, Action> InitSceneStep() => new()
    {
        [SelectType] = PlaySelectType,
        [SelectDancer] = PlaySelectDancer,
        [SelectStep] = PlaySelectStep,
        [WeddingSceneStep.Dance] = PlayDance,
        [DanceEnd] = PlayDanceEnd,
        [EditPhoto_Dance] = PlayPhotoEdit,
        [WeddingSceneStep.Game] = PlayGame,
    };

    private void OnStepComplete(WeddingSceneStep step) => PlayStep(GetNextStep(step));

    private void OnStepBack(WeddingSceneStep step) => PlayStep(GetPreStep(step));

    private static WeddingSceneStep GetNextStep(WeddingSceneStep step) => StepBeside(step, 1);

    private static WeddingSceneStep GetPreStep(WeddingSceneStep step) => StepBeside(step, -1);

    /// <summary>None beyond both ends, and for steps outside the order.</summary>
    private static WeddingSceneStep StepBeside(WeddingSceneStep step, int way) =>
        Array.IndexOf(m_StepArray, step) is var index and >= 0 ? m_StepArray.ElementAtOrDefault(index + way) : None;

    private void PlayStep(WeddingSceneStep step)
    {
        if (_isLeaving) return;
        m_CurStep = step;
        m_BgRoot.SetActive(false);
        if (m_StepActionDict.TryGetValue(step, out var play)) play();
    }

    /// <summary>The scene's music has begun in this very frame: it holds its breath before the kiss, and blooms with it.</summary>
    private IEnumerator PlayOpening()
    {
        m_CurStep = Opening;
        LumoAudio.PlayOnTarget(m_CameraControl.Object, GameAudioId.crowd_cheer_and_clap_119);
        Tweens.Call(KissSeconds, () => LumoAudio.PlayOnTarget(Object, KissSound), this);
        Tweens.Call(KissSeconds, venue.Cheer, this);
        m_CameraControl.CameraAnimation?.Play();
        ceremony.Play();
        yield return m_RoleControl.PlayKiss();
        // A narrow window has room for all friends only from farther away, where a higher eye looks over the chairs.
        // In a wide one the doves on the arch just fit above them.
        var (before, way) = m_CameraControl.IsNarrow ? (new Vector3(0, 0.15f, -0.15f), new Vector3(0, 0.1f, 0.25f)) : (new Vector3(0, 0.32f, -0.35f), new Vector3(0, 0, 0.3f));
        m_CameraControl.Drift(venue.View("couple"), before, way, CheerSeconds);
        m_RoleControl.Present();
        venue.HideGuests();
        yield return new WaitSeconds(CheerSeconds);
        PlayStep(SelectType);
    }

    private void PlaySelectType()
    {
        KeepChoices(SelectType);
        m_BgRoot.SetActive(true);
        if (venue.IsNight) WeddingSelectTypeView.Create(m_StepUIRoot);
        else StartRoutine(FallNight());
    }

    /// <summary>The ceremony sinks into the dusk, and the lamps of the dance floor come out of it.</summary>
    private IEnumerator FallNight()
    {
        var dusk = m_BgRoot.Get<Image>()!;
        var dim = dusk.Color.A;
        // Its large pictures are read while the dusk falls.
        var question = Resources.Load<SceneObject>(WeddingSelectTypeView.TemplatePath);
        using (BlockTouch())
        {
            dusk.Color = dusk.Color.WithAlpha(0);
            Tweens.Fade(dusk, DeepestDusk, DuskSeconds).With(Ease.InQuad);
            yield return new WaitSeconds(DuskSeconds);
            venue.ShowNight();
            m_RoleControl.HideFlower();
            m_RoleControl.Rest();
            m_CameraControl.MoveDefault();
            yield return null;
            if (question is not null) StartRoutine(question.GetReadyToDraw());
            Tweens.Fade(dusk, dim, DuskSeconds).With(Ease.OutQuad);
            yield return new WaitSeconds(DuskSeconds / 2);
        }
        WeddingSelectTypeView.Create(m_StepUIRoot);
    }

    private void PlaySelectDancer()
    {
        KeepChoices(SelectDancer);
        m_BgRoot.SetActive(true);
        WeddingSelectDancerView.Create(m_StepUIRoot);
    }

    /// <summary>The couple shows each move, so it stands ready on the dance floor.</summary>
    private void PlaySelectStep()
    {
        KeepChoices(SelectStep);
        GameSoundControl.Instance?.FadeTo(0.3f, 2);
        TakeTheFloor(isCoupleInMiddle: true);
        venue.Celebrate(m_SceneData.stepType == WeddingStepType.Modern, 1);
        m_CameraControl.Drift(venue.View("main"), new Vector3(0, 0, 0.15f), new Vector3(0, 0, -0.15f), 1,
            venue.AddGuests(m_RoleControl.AddFloor(new GroupFrame(DanceMoveTemplates.ListEdge, DanceMoveTemplates.PlacesEdge))));
        var picker = ContestStepControl.Create(m_StepUIRoot);
        picker.SetRoleControl(m_RoleControl);
        picker.Begin(m_SaveData.dancing?.moves ?? [], KeepMoves);
        FirstWedding.MovesShown();
    }

    /// <summary>Who doesn't dance leaves in this cut: a crowd would hide the couple.</summary>
    /// <param name="isCoupleInMiddle">See <see cref="WeddingRoleControl.TakePlaces"/>.</param>
    private void TakeTheFloor(bool isCoupleInMiddle = false)
    {
        m_RoleControl.HideFlower();
        m_RoleControl.SetDancerInfo(m_SceneData.stepType, m_SceneData.dancerIndex);
        TakePlaces(isCoupleInMiddle);
        m_RoleControl.LoadRoleAnimator();
        m_RoleControl.SetShowEnable(true);
        m_RoleControl.LoadDancerAnimator();
        m_RoleControl.StandAtOnce();
    }

    /// <summary>Dancers, and the guests around them.</summary>
    private void TakePlaces(bool isCoupleInMiddle, bool isOver = false)
    {
        m_RoleControl.TakePlaces(isCoupleInMiddle, isOver);
        venue.FrameCouple(m_RoleControl.IsCoupleAside ? m_RoleControl.Girl?.Transform.Position : null);
        var floor = m_RoleControl.Dancers.ConvertAll(static d => d.Transform.Position);
        venue.MakeRoom(floor, m_RoleControl.FreeOfGuests);
        // Pairs share their places.
        var eye = m_CameraControl.PlaceFor(venue.View("main"), m_DanceControl.FrameFloor());
        venue.GatherAround([.. floor.Distinct()], eye, arePairs: !m_RoleControl.IsRow, m_RoleControl.HasFreeSide, m_RoleControl.Closer);
    }

    private void PlayDance()
    {
        KeepChoices(WeddingSceneStep.Dance);
        m_DanceControl.UIControl?.OnPhotograph = KeepPhotographs;
        TakeTheFloor();
        m_CameraControl.Drift(venue.View("low"), new Vector3(0, 0, 0.5f), new Vector3(0, 0, -0.5f), CountdownSeconds, m_DanceControl.FrameFloor());
        m_DanceControl.StartRoutine(m_DanceControl.PlayAnimation());
        // The curtain comes right after the dance, and must not wait for its picture then: touched now, it stays.
        Resources.Load<SceneObject>(WeddingLoadingControl.TemplatePath)?.MakeReadyToDraw();
        // During the countdown, so that nothing disturbs the dance, which needs the most memory.
        Texture.ReleaseHidden();
        LumoMainController.Instance.CleanResources();
        FirstWedding.DanceBegun();
    }

    private void PlayDanceEnd()
    {
        KeepDance();
        // The last picture is theirs, and a cut hides that all move over.
        var isCut = m_RoleControl.ArePairs;
        if (isCut) TakePlaces(isCoupleInMiddle: true, isOver: true);
        m_RoleControl.SetShowEnable(false);
        m_CameraControl.MoveDefault(m_DanceControl.FrameFloor(), isCut);
        m_RoleControl.PlayEnd();
        Tweens.Call(NearerAfter, ComeNearer, this);
        venue.Cheer();
        _untilCard = BlockTouch();
        Tweens.Call(DanceEndSeconds, static () => WeddingSignals.StepCompleteSingal.Dispatch(DanceEnd), this);
    }

    /// <summary>Guests close up while the camera comes, so that they keep their places in the picture.</summary>
    private void ComeNearer()
    {
        var seconds = WeddingCameraControl.SecondsFor(NearerSeconds);
        venue.CloseUp(seconds);
        m_CameraControl.Approach(m_DanceControl.FrameFloor(high: LastSky), seconds);
    }

    private void PlayPhotoEdit() => StartRoutine(LoadPhotoEdit());

    private IEnumerator LoadPhotoEdit()
    {
        var curtain = LumoLoad.Instantiate<LumoSceneTransitionBase>(WeddingLoadingControl.TemplatePath);
        if (curtain is not null) yield return curtain.TransitionInAsync();
        yield return OfferPhotographs();
        if (curtain is not null) yield return curtain.TransitionOutAsync();
        _untilCard.Dispose();
        SceneObject.Destroy(curtain?.Object);
        m_CardEditManager.PlayDanceGuide();
    }

    /// <summary>A routine behind a curtain: the card waits for the photographs of the dance.</summary>
    private IEnumerator OfferPhotographs()
    {
        var card = m_SceneData.cardItem = m_CardEditManager.CardItem;
        card.Object.MakeReadyToDraw();
        yield return null;
        m_CardEditManager.Object.SetActive(true);
        // They would look through the empty places beside it.
        venue.HideGuests();
        m_ShootControl.SetShootSize(card.GetMaxSize.X, card.GetMaxSize.Y, VowstepUIControl.SHOOT_MAXCOUNT - (m_SceneData.textureList?.Count ?? 0));
        m_ShootControl.FitInto(card);
        // A routine of its own: if it fails, the card is filled with what there is.
        yield return m_ShootControl.StartRoutine(m_ShootControl.Play(m_SaveData.index_Card));
        KeepPhotographs();
        (m_CardEditManager.Kiss, m_CardEditManager.TurnedAway) = (m_SceneData.kiss, m_SceneData.turnedAway);
        // Nobody stands alone behind the card.
        m_RoleControl.HideRole();
        m_CardEditManager.SetDanceState();
        m_CardEditManager.PlayList(m_SceneData.ForCard);
    }
}

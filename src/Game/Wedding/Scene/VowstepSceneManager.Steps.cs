using System.Collections;
using Engine;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using static Game.Wedding.WeddingSceneStep;

namespace Game.Wedding;

/// <summary>The order of the steps, and what each of them does.</summary>
public sealed partial class VowstepSceneManager
{
    private const string KissSound = "Sfx/Video 1/Ceremony/kiss-1.24";

    /// <summary>When the lips meet, and how long everybody enjoys the end of the dance.</summary>
    private const double KissSeconds = 4.5, DanceEndSeconds = 5.5;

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

    private static WeddingSceneStep GetNextStep(WeddingSceneStep step) => m_StepArray.SkipWhile(s => s != step).Skip(1).FirstOrDefault();

    private static WeddingSceneStep GetPreStep(WeddingSceneStep step) => m_StepArray.TakeWhile(s => s != step).LastOrDefault();

    private void PlayStep(WeddingSceneStep step)
    {
        m_CurStep = step;
        m_BgRoot.SetActive(false);
        if (m_StepActionDict.TryGetValue(step, out var play)) play();
    }

    private IEnumerator PlayOpening()
    {
        m_CurStep = Opening;
        LumoAudio.PlayOnTarget(m_CameraControl.Object, "Sfx/Video 1/Ceremony/crowd_cheer_and_clap-1.19");
        Tweens.Call(KissSeconds, () =>
        {
            LumoAudio.PlayOnTarget(Object, KissSound);
            venue.Cheer();
        }, this);
        m_CameraControl.Play("camera/camera@dance_kiss");
        yield return m_RoleControl.PlayKiss();
        PlayStep(SelectType);
    }

    private void PlaySelectType()
    {
        m_BgRoot.SetActive(true);
        venue.Load(m_SaveData.index_Venue, isNight: true);
        WeddingSelectTypeView.Create(m_StepUIRoot);
    }

    private void PlaySelectDancer()
    {
        m_BgRoot.SetActive(true);
        WeddingSelectDancerView.Create(m_StepUIRoot);
    }

    /// <summary>The couple shows each move, so it stands ready on the dance floor.</summary>
    private void PlaySelectStep()
    {
        GameSoundControl.Instance?.PlayDown(1, 0.3f, 2);
        m_RoleControl.HideFlower();
        m_RoleControl.SetDancerInfo(m_SceneData.stepType, m_SceneData.dancerIndex);
        m_RoleControl.UpdateMainPalace();
        m_RoleControl.LoadRoleAnimator();
        m_RoleControl.SetShowEnable(true);
        m_RoleControl.UpdateDancerPalace();
        m_RoleControl.LoadDancerAnimator();
        ContestStepControl.Create(m_StepUIRoot).SetRoleControl(m_RoleControl);
        FtueDDNAExtensions.TutorialStepStart(FtueDDNAExtensions.Mission1_wedding_move_selection);
    }

    private void PlayDance()
    {
        m_RoleControl.HideFlower();
        m_RoleControl.SetShowEnable(true);
        m_RoleControl.HideDancer();
        m_DanceControl.StartRoutine(m_DanceControl.PlayAnimation());
        FtueDDNAExtensions.TutorialStepComplete(FtueDDNAExtensions.Mission1_wedding_move_selection);
    }

    private void PlayDanceEnd()
    {
        m_RoleControl.SetShowEnable(false);
        m_CameraControl.MoveDefault();
        m_RoleControl.PlayEnd();
        venue.Cheer();
        _untilCard = BlockTouch();
        Tweens.Call(DanceEndSeconds, static () => WeddingSignals.StepCompleteSingal.Dispatch(DanceEnd), this);
    }

    private void PlayPhotoEdit() => StartRoutine(LoadPhotoEdit());

    private IEnumerator LoadPhotoEdit()
    {
        var curtain = LumoLoad.Instantiate<LumoSceneTransitionBase>(WeddingLoadingControl.TemplatePath);
        if (curtain is not null) yield return curtain.TransitionInAsync();
        m_CardEditManager.Object.SetActive(true);
        var card = m_SceneData.cardItem = m_CardEditManager.CardItem;
        m_ShootControl.SetShootSize(card.GetMaxSize.X, card.GetMaxSize.Y, m_DanceControl.UIControl?.m_ShootCount ?? 0);
        yield return m_ShootControl.Play(m_SaveData.index_Card);
        m_CardEditManager.SetDanceState();
        m_CardEditManager.PlayList(m_SceneData.textureList ?? []);
        if (curtain is not null) yield return curtain.TransitionOutAsync();
        _untilCard.Dispose();
        SceneObject.Destroy(curtain?.Object);
        m_CardEditManager.PlayDanceGuide();
    }
}

using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;

namespace Game.Wedding;

/// <summary>
/// Plays a job's wedding step by step. Each step's view opens with its step and reports through <see cref="WeddingSignals"/> when it is done
/// or when the player goes back; see <see cref="PlayStep"/>. At the end the office shows the result.
/// </summary>
public sealed partial class VowstepSceneManager : GameGenericSceneBase
{
    /// <summary>Dims the world while the dance is chosen.</summary>
    [Setting] public SceneObject m_BgRoot = null!;

    /// <summary>The views of the steps hang below it.</summary>
    [Setting] public SceneObject m_StepUIRoot = null!;

    /// <summary>The stage and its guests. Hidden while a game is played beside the wedding, so nobody stands below it.</summary>
    [Setting] public SceneObject m_SceneRoot = null!;
    [Setting] public WeddingVenue venue = null!;
    [Setting] public Ceremony ceremony = null!;
    [Setting] public SceneObject m_CakeParent = null!;
    [Setting] public VowstepControl m_DanceControl = null!;
    [Setting] public LumoUINormalButton m_CompleteButton = null!;
    [Setting] public WeddingRoleControl m_RoleControl = null!;
    [Setting] public WeddingCameraControl m_CameraControl = null!;
    [Setting] public WeddingScreenShoot m_ShootControl = null!;
    [Setting] public CardEditManager m_CardEditManager = null!;

    /// <summary>Switched off while a game is played beside the wedding.</summary>
    [Setting] public List<Camera> m_HideCamera = [];
    [Setting] public WeddingStartBanner _startBanner = null!;

    [Inject] public WeddingSceneData m_SceneData { get; set; } = null!;
    [Inject] public GameSaveModule SaveModule { get; set; } = null!;
    [Inject] public CardKeeper CardKeeper { get; set; } = null!;
    [Inject] public LumoSceneInitFinishSignal initFinishSignal { get; set; } = null!;

    private readonly WeddingResultData m_ResultData = new();
    private bool m_LoadingFinished;

    /// <summary>The player has left; what still ends in the meantime leads nowhere.</summary>
    private bool _isLeaving;

    private TaskSystem? Job => TaskRecordModel.CurSelectTask;

    private WeddingSaveData m_SaveData => Job!.WeddingData;

    protected override void AddListeners()
    {
        Listen(WeddingSignals.StepCompleteSingal, OnStepComplete);
        Listen(WeddingSignals.StepBackSingal, OnStepBack);
        Listen(WeddingSignals.WiddingGameFinishSingal, PalyEndToMap);
    }

    private int VenueNumber => WeddingChoices.Venues.Chosen(m_SaveData.index_Venue).Number;

    public override void OnFirstFrame()
    {
        if (Job is not null) WeddingVenue.ReadAhead(VenueNumber);
        base.OnFirstFrame();
        SaveModule.WeddingResultData?.ClearAssets();
        SaveModule.WeddingResultData = m_ResultData;
        m_CompleteButton.Object.SetActive(false);
        m_BgRoot.SetActive(false);
        _startBanner.Hide();
        m_StepActionDict = InitSceneStep();
        StartRoutine(ReportReady());
    }

    /// <summary>The curtain opens after this, whatever may have failed.</summary>
    private IEnumerator ReportReady()
    {
        if (Job is not null) yield return StartRoutine(Prepare());
        initFinishSignal.Dispatch(true);
    }

    /// <summary>One thing a frame, so that the curtain goes on moving.</summary>
    private IEnumerator Prepare()
    {
        TaskRecordModel.NoteWedding(Job);
        yield return null;
        yield return LoadStage();
        yield return null;
        LoadCake();
        yield return null;
        LoadCard();
        yield return null;
        m_RoleControl.LoadFlower();
        m_RoleControl.LoadMainRole();
        yield return null;
        yield return m_RoleControl.LoadDancer();
        m_RoleControl.LoadKissAnimator();
        yield return m_RoleControl.WaitForClothes();
        m_ResultData.KissPicture = m_RoleControl.TakeKiss();
        m_ShootControl.TakeKiss(m_CardEditManager.CardItem);
        yield return EndOfFrame.Wait;
        if ((m_SaveData.danced ?? m_SaveData.dancing) is { } dance)
        {
            yield return ReturnTo(dance);
            if (dance == m_SaveData.danced) yield return ReturnToCard(dance);
            yield break;
        }
        m_RoleControl.AwaitKiss();
        m_CameraControl.ComeTo(KissWay, venue.View("arrive"), CurtainSeconds, ArrivalSeconds);
    }

    private IEnumerator LoadStage()
    {
        var number = VenueNumber;
        if (Job!.GetTaskItem(TaskType.Venue) is not null) GameTaskManager.GameCenter.AddUserData(GameCenterData.KEY_DESTINATIONDIVA, $"stage_{number.Padded(3)}");
        return venue.Load(number, Job.CustomerKey);
    }

    /// <summary>A cake that nobody has designed is one by chance, for this day only.</summary>
    private void LoadCake()
    {
        var cake = m_SaveData.cakeData.randomEnable ? CakeData.GetRandomData() : m_SaveData.cakeData;
        WeddingCakeControl.CreateOnStand(cake, m_CakeParent);
        m_SceneData.cake = cake;
        if (Job!.GetTaskItem(TaskType.Cake) is not null)
            GameTaskManager.GameCenter.AddUserData(GameCenterData.KEY_CAKEDECORATOR, $"cakeshop_{cake.type.Padded(3)}");
    }

    private void LoadCard()
    {
        m_SceneData.cardEditManager = m_CardEditManager;
        m_CardEditManager.LoadRightCard(Job!.CustomerKey);
        m_CardEditManager.next.Next = () => PictureAfterCard;
        m_CardEditManager.Object.SetActive(false);
    }

    protected override void OnLoadingFinished()
    {
        if (m_LoadingFinished) return;
        m_LoadingFinished = true;
        base.OnLoadingFinished();
        if (Job is null) LumoMainController.EnterScene(LumoSceneID.Map);
        else if (m_SaveData.danced is { } danced) GoOnAfterDance(danced);
        else if (m_SaveData.dancing is { } dancing) PlayStep(StepOf(dancing));
        else StartRoutine(PlayOpening());
    }

    protected override void OnLoadingStart(LumoSceneID nextSceneID)
    {
        base.OnLoadingStart(nextSceneID);
        _isLeaving = true;
        // Until its card is written, an ended wedding may still have to go on there.
        if (m_CurStep != WeddingSceneStep.Complete) TaskRecordModel.NoteWedding(null);
    }

    /// <summary>The day's photographs exist only here until the card is done: a single key must not throw them away.</summary>
    protected override void OnBackButtonClick()
    {
        if (m_CurStep == WeddingSceneStep.EditPhoto_Dance)
        {
            WeddingPausePopup.Create();
            return;
        }
        GameTaskManager.AutoOpenTaskType = TaskType.None;
        EnterNext();
    }

    protected override void EnterNextScene() => EnterNext();

    protected override void PlayEnd()
    {
        base.PlayEnd();
        if (m_CurStep == WeddingSceneStep.Complete) return;
        m_ShootControl.ClearAssets();
        m_ResultData.ClearAssets();
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        m_SceneData?.CleanTexture();
    }
}

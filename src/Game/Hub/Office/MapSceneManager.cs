using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using Zelvora.Contexts;
using Zelvora.Platform;

namespace Game.Hub;

/// <summary>
/// The office: the player looks at today's couples, meets one, starts their tasks and comes back here after each. What shows is
/// decided by <see cref="MeetingState"/>; each change hides the old panel first, and its end brings the new state on.
/// </summary>
public sealed partial class MapSceneManager : GameGenericSceneBase
{
    /// <summary>Templates that the player may open from here.</summary>
    private static readonly string[] FirstPopups =
    [
        "Schedule", "scheduleItem", "Album", "Albumitem", "RankPopup", "rankItem", "GamePopups/SettingsModal", "TaskSystemItem", "taskElement",
        "wedding_popup_selectvenue", "wedding_popup_selectdj", "wedding_popup_selectcake", "wedding_popup_selectcard",
        DeskTurn.ToCouple, DeskTurn.ToList,
    ];

    [Setting] public OfficeCameras cameras = null!;
    [Setting] public OfficePeople people = null!;
    [Setting] public NormalUIControl normalUI = null!;
    [Setting] public TaskPanelControl taskPanel = null!;
    [Setting] public MeetingPanelControl meetingPanel = null!;
    [Setting] public PopupQueue popups = null!;

    /// <summary>Would sway the room with the device; the office keeps still.</summary>
    [Setting] public GyroscopeControl gyroscope = null!;

    /// <summary>Preparations open below it.</summary>
    [Setting] public SceneObject popupParent = null!;

    [Inject] public MapSceneData MapSceneData { get; set; } = null!;
    [Inject] public ScreenTaskOpenSignal ScreenTaskOpenSignal { get; set; } = null!;
    [Inject] public ScreenTaskCloseSignal ScreenTaskCloseSignal { get; set; } = null!;
    [Inject] public MeetingSignal MeetingSignal { get; set; } = null!;
    [Inject] public LumoSceneInitFinishSignal initFinishSignal { get; set; } = null!;
    [Inject] public ScheduleUpdateSignal ScheduleUpdateSignal { get; set; } = null!;
    [Inject] public RankUpdateSignal RankUpdateSignal { get; set; } = null!;
    [Inject] public GameSaveModule SaveModule { get; set; } = null!;
    [Inject] public ScheduleManager ScheduleManager { get; set; } = null!;
    [Inject] public RequestOpenSettingsSignal openSettingsSignal { get; set; } = null!;
    [Inject] public IRateUsService RateUsService { get; set; } = null!;

    private WeddingResultManager? _result;

    /// <summary>Of everybody in the calendar.</summary>
    private readonly List<Sprite> _portraits = [];

    private bool IsAtDesk => MapSceneData.CurMeetingState == MeetingState.Start;

    protected override void AddListeners()
    {
        Listen(ScreenTaskOpenSignal, ShowScreenTask);
        Listen(ScreenTaskCloseSignal, CloseScreenTask);
        Listen(MeetingSignal, OnSelectMeeting);
        Listen(ScheduleUpdateSignal, OnScheduleUpdate);
        Listen(RankUpdateSignal, OnRankUpdate);
    }

    protected override void cleanCharacter()
    {
        people.CoupleControl.ClearOtherCouple();
        base.cleanCharacter();
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        gyroscope.Enabled = false;
        cameras.OnSideChanged += people.ShowSide;
        // The couple comes while the turning camera looks past its sofa
        cameras.OnTurn += (isToCouple, seconds) => people.Pop(isToCouple, isToCouple ? seconds * 0.35 : seconds - OfficePeople.PopSeconds);
        people.ShowDesigner();
        taskPanel.OnHidePopup += UpdateState;
        meetingPanel.OnHideUI += UpdateState;
        popups.OnStay += UpdateState;
        meetingPanel.OnShowUI += AutoOpenPopup;
        if (GlobalData.FrontSceneID is LumoSceneID.DressUp or LumoSceneID.Spa or LumoSceneID.MakeUp or LumoSceneID.DressUpSecondary)
        {
            TaskRecordModel.CurSelectTask = TaskRecordModel.NextJob;
            if (TaskRecordModel.CurSelectTask is not null) MapSceneData.CurMeetingState = MeetingState.Meeting;
        }
        if (GlobalData.FrontSceneID == LumoSceneID.CoverPage && TaskRecordModel.InterruptedJob is { } job)
            (TaskRecordModel.CurSelectTask, MapSceneData.CurMeetingState) = (job, MeetingState.Meeting);
        // Behind the curtain, or the empty desk would flash up before the couple.
        if (MapSceneData.CurMeetingState == MeetingState.Meeting) SeatCouple(cut: true);
        normalUI.HideNormalUI();
        StartRoutine(ReportReady());
        CheckFtue();
    }

    private void CheckFtue()
    {
        if (IsAtDesk) FirstWedding.OfficeEntered();
    }

    /// <summary>The curtain opens after this.</summary>
    private IEnumerator ReportReady()
    {
        yield return PrepareWhatOpens();
        if (GlobalData.FrontSceneID == LumoSceneID.Vowstep && SaveModule.WeddingResultData is { weddingFinishedEnable: true } result)
        {
            _result = WeddingResultManager.Create(result, popupParent);
            _result.OnFinish += OnResultClose;
            _result.m_End = normalUI.album;
            normalUI.IsShouldShowResult = true;
            // Beside the result its buttons and numbers would be cut, and look as if they were for now.
            normalUI.look.Alpha = 0;
            _result.OnFlight += () => Tweens.Fade(normalUI.look, 1, 0.3);
            yield return _result.LoadCard();
        }
        else
        {
            yield return null;
            yield return null;
        }
        initFinishSignal.Dispatch(true);
    }

    /// <summary>One thing a frame, so that the curtain goes on moving.</summary>
    private IEnumerator PrepareWhatOpens()
    {
        foreach (var path in FirstPopups)
        {
            Resources.TryLoad<SceneObject>(path)?.MakeReadyToDraw();
            yield return null;
        }
        foreach (var job in ScheduleManager.GetCurDayMission().Where(static j => !j.MissionComplete).ToList())
        {
            people.Expect(job);
            yield return null;
        }
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        if (_result is not null)
        {
            // Seen once, even if the player leaves in the middle.
            SaveModule.WeddingResultData!.weddingFinishedEnable = false;
            StartRoutine(_result.PlayResult());
        }
        UpdateState();
        IntroFinished();
        // One thing after the other: a couple that was called from the calendar would sit down below the last one's result.
        if (_result is null) CatchUpWithDays();
        StartRoutine(SchedulePopup.GetReady(ScheduleManager.ScheduleData, _portraits));
    }

    /// <summary>The cover page leads straight here from now on.</summary>
    private void IntroFinished()
    {
        if (roleStateModel.IsIntroFinished) return;
        roleStateModel.IsIntroFinished = true;
        roleStateModel.PublicSave();
    }

    /// <summary>Shows what the current state asks for.</summary>
    private void UpdateState()
    {
        var last = MapSceneData.LastMeetingState;
        switch (MapSceneData.CurMeetingState)
        {
            case MeetingState.Start:
                cameras.Go(cameras.normal, cut: last != MeetingState.SelectTask, () =>
                {
                    normalUI.ShowNormalUIWithAnim();
                    if (last == MeetingState.SelectTask) CatchUpWithDays();
                });
                break;
            case MeetingState.SelectTask:
                if (last == MeetingState.Start) normalUI.HideNormalUIWithAnim();
                people.SetMeeting(false);
                cameras.Go(cameras.jobs, cut: false, () =>
                {
                    people.SendHome();
                    taskPanel.Show();
                });
                break;
            case MeetingState.Meeting:
                SeatCouple(cut: last != MeetingState.SelectTask, meetingPanel.ShowUIWithAnim);
                break;
            case MeetingState.Screen:
                ShowTaskPopup();
                break;
        }
    }

    private void SeatCouple(bool cut, Action? seated = null)
    {
        people.SetMeeting(true);
        if (TaskRecordModel.CurSelectTask is { } job) people.ShowCouple(job);
        cameras.Go(cameras.meeting, cut, seated);
    }

    protected override bool OnButtonClickWithButtonName(LumoUINormalButton button, string pButtonName)
    {
        switch (pButtonName)
        {
            case "TaskTip":
                _areCouplesDue = false;
                AutoEnterSelectTask();
                break;
            case "schedule":
                ShowPopup("Schedule");
                break;
            case "Album":
                ShowPopup("Album");
                break;
            case "Rank":
                CreateRankPopup();
                break;
            case "Profile":
                if (IsAtDesk) LumoGcGpgsService.Instance.ShowAchievements();
                break;
            case "Settings":
                openSettingsSignal.Dispatch();
                break;
            case "scheduledebug":
                if (IsAtDesk) ScheduleManager.CompleteCurMission();
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>Today's couples are listed: at the press of their button, or by itself after the calendar.</summary>
    private void AutoEnterSelectTask()
    {
        if (!IsAtDesk) return;
        FirstWedding.CouplesCalled();
        MapSceneData.CurMeetingState = MeetingState.SelectTask;
        UpdateState();
    }

    /// <summary>Runs before the task panel selects the job and moves the state on.</summary>
    private void OnSelectMeeting(TaskSystem job)
    {
        if (IsAtDesk) normalUI.HideNormalUIWithAnim();
    }

    protected override void OnBackButtonClick()
    {
        switch (MapSceneData.CurMeetingState)
        {
            case MeetingState.Start:
                base.OnBackButtonClick();
                break;
            case MeetingState.SelectTask:
                taskPanel.Close();
                break;
            case MeetingState.Meeting:
                meetingPanel.ClosePanel();
                break;
        }
    }
}

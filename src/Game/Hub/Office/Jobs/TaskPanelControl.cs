/*
 * Lists the day's unfinished jobs as cards and turns the choice of one into the current meeting. A
 * card's click and MeetingSignal end in the same handler, which records the job, writes the
 * meeting state and slides the panel out. OnHidePopup fires when that slide has ended, so its
 * listeners already read the new job and state. Showing the panel builds no cards; that happens at
 * the first frame and on UpdateTaskSystemSignal.
 */
using Engine;
using Game.Shell;
using Lumora.App;
using Zelvora.Contexts;

namespace Game.Hub;

/// <summary>The list of today's couples; it slides in from the right.</summary>
public sealed class TaskPanelControl : GameView
{
    private const double Seconds = 0.4;

    /// <summary>More cards than this scroll.</summary>
    private const int VisibleCards = 3;

    [Setting] public SceneObject mask = null!;
    [Setting] public SceneObject mainPanel = null!;
    [Setting] public LumoUINormalButton closeButton = null!;
    [Setting] public SceneObject grid = null!;
    [Setting] public ScrollView scrollView = null!;
    [Setting] public float hiddenX = 600;
    [Setting] public float shownX = -311;

    [Inject] public MapSceneData MapSceneData { get; set; } = null!;
    [Inject] public TaskRecordModel TaskRecordModel { get; set; } = null!;
    [Inject] public GameSaveModule GameSaveModule { get; set; } = null!;
    [Inject] public UpdateTaskSystemSignal UpdateTaskSystemSignal { get; set; } = null!;
    [Inject] public ScheduleManager ScheduleManager { get; set; } = null!;
    [Inject] public MeetingSignal MeetingSignal { get; set; } = null!;
    [Inject] public FTUEGuideSignal FtueGuideSignal { get; set; } = null!;

    /// <summary>The panel has left the screen.</summary>
    public event Action? OnHidePopup;

    protected override void AddListeners()
    {
        UpdateTaskSystemSignal.AddListener(InitUI);
        MeetingSignal.AddListener(OnMeetingButtonClick);
    }

    protected override void RemoveListeners()
    {
        UpdateTaskSystemSignal.RemoveListener(InitUI);
        MeetingSignal.RemoveListener(OnMeetingButtonClick);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        mask.SetActive(false);
        MovePanel(hiddenX);
        closeButton.OnClickEvent += _ => Close();
        InitUI();
    }

    private void MovePanel(float x) => mainPanel.Rect!.AnchoredPosition = mainPanel.Rect.AnchoredPosition with { X = x };

    private void InitUI()
    {
        for (var i = 0; i < grid.ChildCount; i++) SceneObject.Destroy(grid.Child(i));
        var open = ScheduleManager.GetCurDayMission().Where(static j => !j.MissionComplete).ToList();
        foreach (var job in open) TaskSystemItemControl.CreateItem(grid, job, OnMeetingButtonClick);
        scrollView.Enabled = open.Count > VisibleCards;
    }

    /// <summary>From a card here or from the calendar: the couple comes to the desk.</summary>
    private void OnMeetingButtonClick(TaskSystem job)
    {
        TaskRecordModel.CurSelectTask = job;
        // The setter keeps the old state, which picks the camera's way: from the list it was
        // SelectTask and the camera turns, from the desk it was Start and it cuts.
        MapSceneData.CurMeetingState = MeetingState.Meeting;
        // A job gets its number at its first meeting and keeps it: with StartTaskIndex at 4, both
        // become 5, and only then are they saved.
        if (job.missionID == -1)
        {
            job.missionID = ++GameSaveModule.LevelData.StartTaskIndex;
            GameSaveModule.SaveState();
            TaskRecordModel.SaveData();
        }
        FtueDDNAExtensions.TutorialStepComplete(FtueDDNAExtensions.Mission1);
        MissionReports.SendMissionStart(job, GameSaveModule.ScheduleData.CurDayNum);
        Hide();
    }

    public void Show()
    {
        LumoAudio.PlaySound("Sfx/Video 1/Common/today_metting_popup-0.2");
        mask.SetActive(true);
        Slide(shownX).OnComplete(() => FtueGuideSignal.Dispatch(FtueSubStep.FtueSub_office_meet));
    }

    /// <summary>
    /// Touch stays off until the slide ends. A couple called from the calendar passes through here
    /// too, though the panel is already out, because OnHidePopup is what brings the meeting on.
    /// </summary>
    private void Hide()
    {
        LumoMainController.Instance.TouchEnable = false;
        FtueGuideSignal.Dispatch(FtueSubStep.Non);
        Slide(hiddenX).OnComplete(() =>
        {
            mask.SetActive(false);
            LumoMainController.Instance.TouchEnable = true;
            OnHidePopup?.Invoke();
        });
    }

    /// <summary>
    /// Cancels a slide still under way, so that two don't pull at the panel, and starts from where
    /// it is now; only X changes.
    /// </summary>
    private Tween Slide(float x)
    {
        Tweens.Cancel(mainPanel);
        return Tweens.MoveAnchored(mainPanel, mainPanel.Rect!.AnchoredPosition with { X = x }, Seconds).With(Ease.InOutSine);
    }

    /// <summary>Back to the desk.</summary>
    public void Close()
    {
        // Written before hiding, since the listeners of OnHidePopup act on the state they find.
        MapSceneData.CurMeetingState = MeetingState.Start;
        Hide();
    }
}

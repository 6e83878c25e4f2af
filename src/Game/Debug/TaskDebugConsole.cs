using Engine;
using Game.Jobs;
using Lumora.App;
using Zelvora.Kernel;

namespace Game.Debug;

/// <summary>Shows the log of tasks over every scene, and completes what a tester doesn't want to play. It hangs below the task manager.</summary>
public sealed class TaskDebugConsole : Component
{
    private const int Levels = 30;

    [Setting] public LumoUINormalButton panelButton = null!;
    [Setting] public LumoUINormalButton deletedTaskButton = null!;
    [Setting] public LumoUINormalButton completetaskButton = null!;
    [Setting] public LumoUINormalButton clearLog = null!;
    [Setting] public LumoUINormalButton CurTask = null!;
    [Setting] public SceneObject mainPanel = null!;
    [Setting] public Text contentText = null!;
    [Setting] public Slider scrollbar = null!;
    [Setting] public TestTaskCreateButton m_TaskCrateButton = null!;
    [Setting] public Slider slider = null!;
    [Setting] public Text lvInfo = null!;

    public GameTaskManager taskManager { get; private set; } = null!;

    public override void OnCreated()
    {
        taskManager = GetInParents<GameTaskManager>()!;
        mainPanel.SetActive(false);
        TaskDebug.OnLogChange = UpdateContent;
        AtEnd(() =>
        {
            if (TaskDebug.OnLogChange == UpdateContent) TaskDebug.OnLogChange = null;
        });
        panelButton.OnClickEvent += _ => ContorlMainPanel();
        deletedTaskButton.OnClickEvent += _ => DeltedTask();
        completetaskButton.OnClickEvent += _ => CompleteTask();
        CurTask.OnClickEvent += _ => ShowCurTask();
        clearLog.OnClickEvent += _ => CleaAllLog();
        m_TaskCrateButton.OnClickAction = CraeteSelectTask;
        slider.Changed += OnSliderValueChange;
    }

    public override void OnFirstFrame()
    {
        var level = taskManager.GameSaveModule.LevelData.LevelNum;
        ShowLevel(level);
        slider.SetSilently((level - 1f) / (Levels - 1));
    }

    /// <summary>Whoever went to another scene from here wants to see it.</summary>
    public override void OnLevelLoaded(int buildIndex) => mainPanel.SetActive(false);

    /// <summary>Nobody reads it while it is hidden.</summary>
    public void UpdateContent()
    {
        if (!mainPanel.ActiveSelf) return;
        contentText.Content = TaskDebug.content;
        InterfaceRect.For(contentText.Object).SetHeight(contentText.PreferredHeight + 10);
        // The newest line, also when the bar was at the end already.
        scrollbar.SetSilently(1);
        scrollbar.Value = 0;
    }

    public void CleaAllLog()
    {
        TaskDebug.Clear();
        UpdateContent();
    }

    public void ContorlMainPanel()
    {
        mainPanel.SetActive(!mainPanel.ActiveSelf);
        UpdateContent();
    }

    public void CompleteTask() => taskManager.CompleteCurTask();

    /// <summary>The whole job is done, as after its wedding.</summary>
    public void DeltedTask()
    {
        if (SelectTask()) taskManager.CompleteCurMission();
    }

    public void ShowCurTask() => taskManager.ShowCurTaskInfo();

    public void CraeteSelectTask(IReadOnlyList<TaskType> types)
    {
        if (SelectTask()) taskManager.CreatSelectTask(types);
        ContorlMainPanel();
    }

    /// <summary>The level alone: the calendar's day stays.</summary>
    /// <param name="value">From 0 for the first to 1 for the last.</param>
    public void OnSliderValueChange(float value)
    {
        var level = (int)(value * (Levels - 1)) + 1;
        ShowLevel(level);
        taskManager.GameSaveModule.LevelData.LevelNum = level;
        taskManager.GameSaveModule.SaveState();
        LumoRoot.GetInstance<LevelUpSignal>().Dispatch();
    }

    private void ShowLevel(int level) => lvInfo.Content = $"LV.{level}";

    /// <summary>False when there is no job at all.</summary>
    private bool SelectTask() => (taskManager.TaskRecordModel.CurSelectTask ??= taskManager.TaskRecordModel.CurTaskSystems.FirstOrDefault()) is not null;
}

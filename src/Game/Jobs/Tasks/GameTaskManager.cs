using Engine;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>
/// Turns what the player does in the scenes into progress on the selected job: used items fulfil wishes, finish buttons complete
/// tasks, a played wedding completes the job. It also says where the player goes next.
/// </summary>
public sealed partial class GameTaskManager : GameView
{
    [Inject] public TaskRecordModel TaskRecordModel = null!;
    [Inject] public UseItemSignal UseItemSignal = null!;
    [Inject] public CancelTargetItemSignal CancelTargetItemSignal = null!;
    [Inject] public TaskCompleteSignal TaskCompleteSignal = null!;
    [Inject] public UpdateTaskSystemSignal UpdateTaskSystemSignal = null!;
    [Inject] public TargetItemUsedSignal TargetItemUsedSignal = null!;
    [Inject] public MissionCompleteSignal MissionCompleteSignal = null!;
    [Inject] public LumoGlobalData GlobalData = null!;
    [Inject] public GameSaveModule GameSaveModule = null!;
    [Inject] public GameDataFactory GameDataFactory = null!;
    [Inject] public GameCenterData GameCenter = null!;
    [Inject] public RecordChanges recordChanges = null!;
    [Inject] public GameRoleStateModel roleStateModel = null!;

    /// <summary>The preparation that the office opens by itself when the player comes back.</summary>
    public TaskType AutoOpenTaskType { get; set; }

    /// <summary>Lies over every scene, and is empty for players.</summary>
    public TaskCanvas? taskCanvas { get; private set; }

    /// <summary>The player went on from one task's scene straight to the next.</summary>
    public bool InAutoTask { get; private set; }

    private TaskSystem? Job => TaskRecordModel.CurSelectTask;

    protected override void AddListeners() => Listen(UseItemSignal, OnUseItem);

    /// <summary>Once in a run, before the schedule.</summary>
    public void Init()
    {
        if (!GameSaveModule.LevelData.sendDefaultInfo)
        {
            SendLevelUpDDNA(1, 0, 0);
            GameSaveModule.LevelData.sendDefaultInfo = true;
            GameSaveModule.SaveState();
        }
        if (taskCanvas is null) CreateCanvas();
        TaskRecordModel.AddChildTaskList();
        // The program may have ended while another cake was tried.
        TaskRecordModel.UpdateTaskSystem(TaskRecordModel.CurTaskSystems.FindAll(static j => j.BringBackCake()));
        if (roleStateModel.IsFtueFinished) LumoMainController.Instance.PluginManager.RegisterNotifications();
    }

    /// <summary>With the console for whoever works on the tasks.</summary>
    private void CreateCanvas()
    {
        if (!Resources.Exists<SceneObject>("TaskCanvas")) return;
        taskCanvas = LumoLoad.Instantiate<TaskCanvas>("TaskCanvas", Object);
        if (taskCanvas is not null && LumoDebugSettingsData.Instance.IsDebugStoreMode && Resources.Exists<SceneObject>("TaskDebug"))
            LumoLoad.Instantiate("TaskDebug", taskCanvas.debugRoot);
    }

    public void SetAutoTaskEnable(bool enable) => InAutoTask = enable;

    private void OnUseItem(TaskType type, string itemName)
    {
        TaskDebug.Log($"TaskType:{type}---- use Item:{itemName}");
        if (Job?.GetTaskItem(type) is not { } task) return;
        foreach (var target in task.TaskTargetItems)
        {
            if (itemName.Length == 0 || target.TargetItem != itemName)
            {
                CheckAccording(type, target);
                continue;
            }
            if (!target.Complete)
            {
                target.Complete = true;
                TaskRecordModel.SaveCurTask();
            }
            TargetItemUsedSignal.Dispatch();
        }
    }

    /// <summary>For a room that somebody comes to: what was chosen for them before the wish was known counts, too.</summary>
    public void NoteWhatCameTrue(TaskItem? task)
    {
        var fulfilled = task?.TaskTargetItems.FindAll(t => !t.Complete && TargetCheck.CameTrueBefore(Job!, task.TaskType, t.TargetItem)) ?? [];
        if (fulfilled.Count > 0) TaskRecordModel.Change(() => fulfilled.ForEach(static t => t.Complete = true));
    }

    /// <summary>Takes a wish back when the people no longer have what it asks for. Only using something fulfils it: they may have had that before.</summary>
    public void CheckAccording(TaskType type, TaskTargetItem target)
    {
        if (Job is not { } job || !target.Complete || TargetCheck.IsSatisfied(job, type, target.TargetItem)) return;
        target.Complete = false;
        TaskRecordModel.SaveCurTask();
        CancelTargetItemSignal.Dispatch(target);
    }

    /// <summary>The selected job's task that the current scene works on, for the bride's or the groom's side.</summary>
    public TaskItem? GetCurSceneTaskItem(bool isgirl)
    {
        var type = (GlobalData.CurSceneID, isgirl) switch
        {
            (LumoSceneID.DressUp, true) => TaskType.BridalSaloon,
            (LumoSceneID.DressUp, false) => TaskType.GroomSaloon,
            (LumoSceneID.Spa, true) => TaskType.Spa,
            (LumoSceneID.Spa, false) => TaskType.Spa_boy,
            (LumoSceneID.MakeUp, true) => TaskType.BeautyArtist,
            (LumoSceneID.MakeUp, false) => TaskType.BeautyArtist_boy,
            (LumoSceneID.DressUpSecondary, true) => TaskType.Bridesmaids,
            (LumoSceneID.DressUpSecondary, false) => TaskType.BestMan,
            _ => TaskType.None,
        };
        return Job?.GetTaskItem(type);
    }

    /// <summary>For the finish buttons of scenes where both sides may have a task.</summary>
    public void CompleteTask(bool isgirl) => CompleteTask(GetCurSceneTaskItem(isgirl) ?? GetCurSceneTaskItem(!isgirl));

    public void CompleteTask(TaskType type) => CompleteTask(Job?.GetTaskItem(type));

    /// <summary>The one that was started last.</summary>
    public void CompleteCurTask() => CompleteTask(TaskRecordModel.CurStartTaskItem);

    public void CompleteTask(TaskItem? task)
    {
        if (Job is not { } job || task is null || task.TaskCompleteState) return;
        task.JustComplete = task.TaskCompleteState = true;
        TaskDebug.Log($"TaskType:{task.TaskType}---- Complete");
        var wasComplete = job.TaskComplete;
        job.TaskComplete = job.TasksComplete();
        if (job.TaskComplete && !wasComplete) job.JustCompleteTip = true;
        TaskRecordModel.SaveCurTask();
        TaskCompleteSignal.Dispatch(task);
        UpdateTaskSystemSignal.Dispatch();
    }

    /// <summary>The first unfinished task of the first list; a bonus task only when nothing else is left.</summary>
    public TaskItem? GetNextAviableTask() => GetNextTaskAfter();

    /// <summary>What <see cref="DoNextTaskLogic"/> will open once these are finished, too.</summary>
    public TaskItem? GetNextTaskAfter(params IReadOnlyList<TaskItem?> finished) =>
        Job is { FirstListComplete: false } job ? GetNextTaskByList(job.TaskItemsList.FindAll(t => !finished.Contains(t))) : null;

    public static TaskItem? GetNextTaskByList(List<TaskItem> list)
    {
        var open = list.FindAll(static t => !t.TaskCompleteState);
        return open.Find(t => !t.TaskType.IsBounsTask()) ?? open.LastOrDefault();
    }

    /// <summary>Goes on to the next task's scene, or to the office, which opens preparations by itself.</summary>
    public void DoNextTaskLogic()
    {
        var next = GetNextAviableTask();
        AutoOpenTaskType = next?.TaskType ?? TaskType.None;
        TaskRecordModel.CurStartTaskItem = next ?? TaskRecordModel.CurStartTaskItem;
        var scene = AutoOpenTaskType.TargetScene();
        if (scene != LumoSceneID.None) LumoMainController.EnterScene(scene);
        else GoToMap();
    }

    public void GoToMap()
    {
        if (GlobalData.CurSceneID != LumoSceneID.Map) LumoMainController.EnterScene(LumoSceneID.Map);
    }

    /// <summary>The office has switched to the job's second list.</summary>
    public void SetFirstListComplete()
    {
        if (Job is not { FirstListComplete: false } job) return;
        job.FirstListComplete = true;
        TaskRecordModel.SaveCurTask();
    }

    /// <summary>Writes the selected job's tasks to the log of tasks.</summary>
    public void ShowCurTaskInfo()
    {
        foreach (var task in Job?.TaskItemsList ?? [])
            TaskDebug.Log(task.TaskTargetItems is [var first, ..]
                ? $"taskType:{task.TaskType} ----ID:{first.TargetItem} ----Sprite:{first.IconName}"
                : $"taskType:{task.TaskType}");
    }

    /// <summary>Where a tester's tasks for the selected job arrive. Jobs are dealt by the schedule alone, so it only notes them.</summary>
    public void CreatSelectTask(IReadOnlyList<TaskType> types) => TaskDebug.Log($"asked for {string.Join(", ", types)}");

    /// <summary>Makes and stores a job for a day.</summary>
    public TaskSystem CreateNewTaskSystem(DaylInfo day, int count)
    {
        var name = GameDataFactory.GetAviableName(TaskRecordModel.CurTaskSystems);
        var job = GameDataFactory.CreateTaskSystem(name, day, count);
        TaskRecordModel.UpdateTaskSystem(job);
        return job;
    }
}

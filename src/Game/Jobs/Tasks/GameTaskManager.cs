using Engine;
using Lumora.App;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>
/// Turns what the player does in the scenes into progress on the selected job: used items fulfil wishes, finish buttons complete
/// tasks, a played wedding completes the job. It also says where the player goes next.
/// </summary>
public sealed class GameTaskManager : GameView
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
    [Inject] public IGameDB gameDB = null!;

    /// <summary>The preparation that the office opens by itself when the player comes back.</summary>
    public TaskType AutoOpenTaskType { get; set; }

    private TaskSystem? Job => TaskRecordModel.CurSelectTask;

    protected override void AddListeners() => Listen(UseItemSignal, OnUseItem);

    /// <summary>Once in a run, before the schedule.</summary>
    public void Init()
    {
        if (!GameSaveModule.LevelData.sendDefaultInfo)
        {
            MissionReports.SendLevelUp(1, 0, 0);
            GameSaveModule.LevelData.sendDefaultInfo = true;
            GameSaveModule.SaveState();
        }
        TaskRecordModel.AddChildTaskList();
    }

    private void OnUseItem(TaskType type, string itemName)
    {
        TaskDebug.Log($"{type} uses {itemName}");
        if (Job?.GetTaskItem(type) is not { } task) return;
        var isCancel = itemName.Contains("cancel", StringComparison.Ordinal);
        foreach (var target in task.TaskTargetItems)
        {
            if (isCancel) Recheck(type, target);
            else if (itemName.Length > 0 && target.TargetItem == itemName)
            {
                if (!target.Complete)
                {
                    target.Complete = true;
                    TaskRecordModel.SaveCurTask();
                }
                TargetItemUsedSignal.Dispatch();
            }
            else if (target.Complete) Recheck(type, target);
        }
    }

    /// <summary>Brings a wish in line with what the people wear now.</summary>
    private void Recheck(TaskType type, TaskTargetItem target)
    {
        var satisfied = TargetCheck.IsSatisfied(Job!, type, target.TargetItem);
        if (satisfied == target.Complete) return;
        if (satisfied)
        {
            UseItemSignal.Dispatch(type, target.TargetItem);
            return;
        }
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

    private void CompleteTask(TaskItem? task)
    {
        if (Job is not { } job || task is null || task.TaskCompleteState) return;
        task.JustComplete = task.TaskCompleteState = true;
        var wasComplete = job.TaskComplete;
        job.TaskComplete = job.TasksComplete();
        if (job.TaskComplete && !wasComplete) job.JustCompleteTip = true;
        TaskRecordModel.SaveCurTask();
        TaskCompleteSignal.Dispatch(task);
        UpdateTaskSystemSignal.Dispatch();
    }

    /// <summary>Before anybody sees the result: from here on the wedding counts, even if the program ends.</summary>
    public void NoteWeddingPlayed()
    {
        if (Job is not { } job) return;
        job.WeddingPlayed = true;
        TaskRecordModel.SaveCurTask();
    }

    /// <summary>At the start: hands in the weddings whose result nobody could close any more.</summary>
    /// <param name="scoreOf">What a job's result would have shown.</param>
    public void CompletePlayedWeddings(Func<TaskSystem, int> scoreOf)
    {
        foreach (var job in TaskRecordModel.CurTaskSystems.FindAll(static j => j is { WeddingPlayed: true, MissionComplete: false }))
        {
            TaskRecordModel.CurSelectTask = job;
            HandInWedding(scoreOf(job));
        }
    }

    /// <summary>The selected job's score counts, and the job is done; all of it is stored together.</summary>
    public void HandInWedding(int score) => gameDB.SaveTogether(() =>
    {
        AddXpValue(score);
        CompleteCurMission();
    });

    /// <summary>After a wedding: its score counts as experience.</summary>
    public void AddXpValue(int addScore)
    {
        GameSaveModule.LevelData.ScoreNum += addScore;
        GameSaveModule.LevelData.CurLevelXpNum += addScore;
        GameSaveModule.SaveState();
    }

    /// <summary>The wedding was played. Job, experience and schedule are stored together, so that a power cut can't part them.</summary>
    public void CompleteCurMission()
    {
        if (Job is not { } job) return;
        gameDB.SaveTogether(() =>
        {
            MissionReports.SendMission("missionComplete", job, GameSaveModule.ScheduleData.CurDayNum);
            job.MissionComplete = job.JustCompleteMission = true;
            TaskRecordModel.SaveCurTask();
            GameSaveModule.LevelData.CurLevelCompleteNum++;
            GameSaveModule.LevelData.TotalCompleteNum++;
            GameSaveModule.SaveState();
            // Listeners still read the selected job.
            MissionCompleteSignal.Dispatch();
        });
        UpdateTaskSystemSignal.Dispatch();
        TaskRecordModel.CurSelectTask = null;
    }

    /// <summary>The first unfinished task of the first list; a bonus task only when nothing else is left.</summary>
    private TaskItem? GetNextAviableTask()
    {
        if (Job is not { FirstListComplete: false } job) return null;
        var open = job.TaskItemsList.FindAll(t => !t.TaskCompleteState);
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
        else if (GlobalData.CurSceneID != LumoSceneID.Map) LumoMainController.EnterScene(LumoSceneID.Map);
    }

    /// <summary>The office has switched to the job's second list.</summary>
    public void SetFirstListComplete()
    {
        if (Job is not { FirstListComplete: false } job) return;
        job.FirstListComplete = true;
        TaskRecordModel.SaveData();
    }

    /// <summary>Makes and stores a job for a day.</summary>
    public TaskSystem CreateNewTaskSystem(DaylInfo day, int count)
    {
        var name = GameDataFactory.GetAviableName(TaskRecordModel.CurTaskSystems);
        var job = GameDataFactory.CreateTaskSystem(name, day, count);
        TaskRecordModel.UpdateTaskSystem(job);
        return job;
    }
}

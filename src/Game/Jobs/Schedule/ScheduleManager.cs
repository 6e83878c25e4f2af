using Engine;
using Lumora.App;
using Zelvora.Contexts;
using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>
/// The office's calendar. Every day has its own jobs, made with their cycle; when all weddings of the current day are played,
/// the next day comes. The current day is also the player's level.
/// </summary>
public sealed class ScheduleManager : GameView
{
    private const int LowestRank = 50;

    [Inject] public GameSaveModule GameSaveModule = null!;
    [Inject] public GameTaskManager GameTaskManager = null!;
    [Inject] public TaskRecordModel TaskRecordModel = null!;
    [Inject] public GameRoleStateModel GameRoleStateModel = null!;
    [Inject] public GameCenterData gameCenter = null!;
    [Inject] public MissionCompleteSignal MissionCompleteSignal = null!;
    [Inject] public ScheduleUpdateSignal ScheduleUpdateSignal = null!;
    [Inject] public RankUpdateSignal RankUpdateSignal = null!;
    [Inject] public UpdateTaskSystemSignal UpdateTaskSystemSignal = null!;
    [Inject] public RecordChanges recordChanges = null!;
    [Inject] public SyncStatesSignal syncStatesSignal = null!;

    public ScheduleData ScheduleData => GameSaveModule.ScheduleData;

    /// <summary>What the calendar shows next; not stored.</summary>
    public ScheduleSate ScheduleState { get; private set; }

    public void ResetSchedule() => ScheduleState = ScheduleSate.None;

    protected override void AddListeners()
    {
        Listen(MissionCompleteSignal, UpdateSchedule);
        // The models hear of it first, since they were there before.
        Listen(syncStatesSignal, OnStatesSynced);
        recordChanges.Undone += Link;
        AtEnd(() => recordChanges.Undone -= Link);
    }

    private void OnStatesSynced(IReadOnlyCollection<string> states)
    {
        if (!states.Contains("GameSaveData") && !states.Contains("TaskRecordState")) return;
        Init();
        UpdateTaskSystemSignal.Dispatch();
    }

    /// <summary>After the task manager, and whenever the server sent another calendar or other jobs.</summary>
    public void Init() => recordChanges.Change(() =>
    {
        if (ScheduleData.CurDayNum == 0)
        {
            GameSaveModule.CreateSchedule();
            GameSaveModule.LevelData.ResetTaskCreatedNum();
            GameRoleStateModel.RestGuide();
            CreateNewCircle();
            return;
        }
        if (ScheduleData.NeedNewCircle)
        {
            CreateNewCircle();
            return;
        }
        Link();
        RepairData();
        // The program may have ended before the calendar had shown a finished day.
        if (GetDay(ScheduleData.CurDayNum - 1)?.CustomsTask.Exists(static j => j.JustCompleteMission) == true) ScheduleState = ScheduleSate.UpdateDay;
        // The program may have ended between a wedding and the day's advance.
        if (GetCurMissionCount() == 0) Advance();
    });

    /// <summary>This cycle's days by number.</summary>
    public IReadOnlyDictionary<int, ScheduleElement> ScheduleMap => ScheduleData.ScheduleElements.DistinctBy(static e => e.DayNum).ToDictionary(static e => e.DayNum);

    public ScheduleElement? CurDay => GetDay(ScheduleData.CurDayNum);

    public ScheduleElement? GetDay(int day) => ScheduleData.ScheduleElements.Find(e => e.DayNum == day);

    public IReadOnlyList<TaskSystem> GetCurDayMission() => CurDay?.CustomsTask ?? [];

    /// <summary>Weddings still to be played today.</summary>
    public int GetCurMissionCount() => GetCurDayMission().Count(j => !j.MissionComplete);

    /// <summary>The next days with their jobs; the old cycle's jobs are gone.</summary>
    public void CreateNewCircle() => recordChanges.Change(() =>
    {
        ScheduleData.ResetList();
        TaskRecordModel.Reset();
        CreateSchedule(ScheduleData);
        GameSaveModule.SaveState();
    });

    private void CreateSchedule(ScheduleData data)
    {
        data.StartDay = data.CurDayNum + 1;
        data.EndDay = data.StartDay + (data.StartDay == 1 ? 9 : 10);
        data.CurDayNum = data.StartDay;
        data.NeedNewCircle = false;
        for (var day = data.StartDay; day < data.EndDay; day++) data.ScheduleElements.Add(CreateElement(day));
    }

    private ScheduleElement CreateElement(int day)
    {
        var element = new ScheduleElement { DayNum = day };
        FillDay(element);
        return element;
    }

    private void FillDay(ScheduleElement element)
    {
        var row = LevelGLDData.GetRelevantLevelInfo(element.DayNum);
        for (var tasks = 1; tasks <= row.PerMissionNum.Count; tasks++)
            for (var i = 0; i < row.PerMissionNum[tasks - 1]; i++)
            {
                var job = GameTaskManager.CreateNewTaskSystem(row, tasks);
                element.CustomKey.Add(job.CustomerKey);
                element.CustomsTask.Add(job);
            }
        element.HaveLink = true;
    }

    private void Link()
    {
        foreach (var element in ScheduleData.ScheduleElements)
        {
            element.CustomsTask = [.. element.CustomKey.Select(key => TaskRecordModel.CurTaskSystems.Find(j => j.CustomerKey == key)).OfType<TaskSystem>()];
            element.HaveLink = true;
        }
    }

    /// <summary>Days of the cycle that are missing, or have lost all their jobs, get new ones.</summary>
    private void RepairData()
    {
        var repaired = false;
        for (var day = ScheduleData.StartDay; day < ScheduleData.EndDay; day++)
        {
            if (GetDay(day) is { } known)
            {
                if (known.CustomsTask.Count > 0) continue;
                known.CustomKey.Clear();
                FillDay(known);
            }
            else ScheduleData.ScheduleElements.Add(CreateElement(day));
            repaired = true;
        }
        if (!repaired) return;
        ScheduleData.ScheduleElements.Sort(static (a, b) => a.DayNum.CompareTo(b.DayNum));
        GameSaveModule.SaveState();
    }

    /// <summary>For developers: today's weddings count as played, and the next day comes.</summary>
    public void CompleteCurMission()
    {
        recordChanges.Change(() =>
        {
            foreach (var job in GetCurDayMission()) job.MissionComplete = job.JustCompleteMission = true;
            TaskRecordModel.SaveData();
            UpdateSchedule();
        });
        UpdateTaskSystemSignal.Dispatch();
        TaskRecordModel.CurSelectTask = null;
    }

    private void UpdateSchedule() => recordChanges.Change(() =>
    {
        if (GetCurMissionCount() == 0)
        {
            Advance();
            ScheduleUpdateSignal.Dispatch();
        }
        CalculateRank();
    });

    /// <summary>Others may have passed the player meanwhile, too. The ranking stores the new rank when it shows it.</summary>
    public void CalculateRank()
    {
        if (getRank(GameSaveModule.LevelData.ScoreNum) != GameSaveModule.LevelData.CurRank) RankUpdateSignal.Dispatch();
    }

    private void Advance()
    {
        var next = ScheduleData.CurDayNum + 1;
        if (next < ScheduleData.EndDay)
        {
            ScheduleState = ScheduleSate.UpdateDay;
            ScheduleData.CurDayNum = next;
        }
        else
        {
            // The day stays until the calendar has shown the new cycle.
            ScheduleState = ScheduleSate.UpdateCircle;
            ScheduleData.NeedNewCircle = true;
        }
        if (TaskRecordModel.CurSelectTask is { } job) GameTaskManager.SendLevelUpDDNA(next, job.missionID, job.TaskItemsList.Count);
        gameCenter.SetItemCount(GameCenterData.KEY_EXPERIENCEDPLANNER, next);
        GameSaveModule.SaveState();
    }

    /// <summary>1 and one more for each planner with a higher score, at most 50.</summary>
    public static int getRank(int score) => Math.Min(1 + LumoRoot.GetInstance<RankSaveModule>().RankData.items.Count(r => r.InitScore > score), LowestRank);
}

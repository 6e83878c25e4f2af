using Game.Jobs;
using Lumora.App;

namespace Viewer;

/// <summary>Brings the calendar to a day and opens one of its jobs, as a player would have done in the office.</summary>
internal static class Bookings
{
    private const int Score = 30, LastDay = 20;

    public static void Open(LumoSceneID scene, ViewerOptions options)
    {
        var (schedule, jobs) = (LumoRoot.GetInstance<ScheduleManager>(), LumoRoot.GetInstance<TaskRecordModel>());
        bool Fits(TaskItem task) => options.Task == TaskType.None ? task.TaskType.TargetScene() == scene : task.TaskType == options.Task;
        while (schedule.ScheduleData.CurDayNum < options.Day || NobodyAsks()) PlayNext(schedule, jobs);
        // Its feast would be in the way.
        schedule.ResetSchedule();
        // As the office's cards list them.
        var today = schedule.GetCurDayMission().Where(static j => !j.MissionComplete).ToList();

        // A task comes with its day.
        bool NobodyAsks() => options is { Task: not TaskType.None, Couple: 0 } && schedule.ScheduleData.CurDayNum < LastDay
            && !schedule.GetCurDayMission().Any(j => !j.MissionComplete && j.TaskItemsList.Exists(Fits));

        var job = options.Couple > 0
            ? today[Math.Min(options.Couple, today.Count) - 1]
            : today.Concat(jobs.CurTaskSystems.Where(static j => !j.MissionComplete)).FirstOrDefault(j => j.TaskItemsList.Exists(Fits)) ?? today[0];
        if (scene is LumoSceneID.CoverPage or LumoSceneID.Map or LumoSceneID.Intro && options is { Couple: 0, Task: TaskType.None }) return;
        (jobs.CurSelectTask, jobs.CurStartTaskItem) = (job, job.TaskItemsList.Find(Fits));
        if (scene == LumoSceneID.Vowstep) Finish(job);
        // The office opens it as soon as a couple sits there.
        if (scene == LumoSceneID.Map && options.Task.TargetScene() == LumoSceneID.None) LumoRoot.GetInstance<GameTaskManager>().AutoOpenTaskType = options.Task;
        Console.WriteLine($"{job.CoupleName()}, {string.Join(" ", job.TaskItemsList.Select(static t => t.TaskType))}, started: {jobs.CurStartTaskItem?.TaskType ?? TaskType.None}");
    }

    /// <summary>Nobody marries before everything is prepared; only the first wish stays open, and what nobody has put on.</summary>
    private static void Finish(TaskSystem job)
    {
        var tasks = LumoRoot.GetInstance<GameTaskManager>();
        foreach (var wish in job.TaskItemsList.SelectMany(static t => t.TaskTargetItems).Skip(1)) wish.Complete = true;
        foreach (var task in job.TaskItemsList)
        {
            foreach (var wish in task.TaskTargetItems) tasks.CheckAccording(task.TaskType, wish);
            tasks.CompleteTask(task.TaskType);
        }
    }

    private static void PlayNext(ScheduleManager schedule, TaskRecordModel jobs)
    {
        LumoRoot.GetInstance<GameRoleStateModel>().IsIntroFinished = LumoRoot.GetInstance<GameRoleStateModel>().IsFtueFinished = true;
        if (schedule.ScheduleData.NeedNewCircle) schedule.CreateNewCircle();
        var tasks = LumoRoot.GetInstance<GameTaskManager>();
        jobs.CurSelectTask = schedule.GetCurDayMission().First(static j => !j.MissionComplete);
        foreach (var task in jobs.CurSelectTask.TaskItemsList) tasks.CompleteTask(task.TaskType);
        tasks.HandInWedding(Score);
    }
}

using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>The stored jobs, and which of them the player has opened.</summary>
public sealed class TaskRecordModel : StateModel<TaskRecordData>
{
    /// <summary>The job the player opened in the office; not stored.</summary>
    public TaskSystem? CurSelectTask { get; set; }

    public TaskItem? CurStartTaskItem { get; set; }

    /// <summary>The job whose second list the office shows.</summary>
    public TaskSystem? ChildTaskItem { get; set; }

    /// <summary>The record's own list.</summary>
    public List<TaskSystem> CurTaskSystems => _data.CurTaskSystems;

    /// <summary>The selected job, or else the first whose wedding is still to come.</summary>
    public TaskSystem? NextJob => CurSelectTask ?? CurTaskSystems.Find(static j => !j.MissionComplete);

    /// <summary>Adds a job, or puts it in the place of the one with the same key, and saves.</summary>
    public void UpdateTaskSystem(TaskSystem job)
    {
        var index = CurTaskSystems.FindIndex(j => j.CustomerKey == job.CustomerKey);
        if (index < 0) CurTaskSystems.Add(job);
        else CurTaskSystems[index] = job;
        Save();
    }

    /// <summary>For scenes, after they changed the selected job.</summary>
    public void SaveCurTask()
    {
        if (CurSelectTask is null) TaskDebug.Log("nothing to save: no job is selected");
        else UpdateTaskSystem(CurSelectTask);
    }

    public void SaveData() => Save();

    /// <summary>Gives every job that lacks one its second list.</summary>
    public void AddChildTaskList()
    {
        var added = CurTaskSystems.Count(GameDataFactory.InitChildList);
        if (added > 0) Save();
    }

    public void Reset()
    {
        (CurSelectTask, CurStartTaskItem, ChildTaskItem) = (null, null, null);
        CurTaskSystems.Clear();
        Save();
    }
}

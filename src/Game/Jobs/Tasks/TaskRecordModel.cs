using Zelvora.Persistence;

namespace Game.Jobs;

/// <summary>The stored jobs, and which of them the player has opened.</summary>
public sealed class TaskRecordModel : StateListModel<TaskRecordData, TaskSystem>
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

    /// <summary>The job in whose wedding the program was killed, or whose wedding is played now. It goes on there.</summary>
    public TaskSystem? InterruptedJob => CurTaskSystems.Find(static j => j is { WeddingPlayed: false, MissionComplete: false, WeddingData.isPlaying: true });

    protected override (string Name, List<TaskSystem> Items) List => (nameof(TaskRecordData.CurTaskSystems), CurTaskSystems);

    /// <summary>
    /// For scenes: changes the selected job, its people, wishes, cake and cards in place, and whatever other models the action saves. All of
    /// it is stored together, or, when the action fails, nothing has changed.
    /// </summary>
    public void Change(Action action) => recordChanges.Change(() =>
    {
        action();
        SaveCurTask();
    });

    /// <summary>The same for any job.</summary>
    public void Change(TaskSystem job, Action action) => recordChanges.Change(() =>
    {
        action();
        UpdateTaskSystem(job);
    });

    /// <summary>The player enters a wedding, or leaves the one they were in, and with it its game.</summary>
    /// <param name="job">None after they have left.</param>
    public void NoteWedding(TaskSystem? job)
    {
        var changed = CurTaskSystems.FindAll(j => j.WeddingData.isPlaying != (j == job));
        if (changed.Count == 0) return;
        recordChanges.Change(() =>
        {
            foreach (var other in changed)
            {
                other.WeddingData.isPlaying = other == job;
                other.WeddingData.danced?.gameChoices.Clear();
            }
            UpdateTaskSystem(changed);
        });
    }

    /// <summary>Adds a job, or puts it in the place of the one with the same key.</summary>
    public void UpdateConfig(TaskSystem job)
    {
        var index = CurTaskSystems.FindIndex(j => j.CustomerKey == job.CustomerKey);
        if (index < 0) CurTaskSystems.Add(job);
        else CurTaskSystems[index] = job;
    }

    /// <summary>The same, and saves.</summary>
    public void UpdateTaskSystem(params IReadOnlyList<TaskSystem> jobs)
    {
        foreach (var job in jobs)
        {
            UpdateConfig(job);
            Save(job);
        }
    }

    /// <summary>For whoever changed the selected job.</summary>
    public void SaveCurTask()
    {
        if (CurSelectTask is null) TaskDebug.Log("nothing to save: no job is selected");
        else UpdateTaskSystem(CurSelectTask);
    }

    /// <summary>After several jobs changed; it costs more than saving one.</summary>
    public void SaveData() => Save();

    public void DeleteConfig(string key)
    {
        CurTaskSystems.RemoveAll(j => j.CustomerKey == key);
        Save();
    }

    /// <summary>Gives every job that lacks one its second list.</summary>
    public void AddChildTaskList() => UpdateTaskSystem(CurTaskSystems.FindAll(GameDataFactory.InitChildList));

    public void Reset()
    {
        (CurSelectTask, CurStartTaskItem, ChildTaskItem) = (null, null, null);
        _data.Reset();
        Save();
    }
}

namespace Game.Jobs;

/// <summary>One task of a job. Without targets the scene's finish button alone completes it.</summary>
public sealed class TaskItem
{
    public TaskType TaskType;
    public List<TaskTargetItem> TaskTargetItems = [];
    public bool TaskCompleteState;

    /// <summary>Finished, and the office has not celebrated it yet.</summary>
    public bool JustComplete;

    public TaskItem() { }

    public TaskItem(TaskType type, params TaskTargetItem[] targets)
    {
        TaskType = type;
        TaskTargetItems.AddRange(targets);
    }

    /// <summary>Every wish is fulfilled; whether the task is finished stands in <see cref="TaskCompleteState"/>.</summary>
    public bool CalculateComplete() => TaskTargetItems.TrueForAll(static t => t.Complete);

    /// <summary>What is scored: each wish with whether it came true; a task without wishes counts as one.</summary>
    public IEnumerable<bool> Units() => TaskTargetItems.Count == 0 ? [TaskCompleteState] : TaskTargetItems.Select(static t => t.Complete);
}

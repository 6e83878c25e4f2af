namespace Zelvora.Kernel;

/// <summary>Keeps the promise of every task: one report, with the state at Done before anybody hears of it.</summary>
public abstract class BaseTask(string name) : ITask
{
    public event Action<TaskEnding>? Done;

    public TaskState State { get; private set; }

    public string Name { get; protected set; } = name;

    public virtual float Progress => State == TaskState.Done ? 1 : 0;

    protected bool CancelRequested { get; private set; }

    public ITask Start(Action<TaskEnding>? resultHandler = null, float timeout = -1)
    {
        if (State != TaskState.Ready) throw new InvalidOperationException($"The task {Name} was started before");
        if (resultHandler is not null) Done += resultHandler;
        State = TaskState.Started;
        Begin(timeout);
        return this;
    }

    public virtual void Cancel() => CancelRequested = true;

    public abstract TaskEnding Handle();

    protected abstract void Begin(float timeout);

    protected void Report(TaskEnding ending)
    {
        if (State == TaskState.Done) return;
        State = TaskState.Done;
        Done?.Invoke(ending);
    }
}

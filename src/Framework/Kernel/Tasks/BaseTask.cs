using System.Collections;
using System.Diagnostics;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Keeps the promise of every task: one report, with the state at Done before anybody hears of it.</summary>
public abstract class BaseTask(string name = "") : ITask
{
    /// <summary>Real time that <see cref="Handle"/> may take: the window stands still meanwhile.</summary>
    private static readonly TimeSpan HandleLimit = TimeSpan.FromSeconds(3);

    public event Action<TaskEnding>? Done;

    public TaskState State { get; protected set; }

    public string Name { get; set; } = name;

    public double StartTime { get; protected set; }

    public virtual float Progress { get; protected set; }

    protected bool CancelRequested { get; private set; }

    public ITask Start(Action<TaskEnding>? resultHandler = null, float timeout = -1)
    {
        if (State != TaskState.Ready) throw new InvalidOperationException($"The task {Name} was started before");
        if (resultHandler is not null) Done += resultHandler;
        State = TaskState.Started;
        StartTime = Time.RealNow;
        Begin(timeout);
        return this;
    }

    public ITask Start(float timeout) => Start(null, timeout);

    public virtual void Cancel() => CancelRequested = true;

    public void Cancel(Action<TaskEnding> resultHandler)
    {
        Done += resultHandler;
        Cancel();
    }

    public abstract TaskEnding Handle();

    protected abstract void Begin(float timeout);

    /// <summary>Only the first call counts.</summary>
    protected virtual void InvokeDone(TaskEnding ending)
    {
        if (State == TaskState.Done) return;
        State = TaskState.Done;
        Guard.Raise(Done, ending);
    }

    /// <summary>The routine must report in any case, at the latest when it is disposed of.</summary>
    protected void RunOn(IRoutineFactory factory, Func<IEnumerator> maker)
    {
        // An inactive component starts nothing.
        if (factory.StartRoutine(maker).IsEnded) InvokeDone(TaskEnding.Cancelled);
    }

    /// <summary>Steps until there is nothing left, on the spot.</summary>
    /// <param name="step">False when that was the last one.</param>
    protected static TaskEnding RunNow(Func<bool> step)
    {
        var began = Stopwatch.GetTimestamp();
        while (step())
            if (Stopwatch.GetElapsedTime(began) > HandleLimit) return TaskEnding.Timeout;
        return TaskEnding.Done;
    }
}

using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Runs tasks one after another, whatever each one's ending; a time-out in real time or a cancel request ends the current one too.</summary>
public sealed class SerializedTask(RoutineFactory factory, IEnumerable<ITask> tasks) : BaseTask("serialized task")
{
    protected override void Begin(float timeout)
    {
        var host = factory.StartRoutine(Run(timeout > 0 ? Time.RealNow + timeout : double.MaxValue));
        // An inactive component starts nothing.
        if (host.IsEnded) Report(TaskEnding.Cancelled);
    }

    private IEnumerator Run(double deadline)
    {
        ITask? current = null;
        try
        {
            foreach (var task in tasks)
            {
                current = task;
                task.Start();
                while (task.State != TaskState.Done)
                {
                    if (CancelRequested || Time.RealNow > deadline)
                    {
                        task.Cancel();
                        Report(CancelRequested ? TaskEnding.Cancelled : TaskEnding.Timeout);
                        yield break;
                    }
                    yield return null;
                }
                yield return null;
            }
            Report(TaskEnding.Done);
        }
        finally
        {
            // The component went away, or a task could not be started.
            if (State != TaskState.Done)
            {
                current?.Cancel();
                Report(TaskEnding.Cancelled);
            }
        }
    }

    public override TaskEnding Handle()
    {
        foreach (var task in tasks) task.Handle();
        return TaskEnding.Done;
    }
}

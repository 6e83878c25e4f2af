using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Runs tasks one after another, whatever each one's ending; a time-out in real time or a cancel request ends the current one too.</summary>
public sealed class SerializedTask(IRoutineFactory factory, IEnumerable<ITask> tasks) : BaseTask("serialized task")
{
    protected override void Begin(float timeout) => RunOn(factory, () => Run(timeout > 0 ? StartTime + timeout : double.MaxValue));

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
                        InvokeDone(CancelRequested ? TaskEnding.Cancelled : TaskEnding.Timeout);
                        yield break;
                    }
                    yield return null;
                }
                yield return null;
            }
            InvokeDone(TaskEnding.Done);
        }
        finally
        {
            // The component went away, or a task could not be started.
            if (State != TaskState.Done)
            {
                current?.Cancel();
                InvokeDone(TaskEnding.Cancelled);
            }
        }
    }

    /// <summary>Reports at the end; the members don't. One that can't end without frames ends them all.</summary>
    public override TaskEnding Handle()
    {
        var ending = tasks.Any(static task => task.Handle() == TaskEnding.Timeout) ? TaskEnding.Timeout : TaskEnding.Done;
        InvokeDone(ending);
        return ending;
    }
}

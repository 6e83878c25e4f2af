using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Runs tasks one after another, whatever each one's ending; a time-out in real time or a cancel request ends the current one too.</summary>
public sealed class SerializedTask(RoutineFactory factory, IEnumerable<ITask> tasks) : BaseTask("serialized task")
{
    protected override void Begin(float timeout) => factory.StartRoutine(Run(timeout > 0 ? Time.RealNow + timeout : double.MaxValue));

    private IEnumerator Run(double deadline)
    {
        foreach (var task in tasks)
        {
            var ended = false;
            task.Start(_ => ended = true);
            while (!ended)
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

    public override TaskEnding Handle()
    {
        foreach (var task in tasks) task.Handle();
        return TaskEnding.Done;
    }
}

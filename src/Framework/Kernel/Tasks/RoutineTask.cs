using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// The standard task: a routine, stepped on the factory's component, with a time-out in game time, a cancel request and a word
/// about steps that fail.
/// </summary>
public class RoutineTask(RoutineFactory factory, Func<IEnumerator> maker, string name = "", int estimatedSteps = int.MaxValue) : BaseTask(name)
{
    private int _steps;

    public ExceptionHandling ExceptionHandling { get; init; }

    public override float Progress => State == TaskState.Done ? 1 : (float)_steps / estimatedSteps;

    /// <summary>Game time of the end.</summary>
    public double DoneTime { get; private set; }

    protected override void Begin(float timeout) => factory.StartRoutine(Run(timeout > 0 ? Time.Now + timeout : double.MaxValue));

    private IEnumerator Run(double deadline)
    {
        IEnumerator? steps = null;
        while (true)
        {
            bool goesOn;
            try
            {
                steps ??= maker();
                goesOn = steps.MoveNext();
                _steps++;
            }
            catch (Exception e)
            {
                Tell(e);
                End(TaskEnding.Exception);
                yield break;
            }
            if (!goesOn) End(TaskEnding.Done);
            else if (Time.Now > deadline) End(TaskEnding.Timeout);
            else if (CancelRequested) End(TaskEnding.Cancelled);
            if (State == TaskState.Done) yield break;
            yield return steps.Current;
        }
    }

    private void End(TaskEnding ending)
    {
        DoneTime = Time.Now;
        Report(ending);
    }

    private void Tell(Exception e)
    {
        var message = $"exception raised by task [{Name}] during iteration #{_steps + 1}: {e.Message}\n{e.StackTrace}";
        if (ExceptionHandling == ExceptionHandling.ReportAsError) CoreLogger.LogError(LoggerModules.Tasks, message);
        else CoreLogger.LogNotice(LoggerModules.Tasks, message);
    }

    public override TaskEnding Handle()
    {
        Drain(maker());
        return TaskEnding.Done;
    }

    private static void Drain(IEnumerator steps)
    {
        while (steps.MoveNext())
            if (steps.Current is IEnumerator nested) Drain(nested);
    }
}

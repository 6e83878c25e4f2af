using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// The standard task: a routine, stepped on the factory's component, with a time-out, a cancel request and a word about steps that fail.
/// It steps the routines that its routine yields, too, and does their waiting: a failure anywhere ends it, and time-out and cancel
/// request hold in every frame. When the component goes away, it reports <see cref="TaskEnding.Cancelled"/>.
/// </summary>
public class RoutineTask(RoutineFactory factory, Func<IEnumerator> maker, string name = "", int estimatedSteps = int.MaxValue) : BaseTask(name)
{
    /// <summary>The routine and, above it, the nested ones it waits for.</summary>
    private readonly Stack<IEnumerator> _routines = new();

    public ExceptionHandling ExceptionHandling { get; init; }

    /// <summary>For the time-out, which otherwise counts game time and stands still in a pause.</summary>
    public bool CountsRealTime { get; init; }

    public override float Progress => State == TaskState.Done ? 1 : (float)Steps / estimatedSteps;

    protected int Steps { get; private set; }

    /// <summary>Game time of the end.</summary>
    public double DoneTime { get; private set; }

    private double Now => CountsRealTime ? Time.RealNow : Time.Now;

    protected override void Begin(float timeout)
    {
        var host = factory.StartRoutine(Run(timeout > 0 ? Now + timeout : double.MaxValue));
        // An inactive component starts nothing.
        if (host.IsEnded) End(TaskEnding.Cancelled);
    }

    private IEnumerator Run(double deadline)
    {
        try
        {
            while (true)
            {
                object? wait = null;
                try
                {
                    if (Steps == 0) _routines.Push(maker());
                    Steps++;
                    wait = Advance();
                }
                catch (Exception e)
                {
                    Tell(e);
                    End(TaskEnding.Exception);
                }
                if (_routines.Count == 0) End(TaskEnding.Done);
                var due = wait switch
                {
                    WaitSeconds game => Time.Now + game.Seconds,
                    WaitRealSeconds real => Time.RealNow + real.Seconds,
                    _ => 0,
                };
                do
                {
                    if (Now > deadline) End(TaskEnding.Timeout);
                    else if (CancelRequested) End(TaskEnding.Cancelled);
                    if (State == TaskState.Done) yield break;
                    yield return wait as EndOfFrame;
                }
                while (!IsDue(wait, due));
            }
        }
        finally
        {
            Unwind();
            End(TaskEnding.Cancelled);
        }
    }

    /// <summary>Runs up to the next wait, or to the end.</summary>
    private object? Advance()
    {
        while (_routines.TryPeek(out var steps))
        {
            if (!steps.MoveNext()) _routines.Pop();
            else if (steps.Current is IEnumerator nested) _routines.Push(nested);
            else return steps.Current;
        }
        return null;
    }

    private static bool IsDue(object? wait, double due) => wait switch
    {
        WaitSeconds => Time.Now >= due,
        WaitRealSeconds => Time.RealNow >= due,
        RoutineHandle other => other.IsEnded,
        IPolled polled => polled.IsDone,
        _ => true,
    };

    private void Unwind()
    {
        while (_routines.TryPop(out var steps)) (steps as IDisposable)?.Dispose();
    }

    /// <summary>Only the first call counts.</summary>
    private void End(TaskEnding ending)
    {
        if (State == TaskState.Done) return;
        DoneTime = Time.Now;
        Report(ending);
    }

    private void Tell(Exception e)
    {
        var message = $"exception raised by task [{Name}] during iteration #{Steps}: {e.Message}\n{e.StackTrace}";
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

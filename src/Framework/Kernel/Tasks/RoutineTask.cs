using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// The standard task: a step sequence, stepped on the factory's component, with a time-out, a cancel request and a word about steps that
/// fail. It steps the routines that its routine yields, too, and does their waiting: a failure anywhere ends it, and time-out and cancel
/// request hold in every frame. When the component goes away, it reports <see cref="TaskEnding.Cancelled"/>.
/// </summary>
public class RoutineTask<T> : BaseTask, ITask<T>
{
    private IRoutineFactory _routineFactory = null!;
    private IEnumerableAction<T>? _serialAction;
    private int _countIterations;

    /// <summary>For heirs that call <see cref="Init"/> themselves.</summary>
    public RoutineTask() : base("[Unknown]") { }

    public RoutineTask(IRoutineFactory routineFactory, IEnumerableAction<T> stepSequence) : this() => Init(routineFactory, stepSequence);

    public event Action<T?>? ResultSet;

    /// <summary>What the sequence has made, or what an heir puts here.</summary>
    public T? Result { get; protected set; }

    public ExceptionHandling ExceptionHandling { get; set; }

    /// <summary>As its sequence estimates it.</summary>
    public override float Progress => _serialAction?.EstimateProgress(_countIterations) ?? 0;

    /// <summary>Game time of the end.</summary>
    public double DoneTime { get; private set; }

    public double WorkTime => DoneTime - StartTime;

    public override string ToString() => $"[Task: Routine={_serialAction?.Name}, State={State}]";

    public void Init(IRoutineFactory routineFactory, IEnumerableAction<T> stepSequence)
    {
        Name = stepSequence.Name;
        (_routineFactory, _serialAction) = (routineFactory, stepSequence);
    }

    protected void InvokeResultSet() => ResultSet?.Invoke(Result);

    protected override void Begin(float timeout)
    {
        StartTime = Time.Now;
        RunOn(_routineFactory, () => Controller(timeout > 0 ? StartTime + timeout : double.MaxValue));
    }

    private IEnumerator Controller(double deadline)
    {
        var steps = new RoutineSteps(Run(), this);
        try
        {
            while (true)
            {
                var waits = false;
                _countIterations++;
                try
                {
                    waits = steps.Advance();
                }
                catch (Exception e)
                {
                    Tell(e);
                    InvokeDone(TaskEnding.Exception);
                    if (ExceptionHandling == ExceptionHandling.Raise) throw;
                }
                if (!waits) InvokeDone(TaskEnding.Done);
                do
                {
                    if (Time.Now > deadline) InvokeDone(TaskEnding.Timeout);
                    else if (CancelRequested) InvokeDone(TaskEnding.Cancelled);
                    if (State == TaskState.Done) yield break;
                    yield return steps.Wait as EndOfFrame;
                }
                while (State == TaskState.Paused || !(steps.Wait is EndOfFrame || steps.IsDue));
            }
        }
        finally
        {
            steps.Stop();
            InvokeDone(TaskEnding.Cancelled);
        }
    }

    private IEnumerator Run()
    {
        Debugger.Assert(_serialAction is not null);
        _serialAction.ResultSet += TakeResult;
        try
        {
            yield return _serialAction.Run();
        }
        finally
        {
            _serialAction.ResultSet -= TakeResult;
        }
    }

    private void TakeResult(T? result)
    {
        // A sequence without a result leaves what an heir has found.
        Result = result ?? Result;
        InvokeResultSet();
    }

    protected override void InvokeDone(TaskEnding ending)
    {
        if (State != TaskState.Done) DoneTime = Time.Now;
        base.InvokeDone(ending);
    }

    /// <summary>A failure that is raised is told by whoever catches it.</summary>
    private void Tell(Exception e)
    {
        if (ExceptionHandling == ExceptionHandling.Raise) return;
        var message = _countIterations == 1
            ? $"exception raised by task [{Name}]: {e.Message})\nStack:\n{e.StackTrace}"
            : $"exception raised by task [{Name}] during iteration #{_countIterations}: {e.Message}, {e.StackTrace})";
        if (ExceptionHandling == ExceptionHandling.ReportAsError) CoreLogger.LogError(LoggerModules.Tasks, message);
        else CoreLogger.LogNotice(LoggerModules.Tasks, message);
    }

    /// <summary>Without a report and without a change of state; a failing step fails the caller.</summary>
    public override TaskEnding Handle()
    {
        StartTime = Time.RealNow;
        if (_serialAction is null) return TaskEnding.Done;
        var steps = new RoutineSteps(Run(), this);
        try
        {
            return RunNow(steps.Advance);
        }
        finally
        {
            steps.Stop();
            DoneTime = Time.RealNow;
        }
    }
}

/// <summary>The standard task over work without a result.</summary>
public class RoutineTask(IRoutineFactory routineFactory, IEnumerableAction stepSequence) : RoutineTask<object>(routineFactory, stepSequence);

/*
 * Listens to its sequence from construction until the task reports its end, keeps the latest
 * result and passes it on to its own listeners.
 */
namespace Zelvora.Kernel;

/// <summary>The standard task over a step sequence, whose result it takes over.</summary>
public class RoutineTask<T> : RoutineTask, ITask<T>
{
    private readonly IEnumerableAction<T> _sequence;

    public RoutineTask(RoutineFactory factory, IEnumerableAction<T> sequence) : base(factory, sequence.Run, sequence.Name)
    {
        _sequence = sequence;
        sequence.ResultSet += TakeResult;
        Done += _ => sequence.ResultSet -= TakeResult;
    }

    public event Action<T?>? ResultSet;

    public T? Result { get; private set; }

    public override float Progress => State == TaskState.Done ? 1 : _sequence.EstimateProgress(Steps);

    private void TakeResult(T? result)
    {
        // Stored before the event, so that a handler which reads Result already sees the new
        // value.
        Result = result;
        ResultSet?.Invoke(result);
    }
}

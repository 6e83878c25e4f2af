namespace Zelvora.Kernel;

/// <summary>
/// A piece of work over time. It is started once and reports exactly once how it ended, possibly inside <see cref="Start"/>:
/// add handlers before.
/// </summary>
public interface ITask
{
    event Action<TaskEnding> Done;

    TaskState State { get; }

    string Name { get; }

    /// <summary>0 to 1, where the work can tell.</summary>
    float Progress { get; }

    /// <param name="timeout">Seconds; 0 or less means none.</param>
    ITask Start(Action<TaskEnding>? resultHandler = null, float timeout = -1);

    /// <summary>Asks the task to end; it reports <see cref="TaskEnding.Cancelled"/> when it does.</summary>
    void Cancel();

    /// <summary>Runs the work to its end at once, without waiting for frames and without a report.</summary>
    TaskEnding Handle();
}

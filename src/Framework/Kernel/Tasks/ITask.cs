namespace Zelvora.Kernel;

/// <summary>
/// A piece of work over time. It is started once and reports exactly once how it ended, possibly inside <c>Start</c>: add handlers before.
/// </summary>
public interface ITask : IProgress
{
    event Action<TaskEnding> Done;

    TaskState State { get; }

    /// <summary>For logs.</summary>
    string Name { get; set; }

    /// <summary>Seconds on the clock that its time-out counts: game time for routines, otherwise real time.</summary>
    double StartTime { get; }

    /// <param name="resultHandler">Hears the ending, after those who were there before.</param>
    /// <param name="timeout">Seconds; less than 0 means none, and so does 0 for all but engine operations.</param>
    ITask Start(Action<TaskEnding>? resultHandler = null, float timeout = -1);

    /// <inheritdoc cref="Start(Action{TaskEnding}, float)"/>
    ITask Start(float timeout);

    /// <summary>Asks the task to end; it reports <see cref="TaskEnding.Cancelled"/> when it does. Waits and engine operations go on.</summary>
    void Cancel();

    /// <inheritdoc cref="Cancel()"/>
    void Cancel(Action<TaskEnding> resultHandler);

    /// <summary>
    /// Runs the work to its end at once, in place of <c>Start</c> and without waiting for frames. Work that can't end without them ends with
    /// <see cref="TaskEnding.Timeout"/> after some seconds.
    /// </summary>
    TaskEnding Handle();
}

using System.Collections;

namespace Zelvora.Kernel;

/// <summary>
/// Runs named tasks strictly one after another. Never start what its operations return, <see cref="ITaskFactory.FromPredicate"/> and
/// <see cref="ITaskFactory.NullTask"/> included: they are queued, and the queue starts them.
/// </summary>
public interface ITaskQueue : ITaskFactory
{
    /// <summary>Raised in each frame in which there is nothing to do.</summary>
    event Action QueueEmpty;

    /// <summary>While false no further task is taken; the current one goes on.</summary>
    bool Active { get; set; }

    /// <summary>Waiting tasks and the running one.</summary>
    int Count { get; }

    /// <summary>Begins to work, unless the queue is set to wait for a start by hand. It also begins by itself, in its first frame.</summary>
    void Start();

    /// <summary>Runs all waiting tasks to their end within this call, without their reports.</summary>
    void HandleAll();

    ITask Enqueue(Action action, string name = "");

    ITask Enqueue(Func<IEnumerator> maker, string name = "");

    ITask Enqueue(IEnumerableAction sequence);

    /// <summary>Queues a wait for a test to hold.</summary>
    /// <param name="poller">Tested at once, then once a frame.</param>
    /// <param name="timeout">Seconds of game time; 0 or less means none.</param>
    /// <param name="name">For logs.</param>
    ITask Parallelize(Func<bool> poller, float timeout, string name);
}

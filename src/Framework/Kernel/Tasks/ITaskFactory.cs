using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Makes tasks; who asks for one starts it, except on a <see cref="ITaskQueue"/>.</summary>
public interface ITaskFactory
{
    /// <summary>Ends as soon as the test holds; a test that holds already ends it inside its start.</summary>
    ITask FromPredicate(Func<bool> poller, string name = "");

    /// <summary>An engine operation that is made when the task starts. A time-out of 0 is over at once; less than 0 means none.</summary>
    ITask FromAsyncOperation(Func<IPolled> operationMaker);

    /// <inheritdoc cref="FromAsyncOperation(Func{IPolled})"/>
    /// <param name="operation">Under way already.</param>
    ITask FromAsyncOperation(IPolled operation);

    /// <summary>Ends inside its start.</summary>
    ITask NullTask { get; }

    /// <summary>Game time first, then frames.</summary>
    ITask GetWaiter(double time, int frames = 0);

    /// <summary>One after another, whatever each one's ending.</summary>
    ITask Serialize(IEnumerable<ITask> tasks);

    /// <summary>Ends when all have reported, whatever each one's ending.</summary>
    ITask Parallelize(IReadOnlyCollection<ITask> tasks);

    ITask FromEnumerableAction(Func<IEnumerator> maker, string name = "");

    ITask<T> FromEnumerableAction<T>(IEnumerableAction<T> sequence);
}

using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Makes tasks; who asks for one starts it.</summary>
public interface ITaskFactory
{
    ITask FromRoutine(Func<IEnumerator> maker, string name = "");

    ITask<T> FromEnumerableAction<T>(IEnumerableAction<T> sequence);

    /// <summary>Ends as soon as the test holds; a test that holds already ends it inside its start.</summary>
    ITask FromPredicate(Func<bool> test, string name = "");

    /// <summary>An engine operation that is made when the task starts. Its time-out counts real time, since a pause doesn't stop it.</summary>
    ITask FromAsyncOperation(Func<IPolled> makeOperation, string name = "");

    ITask NullTask { get; }

    /// <summary>Game time first, then frames.</summary>
    ITask GetWaiter(double seconds, int frames = 0);

    ITask Serialize(IEnumerable<ITask> tasks);

    /// <summary>Ends when all have reported, whatever each one's ending.</summary>
    ITask Parallelize(IReadOnlyCollection<ITask> tasks);
}

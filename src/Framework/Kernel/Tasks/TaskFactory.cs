using System.Collections;
using Engine;

namespace Zelvora.Kernel;

public class TaskFactory : RoutineFactory, ITaskFactory
{
    [Setting] public ExceptionHandling exceptionHandling = ExceptionHandling.ReportAsError;

    public ITask NullTask => FromPredicate(static () => true, "NullTask");

    public ITask FromRoutine(Func<IEnumerator> maker, string name = "") =>
        new RoutineTask(this, maker, name) { ExceptionHandling = exceptionHandling };

    public ITask<T> FromEnumerableAction<T>(IEnumerableAction<T> sequence) => new RoutineTask<T>(this, sequence) { ExceptionHandling = exceptionHandling };

    public virtual ITask FromPredicate(Func<bool> test, string name = "") => FromRoutine(() => WaitFor(test), name);

    public ITask FromAsyncOperation(Func<IPolled> makeOperation, string name = "") =>
        new RoutineTask(this, () => WaitForOperation(makeOperation), name) { ExceptionHandling = exceptionHandling, CountsRealTime = true };

    public ITask GetWaiter(double seconds, int frames = 0) => FromRoutine(() => WaitFor(seconds, frames), "wait");

    public ITask Serialize(IEnumerable<ITask> tasks) => new SerializedTask(this, tasks);

    public ITask Parallelize(IReadOnlyCollection<ITask> tasks) =>
        new RoutineTask(this, () => RunAll(tasks), $"parallelization of {tasks.Count} tasks", tasks.Count) { ExceptionHandling = exceptionHandling };

    private static IEnumerator RunAll(IReadOnlyCollection<ITask> tasks)
    {
        var reports = 0;
        foreach (var task in tasks) task.Start(_ => reports++);
        while (reports < tasks.Count) yield return null;
    }

    private static IEnumerator WaitForOperation(Func<IPolled> makeOperation)
    {
        yield return makeOperation();
    }

    private static IEnumerator WaitFor(double seconds, int frames)
    {
        if (seconds > 0) yield return new WaitSeconds(seconds);
        for (var i = 0; i < frames; i++) yield return null;
    }
}

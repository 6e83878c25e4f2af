/*
 * Makes tasks that run on this component and leaves their start to the caller; a parallel group
 * starts its members when its own task runs. Predicates, plain routines and parallel groups go
 * through the generic FromEnumerableAction, which gives them the exception handling set here.
 */
using System.Collections;
using Engine;

namespace Zelvora.Kernel;

public class TaskFactory : RoutineFactory, ITaskFactory
{
    [Setting] public ExceptionHandling exceptionHandling = ExceptionHandling.ReportAsError;

    /// <summary>
    /// Goes through the virtual FromPredicate, so an heir that queues predicates queues this one
    /// too.
    /// </summary>
    public ITask NullTask => FromPredicate(static () => true, "NullTask");

    public ITask FromEnumerableAction(Func<IEnumerator> maker, string name = "") =>
        FromEnumerableAction(EnumerableAction.Create(maker, int.MaxValue, name));

    public ITask<T> FromEnumerableAction<T>(IEnumerableAction<T> sequence) =>
        new RoutineTask<T>(this, sequence) { ExceptionHandling = exceptionHandling };

    public virtual ITask FromPredicate(Func<bool> poller, string name = "") => FromEnumerableAction(() => WaitOnCondition(poller), name);

    public ITask FromAsyncOperation(Func<IPolled> operationMaker) => new AsyncOperationTask(this, operationMaker, "");

    public ITask FromAsyncOperation(IPolled operation) => new AsyncOperationTask(this, operation, "");

    public ITask GetWaiter(double time, int frames = 0) => new WaitTask(this, time, frames);

    public ITask Serialize(IEnumerable<ITask> tasks) => new SerializedTask(this, tasks);

    public ITask Parallelize(IReadOnlyCollection<ITask> tasks) =>
        FromEnumerableAction(EnumerableAction.Create(() => StartParallelTasks(tasks), tasks.Count, $"parallelization of {tasks.Count} tasks"));

    private static IEnumerator StartParallelTasks(IReadOnlyCollection<ITask> tasks)
    {
        // Counts members that report inside their own start as well; if all do, or there are none,
        // the loop below waits for no frame.
        var reports = 0;
        foreach (var task in tasks) task.Start(_ => reports++);
        while (reports < tasks.Count) yield return null;
    }
}

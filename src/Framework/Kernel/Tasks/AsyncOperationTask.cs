using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// Waits for an operation of the engine. Such an operation goes on in a pause, so the time-out counts real time, and nothing stops it, so
/// the task can't be cancelled. It runs on the application object, where there is one: a scene's own load outlives the scene.
/// </summary>
public sealed class AsyncOperationTask : ControllerTask
{
    private readonly Func<IPolled> _operationFactory;
    private IPolled? _operation;

    /// <param name="taskFactory">Stands in for the application object.</param>
    /// <param name="operationMaker">Called when the task starts.</param>
    /// <param name="name">For logs.</param>
    public AsyncOperationTask(ITaskFactory taskFactory, Func<IPolled> operationMaker, string name)
        : base(name, IKernelApplication.Registered?.TaskFactory ?? taskFactory) => _operationFactory = operationMaker;

    public AsyncOperationTask(ITaskFactory taskFactory, IPolled operation, string name) : this(taskFactory, () => operation, name) { }

    public override void Cancel() { }

    protected override IEnumerator Controller()
    {
        _operation ??= _operationFactory();
        do
        {
            if (Timeout >= 0 && Time.RealNow - StartTime >= Timeout)
            {
                InvokeDone(TaskEnding.Timeout);
                yield break;
            }
            yield return null;
        }
        while (!_operation.IsDone);
    }

    /// <summary>Without a report.</summary>
    public override TaskEnding Handle()
    {
        StartTime = Time.RealNow;
        _operation ??= _operationFactory();
        return RunNow(() =>
        {
            if (_operation.IsDone) return false;
            Thread.Sleep(1);
            return true;
        });
    }
}

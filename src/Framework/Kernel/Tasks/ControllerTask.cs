using System.Collections;

namespace Zelvora.Kernel;

/// <summary>A task whose work is the routine that a derived class gives.</summary>
/// <param name="name">For logs.</param>
/// <param name="taskFactory">Runs the routine; without one the application object does.</param>
public abstract class ControllerTask(string name = "", ITaskFactory? taskFactory = null) : BaseTask(name)
{
    /// <summary>Raised before the first step.</summary>
    public event Action? Starting;

    /// <summary>Seconds, as given at the start.</summary>
    protected float Timeout { get; private set; }

    protected abstract IEnumerator Controller();

    /// <summary>Each kind knows what can be stopped.</summary>
    public abstract override void Cancel();

    public override TaskEnding Handle()
    {
        var ending = TaskEnding.Exception;
        try
        {
            return ending = MakeWork().Handle();
        }
        finally
        {
            // Others may wait for it, though the failure is the caller's.
            InvokeDone(ending);
        }
    }

    protected override void Begin(float timeout)
    {
        Timeout = timeout;
        InvokeStarting();
        MakeWork().Start(InvokeDone, timeout);
    }

    protected void InvokeStarting()
    {
        State = TaskState.Started;
        Starting?.Invoke();
    }

    private ITask MakeWork() => (taskFactory ?? IKernelApplication.Registered!.TaskFactory).FromEnumerableAction(Controller, Name);
}

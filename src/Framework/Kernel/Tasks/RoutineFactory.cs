using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>A component that starts routines and waits for tasks; what it starts lives as long as it does.</summary>
public class RoutineFactory : ComponentDispatcher
{
    private static RoutineFactory? _instance;

    /// <summary>The first live routine factory; made on an object that survives scene loads when there is none.</summary>
    public static RoutineFactory Instance
    {
        get
        {
            if (Alive(_instance)) return _instance!;
            var o = new SceneObject(nameof(RoutineFactory));
            o.KeepAcrossScenes();
            return _instance = o.Add<RoutineFactory>();
        }
    }

    public override void OnCreated()
    {
        if (!Alive(_instance)) _instance = this;
    }

    public RoutineHandle StartRoutine(Func<IEnumerator> maker) => StartRoutine(maker());

    public RoutineHandle StartRoutine(IEnumerableAction sequence) => StartRoutine(sequence.Run());

    /// <summary>Ends when both have ended; they run side by side.</summary>
    public RoutineHandle Concat(RoutineHandle first, RoutineHandle second) => StartRoutine(WaitFor(() => first.IsEnded && second.IsEnded));

    /// <summary>Starts the task; ends when it has reported.</summary>
    /// <param name="timeout">The task's; 0 or less means none.</param>
    public RoutineHandle StartWait(ITask task, float timeout = -1) => Wait(task.Start(timeout: timeout));

    /// <summary>Ends when the test holds.</summary>
    /// <param name="timeout">Seconds of real time; less than 0 means none.</param>
    public RoutineHandle StartWait(Func<bool> test, double timeout = -1)
    {
        var deadline = timeout < 0 ? double.MaxValue : Time.RealNow + timeout;
        return StartRoutine(WaitFor(() => test() || Time.RealNow >= deadline));
    }

    /// <summary>Ends when the task has reported; it doesn't start it.</summary>
    /// <param name="timeout">Seconds of real time; less than 0 means none.</param>
    public RoutineHandle Wait(ITask task, double timeout = -1) => StartWait(() => task.State == TaskState.Done, timeout);

    /// <summary>Tests at once, then once a frame.</summary>
    public static IEnumerator WaitFor(Func<bool> test) => EnumerableAction.WaitForPredicate(test);
}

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

    /// <summary>Ends when the task has reported; it doesn't start it.</summary>
    /// <param name="timeout">Seconds of real time; less than 0 means none.</param>
    public RoutineHandle Wait(ITask task, double timeout = -1)
    {
        var deadline = timeout < 0 ? double.MaxValue : Time.RealNow + timeout;
        return StartRoutine(WaitFor(() => task.State == TaskState.Done || Time.RealNow >= deadline));
    }

    /// <summary>Tests at once, then once a frame.</summary>
    public static IEnumerator WaitFor(Func<bool> test)
    {
        while (!test()) yield return null;
    }
}

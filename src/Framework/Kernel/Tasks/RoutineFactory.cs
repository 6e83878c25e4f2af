using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>A component that starts routines and waits for tasks; what it starts lives as long as it does.</summary>
public class RoutineFactory : ComponentDispatcher, IRoutineFactory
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

    /// <summary>No dispatch loop: few of the heirs need one.</summary>
    public override void OnCreated()
    {
        if (!Alive(_instance)) _instance = this;
    }

    public RoutineHandle StartRoutine(Func<IEnumerator> maker)
    {
        Debugger.Assert(maker is not null, "serialAction parameter cannot be null!");
        return StartRoutine(maker());
    }

    public RoutineHandle StartRoutine(IEnumerableAction sequence) => StartRoutine(sequence.Run());

    public RoutineHandle Concat(RoutineHandle routine1, RoutineHandle routine2) =>
        StartRoutine(WaitOnCondition(() => routine1.IsEnded && routine2.IsEnded));

    public RoutineHandle StartWait(ITask task, float timeout = -1)
    {
        var reported = false;
        var wait = StartRoutine(WaitOnCondition(() => reported));
        task.Start(_ => reported = true, timeout);
        return wait;
    }

    /// <summary>Ends when the test holds.</summary>
    public RoutineHandle StartWait(Func<bool> predicate) => StartRoutine(WaitOnCondition(predicate));

    /// <inheritdoc cref="StartWait(Func{bool})"/>
    /// <param name="predicate">Tested at once, then once a frame.</param>
    /// <param name="timeout">Seconds of real time after which the wait ends anyway; 0 or less for a single look.</param>
    public RoutineHandle StartWait(Func<bool> predicate, float timeout)
    {
        var deadline = Time.RealNow + timeout;
        return StartRoutine(WaitOnCondition(() => predicate() || Time.RealNow >= deadline));
    }

    public RoutineHandle Wait(ITask task) => StartWait(() => task.State.IsDone());

    public RoutineHandle Wait(ITask task, float timeout) => StartWait(() => task.State.IsDone(), timeout);

    /// <summary>Tests at once, then once a frame.</summary>
    public static IEnumerator WaitOnCondition(Func<bool> test) => EnumerableAction.WaitForPredicate(test);
}

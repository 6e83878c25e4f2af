using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Starts routines on its component; they live as long as it does.</summary>
public interface IRoutineFactory
{
    /// <summary>The first step runs inside this call.</summary>
    RoutineHandle StartRoutine(Func<IEnumerator> maker);

    /// <inheritdoc cref="StartRoutine(Func{IEnumerator})"/>
    RoutineHandle StartRoutine(IEnumerableAction sequence);

    /// <summary>Ends when both have ended; they run side by side.</summary>
    RoutineHandle Concat(RoutineHandle routine1, RoutineHandle routine2);

    /// <summary>Starts the task; ends in a frame after it has reported.</summary>
    /// <param name="task">Not started yet.</param>
    /// <param name="timeout">The task's; 0 or less means none.</param>
    RoutineHandle StartWait(ITask task, float timeout = -1);

    /// <summary>Ends when the task has reported; it doesn't start it.</summary>
    RoutineHandle Wait(ITask task);

    /// <inheritdoc cref="Wait(ITask)"/>
    /// <param name="task">Started by somebody else.</param>
    /// <param name="timeout">Seconds of real time after which the wait ends anyway; 0 or less for a single look.</param>
    RoutineHandle Wait(ITask task, float timeout);
}

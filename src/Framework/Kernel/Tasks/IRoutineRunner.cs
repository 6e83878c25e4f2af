using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Runs routines for what is no component. They live as long as the application.</summary>
public interface IRoutineRunner
{
    RoutineHandle StartRoutine(IEnumerator routine);

    void StopRoutine(RoutineHandle handle);
}

/*
 * Passes routines to a component of its own, which Init adds to the application's object. Init
 * needs the injected application and must have run before a routine is started or stopped.
 */
using System.Collections;
using Engine;

namespace Zelvora.Kernel;

public sealed class RoutineRunner : IRoutineRunner
{
    [Inject] public IKernelApplication application = null!;

    private RoutineRunnerBehaviour _behaviour = null!;

    [PostConstruct]
    public void Init() => _behaviour = application.Object.Add<RoutineRunnerBehaviour>();

    public RoutineHandle StartRoutine(IEnumerator routine) => _behaviour.StartRoutine(routine);

    public void StopRoutine(RoutineHandle handle) => _behaviour.StopRoutine(handle);

    /// <summary>Of its own, so that nobody else's call ends these routines.</summary>
    private sealed class RoutineRunnerBehaviour : Component;
}

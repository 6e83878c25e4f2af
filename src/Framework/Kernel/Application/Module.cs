/*
 * Base for modules whose preparation is a routine: GetInitializer wraps ModuleInitializer in a
 * task named after the class, and the other steps do nothing unless overridden.
 */
using System.Collections;
using Engine;

namespace Zelvora.Kernel;

public abstract class Module : TaskFactory, IModule
{
    [Setting] public int loadingStage;

    public int Stage => loadingStage;

    protected IModuleContainer ModuleContainer { get; private set; } = null!;

    protected IServiceResolver ServiceResolver => ModuleContainer.ServiceResolver;

    public virtual ITask GetInitializer(IModuleContainer container)
    {
        // Must come before the routine runs, which may use ServiceResolver; that throws while the
        // container is null.
        ModuleContainer = container;
        return FromEnumerableAction(ModuleInitializer, GetType().Name);
    }

    protected abstract IEnumerator ModuleInitializer();

    public virtual void StartModule() { }

    public virtual void StopModule() { }

    public virtual void Terminate() { }

    public virtual void UpdateModule(float timeDelta) { }
}

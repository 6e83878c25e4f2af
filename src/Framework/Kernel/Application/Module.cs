using System.Collections;
using Engine;

namespace Zelvora.Kernel;

public abstract class Module : TaskFactory, IModule
{
    [Setting] public int loadingStage;

    public int Stage => loadingStage;

    protected IModuleContainer ModuleContainer { get; private set; } = null!;

    public ITask GetInitializer(IModuleContainer container)
    {
        ModuleContainer = container;
        return FromRoutine(ModuleInitializer, GetType().Name);
    }

    protected abstract IEnumerator ModuleInitializer();

    public virtual void StartModule() { }
}

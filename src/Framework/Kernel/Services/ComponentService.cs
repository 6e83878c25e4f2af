using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Base of providers that are components below the application object.</summary>
public abstract class ComponentService : Component, IService
{
    public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromRoutine(() => InitService(resolver), GetType().Name);

    /// <summary>Override for a preparation that takes time or needs other services.</summary>
    protected virtual IEnumerator InitService(IServiceResolver resolver)
    {
        yield break;
    }
}

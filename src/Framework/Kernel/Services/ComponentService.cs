using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Base of providers that are components below the application object.</summary>
public abstract class ComponentService : Component, IService
{
    /// <summary>The resolver's, from the preparation on.</summary>
    protected ITaskFactory TaskFactory { get; private set; } = null!;

    public virtual ITask GetInitializer(IServiceResolver resolver)
    {
        TaskFactory = resolver.TaskFactory;
        return TaskFactory.FromEnumerableAction(() => InitService(resolver), GetType().Name);
    }

    /// <summary>Override for a preparation that takes time or needs other services.</summary>
    protected virtual IEnumerator InitService(IServiceResolver resolver) => EnumerableAction.NullAction();
}

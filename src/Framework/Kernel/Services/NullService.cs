using System.Collections;

namespace Zelvora.Kernel;

/// <summary>Base of providers that are plain objects and need no preparation.</summary>
public abstract class NullService : IService
{
    public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(Init);

    protected static IEnumerator Init() => EnumerableAction.NullAction();
}

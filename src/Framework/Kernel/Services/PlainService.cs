namespace Zelvora.Kernel;

/// <summary>Base of providers that are plain objects and need no preparation.</summary>
public abstract class PlainService : IService
{
    public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.NullTask;
}

namespace Zelvora.Kernel;

public interface IModuleContainer
{
    /// <summary>
    /// A module by its exact class. One that nobody has prepared yet is prepared on the spot; none while it is being prepared, and when that
    /// has failed.
    /// </summary>
    T? Get<T>() where T : class, IModule;

    /// <summary>Prepares over frames; the handler may be called before this returns. Without a module it hears how the preparation ended.</summary>
    void Get<T>(Action<TaskEnding, T?> handler) where T : class, IModule;

    IServiceResolver ServiceResolver { get; }

    ITaskFactory TaskFactory { get; }
}

namespace Zelvora.Kernel;

public interface IModuleContainer
{
    IServiceResolver ServiceResolver { get; }

    /// <summary>A prepared module by its exact class.</summary>
    T? Get<T>() where T : class, IModule;
}

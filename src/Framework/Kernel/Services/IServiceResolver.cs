namespace Zelvora.Kernel;

public interface IServiceResolver
{
    ITaskFactory TaskFactory { get; }

    /// <summary>Those that may still be asked, then those that are prepared.</summary>
    IEnumerable<IService> Providers { get; }

    /// <summary>In the order in which they were prepared.</summary>
    IEnumerable<IService> ActiveProviders { get; }

    /// <summary>The provider of a service, prepared on the spot when nobody asked before; none when nobody provides it.</summary>
    T? Get<T>() where T : class;

    /// <summary>Prepares over frames; the handler may be called before this returns.</summary>
    void Get<T>(Action<TaskEnding, T?> handler) where T : class;
}

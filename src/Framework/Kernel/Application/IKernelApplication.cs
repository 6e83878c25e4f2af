using Engine;

namespace Zelvora.Kernel;

public interface IComponentContainer
{
    T? GetComponent<T>() where T : class;
}

/// <summary>
/// The application object for whoever stands below it: the start makes it out of all layers, so none of them may know its class.
/// Each layer adds to this what it brings along.
/// </summary>
public interface IKernelApplication : IComponentContainer
{
    /// <summary>Known when the start begins. Who asks before the services are ready is told so in the log.</summary>
    static IKernelApplication? Instance
    {
        get
        {
            if (IsEarly) CoreLogger.LogWarning(LoggerModules.GameApplication, "early access to application singleton - consider revising!");
            return Registered;
        }
    }

    /// <summary>The same for the kernel and the scenes, which know how far the start has come.</summary>
    internal static IKernelApplication? Registered { get; set; }

    /// <summary>The services aren't ready.</summary>
    internal static bool IsEarly { get; set; } = true;

    /// <summary>What is added to it lives as long as the application.</summary>
    SceneObject Object { get; }

    IBackButtonService BackButtonService { get; }

    ITaskFactory TaskFactory { get; }

    IApplicationEvents ApplicationEvents { get; }

    IDispatcher Dispatcher { get; }

    IServiceResolver ServiceResolver { get; }

    IModuleContainer ModuleContainer { get; }

    IRoutineFactory RoutineFactory { get; }

    /// <summary>Set at the end of the contexts' start commands; the start waits for it.</summary>
    bool ContextServicesInitDone { get; set; }

    /// <summary>The end of the start: every module runs and the contexts have their services.</summary>
    event Action? InitDone;

    /// <summary>For start commands that may take long, as those that wait for a server: as long as they go on, the start hasn't failed.</summary>
    void NoteProgress();
}

namespace Zelvora.Kernel;

/// <summary>A component below the application object that is prepared before the game runs, and started when all are ready.</summary>
public interface IModule
{
    /// <summary>Modules are prepared in three groups: negative stages, 0, positive stages.</summary>
    int Stage { get; }

    ITask GetInitializer(IModuleContainer container);

    void StartModule();
}

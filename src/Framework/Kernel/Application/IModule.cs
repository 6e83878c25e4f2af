namespace Zelvora.Kernel;

/// <summary>A component below the application object that is prepared before the game runs, and started when all are ready.</summary>
public interface IModule
{
    /// <summary>Modules are prepared in three groups: negative stages, 0, positive stages.</summary>
    int Stage { get; }

    /// <summary>The module is prepared when this task ends with Done.</summary>
    ITask? GetInitializer(IModuleContainer container);

    void StartModule();

    void StopModule();

    /// <summary>After <see cref="StopModule"/>, for good.</summary>
    void Terminate();

    /// <summary>For whoever drives modules by hand; the application doesn't.</summary>
    void UpdateModule(float timeDelta);
}

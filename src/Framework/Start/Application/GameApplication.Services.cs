using Zelvora.Contexts;
using Zelvora.Persistence;
using Zelvora.Platform;
using Zelvora.Scenes;

namespace Zelvora.Kernel;

/// <summary>What the application offers to all. Until the start has found a provider, a service does nothing.</summary>
public sealed partial class GameApplication : IGameApplication, ISceneController
{
    /// <summary>Known from the beginning; providers may come later.</summary>
    private static readonly Type[] Services =
    [
        typeof(ISceneManager), typeof(IAssetManager), typeof(ILocalNotificationServices), typeof(IGeneralDialogService), typeof(IGameDB),
        typeof(IConfigurationService), typeof(IModalityManager), typeof(IRealtimeMultiplayerService), typeof(IBackButtonService),
    ];

    private ServiceResolver? _serviceResolver;
    private ModuleContainer? _gameModules;

    /// <summary>
    /// Null until OnCreated, because the default needs the application itself, which an initializer
    /// can't pass.
    /// </summary>
    public IAssetManager AssetManager { get; private set; } = null!;

    public ILocalNotificationServices NotificationServices { get; } = new NullNotifications();

    /// <summary>
    /// The start may replace this object, and handlers attached to its events don't move to the new
    /// one; subscribe after InitDone to hear the manager that is finally used.
    /// </summary>
    public ISceneManager SceneManager { get; private set; } = new EngineSceneManager();

    public IGeneralDialogService GeneralDialog { get; private set; } = new NullGeneralDialogService();

    public IBackButtonService BackButtonService { get; private set; } = new NullBackButtonService();

    public IModalityManager ModalityManager { get; private set; } = new NullModalityManager();

    public IApplicationEvents ApplicationEvents { get; private set; } = null!;

    public IConfigurationService Configuration { get; private set; } = new ConfigurationServiceAdaptor();

    /// <summary>
    /// Null before OnCreated has run; the null-forgiving operator only quiets the compiler and
    /// checks nothing.
    /// </summary>
    public IServiceResolver ServiceResolver => _serviceResolver!;

    public ModuleContainer ModuleContainer => _gameModules!;

    IModuleContainer IKernelApplication.ModuleContainer => ModuleContainer;

    /// <summary>
    /// Forwards to the static event, so a handler added through the interface is held beyond the
    /// life of this object until it is removed or the host resets.
    /// </summary>
    event Action? IKernelApplication.InitDone
    {
        add => InitDone += value;
        remove => InitDone -= value;
    }

    public ITaskFactory TaskFactory => this;

    public IRoutineFactory RoutineFactory => this;

    public IDispatcher Dispatcher => this;

    /// <summary>
    /// Set from outside when the contexts have their services. The end of the start polls it once
    /// per frame and holds back InitDone until it is true.
    /// </summary>
    public bool ContextServicesInitDone { get; set; }

    public Action<IModalHandle, PopupResult> PopupResultHandler { get; } =
        static (_, result) => Debug($"received popup result handler: {result}");

    /// <summary>For callers who don't need the handle: it only tells the log.</summary>
    public Action<IModalHandle> PopupHandleReceiver { get; } = static handle => Debug($"received popup handle: {handle}");

    public T? GetComponent<T>() where T : class => Get<T>();

    string ISceneController.SceneName => "<Unknown>";

    bool ISceneController.ReadyToUnload => true;

    /// <summary>
    /// Keeps no exit and always answers false; with ReadyToUnload always true, the application
    /// itself never holds up an unload.
    /// </summary>
    bool ISceneController.AddExit(ISceneExit sceneExit) => false;

    void ISceneController.PrepareToUnload() { }

    void ISceneController.OnSceneClosing() { }

    /// <summary>With what stands in where the application's template has no provider.</summary>
    private void CreateServiceResolver()
    {
        // OnCreated calls this first and the start's first step calls it again; the second call
        // must not build another resolver, as the module container already works with this one.
        if (_serviceResolver is not null) return;
        _serviceResolver = new ServiceResolver(this, LoggerModules.GameApplication);
        _serviceResolver.AddServices(Services);
        _serviceResolver.AddProvider(static () => new EngineSceneManager());
        _serviceResolver.AddProvider(() => new EngineAssetManager(this));
        _serviceResolver.AddProvider(static () => new NullBackButtonService());
        _serviceResolver.AddProvider(static () => new NullGeneralDialogService());
        _serviceResolver.AddProvider(static () => new NullModalityManager());
    }

    /// <summary>With the modules that are below the application object by now.</summary>
    private void CreateModuleContainer() => _gameModules ??= new ModuleContainer(this, ServiceResolver);
}

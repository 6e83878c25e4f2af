using Engine;
using Zelvora.Scenes;

namespace Zelvora.Kernel;

/// <summary>
/// The one application object. It survives scene loads, owns services and modules, starts everything in stages
/// (<see cref="Init"/>) and raises <see cref="InitDone"/> when the game may begin.
/// </summary>
public sealed partial class GameApplication : TaskFactory
{
    private const string ApplicationResourceName = "Zelvora_Application";

    /// <summary>Seconds of game time after which a start that doesn't end is told in the log.</summary>
    [Setting] public float initTimeout = 20;

    [Setting] public int targetFrameRate = 60;

    private ServiceResolver _serviceResolver = null!;

    static GameApplication() => Host.OnReset(static () =>
    {
        Instance = null;
        InitDone = null;
        Documents.Clear();
    });

    /// <summary>The end of the start: every module runs and the contexts have their services.</summary>
    public static event Action? InitDone;

    /// <summary>The start can't go on, or waits for the contexts longer than it ever should.</summary>
    public event Action? InitFailed;

    /// <summary>Set when the start begins; none before.</summary>
    public static new GameApplication? Instance { get; private set; }

    public IServiceResolver ServiceResolver => _serviceResolver;

    public ModuleContainer ModuleContainer { get; private set; } = null!;

    public ISceneManager SceneManager { get; private set; } = new EngineSceneManager();

    /// <summary>Set at the end of the contexts' start commands; the start waits for it.</summary>
    public bool ContextServicesInitDone { get; set; }

    /// <summary>The live application object, or a new one from its template.</summary>
    public static GameApplication CreateOrGet()
    {
        if (SceneObject.FindFirst<GameApplication>() is { } existing) return existing;
        GameApplication application;
        if (LoadFrameworkResource<SceneObject>(ApplicationResourceName) is { } template)
            application = SceneObject.Instantiate(template).Get<GameApplication>()!;
        else
        {
            Log.Error($"Unable to load {ApplicationResourceName}.template - creating object with defaults");
            application = new SceneObject(ApplicationResourceName).Add<GameApplication>();
        }
        application.Object.KeepAcrossScenes();
        return application;
    }

    public override void OnCreated()
    {
        base.OnCreated();
        StartDispatchLoop();
        LoggerModules.Register();
        _serviceResolver = new ServiceResolver(this, LoggerModules.GameApplication);
        _serviceResolver.AddProvider(() => new EngineSceneManager());
        ModuleContainer = new ModuleContainer(this, _serviceResolver);
    }
}

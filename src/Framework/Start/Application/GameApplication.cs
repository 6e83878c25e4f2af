using Engine;
using Zelvora.Scenes;

namespace Zelvora.Kernel;

/// <summary>
/// The one application object. It survives scene loads, owns services and modules, starts everything in stages
/// (<see cref="Init()"/>) and raises <see cref="InitDone"/> when the game may begin.
/// </summary>
public sealed partial class GameApplication : TaskFactory
{
    private const string ApplicationResourceName = "Zelvora_Application";

    /// <summary>Seconds of game time after which the log tells in each frame that the start hasn't ended.</summary>
    [Setting] public float initTimeout = 20;

    [Setting] public int targetFrameRate = 30;

    /// <summary>Whether <see cref="CreateInstanceSync"/> may start the application.</summary>
    [Setting] public bool AllowSynchronousCreation = true;

    /// <summary>The scene that starts the application as it should be, for a game that refuses to do so within one call.</summary>
    [Setting] public string synchronousCreationFallbackScene = "";

    static GameApplication() => Host.OnReset(static () =>
    {
        (Registered, InitDone) = (null, null);
        (IKernelApplication.IsEarly, _initInProgress) = (true, false);
    });

    /// <summary>The end of the start: every module runs and the contexts have their services.</summary>
    public static event Action? InitDone;

    /// <summary>The start can't go on, or waits for the contexts longer than it ever should.</summary>
    public event Action? InitFailed;

    /// <inheritdoc cref="IKernelApplication.Instance"/>
    public static new GameApplication? Instance => (GameApplication?)IKernelApplication.Instance;

    /// <inheritdoc cref="IKernelApplication.Registered"/>
    internal static GameApplication? Registered
    {
        get => (GameApplication?)IKernelApplication.Registered;
        private set => IKernelApplication.Registered = value;
    }

    /// <summary>The live application object, or a new one from its template.</summary>
    public static GameApplication CreateOrGet()
    {
        Registered = SceneObject.FindFirst<GameApplication>();
        if (Registered is { } existing)
        {
            Debug("an instance of GameApplication has miraculously appeared...");
            return existing;
        }
        GameApplication application;
        if (LoadFrameworkResource<SceneObject>(ApplicationResourceName) is { } template)
            application = SceneObject.Instantiate(template).GetOrAdd<GameApplication>();
        else
        {
            Log.Error($"Unable to load {ApplicationResourceName}.template - creating object with defaults");
            application = new SceneObject(ApplicationResourceName).Add<GameApplication>();
        }
        application.Object.KeepAcrossScenes();
        return application;
    }

    /// <summary>For tools that have no start scene: the whole start within this call. The contexts need some more frames.</summary>
    /// <returns>None when the game doesn't allow it.</returns>
    public static GameApplication? CreateInstanceSync()
    {
        if (Registered is not null)
        {
            Error("calling GameApplication sync init while in async init - this is a serious error, unless in a special debug mode!!");
            return Registered;
        }
        Debug("creating GameApplication instance synchronously");
        var application = CreateOrGet();
        if (application.AllowSynchronousCreation)
        {
            for (var steps = application.Init(block: true); steps.MoveNext();) { }
            return application;
        }
        if (application.synchronousCreationFallbackScene.Length > 0) SceneObject.Destroy(application.Object);
        else CoreLogger.LogCritical(LoggerModules.GameApplication, "synchrnous creation not allowed in this Game!!!");
        return null;
    }

    public override void OnCreated()
    {
        base.OnCreated();
        StartDispatchLoop();
        LoggerModules.Register();
        Log.Info($"Setting SDK logging mode : Is logging enabled - {Host.Settings.IsDebug}");
        // A player's log tells only what went wrong.
        Log.Least = Host.Settings.IsDebug ? LogLevel.Debug : LogLevel.Warning;
        AssetManager = new EngineAssetManager(this);
        ApplicationEvents = new ApplicaitonEvents(this);
        CreateServiceResolver();
        CreateModuleContainer();
    }
}

using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// Starts the application from the start scene: first the pre-start components below it, then the application's own stages,
/// then the opening scene. With a <see cref="SplashScreen"/> below it, the stages are the splash's task, and the scene waits for its end.
/// </summary>
public sealed class GameInitializer : Component
{
    [Setting] public string openingScene = "MainMenu";

    /// <summary>Shown when the start can't go on, so that nobody looks at a loading picture for ever.</summary>
    [Setting] public SceneObject? failurePicture;

    public override void OnCreated()
    {
        Debugger.Assert(GameApplication.Registered is null, "GameApplication initialization called twice!");
        var application = GameApplication.CreateOrGet();
        var splash = Object.GetInChildren<SplashScreen>();
        if (splash is null) ListenToEnd(() => application.SceneManager.SwitchScene(openingScene));
        application.InitFailed += ShowFailure;
        AtEnd(() => application.InitFailed -= ShowFailure);
        new ServiceInitializer().Run(Object.GetAllInChildren<IApplicationPreInit>(), success =>
        {
            if (!success)
            {
                CoreLogger.LogError("Init", "failed to start the application");
                ShowFailure();
            }
            else if (splash is null) application.StartRoutine(application.Init());
            else StartWith(splash, application);
        });
    }

    private void StartWith(SplashScreen splash, GameApplication application)
    {
        // The task also ends when the start has failed.
        var isReady = false;
        ListenToEnd(() => isReady = true);
        splash.Enqueue(application.Init, "Build Game Application");
        splash.Done += () =>
        {
            CoreLogger.LogDebug($"GameApplication.Instance == {GameApplication.Instance}");
            CoreLogger.LogDebug($"GameApplication.Instance.SceneManager =={GameApplication.Instance?.SceneManager}");
            if (isReady) application.SceneManager.SwitchScene(openingScene);
        };
    }

    /// <summary>The application outlives the start scene, which must not stay in memory for that.</summary>
    private void ListenToEnd(Action action)
    {
        GameApplication.InitDone += action;
        AtEnd(() => GameApplication.InitDone -= action);
    }

    private void ShowFailure()
    {
        if (failurePicture is null) Host.AskQuit();
        else failurePicture.SetActive(true);
    }
}

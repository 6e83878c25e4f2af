using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// Starts the application from the start scene: first the pre-start components below it, then the application's own stages,
/// then the opening scene.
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
        GameApplication.InitDone += () => application.SceneManager.SwitchScene(openingScene);
        application.InitFailed += ShowFailure;
        new ServiceInitializer().Run(Object.GetAllInChildren<IApplicationPreInit>(), success =>
        {
            if (success)
            {
                application.StartRoutine(application.Init());
                return;
            }
            CoreLogger.LogError("Init", "failed to start the application");
            ShowFailure();
        });
    }

    private void ShowFailure()
    {
        if (failurePicture is null) Host.AskQuit();
        else failurePicture.SetActive(true);
    }
}

/*
 * Subscribes to the application's level, pause and quit events and passes them on as signals, with
 * a breadcrumb for the crash tools at scene loads. InitCommand has it injected, and Init hooks up
 * the handlers once the fields are filled, so events raised before that are missed.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>Turns what happens to the application into signals. Made by the start commands; nobody else needs it.</summary>
public sealed class SceneManagerEvents
{
    private const string Tag = nameof(SceneManagerEvents);

    [Inject] public SceneLoadedSignal sceneLoadedSignal = null!;
    [Inject] public FirstSceneLoadedSignal firstSceneLoadedSignal = null!;
    [Inject] public GamePausedSignal gamePausedSignal = null!;
    [Inject] public GameQuitSignal gameQuitSignal = null!;
    [Inject] public ICrashTools crashTools = null!;
    [Inject] public IGameApplication application = null!;

    [PostConstruct]
    public void Init()
    {
        Log.Info($"{Tag}: Init");
        var template = Resources.TryLoad<SceneObject>("Debug/OnSceneUnloadCrashToolsImpl");
        var events = application.ApplicationEvents;
        events.LevelLoaded += _ =>
        {
            // The event's own argument is ignored; the name is that of the last entry in the
            // loaded scenes.
            var scene = SceneHost.Loaded[^1].Name;
            crashTools.AddBreadCrumb($"On scene loaded: {scene}");
            sceneLoadedSignal.Dispatch(scene);
            if (template is not null) SceneObject.Instantiate(template);
        };
        application.SceneManager.SceneLoaded += OnFirstScene;
        events.Paused += gamePausedSignal.Dispatch;
        events.Quit += gameQuitSignal.Dispatch;
    }

    private void OnFirstScene(string scene)
    {
        // Unsubscribes first, so later scenes don't dispatch the signal again.
        application.SceneManager.SceneLoaded -= OnFirstScene;
        crashTools.AddBreadCrumb($"On FIRST scene loaded: {scene}");
        firstSceneLoadedSignal.Dispatch(scene);
    }
}

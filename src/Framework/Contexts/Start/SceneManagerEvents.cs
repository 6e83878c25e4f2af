/*
 * Subscribes in its constructor to the application's level, pause and quit events and passes them
 * on as signals; scene loads also leave a breadcrumb. The handlers hold what they need in
 * closures, so the object has no fields.
 */
using Engine;
using Zelvora.Kernel;
using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>Turns what happens to the application into signals. Made by the start commands; nobody else needs it.</summary>
public sealed class SceneManagerEvents
{
    public SceneManagerEvents(
        IGameApplication application, ICrashTools crashTools, SceneLoadedSignal sceneLoaded, FirstSceneLoadedSignal firstSceneLoaded,
        GamePausedSignal gamePaused, GameQuitSignal gameQuit)
    {
        Log.Info($"{nameof(SceneManagerEvents)}: Init");
        var template = Resources.TryLoad<SceneObject>("Debug/OnSceneUnloadCrashToolsImpl");
        var events = application.ApplicationEvents;
        events.LevelLoaded += _ =>
        {
            // The event's argument is ignored; the name is that of the last loaded scene.
            var scene = SceneHost.Loaded[^1].Name;
            crashTools.AddBreadCrumb($"On scene loaded: {scene}");
            sceneLoaded.Dispatch(scene);
            if (template is not null) SceneObject.Instantiate(template);
        };
        application.SceneManager.SceneLoaded += OnFirstScene;
        events.Paused += gamePaused.Dispatch;
        events.Quit += gameQuit.Dispatch;

        void OnFirstScene(string scene)
        {
            // Unsubscribes before it dispatches, so a scene loaded by one of the signal's
            // listeners can't count as first again.
            application.SceneManager.SceneLoaded -= OnFirstScene;
            crashTools.AddBreadCrumb($"On FIRST scene loaded: {scene}");
            firstSceneLoaded.Dispatch(scene);
        }
    }
}

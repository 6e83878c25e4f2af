using Engine;
using Zelvora.Kernel;
using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>Turns what happens to the application into signals. Made by the start commands; nobody else needs it.</summary>
public sealed class SceneManagerEvents
{
    public SceneManagerEvents(
        GameApplication application, ICrashTools crashTools, SceneLoadedSignal sceneLoaded, GamePausedSignal gamePaused, GameQuitSignal gameQuit)
    {
        application.LevelLoaded += _ =>
        {
            var scene = SceneHost.Loaded[^1].Name;
            crashTools.AddBreadCrumb($"On scene loaded: {scene}");
            sceneLoaded.Dispatch(scene);
        };
        application.Paused += gamePaused.Dispatch;
        application.Quit += gameQuit.Dispatch;
    }
}

using Engine;
using Lumora.App;
using Zelvora.Kernel;

namespace Viewer;

/// <summary>A scene that only the viewer has: ./view NAME starts the application, and then fills a page.</summary>
internal static class PageScene
{
    public static void Register<T>(string name) where T : Component, new() => Register(name, static page => page.Add<T>());

    /// <param name="name">For ./view.</param>
    /// <param name="fill">Gets the page's object. The game's services are there by then.</param>
    public static void Register(string name, Action<SceneObject> fill)
    {
        SceneHost.Register(name, () => new SceneObject("Start").Add<GameInitializer>().openingScene = name + "Page");
        SceneHost.Register(name + "Page", () => new SceneObject("Page").Add<Waiting>().Fill = fill);
    }

    /// <summary>The services exist some frames after the scene opens.</summary>
    private sealed class Waiting : Component
    {
        public Action<SceneObject>? Fill { get; set; }

        public override void OnFrame()
        {
            if (Fill is not { } fill || !Alive(LumoMainController.Instance)) return;
            Fill = null;
            fill(Object);
        }
    }
}

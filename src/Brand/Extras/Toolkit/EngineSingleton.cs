using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>A view of which there is one: the one in the loaded scenes, or else a new one in the current scene.</summary>
public abstract class EngineSingleton<T> : GameView where T : EngineSingleton<T>, new()
{
    private static T? _instance;

    public static T Instance => Living(_instance) ?? (_instance = SceneObject.FindFirst<T>() ?? new SceneObject(typeof(T).Name).Add<T>());
}

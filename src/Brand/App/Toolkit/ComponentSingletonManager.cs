using Engine;

namespace Lumora.App;

/// <summary>A component of which a scene has one; whoever needs it finds it here.</summary>
public abstract class ComponentSingletonManager<T> : Component where T : ComponentSingletonManager<T>
{
    private static T? instance;

    /// <summary>None as long as no active one is in the loaded scenes.</summary>
    public static T? GetInstance() => Living(instance) ?? (instance = SceneObject.FindFirst<T>());

    public override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }
}

using Engine;

namespace Lumora.App;

/// <summary>
/// Small jobs that many screens share. This part is about scene objects; what is destroyed goes at the end of the frame.
/// </summary>
public static partial class QVTool
{
    /// <summary>The object itself, or the first active one below it, with that name.</summary>
    public static SceneObject? GetSceneobjectInChildren(SceneObject o, string name)
    {
        if (o.Name == name) return o;
        for (var i = 0; i < o.ChildCount; i++)
            if (o.Child(i).ActiveSelf && GetSceneobjectInChildren(o.Child(i), name) is { } found) return found;
        return null;
    }

    /// <summary>Destroys the active ones only: a template may wait among them. See also <see cref="QVTransformExtensions.RemoveAllChildren"/>.</summary>
    public static void RemoveAllChildren(SceneObject o)
    {
        for (var i = 0; i < o.ChildCount; i++)
            if (o.Child(i).ActiveSelf) SceneObject.Destroy(o.Child(i));
    }

    /// <summary>All particle systems of the object and below it.</summary>
    public static void PlayParticle(SceneObject o)
    {
        // Each starts those below itself.
        var systems = o.GetAllInChildren<ParticleSystem>();
        foreach (var system in systems)
            if (system.Object == o || system.Object.Parent?.GetInParents<ParticleSystem>() is not { } above || !systems.Contains(above)) system.Play();
    }

    /// <inheritdoc cref="PlayParticle"/>
    public static void StopParticle(SceneObject o)
    {
        foreach (var system in o.GetAllInChildren<ParticleSystem>()) system.Stop();
    }

    public static void DestroyObject(EngineObject? target) => SceneObject.Destroy(target);

    /// <summary>Clears the reference, too.</summary>
    public static void Destroy<T>(ref T? target) where T : EngineObject
    {
        SceneObject.Destroy(target);
        target = null;
    }

    /// <inheritdoc cref="Destroy{T}"/>
    public static void DestroySceneObject(ref SceneObject? target) => Destroy(ref target);

    /// <summary>Destroys the component's whole object, and clears the reference.</summary>
    public static void DestroySceneObject<T>(ref T? component) where T : Component
    {
        SceneObject.Destroy(component?.Object);
        component = null;
    }

    /// <summary>From the game context.</summary>
    public static T GetInstance<T>() => LumoRoot.GetInstance<T>();

    /// <summary>Seconds of a clip, or of the default one without a name; 0 when there is none.</summary>
    public static float GetAnimLength(SceneObject o, string? clipName) => o.Get<AnimationPlayer>()?[clipName]?.Length ?? 0;

    public static bool RandomBool() => QVRandom.Bool();

    public static int RandomByWeight(IReadOnlyList<int> weights) => QVRandom.RandomByWeight(weights);

    /// <summary>Less than 600 megabytes of memory.</summary>
    public static bool IsLowDevice() => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes < 600L << 20;

    /// <summary>Keys of a keyboard are for development only.</summary>
    public static bool GetKeyDown(int key) => false;
}

using Engine;

namespace Zelvora.Kernel;

public static class SceneObjectExtensions
{
    /// <summary>With everything below it.</summary>
    public static void MoveToLayer(this SceneObject o, int layer)
    {
        foreach (var node in o.Transform.SelectSubtree()) node.Object.Layer = layer;
    }

    /// <summary>The object's component of that class; added when it has none.</summary>
    public static T AddMissingComponent<T>(this SceneObject o) where T : Component, new() => o.GetOrAdd<T>();

    /// <summary>The first component of that class or with that interface.</summary>
    public static T? GetComponentOrInterface<T>(this SceneObject o) where T : class => o.Get<T>();

    /// <summary>The first of each direct child; neither the object's own nor those further below.</summary>
    public static T[] GetComponentsInImmediateChildren<T>(this SceneObject o) where T : class =>
        [.. o.Transform.GetChildren().Select(static child => child.Object.Get<T>()).OfType<T>()];

    /// <inheritdoc cref="GetComponentsInImmediateChildren"/>
    public static T? GetComponentInImmediateChildren<T>(this SceneObject o) where T : class =>
        o.GetComponentsInImmediateChildren<T>().FirstOrDefault();
}

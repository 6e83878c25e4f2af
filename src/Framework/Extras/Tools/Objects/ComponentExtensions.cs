using Engine;

namespace Zelvora.Kernel;

public static class ComponentExtensions
{
    /// <summary>Keeps the component's object, with all below it, when scenes are replaced.</summary>
    public static T KeepAcrossScenes<T>(this T component) where T : Component
    {
        component.Object.KeepAcrossScenes();
        return component;
    }

    /// <inheritdoc cref="TransformExtensions.GetComponentnsInSubtree"/>
    public static IEnumerable<T> GetComponentsInSubtree<T>(this Component component) where T : class =>
        component.Transform.GetComponentnsInSubtree<T>();
}

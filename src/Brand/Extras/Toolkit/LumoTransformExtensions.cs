using Engine;
using Zelvora.Kernel;

namespace Lumora.App;

/// <summary>Everything of <see cref="QVPosition"/>, and what concerns all children.</summary>
public sealed class LumoTransformExtensions : QVPosition
{
    private LumoTransformExtensions() { }

    /// <inheritdoc cref="QVTransformExtensions.RemoveAllChildren"/>
    public static void RemoveAllChildren(Transform t) => t.RemoveAllChildren();

    /// <summary>Of everything below it, which cameras and rays may then leave out.</summary>
    public static void SetChildLayer(Transform t, int layer)
    {
        for (var i = 0; i < t.ChildCount; i++) t.Child(i).Object.MoveToLayer(layer);
    }

    public static void SetSelfAndChildLayer(Transform t, int layer) => t.Object.MoveToLayer(layer);
}

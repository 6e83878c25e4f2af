using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Zelvora.Kernel;

public static class TreeOperations
{
    /// <summary>A copy of the node's object with all below it, without a parent; none for none.</summary>
    /// <param name="node">What to copy.</param>
    /// <param name="keepName">The copy is named like the node, whatever the engine calls copies.</param>
    [return: NotNullIfNotNull(nameof(node))]
    public static Transform? Clone(Transform? node, bool keepName)
    {
        if (node is null) return null;
        var copy = SceneObject.Instantiate(node.Object);
        if (keepName) copy.Name = node.Object.Name;
        return copy.Transform;
    }
}

using Engine;

namespace Zelvora.Kernel;

/// <summary>Finds, walks and changes what hangs below a transform. Nodes are named like their objects.</summary>
public static class TransformExtensions
{
    /// <summary>The topmost one above it, or itself.</summary>
    public static Transform GetRoot(this Transform node) => node.Root;

    public static IEnumerable<Transform> GetChildren(this Transform node)
    {
        for (var i = 0; i < node.ChildCount; i++) yield return node.Child(i);
    }

    /// <summary>The node itself or, when it is <paramref name="recursive"/>, the first one below it with that name.</summary>
    public static Transform? FindNode(this Transform node, string name, bool recursive) =>
        node.Object.Name == name ? node : recursive ? node.Object.FindBelow(name)?.Transform : null;

    /// <summary>A line for each node from the root down to this one, each further in.</summary>
    public static string GetPath(this Transform node)
    {
        var names = new List<string>();
        for (var at = node; at is not null; at = at.Parent) names.Add(at.Object.Name);
        names.Reverse();
        return string.Concat(names.Select(static (name, level) => $"{new string('\t', level)}{name}\n"));
    }

    /// <summary>The components of all nodes in the order of <see cref="SelectSubtree"/>.</summary>
    public static IEnumerable<T> GetComponentnsInSubtree<T>(this Transform node) where T : class =>
        node.SelectSubtree().SelectMany(static at => at.Object.Components).Where(static component => !component.IsDestroyed).OfType<T>();

    /// <summary>
    /// This node and all below it, each before its children, and of these the last one first. Children are looked for when the walk goes on,
    /// so whoever walks may still change them.
    /// </summary>
    public static IEnumerable<Transform> SelectSubtree(this Transform node)
    {
        var waiting = new Stack<Transform>([node]);
        while (waiting.TryPop(out var at))
        {
            yield return at;
            foreach (var child in at.GetChildren()) waiting.Push(child);
        }
    }

    /// <inheritdoc cref="SelectSubtree"/>
    public static IEnumerable<Transform> DFS(this Transform node) => node.SelectSubtree();

    /// <summary>Destroys them at the end of the frame, active or not. No extension, as others extend transforms by this name.</summary>
    public static Transform RemoveAllChildren(Transform node)
    {
        foreach (var child in node.GetChildren()) SceneObject.Destroy(child.Object);
        return node;
    }

    /// <summary>Takes over the local places, turns and sizes of another tree, as far down as both have as many children.</summary>
    public static void AlignLocalTo(this Transform node, Transform other)
    {
        (node.LocalPosition, node.LocalRotation, node.LocalScale) = (other.LocalPosition, other.LocalRotation, other.LocalScale);
        if (node.ChildCount != other.ChildCount) return;
        for (var i = 0; i < node.ChildCount; i++) node.Child(i).AlignLocalTo(other.Child(i));
    }
}

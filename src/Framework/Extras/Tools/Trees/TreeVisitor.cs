using Engine;

namespace Zelvora.Kernel;

public static class TreeVisitor
{
    /// <summary>Visits this node, then those below it, from the first child to the last.</summary>
    /// <param name="node">Where to begin.</param>
    /// <param name="visitor">False leaves out what lies below the node.</param>
    public static void Visit(Transform node, Func<Transform, bool> visitor)
    {
        if (!visitor(node)) return;
        foreach (var child in node.GetChildren()) Visit(child, visitor);
    }
}

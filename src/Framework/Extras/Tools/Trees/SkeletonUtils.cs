using Engine;

namespace Zelvora.Kernel;

public static class SkeletonUtils
{
    /// <summary>A line for each node, each further in than the one that it hangs below.</summary>
    public static string PrintSkeleton(Transform root) => PrintSkeleton("", root);

    /// <inheritdoc cref="PrintSkeleton(Transform)"/>
    public static string PrintSkeleton(string tab, Transform root) =>
        $"{tab} {root.Object.Name}\n{string.Concat(root.GetChildren().Select(child => PrintSkeleton(tab + "\t", child)))}";
}

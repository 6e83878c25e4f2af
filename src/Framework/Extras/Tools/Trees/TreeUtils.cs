using Engine;

namespace Zelvora.Kernel;

/// <summary>The walk around a tree that comes back to each node after each of its children.</summary>
public static class TreeUtils
{
    public static List<Transform> GetEulerianPath(Transform root)
    {
        var path = new List<Transform>();
        EulerTour(path, root);
        return path;
    }

    /// <summary>Appends the walk to a list.</summary>
    public static void EulerTour(IList<Transform> path, Transform root)
    {
        path.Add(root);
        foreach (var child in root.GetChildren())
        {
            EulerTour(path, child);
            path.Add(root);
        }
    }
}

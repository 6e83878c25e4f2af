using Engine;

namespace Zelvora.Kernel;

/// <summary>Finds the lowest node above two others, in a tree that doesn't change any more. Made once, it answers quickly.</summary>
public sealed class LCAFinder
{
    /// <summary>As in <see cref="TreeUtils"/>, by the numbers of the nodes.</summary>
    private readonly List<int> _eulerianPath = [];

    /// <summary>In the order of the first visit, so that nodes have lower numbers than all below them.</summary>
    private readonly List<Transform> _nodes = [];

    private readonly Transform _root;
    private readonly DefaultingDictionary<Transform, NodeRegistry> _nodeIndex = new();

    public LCAFinder(Transform root)
    {
        _root = root;
        Visit(_root);
    }

    public IEnumerable<Transform> EulerianPath => _eulerianPath.Select(number => _nodes[number]);

    /// <summary>One of the two when it stands above the other; none when one is not in the tree.</summary>
    public Transform? FindLCA(Transform a, Transform b)
    {
        if (_nodeIndex[a] is not { } first || _nodeIndex[b] is not { } second) return null;
        if (a == b) return a;
        var (start, end) = (Math.Min(first.FirstVisitIndex, second.FirstVisitIndex), Math.Max(first.FirstVisitIndex, second.FirstVisitIndex));
        return _nodes[_eulerianPath[start..end].Min()];
    }

    /// <summary>None without nodes, or when one of them is not in the tree.</summary>
    public Transform? FindLCA(IReadOnlyList<Transform> nodes)
    {
        var lowest = nodes.Count == 0 ? null : nodes[0];
        for (var i = 1; i < nodes.Count && lowest is not null; i++) lowest = FindLCA(lowest, nodes[i]);
        return lowest;
    }

    private void Visit(Transform node)
    {
        var number = _nodes.Count;
        _nodes.Add(node);
        _nodeIndex[node] = new NodeRegistry(node, _eulerianPath.Count);
        foreach (var child in node.GetChildren())
        {
            _eulerianPath.Add(number);
            Visit(child);
        }
        _eulerianPath.Add(number);
    }

    /// <param name="Transform">The node.</param>
    /// <param name="FirstVisitIndex">Its first place in the path.</param>
    private sealed record NodeRegistry(Transform Transform, int FirstVisitIndex);
}

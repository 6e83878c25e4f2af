using Engine;

namespace Zelvora.Kernel;

/// <summary>Which nodes a tree had, and how they were named, when this was made. Of siblings with the same name the last one counts.</summary>
public sealed class TreeSnapshot
{
    private readonly Transform _root;
    private readonly DefaultingDictionary<string, TreeSnapshot> _children = new();
    private readonly DefaultingDictionary<Transform, Transform> _allNodes = new();
    private readonly DefaultingDictionary<string, string> _allNodeNames = new();

    public TreeSnapshot(Transform node)
    {
        _root = node;
        foreach (var child in node.GetChildren()) _children[child.Object.Name] = new TreeSnapshot(child);
        Register(this);
    }

    public IEnumerable<TreeSnapshot> Children => _children.Values;

    /// <summary>The direct child of that name.</summary>
    public TreeSnapshot? this[string key] => _children[key];

    public Transform Root => _root;

    public SceneObject SceneObject => _root.Object;

    /// <summary>As it is now.</summary>
    public string Name => SceneObject.Name;

    public bool Contains(Transform transform) => _allNodes.ContainsKey(transform);

    public bool Contains(string nodeName) => _allNodeNames.ContainsKey(nodeName);

    public override string ToString() => Print("", this);

    /// <summary>A line for each node, each further in than the one that it hangs below.</summary>
    public static string Print(string tab, TreeSnapshot root) =>
        $"{tab} {root.Name}\n{string.Concat(root.Children.Select(child => Print(tab + "\t", child)))}";

    private void Register(TreeSnapshot part)
    {
        _allNodes[part._root] = part._root;
        _allNodeNames[part.Name] = part.Name;
        foreach (var child in part.Children) Register(child);
    }
}

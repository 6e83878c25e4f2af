namespace Engine;

/// <summary>
/// A named thing in a scene: a pose in the tree (<see cref="Transform"/>) and an ordered list of components.
/// Made in running code it is alive at once; made inside a recipe (see <see cref="Recipes"/>) it sleeps until it is cloned or its scene starts.
/// </summary>
public sealed partial class SceneObject : EngineObject
{
    private readonly List<Component> _components = [];
    private bool _activeSelf = true;

    public SceneObject(string name = "Object", SceneObject? parent = null)
    {
        Name = name;
        Transform = new Transform(this);
        if (Recipes.IsBuilding)
        {
            Recipes.NoteNew(this);
            if (parent is not null) Transform.SetParent(parent.Transform, ReparentMode.KeepLocalValues);
            return;
        }
        IsLive = true;
        if (parent is not null) Transform.SetParent(parent.Transform, ReparentMode.KeepLocalValues);
        else World.AddRoot(this);
        ActiveInHierarchy = parent?.ActiveInHierarchy ?? true;
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>Cameras choose layers by bit; layer 5 is the interface.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }

    /// <summary>The rectangle of an interface object; none for others.</summary>
    public InterfaceRect? Rect => Transform.Rect;

    public bool ActiveSelf => _activeSelf;

    public bool ActiveInHierarchy { get; internal set; }

    /// <summary>Asked to be destroyed; it stays counted and alive until the frame's destruction step, but layout skips it already.</summary>
    public bool IsLeaving { get; internal set; }

    /// <summary>It is being destroyed right now: whatever its callbacks do, it wakes no more.</summary>
    internal bool IsEnding { get; set; }

    /// <summary>False for what sleeps inside a template.</summary>
    public bool IsLive { get; internal set; }

    /// <summary>The scene that owns a root object; none for kept objects, children and templates.</summary>
    public Scene? Scene { get; internal set; }

    public IReadOnlyList<Component> Components => _components;

    internal List<Component> ComponentList => _components;

    public SceneObject? Parent => Transform.Parent?.Object;

    public int ChildCount => Transform.ChildCount;

    public SceneObject Child(int index) => Transform.Child(index).Object;

    public void SetActive(bool active)
    {
        if (_activeSelf == active) return;
        _activeSelf = active;
        if (IsLive && !IsDestroyed) Activation.Refresh(this);
    }

    internal void SetActiveFlag(bool active) => _activeSelf = active;

    /// <summary>Keeps this root object, with all below it, when scenes are replaced.</summary>
    public SceneObject KeepAcrossScenes()
    {
        World.Keep(this);
        return this;
    }

    public override string ToString() => Name;
}

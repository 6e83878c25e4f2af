/*
 * Keeps each object's stored active flag in step with its own flag and its ancestors'. Refresh
 * compares the root's new state with the stored one, Spread writes the flags and collects the
 * components concerned, and only then do Wake or Sleep run callbacks. Those may change the tree
 * again, even through a nested Refresh, so the later steps check the present state anew.
 */
namespace Engine;

/// <summary>Brings the active flags of a subtree up to date and tells its components, in component order.</summary>
internal static class Activation
{
    /// <summary>
    /// A stack of lists rather than one, since a callback can start another Refresh while the outer
    /// one still walks its list.
    /// </summary>
    private static readonly Stack<List<Component>> Spare = new();

    /// <summary>After an own active flag or the parent changed.</summary>
    public static void Refresh(SceneObject root)
    {
        var active = root.ActiveSelf && !root.IsEnding && (root.Parent?.ActiveInHierarchy ?? true);
        if (active == root.ActiveInHierarchy) return;
        World.StructureChanged();
        var components = Take();
        Spread(root, active, components);
        if (active) Wake(components);
        else Sleep(components);
        Give(components);
    }

    /// <summary>For a tree that has just entered the world with none of its flags set.</summary>
    public static void Start(SceneObject root)
    {
        // Refresh returns early when nothing changes, so the root must count as inactive for an
        // active tree to be woken.
        root.ActiveInHierarchy = false;
        Refresh(root);
    }

    private static void Spread(SceneObject at, bool active, List<Component> changed)
    {
        at.ActiveInHierarchy = active;
        changed.AddRange(at.ComponentList);
        for (var i = 0; i < at.ChildCount; i++)
        {
            var child = at.Child(i);
            var childActive = active && child.ActiveSelf && !child.IsEnding;
            // A child whose flag stays the same is skipped with all below it: one that is itself
            // switched off stays false when its parent wakes.
            if (childActive != child.ActiveInHierarchy) Spread(child, childActive, changed);
        }
    }

    public static void Wake(Component component)
    {
        if (CanWake(component) && (component.State & ComponentState.Created) == 0) Create(component);
        RefreshComponent(component);
    }

    private static void Wake(List<Component> components)
    {
        // Two passes, so that OnActivated finds the others in the list already created.
        foreach (var component in components)
            if (CanWake(component) && (component.State & ComponentState.Created) == 0) Create(component);
        foreach (var component in components) RefreshComponent(component);
    }

    private static bool CanWake(Component component) => !component.IsDestroyed && component.Object.ActiveInHierarchy;

    private static void Create(Component component)
    {
        // Set before the callback, so that an OnCreated that switches its object off and on again
        // isn't called twice.
        component.State |= ComponentState.Created;
        // It may have been saved, still asleep, from something that was destroyed.
        component.HasEnded = false;
        World.FirstFramesPending = true;
        if (!Guard.Call(component, static c => c.OnCreated())) component.HasFailed = true;
    }

    private static void Sleep(List<Component> components)
    {
        foreach (var component in components)
        {
            if (component.IsDestroyed || component.Object.ActiveInHierarchy) continue;
            // RefreshComponent does nothing for a component with Enabled false, yet its routines
            // still run and must end here.
            RoutineScheduler.StopAll(component);
            RefreshComponent(component);
        }
    }

    /// <summary>Calls <see cref="Component.OnActivated"/> or <see cref="Component.OnDeactivated"/> when the component's state asks for it.</summary>
    public static void RefreshComponent(Component component)
    {
        if ((component.State & ComponentState.Created) == 0 || component.IsDestroyed) return;
        var active = component.Enabled && component.Object.ActiveInHierarchy;
        if (active == ((component.State & ComponentState.Activated) != 0)) return;
        // Flipped before the callback: if OnActivated sets Enabled to false, the nested call sees
        // Activated and sends OnDeactivated.
        component.State ^= ComponentState.Activated;
        World.StructureChanged();
        if (active)
        {
            if ((component.State & ComponentState.HadFirstFrame) == 0) World.FirstFramesPending = true;
            Guard.Call(component, static c => c.OnActivated());
        }
        else Guard.Call(component, static c => c.OnDeactivated());
    }

    private static List<Component> Take() => Spare.Count > 0 ? Spare.Pop() : [];

    private static void Give(List<Component> list)
    {
        list.Clear();
        Spare.Push(list);
    }
}

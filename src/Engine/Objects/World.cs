/*
 * Keeps the root objects of everything alive and drives component callbacks over their trees.
 * Changes to the root list end in StructureChanged, which marks the three callback lists stale;
 * the next Run rebuilds them by walking the active objects from the roots. A component joins those
 * lists only once RunFirstFrames has flagged it, so its first frame precedes its regular ones. A
 * cloned tree comes in through Enter, which marks it live, attaches it and then hands it to
 * Activation.
 */
namespace Engine;

/// <summary>All live objects: the roots of the loaded scenes in their order, then what is kept across scenes.</summary>
public static class World
{
    private static readonly List<SceneObject> RootList = [];
    private static readonly List<Component> FrameList = [], AfterFrameList = [], PhysicsList = [];
    private static readonly List<Component> FirstFrames = [];
    private static bool _listsStale = true;

    public static IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>Grows with every change of the tree, of active flags or components; caches compare it.</summary>
    public static int StructureVersion { get; private set; }

    /// <summary>
    /// RunFirstFrames looks at nothing while this is false, so whoever brings in a component that
    /// awaits its first frame must raise it.
    /// </summary>
    internal static bool FirstFramesPending { get; set; }

    /// <summary>
    /// Only marks the lists; many changes between two runs cost a single rebuild.
    /// </summary>
    internal static void StructureChanged()
    {
        StructureVersion++;
        _listsStale = true;
    }

    internal static void AddRoot(SceneObject o)
    {
        o.Scene = SceneHost.Active;
        RootList.Add(o);
        StructureChanged();
    }

    internal static void RemoveRoot(SceneObject o)
    {
        if (!RootList.Remove(o)) return;
        o.Scene = null;
        StructureChanged();
    }

    internal static void Keep(SceneObject o)
    {
        if (o.Parent is not null) throw new InvalidOperationException($"{o.Name} is no root object and can't be kept by itself");
        // The object keeps its place in RootList; only the tie to its scene goes.
        o.Scene = null;
    }

    internal static int RootIndex(SceneObject o) => RootList.IndexOf(o);

    internal static void MoveRoot(SceneObject o, int index)
    {
        if (!RootList.Remove(o)) return;
        // The clamp counts the roots left after the removal: with four roots, index 9 becomes 3,
        // the last place.
        RootList.Insert(Math.Clamp(index, 0, RootList.Count), o);
        StructureChanged();
    }

    /// <summary>Brings a cloned, sleeping tree to life; its creation callbacks run inside.</summary>
    internal static void Enter(SceneObject tree, SceneObject? parent, ReparentMode mode)
    {
        MarkLive(tree);
        if (parent is null) AddRoot(tree);
        else
        {
            // The parent may itself be asleep inside a template that code is still putting together.
            if (!parent.IsLive) throw new InvalidOperationException($"{parent.Name} sleeps in a template; a live object can't hang below it");
            // While the flag is down, SetParent skips its root bookkeeping and Activation.Refresh,
            // so waking is left to Activation.Start below. It also skips StructureChanged, which
            // is therefore called here.
            tree.IsLive = false;
            tree.Transform.SetParent(parent.Transform, mode);
            tree.IsLive = true;
            StructureChanged();
        }
        Activation.Start(tree);
    }

    /// <summary>For a scene's recipe: all roots are there before the first of them wakes.</summary>
    internal static void AddSleepingRoot(SceneObject root)
    {
        MarkLive(root);
        RootList.Add(root);
        StructureChanged();
    }

    private static void MarkLive(SceneObject at)
    {
        at.IsLive = true;
        for (var i = 0; i < at.ChildCount; i++) MarkLive(at.Child(i));
    }

    internal static SceneObject? FindActive(Predicate<SceneObject> test)
    {
        foreach (var root in RootList)
            if (FindActive(root, test) is { } found) return found;
        return null;
    }

    private static SceneObject? FindActive(SceneObject at, Predicate<SceneObject> test)
    {
        // An inactive object hides its whole subtree from the search.
        if (!at.ActiveInHierarchy) return null;
        if (test(at)) return at;
        for (var i = 0; i < at.ChildCount; i++)
            if (FindActive(at.Child(i), test) is { } found) return found;
        return null;
    }

    /// <summary>Runs first frames in component order until nobody waits for one, including those whom others make meanwhile.</summary>
    internal static void RunFirstFrames()
    {
        while (FirstFramesPending)
        {
            // Lowered before collecting, so that a callback which raises it again causes another
            // pass.
            FirstFramesPending = false;
            foreach (var root in RootList) CollectFirstFrames(root);
            foreach (var component in FirstFrames)
            {
                // Asked again because an earlier callback in this pass may have switched this
                // component off.
                if (!component.IsActiveAndEnabled || (component.State & ComponentState.HadFirstFrame) != 0) continue;
                // Set before the call, so a component whose callback fails is not collected a
                // second time.
                component.State |= ComponentState.HadFirstFrame;
                // Set directly, because the tree is unchanged and caches that compare
                // StructureVersion stay valid.
                _listsStale = true;
                if (!Guard.Call(component, static c => c.OnFirstFrame())) component.HasFailed = true;
            }
            FirstFrames.Clear();
        }
    }

    private static void CollectFirstFrames(SceneObject at)
    {
        if (!at.ActiveInHierarchy) return;
        foreach (var component in at.ComponentList)
            if (component.Enabled && (component.State & (ComponentState.Created | ComponentState.HadFirstFrame)) == ComponentState.Created)
                FirstFrames.Add(component);
        for (var i = 0; i < at.ChildCount; i++) CollectFirstFrames(at.Child(i));
    }

    internal static void RunFrames() => Run(FrameList, static c => c.OnFrame());

    internal static void RunAfterFrames() => Run(AfterFrameList, static c => c.OnAfterFrame());

    internal static void RunPhysicsSteps() => Run(PhysicsList, static c => c.OnPhysicsStep());

    private static void Run(List<Component> list, Action<Component> callback)
    {
        // Refreshed only before the loop: what callbacks add waits for a later run, and what they
        // switch off is skipped by the check below.
        if (_listsStale) RefreshLists();
        foreach (var component in list)
            if (component.IsActiveAndEnabled) Guard.Call(component, callback);
    }

    private static void RefreshLists()
    {
        _listsStale = false;
        FrameList.Clear();
        AfterFrameList.Clear();
        PhysicsList.Clear();
        foreach (var root in RootList) CollectFrames(root);
    }

    private static void CollectFrames(SceneObject at)
    {
        if (!at.ActiveInHierarchy) return;
        foreach (var component in at.ComponentList)
        {
            // Disabled components are left out altogether, so whatever enables one must mark the
            // lists stale.
            if ((component.State & ComponentState.HadFirstFrame) == 0 || !component.Enabled) continue;
            var traits = ComponentTraits.Of(component);
            if (traits.Frame) FrameList.Add(component);
            if (traits.AfterFrame) AfterFrameList.Add(component);
            if (traits.PhysicsStep) PhysicsList.Add(component);
        }
        for (var i = 0; i < at.ChildCount; i++) CollectFrames(at.Child(i));
    }

    /// <summary>Calls every active component, for application-wide events.</summary>
    internal static void Tell(Action<Component> callback)
    {
        // Asks for Created and not for HadFirstFrame, so events also reach components still
        // waiting for their first frame.
        foreach (var component in SceneObject.FindAll<Component>())
            if (component.IsActiveAndEnabled && (component.State & ComponentState.Created) != 0) Guard.Call(component, callback);
    }

    internal static void DestroyAll()
    {
        // Callbacks may remove further roots. If destroying index 4 of five roots leaves two,
        // indexes 3 and 2 are skipped and 1 is next.
        for (var i = RootList.Count - 1; i >= 0; i--)
            if (i < RootList.Count) Destruction.Run(RootList[i]);
    }

    internal static void Reset()
    {
        RootList.Clear();
        FirstFrames.Clear();
        FirstFramesPending = false;
        Destruction.Reset();
        // The callback lists still hold old components until this makes them stale; the version
        // grows on instead of restarting, so caches notice.
        StructureChanged();
    }
}

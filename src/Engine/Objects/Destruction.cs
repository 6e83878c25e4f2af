namespace Engine;

/// <summary>Destroys objects and components, at the frame's destruction steps or at once.</summary>
internal static class Destruction
{
    private static List<EngineObject> _asked = [];
    private static List<EngineObject> _running = [];

    public static void Ask(EngineObject? target)
    {
        if (!Alive(target)) return;
        switch (target)
        {
            case SceneObject { IsLeaving: true }: return;
            case SceneObject o: o.IsLeaving = true; break;
            case Component c when (c.State & ComponentState.Leaving) != 0: return;
            case Component c: c.State |= ComponentState.Leaving; break;
        }
        _asked.Add(target!);
    }

    /// <summary>A frame's destruction step; what the callbacks ask for in turn goes within the same step.</summary>
    public static void RunAsked()
    {
        while (_asked.Count > 0)
        {
            (_asked, _running) = (_running, _asked);
            foreach (var target in _running) Run(target);
            _running.Clear();
        }
    }

    public static void Run(EngineObject? target)
    {
        if (!Alive(target)) return;
        World.StructureChanged();
        if (target is SceneObject o) RunObject(o);
        else if (target is Component c)
        {
            End(c);
            c.Object.ComponentList.Remove(c);
        }
    }

    private static void RunObject(SceneObject root)
    {
        root.IsLeaving = root.IsEnding = true;
        if (root.ActiveInHierarchy)
        {
            root.SetActiveFlag(false);
            Activation.Refresh(root);
        }
        // Callbacks may hang something else below it, which goes, too, or save something from it, which lives on.
        while (root.GetAllInChildren<Component>(includeInactive: true).FindAll(static c => !c.HasEnded) is { Count: > 0 } components)
        {
            foreach (var component in components)
                if (IsBelow(component.Object, root)) Deactivate(component);
            foreach (var component in components)
                if (IsBelow(component.Object, root)) TellEnd(component);
        }
        Mark(root);
        root.Transform.Detach();
        World.RemoveRoot(root);
    }

    private static bool IsBelow(SceneObject o, SceneObject root)
    {
        var at = o;
        while (at is not null && at != root) at = at.Parent;
        return at is not null;
    }

    private static void End(Component component)
    {
        Deactivate(component);
        TellEnd(component);
        // Its object lives on, so that its last callbacks could start new ones.
        RoutineScheduler.StopAll(component);
        component.IsDestroyed = true;
    }

    /// <summary>For those who don't know it yet: an object may be destroyed while its components hear one after the other that it sleeps.</summary>
    private static void Deactivate(Component component)
    {
        RoutineScheduler.StopAll(component);
        if ((component.State & ComponentState.Activated) == 0) return;
        component.State &= ~ComponentState.Activated;
        Guard.Call(component, static c => c.OnDeactivated());
    }

    private static void TellEnd(Component component)
    {
        if ((component.State & (ComponentState.Created | ComponentState.Ended)) == ComponentState.Created)
        {
            component.State |= ComponentState.Ended;
            Guard.Call(component, static c => c.OnDestroyed());
        }
        component.RunEndings();
    }

    private static void Mark(SceneObject at)
    {
        at.IsDestroyed = true;
        foreach (var component in at.ComponentList) component.IsDestroyed = true;
        for (var i = 0; i < at.ChildCount; i++) Mark(at.Child(i));
    }

    public static void Reset()
    {
        _asked.Clear();
        _running.Clear();
    }
}


namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>Adds a component; on an active object its creation callback runs before this returns.</summary>
    /// <param name="configure">Sets the component up before its creation callback.</param>
    public T Add<T>(Action<T>? configure = null) where T : Component, new()
    {
        var component = new T();
        Attach(component, () => configure?.Invoke(component), configure is not null);
        return component;
    }

    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Attach(component, null, false);
        return component;
    }

    private void Attach(Component component, Action? configure, bool hasConfigure)
    {
        component.Object = this;
        _components.Add(component);
        if (hasConfigure) configure!();
        if (!IsLive) return;
        World.StructureChanged();
        if (ActiveInHierarchy) Activation.Wake(component);
    }

    /// <summary>Adds a component without waking it; the cloner sets it up first.</summary>
    internal void AttachAsleep(Component component)
    {
        component.Object = this;
        _components.Add(component);
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a class or interface on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in _components)
            if (type.IsInstanceOfType(component) && !component.IsDestroyed) return component;
        return null;
    }

    /// <summary>The first one on this object or below it, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !_activeSelf) return null;
        if (Get<T>() is { } own) return own;
        for (var i = 0; i < ChildCount; i++)
            if (Child(i).GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>All on this object and below it, in the order in which their callbacks run.</summary>
    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, includeInactive);
        return found;
    }

    public void Collect<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !_activeSelf) return;
        foreach (var component in _components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
        for (var i = 0; i < ChildCount; i++) Child(i).Collect(found, includeInactive);
    }

    /// <summary>The nearest one on this object or above it.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first object of that name below this one, depth first, active or not.</summary>
    public SceneObject? FindBelow(string name)
    {
        for (var i = 0; i < ChildCount; i++)
        {
            var child = Child(i);
            if (child.Name == name) return child;
            if (child.FindBelow(name) is { } found) return found;
        }
        return null;
    }

    /// <summary>The first active object of that name in the loaded scenes.</summary>
    public static SceneObject? Find(string name) => World.FindActive(o => o.Name == name);

    public static SceneObject? FindWithTag(string tag) => World.FindActive(o => o.Tag == tag);

    /// <summary>The first component of a class or interface in the loaded scenes.</summary>
    public static T? FindFirst<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in World.Roots)
            if (root.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in World.Roots) root.Collect(found, includeInactive);
        return found;
    }
}

using Engine;

namespace Lumora.Content;

/// <summary>Components that are there afterwards, whether they were before or not.</summary>
public static partial class LumoLoad
{
    /// <summary>The component of a clone, or of an empty object where there is no template; added when it is missing.</summary>
    public static T InstantiateOrCreate<T>(string? path, SceneObject? parent, TransStayOption option) where T : Component, new() =>
        InstantiateOrCreate(path, parent, option).GetOrAdd<T>();

    /// <inheritdoc cref="InstantiateOrCreate{T}(string?, SceneObject?, TransStayOption)"/>
    public static T InstantiateOrCreate<T>(SceneObject? template, SceneObject? parent, TransStayOption option) where T : Component, new() =>
        InstantiateOrCreate(template, parent, option).GetOrAdd<T>();

    /// <inheritdoc cref="InstantiateOrCreate{T}(string?, SceneObject?, TransStayOption)"/>
    /// <returns>None for a type that is no component.</returns>
    public static Component? InstantiateOrCreate(Type type, string? path, SceneObject? parent, TransStayOption option) =>
        GetOrAddComponent(type, InstantiateOrCreate(path, parent, option));

    /// <inheritdoc cref="InstantiateOrCreate(Type, string?, SceneObject?, TransStayOption)"/>
    public static Component? InstantiateOrCreate(Type type, SceneObject? template, SceneObject? parent, TransStayOption option) =>
        GetOrAddComponent(type, InstantiateOrCreate(template, parent, option));

    /// <summary>Like <see cref="InstantiateOrCreate{T}(string?, SceneObject?, TransStayOption)"/>, for a component anywhere in the template.</summary>
    public static T InstantiateOrCreateInChildren<T>(string? path, SceneObject? parent, TransStayOption option, bool includeInactive = false)
        where T : Component, new() => GetOrAddComponentInChildren<T>(InstantiateOrCreate(path, parent, option), includeInactive)!;

    /// <inheritdoc cref="InstantiateOrCreateInChildren{T}(string?, SceneObject?, TransStayOption, bool)"/>
    public static T InstantiateOrCreateInChildren<T>(SceneObject? template, SceneObject? parent, TransStayOption option, bool includeInactive = false)
        where T : Component, new() => GetOrAddComponentInChildren<T>(InstantiateOrCreate(template, parent, option), includeInactive)!;

    /// <inheritdoc cref="InstantiateOrCreateInChildren{T}(string?, SceneObject?, TransStayOption, bool)"/>
    /// <returns>None for a type that is no component.</returns>
    public static Component? InstantiateOrCreateInChildren(
        Type type, string? path, SceneObject? parent, TransStayOption option, bool includeInactive = false) =>
        GetOrAddComponentInChildren(type, InstantiateOrCreate(path, parent, option), includeInactive);

    /// <inheritdoc cref="InstantiateOrCreateInChildren(Type, string?, SceneObject?, TransStayOption, bool)"/>
    public static Component? InstantiateOrCreateInChildren(
        Type type, SceneObject? template, SceneObject? parent, TransStayOption option, bool includeInactive = false) =>
        GetOrAddComponentInChildren(type, InstantiateOrCreate(template, parent, option), includeInactive);

    public static T? GetOrAddComponent<T>(SceneObject? o) where T : Component, new() => o?.GetOrAdd<T>();

    public static T? GetOrAddComponent<T>(Component? beside) where T : Component, new() => GetOrAddComponent<T>(beside?.Object);

    /// <returns>None for a type that is no component.</returns>
    public static Component? GetOrAddComponent(Type type, SceneObject? o) => o is null ? null : o.Get(type) ?? Add(type, o);

    /// <inheritdoc cref="GetOrAddComponent(Type, SceneObject?)"/>
    public static Component? GetOrAddComponent(Type type, Component? beside) => GetOrAddComponent(type, beside?.Object);

    /// <summary>The first one on the object or below it; where there is none, the object gets one.</summary>
    public static T? GetOrAddComponentInChildren<T>(SceneObject? o, bool includeInactive = false) where T : Component, new() =>
        o?.GetInChildren<T>(includeInactive) ?? GetOrAddComponent<T>(o);

    /// <inheritdoc cref="GetOrAddComponentInChildren{T}(SceneObject?, bool)"/>
    public static T? GetOrAddComponentInChildren<T>(Component? beside, bool includeInactive = false) where T : Component, new() =>
        GetOrAddComponentInChildren<T>(beside?.Object, includeInactive);

    /// <inheritdoc cref="GetOrAddComponentInChildren{T}(SceneObject?, bool)"/>
    /// <returns>None for a type that is no component.</returns>
    public static Component? GetOrAddComponentInChildren(Type type, SceneObject? o, bool includeInactive = false) =>
        o?.GetAllInChildren<Component>(includeInactive).Find(type.IsInstanceOfType) ?? GetOrAddComponent(type, o);

    /// <inheritdoc cref="GetOrAddComponentInChildren(Type, SceneObject?, bool)"/>
    public static Component? GetOrAddComponentInChildren(Type type, Component? beside, bool includeInactive = false) =>
        GetOrAddComponentInChildren(type, beside?.Object, includeInactive);

    public static void RemoveComponent<T>(SceneObject? o) where T : Component => SceneObject.Destroy(o?.Get<T>());

    public static void RemoveComponent<T>(Component? beside) where T : Component => RemoveComponent<T>(beside?.Object);

    private static Component? Add(Type type, SceneObject o)
    {
        if (type.IsAssignableTo(typeof(Component)) && !type.IsAbstract) return o.Add(type);
        Log.Error($"LumoLoad->GetOrAddComponent: component [{type.Name}] can NOT be added.");
        return null;
    }
}

using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Which per-frame callbacks a component class overrides, found once per class, so that frames visit nobody in vain.</summary>
internal sealed record ComponentTraits(bool Frame, bool AfterFrame, bool PhysicsStep)
{
    private static readonly ConcurrentDictionary<Type, ComponentTraits> Known = new();

    public static ComponentTraits Of(Component component) => Known.GetOrAdd(component.GetType(), static type => new ComponentTraits(
        Overrides(type, nameof(Component.OnFrame)),
        Overrides(type, nameof(Component.OnAfterFrame)),
        Overrides(type, nameof(Component.OnPhysicsStep))));

    private static bool Overrides(Type type, string callback) =>
        type.GetMethod(callback, BindingFlags.Instance | BindingFlags.Public, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}

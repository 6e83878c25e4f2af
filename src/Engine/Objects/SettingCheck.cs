using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// Tells once which settings a recipe has forgotten: a marked member that may not be null and yet is. Looks at each finished template and
/// scene, never in between.
/// </summary>
internal static class SettingCheck
{
    private static readonly ConcurrentDictionary<Type, MemberInfo[]> NeededBy = [];
    private static readonly HashSet<(Type, MemberInfo, string)> Told = [];

    public static void Run(SceneObject root, string recipe)
    {
        foreach (var component in root.GetAllInChildren<Component>(includeInactive: true))
        {
            foreach (var member in NeededBy.GetOrAdd(component.GetType(), Find))
            {
                var value = member is FieldInfo field ? field.GetValue(component) : ((PropertyInfo)member).GetValue(component);
                if (value is null && Told.Add((component.GetType(), member, recipe))) Log.Error($"{recipe}: {member.Name} of {component} is not set");
            }
        }
    }

    private static MemberInfo[] Find(Type type)
    {
        var nulls = new NullabilityInfoContext();
        return [.. Cloner.SettingsOf(type).Where(m => m switch
        {
            FieldInfo field => !field.FieldType.IsValueType && nulls.Create(field).ReadState == NullabilityState.NotNull,
            PropertyInfo property => !property.PropertyType.IsValueType && nulls.Create(property).ReadState == NullabilityState.NotNull,
            _ => false,
        })];
    }

    public static void Reset() => Told.Clear();
}

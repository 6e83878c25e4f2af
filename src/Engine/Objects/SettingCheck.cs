using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// Tells once which settings a recipe has forgotten: a marked member that may not be null and yet is. Looks at each finished template and
/// scene, never in between.
/// </summary>
internal static class SettingCheck
{
    private static readonly ConcurrentDictionary<MemberInfo, bool> MayBeNull = new();
    private static readonly HashSet<(Type, MemberInfo, string)> Told = [];

    public static void Run(SceneObject root, string recipe)
    {
        if (!Host.Settings.ChecksRecipes) return;
        foreach (var component in root.GetAllInChildren<Component>(includeInactive: true))
            foreach (var member in Cloner.SettingsOf(component.GetType()))
            {
                // What the declaration says is slow to find out, and seldom needed.
                var value = member is FieldInfo field ? field.GetValue(component) : ((PropertyInfo)member).GetValue(component);
                if (value is not null || MayBeNull.GetOrAdd(member, IsNullable) || !Told.Add((component.GetType(), member, recipe))) continue;
                Log.Error($"{recipe}: {member.Name} of {component} is not set");
            }
    }

    private static bool IsNullable(MemberInfo member)
    {
        var nulls = new NullabilityInfoContext();
        return (member is FieldInfo field ? nulls.Create(field) : nulls.Create((PropertyInfo)member)).ReadState != NullabilityState.NotNull;
    }

    public static void Reset() => Told.Clear();
}

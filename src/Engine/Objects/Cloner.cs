/*
 * Builds a sleeping copy of an object tree in two passes. CopyTree first makes the objects and
 * components and notes each source with its copy in one shared dictionary, the twins. CopySettings
 * then carries over the members marked with SettingAttribute; Copy looks references up in the
 * twins, so that links within the tree lead to the copies while links to engine objects outside
 * stay as they are. What reflection finds is cached per type.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Copies a tree of objects with the marked settings of its components, asleep.</summary>
internal static class Cloner
{
    private static readonly ConcurrentDictionary<Type, MemberInfo[]> Settings = new();
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> FieldsOf = new();

    public static SceneObject Clone(SceneObject source)
    {
        // Compared by reference because records compare by value: two equal but separate records
        // would otherwise end as one copy.
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        SceneObject clone;
        using (Recipes.Build()) clone = CopyTree(source, twins);
        // Records join the twins while they are copied.
        foreach (var (from, to) in twins.ToArray())
            if (from is Component component) CopySettings(component, (Component)to, twins);
        return clone;
    }

    private static SceneObject CopyTree(SceneObject source, Dictionary<object, object> twins)
    {
        var clone = new SceneObject(source.Name) { Tag = source.Tag, Layer = source.Layer };
        clone.SetActiveFlag(source.ActiveSelf);
        clone.Transform.CopyPose(source.Transform);
        twins.Add(source, clone);
        twins.Add(source.Transform, clone.Transform);
        if (source.Rect is not null) twins.Add(source.Rect, clone.Rect!);
        foreach (var component in source.Components)
        {
            if (component.IsDestroyed) continue;
            // Needs a constructor without parameters; state that isn't a marked setting starts as
            // that constructor leaves it.
            var copy = (Component)Activator.CreateInstance(component.GetType())!;
            clone.AttachAsleep(copy);
            twins.Add(component, copy);
        }
        for (var i = 0; i < source.ChildCount; i++)
        {
            if (source.Child(i).IsLeaving) continue;
            // The child arrives with its pose already copied, so its local values must stay.
            CopyTree(source.Child(i), twins).Transform.SetParent(clone.Transform, ReparentMode.KeepLocalValues);
        }
        return clone;
    }

    public static MemberInfo[] SettingsOf(Type type) => Settings.GetOrAdd(type, FindSettings);

    private static void CopySettings(Component source, Component copy, Dictionary<object, object> twins)
    {
        foreach (var member in SettingsOf(source.GetType()))
        {
            if (member is FieldInfo field) field.SetValue(copy, Copy(field.GetValue(source), twins));
            else if (member is PropertyInfo property) property.SetValue(copy, Copy(property.GetValue(source), twins));
        }
    }

    private static object? Copy(object? value, Dictionary<object, object> twins)
    {
        if (value is null or string or Delegate || value.GetType().IsPrimitive || value.GetType().IsEnum) return value;
        // Must come before the next test, which would hand back an object of the source tree
        // instead of its copy.
        if (twins.TryGetValue(value, out var twin)) return twin;
        if (value is EngineObject or Transform or InterfaceRect or Resource) return value;
        if (value is Array array)
        {
            // Arrays, maps and lists don't join the twins: a list held by two settings becomes two
            // lists, whereas a record held by both stays one.
            var copy = (Array)array.Clone();
            for (var i = 0; i < copy.Length; i++) copy.SetValue(Copy(array.GetValue(i), twins), i);
            return copy;
        }
        if (value is IDictionary map)
        {
            var copy = (IDictionary)Activator.CreateInstance(value.GetType())!;
            foreach (DictionaryEntry entry in map) copy.Add(Copy(entry.Key, twins)!, Copy(entry.Value, twins));
            return copy;
        }
        if (value is IList list)
        {
            var copy = (IList)Activator.CreateInstance(value.GetType())!;
            foreach (var item in list) copy.Add(Copy(item, twins));
            return copy;
        }
        // Structs and classes that aren't records go over unchanged; such a class instance is then
        // shared by source and copy.
        return IsRecord(value.GetType()) ? CopyRecord(value, twins) : value;
    }

    private static object CopyRecord(object value, Dictionary<object, object> twins)
    {
        var copy = CloneShallow(value);
        // Noted before its fields are copied, so that circles end: when A leads to B and B back to
        // A, the copy of A is found.
        twins[value] = copy;
        foreach (var field in FieldsOf.GetOrAdd(value.GetType(), FindFields)) field.SetValue(copy, Copy(field.GetValue(value), twins));
        return copy;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "MemberwiseClone")]
    private static extern object CloneShallow(object value);

    /// <summary>The compiler gives every record class this method.</summary>
    private static bool IsRecord(Type type) => type.GetMethod("<Clone>$") is not null;

    private static FieldInfo[] FindFields(Type type)
    {
        var fields = new List<FieldInfo>();
        // Reflection doesn't list a base class's private fields on the derived type, hence the
        // walk level by level. Primitives and strings are left out, as the shallow copy already
        // holds them.
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
            fields.AddRange(at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(f => !f.FieldType.IsPrimitive && f.FieldType != typeof(string)));
        return [.. fields];
    }

    private static MemberInfo[] FindSettings(Type type)
    {
        var members = new List<MemberInfo>();
        // Inserting at the front puts base settings first: Enabled of Component is set before
        // those a derived class declares.
        for (var at = type; at is not null && at != typeof(EngineObject); at = at.BaseType)
            members.InsertRange(0, at
                .GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(m => m.IsDefined(typeof(SettingAttribute))));
        return [.. members];
    }
}

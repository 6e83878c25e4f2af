/*
 * Searches memory by reflection, starting from the static fields of the loaded assemblies that
 * IsOurs accepts. The constructor does the whole walk: Note records an object with the first
 * holder that leads to it and queues it, and Follow looks through its fields or elements. All and
 * PathTo then only read that record, so it shows the moment of construction; make a new instance
 * to see later changes.
 */
using System.Reflection;
using Engine;

namespace Game.Tests;

/// <summary>Walks over everything that the game's static fields hold, and tells who holds an object: for finding out why something stays in memory.</summary>
internal sealed class Holders
{
    private static readonly Dictionary<Type, FieldInfo[]> Fields = [];
    private static readonly Dictionary<Type, bool> Ends = [];

    /// <summary>
    /// Compared by reference, as two equal objects may have different holders. The first holder
    /// found stays, and since the queue goes level by level, that gives a path with the fewest
    /// objects in between.
    /// </summary>
    private readonly Dictionary<object, (object? By, string Through)> _holders = new(ReferenceEqualityComparer.Instance);
    private readonly Queue<object> _next = new();

    public Holders()
    {
        // Fields of open generic types have no value to read and constants hold no object, so both
        // are left out. Reading a static field may run its type's static constructor.
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies().Where(IsOurs))
            foreach (var type in assembly.GetTypes().Where(static t => !t.ContainsGenericParameters))
                foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                    if (!field.IsLiteral && !CanEnd(field.FieldType)) Note(field.GetValue(null), null, $"{type.FullName}.{field.Name}");
        while (_next.TryDequeue(out var at)) Follow(at);
    }

    public IEnumerable<T> All<T>() => _holders.Keys.OfType<T>();

    /// <summary>From the object up to the static field.</summary>
    public string PathTo(object target)
    {
        // An element of a list in a static field reads like "Item[].[3] < List`1._items <
        // Some.Type.Field". An object the walk didn't reach gives an empty path.
        var path = new List<string>();
        for (object? at = target; at is not null && _holders.TryGetValue(at, out var holder); at = holder.By)
            path.Add(holder.By is null ? holder.Through : $"{Name(holder.By)}.{holder.Through}");
        return string.Join(" < ", path);
    }

    private static string Name(object o) => o switch
    {
        SceneObject s => $"{(s.IsDestroyed ? "dead " : "")}'{s.Name}'",
        Component c => $"{(c.IsDestroyed ? "dead " : "")}{o.GetType().Name} of '{c.Object?.Name}'",
        Resource r => $"{o.GetType().Name} '{r.Name}'",
        _ => o.GetType().Name,
    };

    private static bool IsOurs(Assembly assembly) => assembly.GetName().Name is { } name && !name.StartsWith("System", StringComparison.Ordinal)
        && !name.StartsWith("Microsoft", StringComparison.Ordinal) && !name.StartsWith("xunit", StringComparison.OrdinalIgnoreCase) && !name.Contains("Tests", StringComparison.Ordinal);

    private void Note(object? found, object? by, string through)
    {
        if (found is null or string or Type or MemberInfo or Assembly or Thread or System.Threading.Tasks.Task || CanEnd(found.GetType())) return;
        // A struct arrives as a boxed copy with no identity of its own, so it isn't recorded. Its
        // fields are noted under the object that contains it, with the struct's name in front, as
        // in "place.Owner".
        if (found is ValueType) Follow(found, by, through);
        else if (_holders.TryAdd(found, (by, through))) _next.Enqueue(found);
    }

    private void Follow(object at) => Follow(at, at, "");

    private void Follow(object at, object? by, string prefix)
    {
        if (at is Array array)
        {
            if (CanEnd(array.GetType().GetElementType()!)) return;
            // Elements are walked only in arrays of one dimension.
            for (var i = 0; i < array.Length && array.Rank == 1; i++) Note(array.GetValue(i), by, $"{prefix}[{i}]");
            return;
        }
        foreach (var field in FieldsOf(at.GetType())) Note(field.GetValue(at), by, prefix.Length > 0 ? $"{prefix}.{field.Name}" : field.Name);
    }

    /// <summary>Nothing that interests us can hang on it.</summary>
    private static bool CanEnd(Type type) =>
        type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsByRef || type.IsByRefLike || type == typeof(string) || type == typeof(decimal)
        || (type.IsValueType && EndsAsValue(type));

    private static bool EndsAsValue(Type type)
    {
        if (Ends.TryGetValue(type, out var known)) return known;
        // A first answer for the time being, so that the search can't go round in circles if it
        // meets the type again.
        Ends[type] = true;
        return Ends[type] = FieldsOf(type).Length == 0;
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (Fields.TryGetValue(type, out var known)) return known;
        var found = new List<FieldInfo>();
        // Reflection doesn't return the private fields of base types, so each level is asked for
        // its own. Fields declared as object stay in, and Note judges what they really hold.
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
            found.AddRange(at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Where(static f => !CanEnd(f.FieldType)));
        return Fields[type] = [.. found];
    }
}

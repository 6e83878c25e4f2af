using System.Reflection;
using System.Text.Json;
using Engine;

namespace Zelvora.Persistence;

/// <summary>The classes of all stored states, by which a whole save can be read and judged before any model loads.</summary>
internal static class StateRecords
{
    private static readonly Lazy<Dictionary<string, Type>> Types = new(FindTypes);

    /// <summary>The first text of each kind takes long. On any thread, once all assemblies with records are loaded.</summary>
    public static void GetReady()
    {
        foreach (var type in Types.Value.Values)
        {
            _ = FindFault(type, "");
            JsonMapper.GetReady(type);
        }
    }

    /// <summary>Why a record can't be used; none when all can. States that no class knows are left alone.</summary>
    public static string? FindFault(StoreContent content)
    {
        foreach (var (id, row) in content.States)
            if (FindFault(id, row.Data) is { } fault) return fault;
        return null;
    }

    /// <inheritdoc cref="FindFault(StoreContent)"/>
    public static string? FindFault(string id, string text) =>
        Types.Value.TryGetValue(id, out var type) && FindFault(type, text) is { } fault ? $"the record \"{id}\" {fault}" : null;

    /// <summary>How far the player has come, by all records that can tell.</summary>
    public static int Progress(IEnumerable<KeyValuePair<string, StoreRow>> states) => states.Sum(state => Progress(state.Key, state.Value.Data));

    public static int Progress(string id, string text)
    {
        if (!Types.Value.TryGetValue(id, out var type) || !IsChecked(type)) return 0;
        try
        {
            return Read(type, text) is ICheckedState { IsPossible: true } record ? record.Progress : 0;
        }
        catch (Exception)
        {
            return 0;
        }
    }

    /// <summary>
    /// A server's record as the game itself would write it: some say null for an empty list or a number. A record that knows what is possible
    /// stays as it came, to be judged, and so does one that can't be read.
    /// </summary>
    public static string FillGaps(string id, string text)
    {
        if (!Types.Value.TryGetValue(id, out var type) || IsChecked(type)) return text;
        try
        {
            return JsonMapper.ToJson(Read(type, text));
        }
        catch (JsonException)
        {
            return text;
        }
    }

    private static string? FindFault(Type type, string text)
    {
        try
        {
            return Read(type, text) switch
            {
                null => "is empty",
                ICheckedState { IsPossible: false } => "holds impossible values",
                _ => null,
            };
        }
        catch (Exception e)
        {
            // A record's own check may stumble over what it checks.
            return $"can't be read: {e.Message}";
        }
    }

    /// <summary>
    /// A stored record. Where it says null for a list or a number it keeps the default, except for one that knows what is possible: that is
    /// judged as it came.
    /// </summary>
    /// <returns>None for the text "null".</returns>
    /// <exception cref="JsonException">The text is no JSON or does not fit the type.</exception>
    public static object? Read(Type type, string text)
    {
        if (text.Length == 0) text = "{}";
        return IsChecked(type) ? JsonMapper.FromJson(text, type) : JsonMapper.FromServer(text, type);
    }

    private static bool IsChecked(Type type) => typeof(ICheckedState).IsAssignableFrom(type);

    private static Dictionary<string, Type> FindTypes()
    {
        var own = typeof(IStateData).Assembly;
        var types = new Dictionary<string, Type>();
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (assembly != own && !assembly.GetReferencedAssemblies().Any(name => name.Name == own.GetName().Name)) continue;
            foreach (var type in assembly.GetTypes())
            {
                if (type.IsAbstract || type.ContainsGenericParameters || !typeof(IStateData).IsAssignableFrom(type)) continue;
                if (type.GetConstructor(BindingFlags.Instance | BindingFlags.Public, []) is null) continue;
                types.TryAdd(((IStateData)Activator.CreateInstance(type)!).GetStateName(), type);
            }
        }
        return types;
    }
}

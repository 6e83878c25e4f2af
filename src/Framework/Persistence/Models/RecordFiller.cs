using System.Collections;
using System.Text.Json.Serialization.Metadata;
using Engine;

namespace Zelvora.Persistence;

/// <summary>
/// Gives a record another's content without replacing its objects, so that whoever holds a person, a list or a cake of it still holds
/// the right one. Items of lists are the same when their <see cref="IConfigData.GetId"/> is, or else their place. Members that
/// aren't stored stay as they are.
/// </summary>
internal static class RecordFiller
{
    /// <param name="source">Gives its own objects away where the target has none.</param>
    public static void Fill(object target, object source) => Merge(target, source);

    private static object? Merge(object? target, object? source)
    {
        if (target is null || source is null || target is string || target.GetType() != source.GetType()) return source;
        switch (target)
        {
            case Array array when array.Length != ((Array)source).Length:
                return source;
            case Array array:
                for (var i = 0; i < array.Length; i++) array.SetValue(Merge(array.GetValue(i), ((Array)source).GetValue(i)), i);
                return array;
            case IDictionary map:
                Refill(map, (IDictionary)source);
                return map;
            case IList list:
                Refill(list, (IList)source);
                return list;
        }
        var type = JsonMapper.Options.GetTypeInfo(target.GetType());
        if (type.Kind != JsonTypeInfoKind.Object || target is ValueType) return source;
        foreach (var member in type.Properties)
            if (member is { Get: { } get, Set: { } set }) set(target, Merge(get(target), get(source)));
        return target;
    }

    private static void Refill(IDictionary target, IDictionary source)
    {
        var known = new Hashtable(target);
        target.Clear();
        foreach (DictionaryEntry entry in source) target.Add(entry.Key, Merge(known[entry.Key], entry.Value));
    }

    private static void Refill(IList target, IList source)
    {
        var known = target.Cast<object?>().ToList();
        target.Clear();
        for (var i = 0; i < source.Count; i++)
        {
            var match = source[i] is IConfigData item ? known.FindIndex(k => k is IConfigData other && other.GetId() == item.GetId()) : i;
            target.Add(Merge(known.ElementAtOrDefault(match), source[i]));
            // Of two with the same id each is one of its own.
            if (match >= 0 && match < known.Count) known[match] = null;
        }
    }
}

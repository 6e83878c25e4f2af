using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.Json;
using Engine;

namespace Lumora.Content;

/// <summary>Filled collections, random items, and records in files.</summary>
public static class LumoData
{
    /// <summary>Every place holds the same value, not copies of it.</summary>
    public static T[] CreateArray<T>(int count, T value)
    {
        var array = new T[count];
        Array.Fill(array, value);
        return array;
    }

    public static List<T> CreateList<T>(int count, T value) => [.. CreateArray(count, value)];

    /// <summary>The first value with a key keeps it.</summary>
    [return: NotNullIfNotNull(nameof(values))]
    public static Dictionary<TKey, T>? CreateDictionary<TKey, T>(IReadOnlyCollection<T>? values, Func<T, TKey> key) where TKey : notnull
    {
        if (values is null) return null;
        var map = new Dictionary<TKey, T>(values.Count);
        foreach (var value in values) map.TryAdd(key(value), value);
        return map;
    }

    /// <summary>None of an empty list.</summary>
    public static T? GetRandomItem<T>(IReadOnlyList<T>? list) => list is { Count: > 0 } ? Chance.One(list) : default;

    /// <summary>None when there is no such file.</summary>
    public static T? LoadFromJsonFile<T>(string path) => File.Exists(path) ? JsonMapper.FromJson<T>(File.ReadAllText(path)) : default;

    /// <summary>Replaces the file as a whole. False when the object can't be written as JSON; errors of the disk reach the caller.</summary>
    public static bool SaveToJsonFile(object? value, string path, bool prettyPrint = false)
    {
        var text = "";
        try
        {
            if (value is not null) text = JsonMapper.ToJson(value, prettyPrint);
        }
        catch (Exception e) when (e is JsonException or NotSupportedException)
        {
            Log.Debug(e.Message);
        }
        if (text.Length == 0)
        {
            Log.Error($"LumoData->SaveToJsonFile: object [{path}<{value?.GetType().Name}>] convert to json failed!");
            return false;
        }
        SafeFile.Write(Path.GetFullPath(path), Encoding.UTF8.GetBytes(text));
        return true;
    }

    /// <summary>None when there is no such text; it isn't kept in memory.</summary>
    public static T? LoadFromJsonResource<T>(string path)
    {
        if (Resources.TryLoad<TextResource>(path) is not { } resource) return default;
        Resources.Forget<TextResource>(path);
        return JsonMapper.FromJson<T>(resource.Text);
    }
}

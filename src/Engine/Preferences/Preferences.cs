using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values by key that outlive the program: whole numbers, decimals and texts. Written at <see cref="Save"/> and at a normal end.</summary>
public static class Preferences
{
    private static Dictionary<string, string> _values = [];
    private static string _file = "";
    private static bool _changed;

    public static bool Has(string key) => _values.ContainsKey(key);

    public static int GetInt(string key, int missing = 0) =>
        _values.TryGetValue(key, out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : missing;

    public static float GetFloat(string key, float missing = 0) =>
        _values.TryGetValue(key, out var text) && float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : missing;

    public static string GetString(string key, string missing = "") => _values.GetValueOrDefault(key, missing);

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public static void Set(string key, string value)
    {
        _values[key] = value;
        _changed = true;
    }

    public static void Delete(string key) => _changed |= _values.Remove(key);

    public static void DeleteAll()
    {
        foreach (var key in _values.Keys.ToArray()) Delete(key);
    }

    /// <summary>On a full or locked disk the values are kept, and the next call tries again.</summary>
    public static void Save()
    {
        if (!_changed) return;
        try
        {
            SafeFile.Write(_file, JsonSerializer.SerializeToUtf8Bytes(_values));
            _changed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The preferences can't be stored: {e.Message}");
        }
    }

    internal static void Reset(string file)
    {
        _file = file;
        _changed = false;
        _values = [];
        if (!File.Exists(file)) return;
        try
        {
            _values = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file)) ?? [];
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences can't be read and start empty: {e.Message}");
        }
    }
}

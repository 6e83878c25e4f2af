using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values by key that outlive the program: whole numbers, decimals and texts. Written at <see cref="Save"/> and at a normal end.</summary>
public static class Preferences
{
    private static Dictionary<string, string> _values = [];
    private static string _file = "";
    // Also written by the thread that failed to store them.
    private static volatile bool _changed;

    /// <summary>The file could not be read yet. It isn't written before its values are known.</summary>
    private static bool _unread;

    /// <summary>Those of this run that outlive a late reading: set, or deleted.</summary>
    private static readonly HashSet<string> Touched = [];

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
        Touched.Add(key);
        _changed = true;
    }

    public static void Delete(string key)
    {
        Touched.Add(key);
        _changed |= _values.Remove(key) || _unread;
    }

    public static void DeleteAll()
    {
        // What can't be read now goes, too.
        (_values, _unread, _changed) = ([], false, true);
        Touched.Clear();
    }

    /// <summary>On a full or locked disk the values are kept, and the next call tries again.</summary>
    public static void Save()
    {
        if (!_changed || _unread && !Read()) return;
        var (file, text) = (_file, JsonSerializer.SerializeToUtf8Bytes(_values));
        _changed = false;
        FileWork.Do(() =>
        {
            try
            {
                SafeFile.Write(file, text);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                _changed = true;
                Log.Warning($"The preferences can't be stored: {e.Message}");
            }
        });
    }

    internal static void Reset(string file)
    {
        (_file, _changed, _unread, _values) = (file, false, true, []);
        Touched.Clear();
        // Another program's lock is over in moments, and the language is needed at once.
        for (var tries = 0; tries < 5 && !Read(); tries++) Thread.Sleep(100);
    }

    /// <summary>False when nobody may read the file now. A damaged one is kept aside.</summary>
    private static bool Read()
    {
        try
        {
            if (File.Exists(_file))
            {
                foreach (var (key, value) in JsonSerializer.Deserialize<Dictionary<string, string?>>(File.ReadAllBytes(_file)) ?? [])
                    if (value is not null && !Touched.Contains(key)) _values[key] = value;
            }
            _unread = false;
        }
        catch (JsonException e)
        {
            Log.Error($"The preferences are damaged and start empty; the old file is kept: {e.Message}");
            KeepAside();
            _unread = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The preferences can't be read now: {e.Message}");
        }
        return !_unread;
    }

    private static void KeepAside()
    {
        try
        {
            File.Copy(_file, Path.ChangeExtension(_file, ".damaged.json"), overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"They can't be kept: {e.Message}");
        }
    }
}

using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// The framework's way to <see cref="Preferences"/>, which tell in the log what the disk refuses and never stop the game. Truth values
/// are stored as 1 and 0. Values reach the disk with <see cref="Save"/>.
/// </summary>
public static class ZVPreferences
{
    public static void SetValue(string key, int value) => Preferences.Set(key, value);

    public static void SetValue(string key, bool value) => Preferences.Set(key, value ? 1 : 0);

    public static void SetValue(string key, float value) => Preferences.Set(key, value);

    public static void SetValue(string key, string value) => Preferences.Set(key, value);

    public static int GetValue(string key, int defaultv) => Preferences.GetInt(key, defaultv);

    /// <summary>True only for a stored 1.</summary>
    public static bool GetValue(string key, bool defaultv) => Preferences.GetInt(key, defaultv ? 1 : 0) == 1;

    public static float GetValue(string key, float defaultv) => Preferences.GetFloat(key, defaultv);

    public static string GetValue(string key, string defaultv) => Preferences.GetString(key, defaultv);

    public static bool HasKey(string key) => Preferences.Has(key);

    public static void DeleteKey(string key) => Preferences.Delete(key);

    public static void DeleteAll() => Preferences.DeleteAll();

    public static void Save() => Preferences.Save();
}

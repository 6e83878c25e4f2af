/*
 * Passes each call on to LumoLocalization and keeps no state of its own, so both names share one
 * table and one selected language: setting Language here changes what LumoLocalization.Get
 * returns, and a first look-up through either may load the table.
 */
namespace Lumora.App;

/// <summary>The name under which game code asks for texts; they are those of <see cref="LumoLocalization"/>.</summary>
public static class GameLocalization
{
    public static string Language
    {
        get => LumoLocalization.Language;
        set => LumoLocalization.Language = value;
    }

    public static bool IsDictionaryLoaded => LumoLocalization.IsDictionaryLoaded;

    public static IReadOnlyList<string> knownLanguages => LumoLocalization.knownLanguages;

    public static IReadOnlyDictionary<string, string[]> dictionary => LumoLocalization.dictionary;

    public static string Get(string key) => LumoLocalization.Get(key);

    public static string Format(string key, params object?[] parameters) => LumoLocalization.Format(key, parameters);

    public static bool Exists(string key) => LumoLocalization.Exists(key);
}

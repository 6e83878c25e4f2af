using System.Globalization;
using Engine;

namespace Lumora.App;

/// <summary>The static door to a string table; a text without an entry shows its key.</summary>
/// <typeparam name="TTable">Loads the table; one of each kind lives as long as the program.</typeparam>
public abstract class Localization<TTable> where TTable : TextTable, new()
{
    private static TTable _table = new();

    static Localization() => Host.OnReset(static () => _table = new TTable());

    /// <summary>Reads a file by name, where texts don't come from the resources.</summary>
    public static Func<string, byte[]?>? loadFunction { get => _table.loadFunction; set => _table.loadFunction = value; }

    public static bool IsDictionaryLoaded => _table.IsDictionaryLoaded;

    /// <summary>A name such as "language_de"; one without a column selects English.</summary>
    public static string Language { get => _table.Language; set => _table.Language = value; }

    public static IReadOnlyList<string> knownLanguages => _table.knownLanguages;

    /// <summary>Each key with its texts, in the order of <see cref="knownLanguages"/>, which stand under "KEY".</summary>
    public static IReadOnlyDictionary<string, string[]> dictionary => _table.dictionary;

    [Obsolete("It always is.")]
    public static bool isActive => true;

    /// <summary>A variant for small screens, "key Mobile", comes first.</summary>
    public static string Get(string key) => _table.Get(key);

    /// <summary>The text with {0}, {1} ... replaced.</summary>
    public static string Format(string key, params object?[] parameters) => string.Format(CultureInfo.InvariantCulture, Get(key), parameters);

    [Obsolete("Use Get.")]
    public static string Localize(string key) => Get(key);

    /// <summary>In any language.</summary>
    public static bool Exists(string key) => _table.Exists(key);

    /// <summary>Loads what is missing and selects the language; what can't be selected changes nothing that was loaded.</summary>
    public static bool LoadAndSelect(string value) => _table.LoadAndSelect(value);

    /// <summary>Selects a column; false when there is none of that name.</summary>
    public static bool SelectLanguage(string language) => _table.SelectLanguage(language);

    /// <summary>Loads the table of all languages, or the file of this one.</summary>
    public static bool LoadDictionary(string value) => _table.LoadDictionary(value);

    public static bool LoadCSV(TextResource asset) => _table.LoadCSV(asset.Bytes);

    /// <summary>Replaces the table; its first record names the languages. False, with nothing changed, for what is no table.</summary>
    public static bool LoadCSV(byte[]? bytes) => _table.LoadCSV(bytes);

    /// <summary>Adds a key and its texts; the later one of two equal keys holds.</summary>
    public static void AddCSV(IReadOnlyList<string> values, bool warnOnDuplicate) => _table.AddCSV(values, warnOnDuplicate);

    /// <summary>Replaces the table; none gives it back to the next look-up to load.</summary>
    public static void SetDictionary(IReadOnlyDictionary<string, string[]>? value) => _table.SetDictionary(value);

    /// <summary>Reads a file of one language, named like it.</summary>
    public static void Load(TextResource asset) => _table.Set(asset.Name, asset.Bytes);

    public static void Set(string languageName, byte[] bytes) => _table.Set(languageName, bytes);

    /// <summary>Takes the texts of one language, which is then the only one.</summary>
    public static void Set(string languageName, Dictionary<string, string> texts) => _table.Set(languageName, texts);
}

using System.Globalization;
using Engine;

namespace Lumora.App;

/// <summary>
/// The texts in the current language, by key; a text without an entry shows its key. They come from one table with a column for each
/// language or, without that, from a file for each language with lines such as "key = value".
/// </summary>
public static class LumoLocalization
{
    private const string TableName = "GameLocalization";
    private const string DEFAULT_LANGUAGE = "language_en";
    private const string LanguageKey = "Language";

    private static readonly Dictionary<string, string[]> mDictionary = new(StringComparer.Ordinal);
    private static Dictionary<string, string> mOldDictionary = [];
    private static string[] mLanguages = [];
    private static string mLanguage = "";
    private static int mLanguageIndex = -1;
    private static bool localizationHasBeenSet;

    static LumoLocalization() => Host.OnReset(static () =>
    {
        mDictionary.Clear();
        (mOldDictionary, mLanguages, mLanguage, mLanguageIndex, localizationHasBeenSet, loadFunction) = ([], [], "", -1, false, null);
    });

    /// <summary>Reads a file by name, where texts don't come from the resources.</summary>
    public static Func<string, byte[]?>? loadFunction { get; set; }

    public static bool IsDictionaryLoaded => mDictionary.Count > 0 || mOldDictionary.Count > 0;

    /// <summary>A name such as "language_de"; one without a column selects English.</summary>
    public static string Language
    {
        get
        {
            if (mLanguage.Length == 0) LoadAndSelect(StoredLanguage(mLanguages.FirstOrDefault(DEFAULT_LANGUAGE)));
            return mLanguage.Length == 0 ? DEFAULT_LANGUAGE : mLanguage;
        }
        set
        {
            if (value != mLanguage || !IsDictionaryLoaded) LoadAndSelect(value);
        }
    }

    public static IReadOnlyList<string> knownLanguages
    {
        get
        {
            if (!localizationHasBeenSet) LoadDictionary(StoredLanguage(DEFAULT_LANGUAGE));
            return mLanguages;
        }
    }

    /// <summary>Each key with its texts, in the order of <see cref="knownLanguages"/>.</summary>
    public static IReadOnlyDictionary<string, string[]> dictionary
    {
        get
        {
            Prepare();
            return mDictionary;
        }
    }

    /// <summary>A variant for small screens, "key Mobile", comes first.</summary>
    public static string Get(string key)
    {
        Prepare();
        return Find(key + " Mobile") ?? Find(key) ?? key;
    }

    /// <summary>The text with {0}, {1} ... replaced.</summary>
    public static string Format(string key, params object?[] parameters) => string.Format(CultureInfo.InvariantCulture, Get(key), parameters);

    /// <summary>In any language.</summary>
    public static bool Exists(string key)
    {
        Prepare();
        return Has(key + " Mobile") || Has(key);
    }

    /// <summary>Loads what is missing and selects the language; what can't be selected changes nothing that was loaded.</summary>
    public static bool LoadAndSelect(string value)
    {
        if (value.Length == 0)
        {
            if (mOldDictionary.Count == 0) Preferences.Delete(LanguageKey);
            return mOldDictionary.Count > 0;
        }
        if (mDictionary.Count == 0 && !LoadDictionary(value)) return false;
        return SelectLanguage(value) || mOldDictionary.Count > 0 || SelectLanguage(DEFAULT_LANGUAGE) || SelectLanguage(mLanguages.FirstOrDefault(""));
    }

    /// <summary>Selects a column; false when there is none of that name.</summary>
    public static bool SelectLanguage(string language)
    {
        if (mDictionary.Count == 0 || Array.IndexOf(mLanguages, language) is not (>= 0 and var index)) return false;
        mOldDictionary = [];
        mLanguageIndex = index;
        Remember(language);
        return true;
    }

    /// <summary>Loads the table of all languages, or the file of this one.</summary>
    public static bool LoadDictionary(string value)
    {
        if (!localizationHasBeenSet && LoadCSV(Read(TableName))) return localizationHasBeenSet = true;
        if (value.Length == 0) return false;
        Set(value, Read(value) ?? Read(DEFAULT_LANGUAGE) ?? []);
        return IsDictionaryLoaded;
    }

    public static bool LoadCSV(TextResource asset) => LoadCSV(asset.Bytes);

    /// <summary>Replaces the table; its first record names the languages. False, with nothing changed, for what is no table.</summary>
    public static bool LoadCSV(byte[]? bytes)
    {
        var reader = new TextTableReader(bytes);
        if (reader.ReadCSV() is not { size: > 1 } header) return false;
        mLanguages = header.ToArray()[1..];
        mDictionary.Clear();
        while (reader.ReadCSV() is { } record) AddCSV(record.ToArray(), warnOnDuplicate: true);
        return true;
    }

    /// <summary>Adds a key and its texts; the later one of two equal keys holds.</summary>
    public static void AddCSV(IReadOnlyList<string> values, bool warnOnDuplicate)
    {
        if (values.Count < 2 || values[0].Length == 0) return;
        if (warnOnDuplicate && mDictionary.ContainsKey(values[0])) Log.Warning($"Localization key '{values[0]}' is already present");
        mDictionary[values[0]] = [.. values.Skip(1)];
    }

    /// <summary>Replaces the table; none gives it back to the next look-up to load.</summary>
    public static void SetDictionary(IReadOnlyDictionary<string, string[]>? value)
    {
        mDictionary.Clear();
        foreach (var (key, texts) in value ?? new Dictionary<string, string[]>()) mDictionary[key] = texts;
        localizationHasBeenSet = value is not null;
    }

    /// <summary>Reads a file of one language, named like it.</summary>
    public static void Load(TextResource asset) => Set(asset.Name, asset.Bytes);

    public static void Set(string languageName, byte[] bytes) => Set(languageName, new TextTableReader(bytes).ReadDictionary());

    /// <summary>Takes the texts of one language, which is then the only one.</summary>
    public static void Set(string languageName, Dictionary<string, string> texts)
    {
        (mOldDictionary, mLanguageIndex, mLanguages, localizationHasBeenSet) = (texts, -1, [languageName], texts.Count > 0);
        Remember(languageName);
    }

    private static void Remember(string language)
    {
        mLanguage = language;
        if (Preferences.GetString(LanguageKey) != language) Preferences.Set(LanguageKey, language);
    }

    private static void Prepare()
    {
        if (!localizationHasBeenSet) Language = StoredLanguage(DEFAULT_LANGUAGE);
    }

    private static string StoredLanguage(string missing) => Preferences.GetString(LanguageKey, missing);

    private static string? Find(string key)
    {
        if (mLanguageIndex < 0) return mOldDictionary.GetValueOrDefault(key);
        return mDictionary.TryGetValue(key, out var texts) && mLanguageIndex < texts.Length ? texts[mLanguageIndex] : null;
    }

    private static bool Has(string key) => mDictionary.ContainsKey(key) || mOldDictionary.ContainsKey(key);

    /// <summary>Only the table itself counts as missing content.</summary>
    private static byte[]? Read(string name)
    {
        if (loadFunction is not null) return loadFunction(name);
        return (name == TableName ? Resources.Load<TextResource>(name) : Resources.TryLoad<TextResource>(name))?.Bytes;
    }
}

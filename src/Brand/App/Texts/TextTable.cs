/*
 * Keeps texts in one of two forms: mDictionary holds a row of texts for each key, with
 * mLanguageIndex as the selected column, while mOldDictionary holds the file of a single language.
 * Look-ups call Prepare first, which loads on demand with the language name kept in Preferences.
 * LoadDictionary tries the table of all languages before the single file. Selecting a column or
 * setting a single language stores its name in Preferences, where the next start finds it.
 */
using Engine;

namespace Lumora.App;

/// <summary>
/// Texts by key, in one language at a time. They come from one file with a column for each language or, without that, from a file for each
/// language with lines such as "key = value".
/// </summary>
public class TextTable
{
    protected const string TableName = "GameLocalization", DEFAULT_LANGUAGE = "language_en";

    /// <summary>The row that names the columns.</summary>
    private const string HeaderKey = "KEY";

    private const string LanguageKey = "Language";

    /// <summary>
    /// Rows are stored without their key, so index 0 is the first language; the names of the
    /// columns are a row too, under "KEY".
    /// </summary>
    private readonly Dictionary<string, string[]> mDictionary = new(StringComparer.Ordinal);
    private Dictionary<string, string> mOldDictionary = [];
    private string[] mLanguages = [];
    /// <summary>
    /// Below zero, Find reads mOldDictionary instead of a column.
    /// </summary>
    private int mLanguageIndex = -1;

    protected string mLanguage { get; private set; } = "";

    /// <summary>
    /// While this is false, look-ups go through SetLanguage and may load again.
    /// </summary>
    protected bool localizationHasBeenSet { get; set; }

    public Func<string, byte[]?>? loadFunction { get; set; }

    public bool IsDictionaryLoaded => mDictionary.Count > 0 || mOldDictionary.Count > 0;

    public string Language
    {
        get
        {
            // Reading can load: with no language selected yet, the stored one is tried, or else
            // the first known column.
            if (mLanguage.Length == 0) LoadAndSelect(StoredLanguage(mLanguages.FirstOrDefault(DEFAULT_LANGUAGE)));
            return mLanguage.Length == 0 ? DEFAULT_LANGUAGE : mLanguage;
        }
        set => SetLanguage(value);
    }

    public IReadOnlyList<string> knownLanguages
    {
        get
        {
            if (!localizationHasBeenSet) LoadDictionary(StoredLanguage(DEFAULT_LANGUAGE));
            return mLanguages;
        }
    }

    public IReadOnlyDictionary<string, string[]> dictionary
    {
        get
        {
            Prepare();
            return mDictionary;
        }
    }

    public virtual string Get(string key)
    {
        Prepare();
        // Find gives null for a missing key or column, which leads on to the next choice; an empty
        // text is not null and is returned as it is.
        return Find(key + " Mobile") ?? Find(key) ?? key;
    }

    public bool Exists(string key)
    {
        Prepare();
        return Has(key + " Mobile") || Has(key);
    }

    public virtual void SetLanguage(string value)
    {
        if (value != mLanguage || !IsDictionaryLoaded) LoadAndSelect(value);
    }

    public bool LoadAndSelect(string value)
    {
        if (value.Length == 0)
        {
            // An empty name loads nothing; unless the texts of a single language are present, it
            // also forgets the stored choice.
            if (mOldDictionary.Count == 0) Preferences.Delete(LanguageKey);
            return mOldDictionary.Count > 0;
        }
        if (mDictionary.Count == 0 && !LoadDictionary(value)) return false;
        // An unknown name keeps the texts of a single language if there are any, otherwise it
        // selects English, then the first column.
        return SelectLanguage(value) || mOldDictionary.Count > 0 || SelectLanguage(DEFAULT_LANGUAGE) || SelectLanguage(mLanguages.FirstOrDefault(""));
    }

    public bool SelectLanguage(string language)
    {
        if (!mDictionary.TryGetValue(HeaderKey, out var columns) || Array.IndexOf(columns, language) is not (>= 0 and var index)) return false;
        // Has searches both dictionaries, so keys of the former single language must go.
        mOldDictionary = [];
        mLanguageIndex = index;
        Remember(language);
        return true;
    }

    public virtual bool LoadDictionary(string value)
    {
        if (!localizationHasBeenSet && LoadCSV(Read(TableName))) return localizationHasBeenSet = true;
        if (value.Length == 0) return false;
        // Without a file of its own, the language shows the English texts under its own name. With
        // neither file, Set gets no texts and leaves localizationHasBeenSet false, so a later
        // look-up tries again.
        Set(value, Read(value) ?? Read(DEFAULT_LANGUAGE) ?? []);
        return IsDictionaryLoaded;
    }

    public bool LoadCSV(byte[]? bytes)
    {
        var reader = new TextTableReader(bytes);
        if (reader.ReadCSV() is not { size: > 1 } header) return false;
        // The reader reuses its buffer, so the header is copied before the next record is read.
        // "KEY,language_en,language_de" gives two languages, with German at index 1.
        mLanguages = header.ToArray()[1..];
        mDictionary.Clear();
        mDictionary[HeaderKey] = mLanguages;
        while (reader.ReadCSV() is { } record) AddCSV(record.ToArray(), warnOnDuplicate: true);
        return true;
    }

    public void AddCSV(IReadOnlyList<string> values, bool warnOnDuplicate)
    {
        if (values.Count < 2 || values[0].Length == 0) return;
        if (warnOnDuplicate && mDictionary.ContainsKey(values[0])) Log.Warning($"Localization key '{values[0]}' is already present");
        // A short row is kept: "PLAY,Play" has only index 0, so in the second language Get shows
        // "PLAY".
        mDictionary[values[0]] = [.. values.Skip(1)];
    }

    public void SetDictionary(IReadOnlyDictionary<string, string[]>? value)
    {
        mDictionary.Clear();
        foreach (var (key, texts) in value ?? new Dictionary<string, string[]>()) mDictionary[key] = texts;
        localizationHasBeenSet = value is not null;
        if (!mDictionary.TryGetValue(HeaderKey, out var columns)) return;
        mLanguages = columns;
        // The setter would skip an unchanged name, but its column may have moved in the new table,
        // so the selection is made again directly.
        LoadAndSelect(Language);
    }

    public void Set(string languageName, byte[] bytes) => Set(languageName, new TextTableReader(bytes).ReadDictionary());

    /// <summary>
    /// The rows in mDictionary stay, but the index of -1 hides them from Find until a column is
    /// selected.
    /// </summary>
    public virtual void Set(string languageName, Dictionary<string, string> texts)
    {
        (mOldDictionary, mLanguageIndex, mLanguages, localizationHasBeenSet) = (texts, -1, [languageName], texts.Count > 0);
        Remember(languageName);
    }

    /// <summary>Only the table itself counts as missing content.</summary>
    protected byte[]? Read(string name)
    {
        if (loadFunction is not null) return loadFunction(name);
        return (name == TableName ? Resources.Load<TextResource>(name) : Resources.TryLoad<TextResource>(name))?.Bytes;
    }

    private void Remember(string language)
    {
        mLanguage = language;
        if (Preferences.GetString(LanguageKey) != language) Preferences.Set(LanguageKey, language);
    }

    private void Prepare()
    {
        if (!localizationHasBeenSet) SetLanguage(StoredLanguage(DEFAULT_LANGUAGE));
    }

    private static string StoredLanguage(string missing) => Preferences.GetString(LanguageKey, missing);

    private string? Find(string key)
    {
        if (mLanguageIndex < 0) return mOldDictionary.GetValueOrDefault(key);
        return mDictionary.TryGetValue(key, out var texts) && mLanguageIndex < texts.Length ? texts[mLanguageIndex] : null;
    }

    private bool Has(string key) => mDictionary.ContainsKey(key) || mOldDictionary.ContainsKey(key);
}

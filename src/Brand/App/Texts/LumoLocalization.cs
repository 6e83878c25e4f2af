using Engine;

namespace Lumora.App;

/// <summary>The string table in the current language; a text without an entry shows its key.</summary>
public static class LumoLocalization
{
    private const string TableName = "GameLocalization";
    private const string FirstLanguage = "language_en";

    private static readonly Dictionary<string, string[]> Rows = new(StringComparer.Ordinal);
    private static string[] _languages = [];
    private static int _column;

    static LumoLocalization() => Host.OnReset(static () =>
    {
        Rows.Clear();
        (_languages, _column) = ([], 0);
    });

    /// <summary>A name such as "language_de"; one without a column selects English.</summary>
    public static string Language
    {
        get => _column < _languages.Length ? _languages[_column] : FirstLanguage;
        set
        {
            Load();
            _column = Math.Max(0, Array.IndexOf(_languages, value));
        }
    }

    /// <summary>A variant for small screens, "key Mobile", comes first.</summary>
    public static string Get(string key)
    {
        Load();
        return Find(key + " Mobile") ?? Find(key) ?? key;
    }

    private static string? Find(string key) => Rows.TryGetValue(key, out var texts) && _column < texts.Length ? texts[_column] : null;

    private static void Load()
    {
        if (Rows.Count > 0 || Resources.Load<TextResource>(TableName) is not { } table) return;
        foreach (var row in CsvTable.Read(table.Text))
        {
            if (_languages.Length == 0) _languages = row[1..];
            else Rows[row[0]] = row[1..];
        }
    }
}

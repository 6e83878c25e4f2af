using Engine;
using Zelvora.Persistence;

namespace Lumora.App;

/// <summary>Which language the player reads: the one chosen, otherwise the device's.</summary>
public static class LumoLanguageSetting
{
    private const string SAVEKEY = "LumoLanguageSetting_SAVEKEY", Prefix = "language_";

    private static readonly string[] Names =
    [
        "language_en", "language_zh_hans", "language_ja", "language_ko", "language_zh_hant", "language_ru",
        "language_fr", "language_it", "language_de", "language_es", "language_pt",
    ];

    private static bool m_LanguageLoaded;

    static LumoLanguageSetting() => Host.OnReset(static () => (Language, m_LanguageLoaded) = (LumoLanguage.English, false));

    public static LumoLanguage Language { get; private set; }

    /// <summary>At the start, by whoever needs texts first. Only a load that found none is tried again.</summary>
    public static void LoadLanguage()
    {
        if (m_LanguageLoaded) return;
        Font.Default = new Font("Fonts/Text");
        // A number would parse, too, whatever it is.
        Use(Enum.TryParse<LumoLanguage>(Preferences.GetString(SAVEKEY), out var chosen) && Enum.IsDefined(chosen) ? chosen : GetDeviceLanguage());
        KeptSettings.Language = new(() => Names[(int)Language][Prefix.Length..], static code =>
        {
            if (Array.IndexOf(Names, Prefix + code) is >= 0 and var index) SetLanguage((LumoLanguage)index);
        });
        PlayerTexts.Translate = LumoLocalization.Get;
        m_LanguageLoaded = LumoLocalization.IsDictionaryLoaded;
    }

    public static void SetLanguage(LumoLanguage language)
    {
        Preferences.Set(SAVEKEY, language.ToString());
        Preferences.Save();
        Use(language);
    }

    private static void Use(LumoLanguage language)
    {
        Language = language;
        LumoLocalization.Language = GetLanguageName(language);
        // Chinese, Japanese and Korean share characters that each writes in its own way: the reader's own typeface comes first.
        string[] asian = ["Fonts/ChineseSimplified", "Fonts/Japanese", "Fonts/Korean", "Fonts/ChineseTraditional"];
        var own = language is >= LumoLanguage.ChineseSimplified and <= LumoLanguage.ChineseTraditional ? asian[(int)language - 1] : asian[0];
        Font.Fallbacks = [own, .. asian.Where(f => f != own)];
    }

    /// <summary>The language's name in the string table.</summary>
    public static string GetLanguageName(LumoLanguage language) => Names[Enum.IsDefined(language) ? (int)language : 0];

    public static LumoLanguage GetDeviceLanguage()
    {
        var name = Host.Platform.SystemLanguage.Replace('-', '_');
        if (name.StartsWith("zh", StringComparison.OrdinalIgnoreCase))
            return name.Contains("TW", StringComparison.Ordinal) || name.Contains("HK", StringComparison.Ordinal) || name.Contains("Hant", StringComparison.Ordinal)
                ? LumoLanguage.ChineseTraditional : LumoLanguage.ChineseSimplified;
        var index = Array.FindIndex(Names, n => n.EndsWith('_' + name.Split('_')[0], StringComparison.OrdinalIgnoreCase));
        return index < 0 ? LumoLanguage.English : (LumoLanguage)index;
    }
}

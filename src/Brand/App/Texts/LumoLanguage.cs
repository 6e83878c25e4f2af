namespace Lumora.App;

/// <summary>The languages of the string table; the names are stored.</summary>
public enum LumoLanguage
{
    English = 0,
    ChineseSimplified = 1,
    Japanese = 2,
    Korean = 3,
    ChineseTraditional = 4,
    Russia = 5,
    French = 6,
    Italien = 7,
    German = 8,
    Spanish = 9,
    Portuguese = 10,
}

public static class LumoLanguageExtensions
{
    extension(LumoLanguage language)
    {
        public bool IsChinese => language is LumoLanguage.ChineseSimplified or LumoLanguage.ChineseTraditional;
    }
}

/*
 * Checks the localization table from both ends: captions in a running game that change with the
 * language, and the parsing of tables and plain language files. The first test uses the table
 * registered before the game starts and switches by signal. The others replace the loaded data
 * through the static LumoLocalization, then select a language and read texts back. That state is
 * static, so each test loads what it needs before it reads.
 */
using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Lumora.Tests;

public sealed class LanguageTests() : StartedGame<OneScene>(Register)
{
    private static void Register()
    {
        // The scene's recipes come first and the table is added before the base class starts the
        // game, so captions find their texts from the first frame.
        OneScene.Register();
        Recipes.Register("GameLocalization", static () => new TextResource(
            "KEY,language_en,language_zh_hans,language_ja,language_ko,language_zh_hant,language_ru,language_fr,language_it,language_de,language_es,language_pt\nhello,en,hans,ja,ko,hant,ru,fr,it,de,es,pt\nshort,Short,,,,,,,,,,\n"u8.ToArray()));
    }

    [Fact]
    public void A_text_on_the_screen_follows_each_of_the_eleven_languages()
    {
        var canvas = Ui.Canvas(SceneObject.Find("CoverPage")!);
        var hello = Ui.Caption(canvas, "hello", 0, 0, 200, 50, 30);
        var shortRow = Ui.Caption(canvas, "short", 0, 0, 200, 50, 30);
        Assert.Equal(("en", "Short"), (hello.Content, shortRow.Content));
        var seen = new List<string>();
        // The values come in the enum's numeric order, so the expected list also pins that order
        // to the table's columns. The captions change through the signal alone; the test never
        // touches them again.
        foreach (var language in Enum.GetValues<LumoLanguage>())
        {
            LumoRoot.GetInstance<LumoLanguageSetSingal>().Dispatch(language);
            seen.Add(hello.Content);
        }
        Assert.Equal(["en", "hans", "ja", "ko", "hant", "ru", "fr", "it", "de", "es", "pt"], seen);
        // The comma at its row's end begins no text for the last language, so that shows the key.
        Assert.Equal("short", shortRow.Content);
    }

    [Theory]
    [InlineData("KEY,language_en,language_fr\nhello,Hello,Bonjour", "Bonjour")]
    [InlineData("KEY,language_en,language_fr\nhello,Hello,Bonjour\nhello Mobile,Hi,Salut", "Salut")]
    [InlineData("KEY,language_en,language_fr\nhello,Hello,Bonjour\nhello Mobile,Hi", "Bonjour")]
    [InlineData("KEY,language_en,language_fr\n\nhello,,\"Bon, \"\"jour\"\"\"", "Bon, \"jour\"")]
    [InlineData("KEY,language_en,language_fr\r\nhello,Hello,\"Bon\r\njour\\nà tous\"\r\nlast,x,y", "Bon\njour\nà tous")]
    [InlineData("KEY,language_en\nhello,Hello", "Hello")]
    [InlineData("KEY,language_en,language_fr\nhello,Hello,Bonjour\nopen,\"never ends", "Bonjour")]
    public void A_table_gives_the_text_of_the_language_or_the_nearest_there_is(string table, string text)
    {
        // The rows show in turn: plain French; a "Mobile" row winning over the plain one; a
        // "Mobile" row without French giving way to it; an empty line skipped and doubled quotes
        // read as one; a quoted line break and a written \n both becoming line breaks; English
        // where there is no French column; and an unclosed quote that leaves earlier rows intact.
        Assert.True(LumoLocalization.LoadCSV(System.Text.Encoding.UTF8.GetBytes(table)));
        LumoLocalization.LoadAndSelect("language_fr");
        Assert.Equal(text, LumoLocalization.Get("hello"));
        // A text that is no table is refused, and the table loaded before stays in use.
        Assert.False(LumoLocalization.LoadCSV("nothing"u8.ToArray()));
        Assert.Equal(text, LumoLocalization.Get("hello"));
    }

    [Fact]
    public void Without_the_table_each_language_has_a_file()
    {
        // With the dictionary gone, texts come from loadFunction, which is asked by language name
        // and may return null.
        LumoLocalization.SetDictionary(null);
        LumoLocalization.loadFunction = static name => name switch
        {
            "language_en" => "// a comment\nhello = Hello\nsum = {0} = {1}\nempty ="u8.ToArray(),
            "language_fr" => "hello = Bon\\njour"u8.ToArray(),
            _ => null,
        };
        // German has no file, so it falls back to the English one.
        foreach (var (language, text) in new[] { ("language_fr", "Bon\njour"), ("language_de", "Hello") })
        {
            LumoLocalization.Language = language;
            Assert.Equal((text, "empty"), (LumoLocalization.Get("hello"), LumoLocalization.Get("empty")));
        }
        Assert.Equal(("3 = x", true, false), (LumoLocalization.Format("sum", 3, "x"), GameLocalization.Exists("hello"), GameLocalization.Exists("empty")));
    }
}

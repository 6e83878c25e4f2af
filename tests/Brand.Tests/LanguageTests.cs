using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Lumora.Tests;

public sealed class LanguageTests() : StartedGame<OneScene>(Register)
{
    private static void Register()
    {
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
    [InlineData("French", "fr")]
    [InlineData("42", "en")]
    [InlineData("Klingon", "en")]
    public void The_players_choice_holds_at_the_next_start_unless_it_cant_be_read(string stored, string text)
    {
        Preferences.Set("LumoLanguageSetting_SAVEKEY", stored);
        LumoLanguageSetting.LoadLanguage();
        Assert.Equal(text, LumoLocalization.Get("hello"));
    }
}

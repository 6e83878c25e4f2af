/*
 * Checks how the language is chosen at a start and how elements show it, on a bare headless host
 * without a started game. The constructor registers a small table with three languages, from which
 * the expected texts come. Tests set the device language or the stored preference first and only
 * then load the language, because a later load no longer changes it. Views are built by hand and
 * need a frame before their content is read.
 */
using Engine;
using Lumora.App;
using Zelvora.Persistence;

namespace Lumora.Tests;

/// <summary>Which language a start brings, and what shows it before there is a game around.</summary>
public sealed class LanguageStartTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public LanguageStartTests() => Recipes.Register("GameLocalization", static () => new TextResource(
        "KEY,language_en,language_zh_hant,language_fr\nhello,Hello,你好,Bonjour\nsign,Signs/en,Signs/zh,Signs/fr\n"u8.ToArray()));

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("French", "zh-TW", "Bonjour")]
    [InlineData("42", "fr-CA", "Bonjour")]
    [InlineData("Klingon", "zh-TW", "你好")]
    [InlineData("", "nl-NL", "Hello")]
    public void The_players_choice_comes_before_the_device_unless_it_cant_be_read(string stored, string device, string text)
    {
        // Device and preference must be in place before the load. "French" wins over zh-TW, while
        // "42" and "Klingon" name no language and leave the choice to the device. With nothing
        // stored and nl-NL, for which the table has no column, English remains.
        _host.Platform.SystemLanguage = device;
        Preferences.Set("LumoLanguageSetting_SAVEKEY", stored);
        LumoLanguageSetting.LoadLanguage();
        Assert.Equal((text, text), (GameLocalization.Get("hello"), PlayerTexts.Get("hello")));
        // Whoever asks again changes nothing.
        Preferences.Set("LumoLanguageSetting_SAVEKEY", "English");
        LumoLanguageSetting.LoadLanguage();
        Assert.Equal(text, LumoLocalization.Get("hello"));
    }

    [Fact]
    public void A_plain_element_follows_the_language_when_it_comes_back()
    {
        // Each sprite carries its language code as its name, so the assertion can tell which one
        // was loaded.
        foreach (var code in new[] { "en", "fr" }) Recipes.Register($"Signs/{code}", () => new Sprite(new Texture(8, 4), new PixelRect(0, 0, 8, 4)) { Name = code });
        var canvas = new SceneObject("Canvas").Add<Canvas>().Object;
        var label = new SceneObject("Label", canvas).Add<Text>(static t => t.Content = "hello");
        var sign = new SceneObject("Sign", canvas).Add<Image>();
        // This view gets no key, so the text's own content, "hello", serves as one. The image has
        // no such content and needs its key set; its table entry is a path such as "Signs/fr".
        label.Object.Add<GameUILocalizeView>();
        sign.Object.Add<GameUILocalizeView>(static v => v.key = "sign");
        _host.Frames(1);
        Assert.Equal(("Hello", "en"), (label.Content, sign.Sprite!.Name));
        LumoLocalization.Language = "language_fr";
        // Switching the canvas off and on makes both views come back, which is when they look up
        // the new language.
        canvas.SetActive(false);
        canvas.SetActive(true);
        Assert.Equal(("Bonjour", "fr"), (label.Content, sign.Sprite!.Name));
    }

    [Theory]
    [InlineData("zh_TW", "婚礼")]
    [InlineData("fr_FR", "Wedding")]
    public void A_text_of_two_languages_goes_by_the_device_alone(string device, string expected)
    {
        _host.Platform.SystemLanguage = device;
        // German is chosen to show that it has no say here: zh_TW gives the Chinese text and fr_FR
        // the English one.
        LumoLanguageSetting.SetLanguage(LumoLanguage.German);
        var text = new SceneObject("Title").Add<Text>();
        text.Object.Add<GameTextUILocalize>(t => (t.m_Text, t.m_English, t.m_Chinese) = (text, "Wedding", "婚礼"));
        _host.Frames(1);
        Assert.Equal(expected, text.Content);
    }

    [Fact]
    public void The_games_table_has_a_language_of_its_own()
    {
        LumoLocalization.Language = "language_fr";
        GameLocalization.Language = "language_zh_hant";
        // Setting one language leaves the other as it was, and the text still follows
        // LumoLocalization: Get returns the French "Bonjour" although GameLocalization stands on
        // Chinese.
        Assert.Equal(("language_zh_hant", "language_fr", "Bonjour"), (GameLocalization.Language, LumoLocalization.Language, GameLocalization.Get("hello")));
        GameLocalization.Language = "language_xx";
        // A language the table lacks turns into language_en. The row is stored without its key, so
        // index 0 is English and index 1 is language_zh_hant.
        Assert.Equal(("language_en", "你好"), (GameLocalization.Language, GameLocalization.dictionary["hello"][1]));
    }
}

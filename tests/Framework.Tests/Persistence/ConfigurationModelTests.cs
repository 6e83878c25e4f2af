/*
 * Tests the settings and text models, and the shared tables beneath them, on a store in a folder
 * made for the test. StoreFolder.Look lends the store to a function and hands back its result.
 * Binder wires the models to that store as singletons, so a text model and the settings it follows
 * are the same objects throughout a test.
 */
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Tests;

public sealed class ConfigurationModelTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly StoreFolder _folder = new();

    public void Dispose()
    {
        _folder.Dispose();
        _host.Dispose();
    }

    [Fact]
    public void Rows_of_shared_tables_outlive_an_upgrade()
    {
        _folder.Look(store => store.UpdateSharedState(new StoredModelTests.EventData { id = "party", guests = 3 }));
        _folder.Ship(2);
        Assert.Equal([3], _folder.Look(store => store.LoadSharedState<StoredModelTests.EventData>().Select(party => party.guests).ToList()));
    }

    [Fact]
    public void Settings_follow_whoever_acts_on_them()
    {
        _folder.Look(store =>
        {
            var settings = Binder(store).GetInstance<SettingsStateModel>();
            Assert.True(settings.SoundOn());
            settings.ToggleSound();
            // With no KeptSettings in place the model keeps the value itself, and switching the
            // sound leaves the music alone.
            Assert.Equal((false, true), (settings.SoundOn(), settings.MusicOn()));

            var (sound, language) = (true, "fr");
            KeptSettings.Sound = new(() => sound, isOn => sound = isOn);
            // This setter refuses "xx", so the language stays "fr" and GetState has to report what
            // was kept, not what was asked for.
            KeptSettings.Language = new(() => language, code => language = code == "xx" ? language : code);
            // True again, although the model's own sound was just switched off: the delegate's
            // value counts.
            Assert.True(settings.SoundOn());
            settings.ToggleSound();
            settings.SetLanguage("xx");
            Assert.Equal((false, "fr"), (sound, settings.GetState().language));
            return true;
        });
    }

    [Fact]
    public void A_text_that_lacks_the_players_language_is_English()
    {
        _folder.Look(store =>
        {
            foreach (var (key, lang, value) in new[] { ("hello", "en", "Hello"), ("hello", "fr", "Bonjour"), ("rare", "en", "Only here") })
                store.SaveConfig("text_config", key + lang, $$"""{"id": "{{key + lang}}", "key": "{{key}}", "lang": "{{lang}}", "value": "{{value}}"}""");
            var texts = Binder(store).GetInstance<TextConfigModel>();
            var settings = texts.settings;
            settings.SetLanguage("fr");
            // "rare" has only an English row and falls back to it; "none" has no row at all and
            // gives an empty text, not an error.
            Assert.Equal(("Bonjour", "Only here", ""), (texts.GetText("hello"), texts.GetText("rare"), texts.GetText("none")));
            settings.SetLanguage("en");
            Assert.Equal("Hello", texts.GetText("hello"));
            return true;
        });
    }

    private static InjectionBinder Binder(GameDB store)
    {
        var binder = new InjectionBinder();
        binder.Bind<IGameDB>().ToValue(store);
        binder.Bind<RecordChanges>().ToSingleton();
        binder.Bind<SyncStatesSignal>().ToSingleton();
        binder.Bind<SyncConfigsSignal>().ToSingleton();
        // A singleton, so that SetLanguage on texts.settings changes the very object the text
        // model asks.
        binder.Bind<SettingsStateModel>().ToSingleton();
        binder.Bind<TextConfigModel>().ToSingleton();
        return binder;
    }
}

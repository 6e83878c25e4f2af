using Engine;

namespace Zelvora.Persistence;

public sealed class TextConfigModel : ConfigModel<TextConfigData>
{
    private const string English = "en";

    [Inject] public SettingsStateModel settings = null!;

    /// <summary>In the player's language, otherwise in English; empty when there is neither.</summary>
    public string GetText(string key) => Find(key, settings.Language()) ?? Find(key, English) ?? "";

    private string? Find(string key, string? language) => Configs.FirstOrDefault(text => text.key == key && text.lang == language)?.value;
}

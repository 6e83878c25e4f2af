/*
 * Changes the language through LumoLanguageSetting and only then dispatches the update signal, so
 * that listeners already read the new texts.
 */
using Engine;

namespace Lumora.App;

public sealed class LumoLanguageCommand : Command
{
    [Inject] public LumoLanguage languageType { get; set; }
    [Inject] public LumoLanguageUpdateSingal updateSignal { get; set; } = null!;

    public override void Execute()
    {
        // The current language is neither stored nor announced again.
        if (languageType == LumoLanguageSetting.Language) return;
        LumoLanguageSetting.SetLanguage(languageType);
        updateSignal.Dispatch();
    }
}

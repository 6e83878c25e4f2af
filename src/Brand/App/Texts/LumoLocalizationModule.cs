/*
 * Binds both language signals and ties LumoLanguageSetSingal to LumoLanguageCommand, so that
 * dispatching it runs the change.
 */
namespace Lumora.App;

/// <summary>Binds what changes the language.</summary>
public sealed class LumoLocalizationModule : LumoModuleBase
{
    protected override void InitSignals()
    {
        Bind<LumoLanguageSetSingal>();
        Bind<LumoLanguageUpdateSingal>();
        BindCommand<LumoLanguageSetSingal, LumoLanguageCommand>();
    }
}

namespace Lumora.App;

/// <summary>Binds the signals of all buttons.</summary>
public sealed class LumoUIBasicModule : LumoModuleBase
{
    protected override void InitSignals()
    {
        Bind<LumoUIButtonClickSignal>();
        Bind<LumoUIButtonTriggerClickSignal>();
    }
}

namespace Lumora.App;

/// <summary>Binds the clicks that every scene hears of, and hands the fingers' gestures on.</summary>
public sealed class LumoUIBasicModule : LumoModuleBase
{
    protected override void InitSignals()
    {
        Bind<LumoUIButtonClickSignal>();
        Bind<LumoUIButtonTriggerClickSignal>();
    }

    protected override void InitObjects() => Object.Add<LumoTouchGestureController>();
}

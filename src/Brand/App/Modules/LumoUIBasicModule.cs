namespace Lumora.App;

/// <summary>Binds what every scene hears of the player's fingers: clicks and drags.</summary>
public sealed class LumoUIBasicModule : LumoModuleBase
{
    protected override void InitSignals()
    {
        Bind<LumoUIButtonClickSignal>();
        Bind<LumoUIButtonTriggerClickSignal>();
        Bind<DragGestureSignal>();
    }

    protected override void InitObjects() => Object.Add<LumoTouchGestureController>();
}

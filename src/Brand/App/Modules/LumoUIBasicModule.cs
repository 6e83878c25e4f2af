namespace Lumora.App;

/// <summary>Binds what every scene hears of the player's fingers: clicks and gestures.</summary>
public sealed class LumoUIBasicModule : LumoModuleBase
{
    protected override void InitSignals()
    {
        Bind<LumoUIButtonClickSignal>();
        Bind<LumoUIButtonTriggerClickSignal>();
        Bind<TapGestureSignal>();
        Bind<DragGestureSignal>();
        Bind<PinchGestureSignal>();
        Bind<SwipeGestureSignal>();
        Bind<TwoFingerDragGestureSignal>();
        Bind<TwistGestureSignal>();
        Bind<DownEventSignal>();
        Bind<UpEventSignal>();
        Bind<EnableTouchGestureSignal>();
    }

    protected override void InitObjects() => Object.Add<LumoTouchGestureController>();
}

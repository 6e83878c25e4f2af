using Lumora.Content;
using Zelvora.Contexts;
using Zelvora.Platform;

namespace Lumora.App;

/// <summary>What every scene of the game may ask for from the first moment on: what fingers do, how much was played, when a session begins.</summary>
internal static class BrandBindings
{
    public static void Bind(GameContext game)
    {
        var binder = game.InjectionBinder;
        binder.Bind<UpdateRvStatusSignal>().ToSingleton();
        binder.Bind<TapGestureSignal>().ToSingleton();
        binder.Bind<DragGestureSignal>().ToSingleton();
        binder.Bind<PinchGestureSignal>().ToSingleton();
        binder.Bind<SwipeGestureSignal>().ToSingleton();
        binder.Bind<TwoFingerDragGestureSignal>().ToSingleton();
        binder.Bind<TwistGestureSignal>().ToSingleton();
        binder.Bind<EnableTouchGestureSignal>().ToSingleton();
        binder.Bind<DownEventSignal>().ToSingleton();
        binder.Bind<UpEventSignal>().ToSingleton();
        binder.Bind<RequestGeneralLocalNotificationSignal>().ToSingleton();
        binder.Bind<LumoGlobalRecordModel>().ToSingleton();
        game.CommandBinder.SafeBind<FirstSceneLoadedSignal>().To<LumoSessionStartCommand>();
        game.CommandBinder.SafeBind<PublishingSessionStartSignal>().To<LumoSessionStartCommand>();
    }
}

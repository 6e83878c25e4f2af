using Engine;
using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>
/// The second context: what only the game's views, modules and commands see, and what the game does its own way. It is made before anybody
/// has asked for a signal, so all get the new one. Scene modules add and remove their bindings here.
/// </summary>
public sealed class GameContext : BaseContext
{
    public GameContext(MainContext main) : base(main)
    {
        BindLifecycle();
        BindServices();
        ContextBindings.Apply(this);
    }

    private void BindLifecycle()
    {
        InjectionBinder.Bind<StartSignal>().ToSingleton();
        InjectionBinder.Bind<OnDestroyedSignal>().ToSingleton();
    }

    /// <summary>When a session begins is for the game to say: the main context's commands stay behind with the earlier signals.</summary>
    private void BindServices()
    {
        PlatformBindings.BindGame(this);
        InjectionBinder.ReBind<FirstSceneLoadedSignal>().ToSingleton();
        CommandBinder.Bind<FirstSceneLoadedSignal>().To<FirstSceneLoadedCommand>().Once();
        InjectionBinder.ReBind<PublishingSessionStartSignal>().ToSingleton();
    }
}

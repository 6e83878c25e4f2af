using Engine;
using Zelvora.Platform;

namespace Zelvora.Contexts;

/// <summary>The second context: what only the game's views, modules and commands see. Scene modules add and remove their bindings here.</summary>
public sealed class GameContext : BaseContext
{
    public GameContext(MainContext main) : base(main)
    {
        InjectionBinder.Bind<StartSignal>().ToSingleton();
        InjectionBinder.Bind<OnDestroyedSignal>().ToSingleton();
        PlatformBindings.BindGame(this);
        ContextBindings.Apply(this);
    }
}

using Engine;

namespace Zelvora.Contexts;

public static class CommandBinderExtensions
{
    /// <summary>The signal's commands, to add more to them; binding it anew would replace them.</summary>
    public static CommandBinding SafeBind<TSignal>(this SignalCommandBinder binder) where TSignal : BaseSignal =>
        binder.GetBinding(typeof(TSignal)) ?? binder.Bind<TSignal>();
}

namespace Engine;

/// <summary>A set of bindings with its signal-triggered commands. The first context makes the shared binder, later ones join it.</summary>
public class Context
{
    public Context(Context? first = null)
    {
        CrossContextBinder = first?.CrossContextBinder ?? new InjectionBinder();
        InjectionBinder = new InjectionBinder(CrossContextBinder);
        CommandBinder = new SignalCommandBinder(InjectionBinder);
        InjectionBinder.Bind<InjectionBinder>().ToValue(InjectionBinder);
        InjectionBinder.Bind<SignalCommandBinder>().ToValue(CommandBinder);
    }

    public InjectionBinder InjectionBinder { get; }

    public InjectionBinder CrossContextBinder { get; }

    public SignalCommandBinder CommandBinder { get; }

    /// <summary>One instance for all contexts.</summary>
    public Binding Share<T>() => CrossContextBinder.Bind<T>().ToSingleton();
}

using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>The static door into the game context, for code that binds or resolves at run time. A name of none means the unnamed binding.</summary>
public static class LumoRoot
{
    /// <summary>None until the application's modules have started.</summary>
    public static GameContext? Context => ContextRoot.Current is { } root ? Living(root.GameRoot)?.Context : null;

    private static InjectionBinder Binder => Context!.InjectionBinder;

    public static Binding Bind<T>(object? name = null) => Binder.Bind<T>(name).ToSingleton();

    public static Binding BindType<T, TImpl>(object? name = null) => Binder.Bind<T>(name).To<TImpl>().ToSingleton();

    /// <summary>To an implementation that is known at run time.</summary>
    public static Binding BindType<T>(Type type, object? name = null) => Binder.Bind<T>(name).To(type).ToSingleton();

    public static Binding BindValue<T>(T value, object? name = null) where T : notnull => Binder.Bind<T>(name).ToValue(value);

    public static CommandBinding BindCommand<TSignal, TCommand>() where TSignal : BaseSignal where TCommand : Command =>
        Context!.CommandBinder.Bind<TSignal>().To<TCommand>();

    public static void UnbindCommand<TSignal>() where TSignal : BaseSignal => Context!.CommandBinder.Unbind<TSignal>();

    public static T GetInstance<T>(object? name = null) => Binder.GetInstance<T>(name);

    public static void Unbind<T>(object? name = null) => Binder.Unbind<T>(name);

    /// <summary>The binding that exists, or a new one.</summary>
    public static Binding StuffBind<T>(object? name = null) => Binder.GetBinding<T>(name) ?? Bind<T>(name);

    /// <inheritdoc cref="StuffBind"/>
    public static Binding StuffBindType<T, TImpl>(object? name = null) => Binder.GetBinding<T>(name) ?? BindType<T, TImpl>(name);

    /// <inheritdoc cref="StuffBind"/>
    public static Binding StuffBindType<T>(Type type, object? name = null) => Binder.GetBinding<T>(name) ?? BindType<T>(type, name);

    /// <inheritdoc cref="StuffBind"/>
    public static Binding StuffBindValue<T>(T value, object? name = null) where T : notnull => Binder.GetBinding<T>(name) ?? BindValue(value, name);
}

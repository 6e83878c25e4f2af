using Engine;

namespace Zelvora.Contexts;

/// <summary>For a context that takes over what another one has bound.</summary>
public static class SharedBinderExtensions
{
    /// <summary>
    /// A new binding for both contexts in place of the one that there is. Whoever has the earlier instance keeps it, as commands do that
    /// were bound to a signal before.
    /// </summary>
    public static Binding ReBind<T>(this InjectionBinder binder)
    {
        var shared = binder.CrossContextBinder ?? binder;
        binder.Unbind<T>();
        shared.Unbind<T>();
        return shared.Bind<T>();
    }

    /// <summary>The same, to one instance of an implementation.</summary>
    public static Binding Wire<T, TImpl>(this InjectionBinder binder) where TImpl : T => binder.ReBind<T>().To<TImpl>().ToSingleton();
}

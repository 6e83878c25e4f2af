/*
 * Runs each callback through a null-conditional call, so a null one is skipped without an error,
 * while an exception thrown by the callback still reaches the caller.
 */
namespace Zelvora.Kernel;

/// <summary>Calls a callback that may be absent.</summary>
public static class ActionExtensions
{
    public static void SafeFire(this Action? callback) => callback?.Invoke();

    public static void SafeFire<T>(this Action<T>? callback, T argument) => callback?.Invoke(argument);

    public static void SafeFire<T1, T2>(this Action<T1, T2>? callback, T1 first, T2 second) => callback?.Invoke(first, second);

    public static void SafeFire<T1, T2, T3>(this Action<T1, T2, T3>? callback, T1 first, T2 second, T3 third) => callback?.Invoke(first, second, third);
}

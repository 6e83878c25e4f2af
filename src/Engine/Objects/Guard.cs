namespace Engine;

/// <summary>One failing component must not stop the frame: its error is logged and everybody else goes on.</summary>
public static class Guard
{
    /// <summary>False when the call failed.</summary>
    public static bool Call<T>(T target, Action<T> call)
    {
        try
        {
            call(target);
            return true;
        }
        catch (Exception e)
        {
            Report(e, target);
            return false;
        }
    }

    /// <summary>The same with a value to hand over, so that a call in each frame needs no closure.</summary>
    public static bool Call<T, TValue>(T target, TValue value, Action<T, TValue> call)
    {
        try
        {
            call(target, value);
            return true;
        }
        catch (Exception e)
        {
            Report(e, target);
            return false;
        }
    }

    /// <summary>Tells everybody who listens to an event; one that fails doesn't keep the others from hearing it.</summary>
    public static void Raise(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Call(listener, static l => l());
    }

    /// <inheritdoc cref="Raise(Action?)"/>
    public static void Raise<T>(Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Call(listener, value, static (l, v) => l(v));
    }

    /// <summary>Of a handler the log names whose it is.</summary>
    private static void Report(Exception error, object? target) => Log.Exception(error, target is Delegate { Target: { } owner } ? owner : target);
}

using System.Collections.Concurrent;

namespace Engine;

/// <summary>Hands over what other threads have for the game: web answers, log lines, messages of the device.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> Queued = new();

    /// <summary>Runs the action at the start of the next frame.</summary>
    public static void Post(Action action) => Queued.Enqueue(action);

    internal static void RunQueued()
    {
        for (var i = Queued.Count; i > 0 && Queued.TryDequeue(out var action); i--) Guard.Call(action, static a => a());
    }

    internal static void Reset() => Queued.Clear();
}

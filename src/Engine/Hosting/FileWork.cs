using System.Threading.Tasks;

namespace Engine;

/// <summary>Work on files that other threads do, so that no frame waits for a disk.</summary>
public static class FileWork
{
    private static readonly Lock Order = new();
    private static Task _last = Task.CompletedTask;
    private static int _underWay;

    /// <summary>One piece after the other, in the order in which they were given. What goes wrong is told by the task.</summary>
    public static Task Do(Action work)
    {
        Begin();
        lock (Order) return _last = _last.ContinueWith(_ => Run(work), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
    }

    private static void Run(Action work)
    {
        try
        {
            work();
        }
        finally
        {
            End();
        }
    }

    internal static void Begin() => Interlocked.Increment(ref _underWay);

    internal static void End() => Interlocked.Decrement(ref _underWay);

    /// <summary>
    /// Before a simulated frame, because a run that can be repeated must not depend on how fast the disk is, and before the program ends.
    /// </summary>
    public static void WaitForAll() => SpinWait.SpinUntil(static () => Volatile.Read(ref _underWay) == 0 && _last.IsCompleted);
}

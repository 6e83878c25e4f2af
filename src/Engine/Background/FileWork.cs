using System.Collections;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Work on files that other threads do, so that no frame waits for a disk.</summary>
public static class FileWork
{
    private static readonly Lock Order = new();
    private static Task _last = Task.CompletedTask;
    private static int _underWay;

    /// <summary>One piece after the other, in the order in which they were given. What goes wrong is told by the task.</summary>
    public static Task Do(Action work) => Do(() =>
    {
        work();
        return true;
    });

    /// <inheritdoc cref="Do(Action)"/>
    public static Task<T> Do<T>(Func<T> work)
    {
        Begin();
        var outcome = new TaskCompletionSource<T>();
        lock (Order) _last = _last.ContinueWith(_ => Run(work, outcome), TaskScheduler.Default);
        return outcome.Task;
    }

    /// <summary>
    /// A routine that ends after the work, and never in the frame in which it began: a run that can be repeated must not depend on how fast
    /// the disk is.
    /// </summary>
    public static IEnumerator WaitFor(Task work)
    {
        do yield return null;
        while (!work.IsCompleted);
    }

    private static void Run<T>(Func<T> work, TaskCompletionSource<T> outcome)
    {
        try
        {
            // Who awaits it goes on inside this call, and so still belongs to the work.
            outcome.SetResult(work());
        }
        catch (Exception e)
        {
            outcome.TrySetException(e);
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
    public static void WaitForAll() => SpinWait.SpinUntil(static () => Volatile.Read(ref _underWay) == 0);
}

using System.Collections;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Work on files that other threads do, so that no frame waits for a disk.</summary>
public static class FileWork
{
    private static readonly Lock Order = new();
    private static Task _last = Task.CompletedTask;
    private static int _underWay, _ended;

    /// <summary>The pieces that wait for <see cref="LetOneThrough"/>: one, or none.</summary>
    private static volatile bool _isHeld;
    private static readonly SemaphoreSlim Gate = new(0);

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

    /// <summary>For work that nobody waits for: the log tells what went wrong.</summary>
    /// <param name="failure">What it means, such as "The photograph can't be stored".</param>
    public static void DoUnwatched(string failure, Action work) => Do(() =>
    {
        try
        {
            work();
        }
        catch (Exception e)
        {
            Log.Warning($"{failure}: {e.Message}");
        }
    });

    /// <summary>
    /// A routine that ends after the work, and never in the frame in which it began: a run that can be repeated must not depend on how fast
    /// the disk is.
    /// </summary>
    public static IEnumerator WaitFor(Task work)
    {
        do yield return null;
        while (!work.IsCompleted);
    }

    /// <summary>For tests, which tell themselves how fast the disk is: each piece waits for <see cref="LetOneThrough"/>.</summary>
    internal static bool IsHeldBack { get; set; }

    private static void Run<T>(Func<T> work, TaskCompletionSource<T> outcome)
    {
        if (IsHeldBack)
        {
            _isHeld = true;
            Gate.Wait();
        }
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
            Interlocked.Increment(ref _ended);
            End();
        }
    }

    internal static void Begin() => Interlocked.Increment(ref _underWay);

    internal static void End() => Interlocked.Decrement(ref _underWay);

    /// <summary>
    /// Before a simulated frame, because a run that can be repeated must not depend on how fast the disk is, and before the program ends.
    /// </summary>
    public static void WaitForAll()
    {
        while (IsHeldBack && LetOneThrough()) { }
        SpinWait.SpinUntil(static () => Volatile.Read(ref _underWay) == 0);
    }

    /// <summary>Ends when the piece has ended; false when there was none.</summary>
    internal static bool LetOneThrough()
    {
        SpinWait.SpinUntil(static () => _isHeld || Volatile.Read(ref _underWay) == 0);
        if (!_isHeld) return false;
        var ended = Volatile.Read(ref _ended);
        _isHeld = false;
        Gate.Release();
        return SpinWait.SpinUntil(() => Volatile.Read(ref _ended) != ended, Timeout.Infinite);
    }
}

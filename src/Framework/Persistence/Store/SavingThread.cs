using Engine;

namespace Zelvora.Persistence;

/// <summary>Saves off the game's thread, at once when woken; what could not be saved is tried again every few seconds.</summary>
internal sealed class SavingThread(Func<bool> save)
{
    private static readonly TimeSpan RetryAfter = TimeSpan.FromSeconds(3);

    private readonly AutoResetEvent _work = new(false);
    private Thread? _thread;
    private volatile bool _closed;

    public void Wake()
    {
        if (_closed)
        {
            save();
            return;
        }
        if (_thread is null)
        {
            _thread = new Thread(Run) { IsBackground = true, Name = "Saving" };
            _thread.Start();
        }
        _work.Set();
    }

    /// <summary>Ends the thread; what comes later is saved by the caller's thread.</summary>
    public void Close()
    {
        _closed = true;
        _work.Set();
        _thread?.Join();
    }

    private void Run()
    {
        var saved = true;
        while (!_closed)
        {
            _work.WaitOne(saved ? Timeout.InfiniteTimeSpan : RetryAfter);
            try
            {
                saved = save();
            }
            catch (Exception e)
            {
                // The game would end with this thread.
                Log.Error($"GameDB - saving failed in a way that nobody thought of: {e}");
                saved = false;
            }
        }
    }
}

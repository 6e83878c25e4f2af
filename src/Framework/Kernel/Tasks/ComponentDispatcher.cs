using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Runs posted actions some frames later. The loop runs only where <see cref="StartDispatchLoop"/> was called.</summary>
public class ComponentDispatcher : Component, IDispatcher
{
    private readonly List<(Action Action, int Delay)> _posted = [];
    private readonly Queue<(Action Action, int Delay)> _news = new();

    /// <param name="minFrameDelay">Passes to wait; less than 1 counts as 1.</param>
    public void Post(Action action, int minFrameDelay = 1) => _news.Enqueue((action, Math.Max(1, minFrameDelay)));

    protected void StartDispatchLoop() => StartRoutine(Loop());

    private IEnumerator Loop()
    {
        while (true)
        {
            while (_news.TryDequeue(out var entry)) _posted.Add(entry);
            for (var i = 0; i < _posted.Count; i++)
            {
                _posted[i] = _posted[i] with { Delay = _posted[i].Delay - 1 };
                if (_posted[i].Delay == 0) Run(_posted[i].Action);
            }
            _posted.RemoveAll(static e => e.Delay <= 0);
            yield return null;
        }
    }

    private static void Run(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            CoreLogger.LogError(LoggerModules.Tasks, $"Error in Dispatcher Action: {e.Message}\n Stack Trace:{e.StackTrace}");
        }
    }
}

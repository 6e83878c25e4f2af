using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>
/// Runs posted actions some frames later. An heir that replaces <see cref="OnCreated"/> calls <see cref="StartDispatchLoop"/> when it wants
/// the loop.
/// </summary>
public class ComponentDispatcher : Component, IDispatcher
{
    /// <summary>How many posted actions are taken in each frame, to spread a burst; less than 0 takes all.</summary>
    [Setting] public int actionsPerIteration = -1;

    private readonly List<Entry> _posted = [];
    private readonly Queue<Entry> _news = new();
    private RoutineHandle? _loop;

    public override void OnCreated() => StartDispatchLoop();

    /// <summary>What was posted before the object slept still runs.</summary>
    public override void OnActivated()
    {
        if (_loop is { IsEnded: true }) StartDispatchLoop();
    }

    public override void OnDestroyed() => CoreLogger.LogDebug(LoggerModules.Tasks, $"dispatcher {Name} going down");

    /// <param name="minFrameDelay">Passes to wait; less than 1 counts as 1.</param>
    public void Post(Action action, int minFrameDelay = 1) => _news.Enqueue(new Entry(action, Math.Max(1, minFrameDelay)));

    public void Send(Action action) => action();

    protected void StartDispatchLoop() => _loop = StartRoutine(Loop());

    private IEnumerator Loop()
    {
        CoreLogger.LogDebug(LoggerModules.Tasks, $"dispatcher {Name} starting up!");
        while (true)
        {
            for (var i = 0; i != actionsPerIteration && _news.TryDequeue(out var entry); i++) _posted.Add(entry);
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

    /// <param name="Action">Runs once.</param>
    /// <param name="Delay">Passes still to wait, this one included.</param>
    private readonly record struct Entry(Action Action, int Delay);
}

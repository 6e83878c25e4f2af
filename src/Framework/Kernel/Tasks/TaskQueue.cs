using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>The queue as a component: it works from its first frame on, on itself.</summary>
public class TaskQueue : TaskFactory, ITaskQueue
{
    private readonly Queue<QueueTask> _tasks = new();
    private readonly Lock _lock = new();
    private bool _running, _hasBegun;
    private QueueTask? _current;

    /// <summary>False leaves the start to <see cref="ManualStart"/>.</summary>
    [Setting] public bool autoStart = true;

    public event Action? QueueEmpty;

    public bool Active { get; set; } = true;

    public int Count
    {
        get
        {
            lock (_lock) return _tasks.Count + (_current is null ? 0 : 1);
        }
    }

    public override void OnFirstFrame()
    {
        if (!_running) Start();
    }

    /// <summary>What it was at when its object slept was cancelled; the others still get their turn.</summary>
    public override void OnActivated()
    {
        base.OnActivated();
        if (_hasBegun && !_running) StartRoutine(Run());
    }

    public void Start()
    {
        if (autoStart) ManualStart();
    }

    public virtual void ManualStart()
    {
        if (_running) CoreLogger.LogNotice(Name, "TaskQueue.ManualStart called when queue already handling!");
        else StartRoutine(Run());
    }

    public void HandleAll()
    {
        while (NextTask() is { } task) task.Handle();
        Guard.Raise(QueueEmpty);
    }

    public ITask Enqueue(Action action, string name = "") => Enqueue(() => EnumerableAction.WrapAction(action), name);

    public ITask Enqueue(Func<IEnumerator> maker, string name = "") => Enqueue(EnumerableAction.Create(maker, 1, name));

    public ITask Enqueue(IEnumerableAction sequence) => Enqueue(new QueueTask(this, sequence));

    public ITask Parallelize(Func<bool> poller, float timeout, string name) =>
        Enqueue(new QueueTask(this, EnumerableAction.Create(() => WaitOnCondition(poller), 1, name)) { RequestedTimeout = timeout });

    public override ITask FromPredicate(Func<bool> poller, string name = "") =>
        Enqueue(new QueueTask(this, EnumerableAction.Create(poller)) { Name = name });

    private QueueTask Enqueue(QueueTask task)
    {
        lock (_lock) _tasks.Enqueue(task);
        return task;
    }

    private IEnumerator Run()
    {
        _running = _hasBegun = true;
        try
        {
            while (true)
            {
                if (!Active || !TakeNext())
                {
                    if (Active) Guard.Raise(QueueEmpty);
                    yield return null;
                    continue;
                }
                // One that somebody has started by mistake is only waited for: the others still get their turn.
                if (_current!.State == TaskState.Ready) Start(_current);
                while (!_current.State.IsDone()) yield return null;
                _current = null;
            }
        }
        finally
        {
            (_running, _current) = (false, null);
        }
    }

    /// <summary>By itself, since what the report remembers would otherwise be allocated in each frame that finds nothing to do.</summary>
    private void Start(QueueTask task)
    {
        CoreLogger.LogInfo(Name, $"starting task...{task.Name}");
        task.Start(ending => CoreLogger.LogInfo(Name, FormattableString.Invariant(
            $"done with task {task.Name}, result: {ending}, time: {task.DoneTime:0.000}")), task.RequestedTimeout);
    }

    /// <summary>In one step, so that <see cref="Count"/> never misses the task on its way.</summary>
    private bool TakeNext()
    {
        lock (_lock) return (_current = NextTask()) is not null;
    }

    private QueueTask? NextTask()
    {
        lock (_lock) return _tasks.TryDequeue(out var task) ? task : null;
    }

    private sealed class QueueTask(IRoutineFactory taskFactory, IEnumerableAction sequence) : RoutineTask(taskFactory, sequence)
    {
        public float RequestedTimeout { get; init; } = -1;
    }
}

using System.Collections;
using Engine;

namespace Zelvora.Kernel;

/// <summary>Runs named tasks strictly one after another, from its first frame on. Never start what its methods return: the queue does.</summary>
public class TaskQueue : TaskFactory
{
    private readonly Queue<(RoutineTask Task, float Timeout)> _tasks = new();
    private readonly Lock _lock = new();
    private bool _isRunning, _isBusy;

    /// <summary>False leaves the start to <see cref="ManualStart"/>.</summary>
    [Setting] public bool autoStart = true;

    /// <summary>Raised in each frame in which there is nothing to do.</summary>
    public event Action? QueueEmpty;

    /// <summary>While false no further task is taken; the current one goes on.</summary>
    public bool Active { get; set; } = true;

    /// <summary>Waiting tasks and the running one.</summary>
    public int Count
    {
        get
        {
            lock (_lock) return _tasks.Count + (_isBusy ? 1 : 0);
        }
    }

    public override void OnFirstFrame()
    {
        if (autoStart && !_isRunning) ManualStart();
    }

    public virtual void ManualStart()
    {
        if (_isRunning) CoreLogger.LogNotice(Name, "TaskQueue.ManualStart called when queue already handling!");
        else StartRoutine(Run());
    }

    /// <summary>Runs all waiting tasks to their end within this call, without their reports.</summary>
    public void HandleAll()
    {
        while (TryDequeue(out var entry)) entry.Task.Handle();
        QueueEmpty?.Invoke();
    }

    public ITask Enqueue(IEnumerableAction sequence) => Enqueue(sequence.Run, sequence.Name);

    public ITask Enqueue(Action action, string name = "") => Enqueue(() => EnumerableAction.WrapAction(action), name);

    public ITask Enqueue(Func<IEnumerator> maker, string name = "", float timeout = -1)
    {
        var task = new RoutineTask(this, maker, name, 1);
        lock (_lock) _tasks.Enqueue((task, timeout));
        return task;
    }

    public override ITask FromPredicate(Func<bool> test, string name = "") => EnqueueWait(test, name);

    /// <summary>Queues a wait for a test to hold.</summary>
    public ITask EnqueueWait(Func<bool> test, string name = "", float timeout = -1) => Enqueue(() => WaitFor(test), name, timeout);

    private IEnumerator Run()
    {
        _isRunning = true;
        while (true)
        {
            if (!Active || !TryTake(out var entry))
            {
                if (Active) QueueEmpty?.Invoke();
                yield return null;
                continue;
            }
            Start(entry.Task, entry.Timeout);
            while (entry.Task.State != TaskState.Done) yield return null;
            _isBusy = false;
        }
    }

    /// <summary>By itself, since what the report remembers would otherwise be allocated in each frame that finds nothing to do.</summary>
    private void Start(RoutineTask task, float timeout)
    {
        CoreLogger.LogInfo(Name, $"starting task...{task.Name}");
        task.Start(ending => CoreLogger.LogInfo(Name, $"done with task {task.Name}, result: {ending}, time: {task.DoneTime:0.000}"), timeout);
    }

    private bool TryTake(out (RoutineTask Task, float Timeout) entry)
    {
        lock (_lock) return _isBusy = _tasks.TryDequeue(out entry);
    }

    private bool TryDequeue(out (RoutineTask Task, float Timeout) entry)
    {
        lock (_lock) return _tasks.TryDequeue(out entry);
    }
}

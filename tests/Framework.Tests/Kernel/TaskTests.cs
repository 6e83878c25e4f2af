/*
 * Checks tasks, their factory, combined step sequences, the task queue and the dispatcher. The
 * tests start or queue work, let the host run frames or seconds, and compare endings and order,
 * mostly through the names gathered in _heard. After, Yields and Steps supply iterators of known
 * length. A few tests finish work inside one call, with Handle, HandleAll or CountSteps, and need
 * no frames for it.
 */
using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class TaskTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly List<string> _heard = [];

    public void Dispose() => _host.Dispose();

    private string Heard => string.Join(", ", _heard);

    /// <summary>
    /// Kind 0 ends by itself, 1 and 4 throw, the latter from a nested routine, and 2 and 5 outlast
    /// the timeout. 3 and 6 are cancelled, 7 loses its object, and 8 is started on an inactive
    /// object.
    /// </summary>
    [Theory]
    [InlineData(0, "Done 1")]
    [InlineData(1, "Exception 1")]
    [InlineData(2, "Timeout 1")]
    [InlineData(3, "Cancelled 1")]
    [InlineData(4, "Exception 1")]
    [InlineData(5, "Timeout 1")]
    [InlineData(6, "Cancelled 1")]
    [InlineData(7, "Cancelled 1")]
    [InlineData(8, "Cancelled 1")]
    public void A_task_reports_once_how_it_ended(int kind, string expected)
    {
        var factory = new SceneObject("Factory").Add<TaskFactory>();
        var reports = new List<TaskEnding>();
        var isCleanedUp = false;
        var task = factory.FromEnumerableAction(() => Steps(kind, () => isCleanedUp = true), "steps");
        if (kind == 8) factory.Object.SetActive(false);
        task.Start(reports.Add, timeout: 0.5f);
        // No frame has run yet, but cleanup is expected all the same. An iterator's finally block
        // only runs once the iterator has entered the try, so Start itself must take the first
        // step.
        if (kind is 3 or 6) task.Cancel();
        if (kind == 7) SceneObject.Destroy(factory.Object);
        _host.Seconds(2);
        // For kind 8 the steps never begin, so there is no finally block to run.
        Assert.Equal(kind != 8, isCleanedUp);
        // The number after the ending is how often the callback came: a timeout, cancel or error
        // must not be followed by a second report.
        Assert.Equal(expected, $"{reports[0]} {reports.Count}");
        Assert.Equal(TaskState.Done, task.State);
    }

    private static IEnumerator Steps(int kind, Action cleanUp)
    {
        try
        {
            yield return null;
            if (kind == 1) throw new InvalidOperationException("meant to fail");
            if (kind == 4) yield return After(2, () => throw new InvalidOperationException("meant to fail"));
            if (kind is 5 or 6) yield return After(0, static () => { }, new WaitSeconds(1000));
            while (kind > 0) yield return null;
        }
        finally
        {
            cleanUp();
        }
    }

    [Fact]
    public void An_operations_timeout_comes_in_a_pause_too()
    {
        var factory = new SceneObject("Factory").Add<TaskFactory>();
        TaskEnding? ending = null;
        // With a scale of 0 game time stands still, so the timeout has to count unscaled time to
        // end this task.
        Engine.Time.Scale = 0;
        factory.FromAsyncOperation(new WaitUntil(() => false)).Start(e => ending = e, timeout: 0.5f);
        _host.Seconds(1);
        Assert.Equal(TaskEnding.Timeout, ending);
    }

    [Fact]
    public void Tasks_keep_to_their_kind()
    {
        var factory = new SceneObject("Factory").Add<TaskFactory>(f => f.exceptionHandling = ExceptionHandling.Raise);
        var never = new WaitUntil(static () => false);
        Start("at once", factory.FromAsyncOperation(never), 0);
        Start("late", factory.FromAsyncOperation(never), 1);
        // Although the factory is set to Raise, the error must arrive as an ending and not be
        // thrown out of Start.
        Start("raised", factory.FromEnumerableAction(static () => throw new InvalidOperationException("meant to fail")));
        var wait = factory.GetWaiter(0.5, 2);
        Start("wait", wait);
        // A cancelled waiter ends as Done, not as Cancelled: cutting a wait short counts as its
        // normal end.
        wait.Cancel();
        Assert.True(factory.Wait(wait, 0).IsEnded);
        // Even with nothing to wait for, this task needs frames to end, unlike the wait on an
        // ended task above.
        var both = factory.StartWait(factory.NullTask);
        Assert.False(both.IsEnded);
        _host.Seconds(2);
        Assert.True(both.IsEnded);
        Assert.Equal("at once Timeout, raised Exception, wait Done, late Timeout", Heard);
        // Handle runs the row to its end inside the call. A predicate that is still false cannot
        // come true there, so it reports Timeout and does not hang.
        Assert.Equal(TaskEnding.Timeout, factory.Serialize([factory.NullTask, factory.FromPredicate(static () => false)]).Handle());

        // 0 is a real limit that ends a task at once, so the default for no limit is negative.
        void Start(string name, ITask task, float timeout = -1) => task.Start(ending => _heard.Add($"{name} {ending}"), timeout);
    }

    [Fact]
    public void Combined_work_cleans_up_when_it_is_cancelled()
    {
        var factory = new SceneObject("Factory").Add<TaskFactory>();
        ITask[] tasks =
        [
            factory.FromEnumerableAction(EnumerableAction.Serialize([Work("first"), Work("never begun")])),
            factory.FromEnumerableAction(EnumerableAction.Parallelize([Work("left"), Work("right")])),
        ];
        foreach (var task in tasks) task.Start().Cancel(ending => _heard.Add($"{ending}"));
        _host.Frames(2);
        // The callback comes before the cleanup of the running steps. "never begun" is missing
        // because its iterator was not yet moved, while both parallel ones were.
        Assert.Equal("Cancelled, first, Cancelled, left, right", Heard);

        Func<IEnumerator> Work(string name)
        {
            return Run;

            IEnumerator Run()
            {
                try
                {
                    while (true) yield return null;
                }
                finally
                {
                    _heard.Add(name);
                }
            }
        }
    }

    [Fact]
    public void Step_sequences_run_again_and_combine()
    {
        var value = 0;
        // The outer delegate builds the steps anew for each run; a single shared iterator would be
        // used up after the first task. The 4 is the expected amount that progress is measured
        // against.
        var count = EnumerableAction.Create(() => EnumerableAction.FromActions([() => value++, () => value++]), () => value, 4, "count");
        var factory = new SceneObject("Factory").Add<TaskFactory>();
        var tasks = new[] { factory.FromEnumerableAction(count), factory.FromEnumerableAction(count) };
        foreach (var task in tasks)
        {
            task.Start();
            // The first task must be over before the second starts, or the two would mix their
            // increments.
            _host.Frames(3);
        }
        // Each task keeps the result from its own end. Read later, both would show 4.
        Assert.Equal([2, 4], tasks.Select(task => task.Result));
        // 5 / 4 = 1.25, so the estimate is not capped at 1.
        Assert.Equal(1.25f, count.EstimateProgress(5));

        Assert.Equal(4, CountSteps(EnumerableAction.Serialize([Yields("a", 1), Yields("b", 1), Yields("c", 1)])()));
        Assert.Equal("a b c", string.Join(' ', _heard));
        // "d" needs three moves to finish, so there are three rounds with one yield each, and the
        // closing call makes 4. Names appear as their iterators end: "e" in the first round, "f"
        // in the second, "d" in the third.
        Assert.Equal(4, CountSteps(EnumerableAction.Parallelize([Yields("d", 2), Yields("e", 0), Yields("f", 1)])()));
        Assert.Equal("a b c e f d", string.Join(' ', _heard));
    }

    [Fact]
    public void Routines_side_by_side_wait_for_what_they_ask_for()
    {
        var isRead = false;
        var side = new SceneObject("Side").Add<TaskFactory>();
        side.FromEnumerableAction(EnumerableAction.Parallelize([Reads, Yields("quick", 1)])).Start();
        _host.Frames(5);
        // "read" must not be here yet: the nested routine still waits, and taking it for a
        // one-frame pause would let Reads go on.
        Assert.Equal("quick", Heard);
        isRead = true;
        _host.Frames(3);
        Assert.Equal("quick, read, later", Heard);

        IEnumerator Reads()
        {
            yield return Reading();
            _heard.Add("read");
            yield return new WaitSeconds(0.02);
            _heard.Add("later");
        }

        IEnumerator Reading()
        {
            while (!isRead) yield return null;
        }
    }

    [Fact]
    public void Groups_and_queues_keep_their_order()
    {
        var queue = new SceneObject("Queue").Add<TaskQueue>();
        var order = new List<string>();
        var factory = new SceneObject("Factory").Add<TaskFactory>();
        ITask Note(string name, int frames) => factory.FromEnumerableAction(() => After(frames, () => order.Add(name)), name);
        queue.Enqueue(() => After(3, () => order.Add("first")));
        queue.Enqueue(() => order.Add("second"));
        queue.Enqueue(() => After(1, () => throw new InvalidOperationException("meant to fail")), "fails");
        // Holds only if "first" and "second" have run, the failing task added nothing, and "third"
        // still waits its turn. Otherwise the count would not be 2 at that moment.
        queue.FromPredicate(() => order.Count == 2).Done += _ => order.Add("found");
        queue.Enqueue(() => order.Add("third"));
        _host.Frames(10);
        Assert.Equal(["first", "second", "found", "third"], order);

        order.Clear();
        // Side by side the shorter one is noted first; in a row, further down, the given order
        // counts and the length does not.
        factory.Parallelize([Note("slow", 3), Note("quick", 1)]).Start(_ => order.Add("both"));
        _host.Frames(10);
        factory.Serialize([Note("slow", 3), Note("quick", 1)]).Start(_ => order.Add("row"));
        _host.Frames(10);
        Assert.Equal(["quick", "slow", "both", "slow", "quick", "row"], order);
    }

    [Fact]
    public void A_queue_goes_on_after_a_mistake_and_a_wait_in_vain()
    {
        var queue = new SceneObject("Queue").Add<TaskQueue>();
        queue.Enqueue(static () => { }).Start();
        queue.Parallelize(static () => false, 0.5f, "in vain").Done += ending => _heard.Add($"{ending}");
        // The count is still 1 inside the callback, so a task leaves the queue only after its Done
        // has been raised.
        queue.NullTask.Done += ending => _heard.Add($"{ending} {queue.Count}");
        _host.Frames(2);
        Assert.Equal(2, queue.Count);
        _host.Seconds(1);
        Assert.Equal("Timeout, Done 1", Heard);

        // From here on it tells in every frame that it has nothing to do, and makes no garbage.
        var idle = 0;
        queue.QueueEmpty += () => idle++;
        // Gives one-time allocations a chance to happen before the measurement starts.
        _host.Frames(30);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        _host.Frames(100);
        // 30 + 100 frames with one event each make 130.
        Assert.Equal((130, 0), (idle, GC.GetAllocatedBytesForCurrentThread() - bytes));
    }

    [Fact]
    public void Queue_and_dispatcher_go_on_after_their_object_slept()
    {
        var both = new SceneObject("Both");
        var (queue, dispatcher) = (both.Add<TaskQueue>(), both.Add<ComponentDispatcher>());
        queue.Enqueue(Yields("cut off", 50)).Done += ending => _heard.Add($"{ending}");
        queue.Enqueue(Yields("next", 1));
        _host.Frames(3);
        // Switching the object off cancels the running task, but the waiting one stays queued, and
        // what is posted meanwhile is kept until the object is active again.
        both.SetActive(false);
        dispatcher.Post(() => _heard.Add("posted"));
        _host.Frames(3);
        both.SetActive(true);
        _host.Frames(9);
        // Sorted, because the order between queue and dispatcher is not what is tested.
        Assert.Equal(["Cancelled", "next", "posted"], _heard.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void A_queue_can_be_emptied_within_one_call()
    {
        var queue = new SceneObject("Queue").Add<TaskQueue>(static q => q.autoStart = false);
        queue.QueueEmpty += () => _heard.Add("empty");
        queue.Enqueue(Yields("slow", 50));
        queue.Enqueue(EnumerableAction.Create(() => _heard.Add("next")));
        _host.Frames(2);
        // Without autoStart frames change nothing: both tasks still wait, and "empty" has not been
        // raised.
        Assert.Equal(2, queue.Count);
        queue.HandleAll();
        Assert.Equal(["slow", "next", "empty"], _heard);
    }

    /// <summary>
    /// With -1 there is no limit for a frame. With 1, "zero" runs in frame 0, the throwing action
    /// uses up frame 1, "one" follows in frame 2 and "three" three frames later in 5. With 0
    /// nothing runs.
    /// </summary>
    [Theory]
    [InlineData(-1, "0 zero, 0 one, 2 three")]
    [InlineData(1, "0 zero, 2 one, 5 three")]
    [InlineData(0, "")]
    public void Posted_actions_run_some_frames_later(int perFrame, string expected)
    {
        var dispatcher = new SceneObject("Dispatcher").Add<ComponentDispatcher>(d => d.actionsPerIteration = perFrame);
        var frame = 0;
        void Post(string name, int delay) => dispatcher.Post(() => _heard.Add($"{frame} {name}"), delay);
        Post("zero", 0);
        dispatcher.Post(() => throw new InvalidOperationException("meant to fail"));
        Post("one", 1);
        Post("three", 3);
        // The counter goes up after the frame has run, so actions of the first frame note 0.
        for (; frame < 9; frame++) _host.Frames(1);
        Assert.Equal(expected, Heard);
    }

    private static IEnumerator After(int frames, Action action, object? wait = null)
    {
        if (wait is not null) yield return wait;
        for (var i = 0; i < frames; i++) yield return null;
        action();
    }

    private Func<IEnumerator> Yields(string name, int count)
    {
        // Hands out the method itself, so each call of the result starts a fresh iterator.
        return Run;

        IEnumerator Run()
        {
            for (var i = 0; i < count; i++) yield return null;
            _heard.Add(name);
        }
    }

    private static int CountSteps(IEnumerator steps)
    {
        // Starts at 1 to count the last MoveNext, which returns false.
        var count = 1;
        while (steps.MoveNext()) count++;
        return count;
    }
}

/*
 * Checks how the application starts and how its tasks, queues and groups end and keep their order.
 * The start test registers recipes and scenes, loads the start scene and reads the order from the
 * list that the Stage modules share. The task tests feed iterators, such as those of Steps and
 * After, to a factory or queue and advance the host's frames or seconds until the ending is
 * reported. Routines that throw do so on purpose, because a failure has to end in a report and
 * must not stop what follows.
 */
using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class ApplicationTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_application_starts_in_stages_and_enters_its_opening_scene()
    {
        // The list is static and outlives a test, so it is emptied first.
        Stage.Order.Clear();
        Recipes.Register("Framework/Zelvora_Application", () =>
        {
            var root = new SceneObject("Application");
            root.Add<GameApplication>();
            // Added out of order, so that the expected order can come only from loadingStage: -3,
            // 0, 7. The cast on the first arm gives the switch its common type.
            foreach (var (name, stage) in new[] { ("late", 7), ("early", -3), ("middle", 0) })
                _ = name switch
                {
                    "late" => (Stage)new SceneObject(name, root).Add<LateStage>(s => s.loadingStage = stage),
                    "early" => new SceneObject(name, root).Add<EarlyStage>(s => s.loadingStage = stage),
                    _ => new SceneObject(name, root).Add<MiddleStage>(s => s.loadingStage = stage),
                };
            return root;
        });
        SceneHost.Register("Start", () =>
        {
            var root = new SceneObject("Start");
            root.Add<GameInitializer>().openingScene = "Opening";
            root.Add<Slow>().frames = 2;
            root.Add<Slow>().frames = 5;
        });
        SceneHost.Register("Opening", () => _ = new SceneObject("Opened"));
        SceneHost.Load("Start");

        Assert.True(_host.Until(() => SceneObject.Find("Opened") is not null, 2));
        Assert.Equal("early inits, middle inits, late inits, late starts", string.Join(", ", Stage.Order));
        Assert.True(Alive(GameApplication.Instance));
        // Players' consoles stay quiet.
        Assert.Equal(LogLevel.Warning, Log.Least);
    }

    /// <summary>
    /// Kinds 1 and 4 throw, the latter inside a nested routine; 2 and 5 run past the half second, 3
    /// and 6 are cancelled, and 5 and 6 sit in a nested wait of 1000 seconds. Kind 7 destroys the
    /// factory and 8 switches it off before the start.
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
        if (kind is 3 or 6) task.Cancel();
        if (kind == 7) SceneObject.Destroy(factory.Object);
        _host.Seconds(2);
        // In kind 8 the iterator's body never begins, so its finally block has nothing to run.
        Assert.Equal(kind != 8, isCleanedUp);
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
        // With game time standing still, only a clock that ignores the scale can reach the
        // timeout.
        Engine.Time.Scale = 0;
        factory.FromAsyncOperation(new WaitUntil(() => false)).Start(e => ending = e, timeout: 0.5f);
        _host.Seconds(1);
        Assert.Equal(TaskEnding.Timeout, ending);
    }

    [Fact]
    public void A_start_component_that_fails_counts_as_failed()
    {
        var start = new SceneObject("Start");
        // Slow has 0 frames and would report success; Broken throws in Init. The runner must
        // report once, with false, rather than once per component.
        IApplicationPreInit[] components = [start.Add<Slow>(), start.Add<Broken>()];
        var results = new List<bool>();
        new ServiceInitializer().Run(components, results.Add);
        _host.Frames(3);
        Assert.Equal([false], results);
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
        // The failing entry adds no name and does not stop the queue. The count is therefore still
        // 2 when the predicate's turn comes; had "third" run before it, the predicate could not
        // become true.
        queue.Enqueue(() => After(1, () => throw new InvalidOperationException("meant to fail")), "fails");
        queue.FromPredicate(() => order.Count == 2).Done += _ => order.Add("found");
        queue.Enqueue(() => order.Add("third"));
        _host.Frames(10);
        Assert.Equal(["first", "second", "found", "third"], order);

        order.Clear();
        // Side by side, the one-frame task ends before the three-frame one; in a row, the slow one
        // is first because it is listed first.
        factory.Parallelize([Note("slow", 3), Note("quick", 1)]).Start(_ => order.Add("both"));
        _host.Frames(10);
        factory.Serialize([Note("slow", 3), Note("quick", 1)]).Start(_ => order.Add("row"));
        _host.Frames(10);
        Assert.Equal(["quick", "slow", "both", "slow", "quick", "row"], order);
    }

    /// <summary>
    /// As an iterator it runs nothing when called, so an action that throws fails inside the
    /// routine that plays it, not at the caller.
    /// </summary>
    private static IEnumerator After(int frames, Action action, object? wait = null)
    {
        if (wait is not null) yield return wait;
        for (var i = 0; i < frames; i++) yield return null;
        action();
    }

    private sealed class Slow : Component, IApplicationPreInit
    {
        [Setting] public int frames;

        public event Action<bool>? Done;

        public void Init() => StartRoutine(After(frames, () => Done!(true)));
    }

    private sealed class Broken : Component, IApplicationPreInit
    {
        public event Action<bool> Done { add { } remove { } }

        public void Init() => throw new InvalidOperationException("meant to fail");
    }

    private abstract class Stage : Module
    {
        public static readonly List<string> Order = [];

        protected override IEnumerator ModuleInitializer()
        {
            yield return null;
            Order.Add($"{Name} inits");
        }
    }

    private sealed class EarlyStage : Stage;

    private sealed class MiddleStage : Stage;

    private sealed class LateStage : Stage
    {
        public override void StartModule()
        {
            Order.Add("late starts");
            // No ContextRoot is part of this application, so the last stage sets the flag itself.
            GameApplication.Instance!.ContextServicesInitDone = true;
        }
    }
}

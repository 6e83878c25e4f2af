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
        Stage.Order.Clear();
        Recipes.Register("Framework/Zelvora_Application", () =>
        {
            var root = new SceneObject("Application");
            root.Add<GameApplication>();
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
    }

    [Theory]
    [InlineData(0, "Done 1")]
    [InlineData(1, "Exception 1")]
    [InlineData(2, "Timeout 1")]
    [InlineData(3, "Cancelled 1")]
    public void A_task_reports_once_how_it_ended(int kind, string expected)
    {
        var factory = new SceneObject("Factory").Add<TaskFactory>();
        var reports = new List<TaskEnding>();
        var task = factory.FromRoutine(() => Steps(kind), "steps");
        task.Start(reports.Add, timeout: 0.5f);
        if (kind == 3) task.Cancel();
        _host.Seconds(2);
        Assert.Equal(expected, $"{reports[0]} {reports.Count}");
        Assert.Equal(TaskState.Done, task.State);
    }

    private static IEnumerator Steps(int kind)
    {
        yield return null;
        if (kind == 1) throw new InvalidOperationException("meant to fail");
        while (kind > 0) yield return null;
    }

    [Fact]
    public void Groups_and_queues_keep_their_order()
    {
        var queue = new SceneObject("Queue").Add<TaskQueue>();
        var order = new List<string>();
        var factory = new SceneObject("Factory").Add<TaskFactory>();
        ITask Note(string name, int frames) => factory.FromRoutine(() => After(frames, () => order.Add(name)), name);
        queue.Enqueue(() => After(3, () => order.Add("first")));
        queue.Enqueue(() => order.Add("second"));
        queue.Enqueue(() => After(1, () => throw new InvalidOperationException("meant to fail")), "fails");
        queue.Enqueue(() => order.Add("third"));
        _host.Frames(10);
        Assert.Equal(["first", "second", "third"], order);

        order.Clear();
        factory.Parallelize([Note("slow", 3), Note("quick", 1)]).Start(_ => order.Add("both"));
        _host.Frames(10);
        factory.Serialize([Note("slow", 3), Note("quick", 1)]).Start(_ => order.Add("row"));
        _host.Frames(10);
        Assert.Equal(["quick", "slow", "both", "slow", "quick", "row"], order);
    }

    private static IEnumerator After(int frames, Action action)
    {
        for (var i = 0; i < frames; i++) yield return null;
        action();
    }

    private sealed class Slow : Component, IApplicationPreInit
    {
        [Setting] public int frames;

        public event Action<bool>? Done;

        public void Init() => StartRoutine(After(frames, () => Done!(true)));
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
            GameApplication.Instance!.ContextServicesInitDone = true;
        }
    }
}

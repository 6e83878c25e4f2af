using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class TaskToolTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly List<string> _done = [];

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Step_sequences_run_again_and_combine()
    {
        var value = 0;
        var count = EnumerableAction.Create(() => EnumerableAction.FromActions([() => value++, () => value++]), () => value, 4, "count");
        var factory = new SceneObject("Factory").Add<TaskFactory>();
        var tasks = new[] { factory.FromEnumerableAction(count), factory.FromEnumerableAction(count) };
        foreach (var task in tasks)
        {
            task.Start();
            _host.Frames(3);
        }
        Assert.Equal([2, 4], tasks.Select(task => task.Result));
        Assert.Equal(1.25f, count.EstimateProgress(5));

        Assert.Equal(4, Steps(EnumerableAction.Serialize([Yields("a", 1), Yields("b", 1), Yields("c", 1)])()));
        Assert.Equal("a b c", string.Join(' ', _done));
        Assert.Equal(4, Steps(EnumerableAction.Parallelize([Yields("d", 2), Yields("e", 0), Yields("f", 1)])()));
        Assert.Equal("a b c e f d", string.Join(' ', _done));
    }

    [Fact]
    public void A_queue_can_be_emptied_within_one_call()
    {
        var queue = new SceneObject("Queue").Add<TaskQueue>(static q => q.autoStart = false);
        queue.QueueEmpty += () => _done.Add("empty");
        queue.Enqueue(Yields("slow", 50));
        queue.Enqueue(EnumerableAction.Create(() => _done.Add("next")));
        _host.Frames(2);
        Assert.Equal(2, queue.Count);
        queue.HandleAll();
        Assert.Equal(["slow", "next", "empty"], _done);
    }

    [Fact]
    public void Announced_services_get_their_providers_once()
    {
        var resolver = new ServiceResolver(new SceneObject("Factory").Add<TaskFactory>(), 0);
        Assert.Equal(2, resolver.AddServices([typeof(IOne), typeof(ITwo), typeof(string), typeof(IOne)]));
        Assert.False(resolver.AddService(typeof(string)));
        Assert.Equal(1, resolver.AddProviders([new Both()]));
        resolver.StartProviders();
        Assert.Same(resolver.Get<IOne>(), resolver.Get<ITwo>());
        Assert.Equal(1, ((Both)resolver.ActiveProviders.Single()).Preparations);
    }

    [Fact]
    public void Log_lines_pass_by_severity_and_go_to_the_provider()
    {
        var lines = new Lines();
        CoreLogger.Provider = lines;
        var module = CoreLogger.RegisterModule("Cakes", (int)Severity.Warning);
        CoreLogger.LogInfo("not switched on");
        CoreLogger.Enabled = true;
        CoreLogger.LogInfo("info");
        CoreLogger.LogNotice(module, "below the threshold");
        CoreLogger.Log(599, module, "warning");
        CoreLogger.Log(650, "Nobody", "error");
        CoreLogger.LogTrace(module, "trace");
        Assert.Equal("Default:info Cakes:warning Nobody:error Cakes:trace", string.Join(' ', lines.Written));
        Assert.Equal(7, lines.Readings);
        Assert.Equal((Severity.Notice, Severity.Trace), (Severity.ParseSeverity("Notice"), Severity.ParseSeverity("notice")));
    }

    private Func<IEnumerator> Yields(string name, int count)
    {
        return Run;

        IEnumerator Run()
        {
            for (var i = 0; i < count; i++) yield return null;
            _done.Add(name);
        }
    }

    private static int Steps(IEnumerator steps)
    {
        var count = 1;
        while (steps.MoveNext()) count++;
        return count;
    }

    private interface IOne : IService;

    private interface ITwo : IService;

    private sealed class Both : IOne, ITwo
    {
        public int Preparations { get; private set; }

        public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(() => EnumerableAction.WrapAction(() => Preparations++));
    }

    private sealed class Lines : ILoggerProvider
    {
        public List<string> Written { get; } = [];

        public Action<string, string> LogTrace => Writer;
        public Action<string, string> LogInfo => Writer;
        public Action<string, string> LogDebug => Writer;
        public Action<string, string> LogNotice => Writer;
        public Action<string, string> LogWarning => Writer;
        public Action<string, string> LogError => Writer;
        public Action<string, string> LogCritical => Writer;

        public int Readings { get; private set; }

        private Action<string, string> Writer
        {
            get
            {
                Readings++;
                return Write;
            }
        }

        private void Write(string module, string message) => Written.Add($"{module}:{message}");
    }
}

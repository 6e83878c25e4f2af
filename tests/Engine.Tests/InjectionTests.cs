namespace Engine.Tests;

public sealed class InjectionTests
{
    private readonly Context _first = new();
    private readonly Context _second;

    public InjectionTests() => _second = new Context(_first);

    [Fact]
    public void A_singleton_is_one_instance_per_binding_and_circles_work()
    {
        _first.CrossContextBinder.Bind<Bell>().ToSingleton();
        _first.CrossContextBinder.Bind<Tower>().ToSingleton();
        _second.InjectionBinder.Bind<IBell>().To<Bell>().ToSingleton();

        var tower = _first.InjectionBinder.GetInstance<Tower>();
        Assert.Same(tower, _second.InjectionBinder.GetInstance<Tower>());
        Assert.Same(tower, tower.Bell.Tower);
        Assert.Equal("ding", tower.Sound);
        Assert.NotSame(tower.Bell, _second.InjectionBinder.GetInstance<IBell>());

        _first.InjectionBinder.Bind("both", typeof(IBell), typeof(Bell)).To<Bell>().ToSingleton();
        Assert.Same(_first.InjectionBinder.GetInstance<IBell>("both"), _first.InjectionBinder.GetInstance<Bell>("both"));
    }

    [Fact]
    public void A_missing_binding_names_both_sides()
    {
        _first.InjectionBinder.Bind<Tower>().ToSingleton();
        // Also the second one who asks hears what is missing, and gets no tower without a bell.
        for (var i = 0; i < 2; i++)
        {
            var error = Assert.Throws<InjectionException>(() => _first.InjectionBinder.GetInstance<Tower>());
            Assert.Contains("Tower", error.Message);
            Assert.Contains("Bell", error.Message);
        }
    }

    [Fact]
    public void Listeners_hear_a_snapshot_and_may_dispatch_again()
    {
        var signal = new Signal<int>();
        var heard = new List<string>();
        void Second(int n) => heard.Add($"second {n}");
        void First(int n)
        {
            heard.Add($"first {n}");
            signal.RemoveListener(Second);
            if (n == 1) signal.Dispatch(2);
        }
        signal.AddListener(First);
        signal.AddListener(First);
        signal.AddListener(Second);
        signal.AddOnce(n => heard.Add($"once {n}"));
        signal.Dispatch(1);
        Assert.Equal(["first 1", "first 2", "second 1", "once 1"], heard);
    }

    [Fact]
    public void Commands_run_in_sequence_and_once_with_the_signals_values()
    {
        _first.InjectionBinder.Bind<List<string>>().ToValue(new List<string>());
        var log = _first.InjectionBinder.GetInstance<List<string>>();
        _first.CommandBinder.Bind<Ring>().To<Holding>().To<Following>().InSequence().Once();
        var ring = _first.InjectionBinder.GetInstance<Ring>();
        ring.Dispatch("noon");
        Assert.Equal(["holding noon"], log);
        Holding.Last!.Release();
        Assert.Equal(["holding noon", "following"], log);
        ring.Dispatch("night");
        Assert.Equal(2, log.Count);
    }

    private interface IBell;

    private sealed class Bell : IBell
    {
        [Inject] public Tower Tower = null!;
    }

    private sealed class Tower
    {
        [Inject] public Bell Bell { get; private set; } = null!;

        public string Sound = "";

        [PostConstruct]
        public void Init() => Sound = Bell is null ? "" : "ding";
    }

    private sealed class Ring : Signal<string>;

    private sealed class Holding : Command
    {
        public static Holding? Last;

        [Inject] public string When = "";
        [Inject] public List<string> Log = null!;

        public override void Execute()
        {
            Last = this;
            Retain();
            Log.Add($"holding {When}");
        }
    }

    private sealed class Following : Command
    {
        [Inject] public List<string> Log = null!;

        public override void Execute() => Log.Add("following");
    }
}

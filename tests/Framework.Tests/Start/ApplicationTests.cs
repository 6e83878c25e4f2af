/*
 * Follows the start of the application: the components of the start scene run first, modules are
 * initialised stage by stage and then started, and finally the opening scene is entered. The first
 * test goes through this whole path with modules that write down when they finish, while the
 * second runs ServiceInitializer alone on a component that throws. Completion order is kept in a
 * static list, which has to be emptied before use.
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
        // The list is static and would keep entries from an earlier run in the same process.
        Stage.Order.Clear();
        Recipes.Register("Framework/Zelvora_Application", () =>
        {
            var root = new SceneObject("Application");
            root.Add<GameApplication>();
            // Deliberately not in the order of the stages. Sorted by number they are -3, 0 and 7,
            // so only loadingStage can give the expected early, middle, late.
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
            // Two components that need different numbers of frames, so the start has to wait for
            // the slower one.
            root.Add<Slow>().frames = 2;
            root.Add<Slow>().frames = 5;
        });
        SceneHost.Register("Opening", () => _ = new SceneObject("Opened"));
        // Somebody's mistake keeps nobody from playing.
        GameApplication.InitDone += static () => throw new InvalidOperationException("meant to fail");
        // Loaded last, because the recipe, the scenes and the handler must be in place when the
        // start begins.
        SceneHost.Load("Start");

        Assert.True(_host.Until(() => SceneObject.Find("Opened") is not null, 2));
        // "late starts" comes after every "inits", so no module is started before all of them are
        // initialised.
        Assert.Equal("early inits, middle inits, late inits, late starts", string.Join(", ", Stage.Order));
        Assert.True(Alive(GameApplication.Instance));
        // Players' consoles stay quiet.
        Assert.Equal(LogLevel.Warning, Log.Least);
    }

    [Fact]
    public void A_start_component_that_fails_counts_as_failed()
    {
        var start = new SceneObject("Start");
        // The first has no frames to wait for and succeeds, while the second throws in Init.
        // Exactly one result is expected, and one failure makes it false.
        IApplicationPreInit[] components = [start.Add<Slow>(), start.Add<Broken>()];
        var results = new List<bool>();
        new ServiceInitializer().Run(components, results.Add);
        _host.Frames(3);
        Assert.Equal([false], results);
    }

    private sealed class Slow : Component, IApplicationPreInit
    {
        /// <summary>
        /// The number of frames to let pass before reporting success; 0 reports without waiting for
        /// one.
        /// </summary>
        [Setting] public int frames;

        public event Action<bool>? Done;

        public void Init() => StartRoutine(Work());

        private IEnumerator Work()
        {
            for (var i = 0; i < frames; i++) yield return null;
            // Throws if nobody has subscribed, so whoever calls Init must attach to the event
            // first.
            Done!(true);
        }
    }

    private sealed class Broken : Component, IApplicationPreInit
    {
        /// <summary>
        /// Keeps no subscribers, so it can't report anything. The exception from Init is the only
        /// sign of failure.
        /// </summary>
        public event Action<bool> Done { add { } remove { } }

        public void Init() => throw new InvalidOperationException("meant to fail");
    }

    private abstract class Stage : Module
    {
        public static readonly List<string> Order = [];

        /// <summary>
        /// The name is added after a frame has passed, so the list shows when an initialiser
        /// finished and not when it was begun.
        /// </summary>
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
            // This application consists of GameApplication and three stages, with nothing that
            // sets up context services, so the stage raises the flag itself.
            GameApplication.Instance!.ContextServicesInitDone = true;
        }
    }
}

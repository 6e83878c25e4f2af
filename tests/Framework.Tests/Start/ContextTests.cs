/*
 * Tests the contexts: what is bound in them, how signals reach commands and views, and how scenes,
 * panels and the back key take part. The constructor writes a packaged configuration with good and
 * bad bindings, turns it into a database and starts the host on it. Most tests then call Start,
 * which registers the templates and scenes and waits until the opening scene is there. From that
 * point they take instances from the main or the game context and check what happens. A few tests
 * need no application and build their signals or contexts by hand.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Platform;
using Zelvora.Scenes;

namespace Zelvora.Tests;

public sealed class ContextTests : IDisposable
{
    /// <summary>
    /// A folder of its own for each test, made before the host and deleted after it.
    /// </summary>
    private readonly DirectoryInfo _packaged = Directory.CreateTempSubdirectory("packaged-");
    private readonly HeadlessHost _host;

    /// <summary>
    /// The order matters: the JSON files are the source of the database, and the host is given the
    /// folder only when both exist.
    /// </summary>
    public ContextTests()
    {
        File.WriteAllText(Path.Combine(_packaged.FullName, "tables.json"), """{"version": 1, "configurations": ["sdk"], "shared": []}""");
        // Four cases: a class from the test assembly, an entry without a target, a valid binding
        // and one with an unknown option. Only the valid one may take effect.
        File.WriteAllText(Path.Combine(_packaged.FullName, "sdk_config.json"),
            """
            [{"id": "Bindings", "bindings": [
                {"Bind": "Zelvora.Platform.ICrashTools", "To": "Zelvora.Tests.ContextTests+Intruder"}, {"Bind": "Nonsense"},
                {"Bind": "Zelvora.Kernel.IAppInfo", "To": "Zelvora.Kernel.AppInfoService", "Options": ["Shared"]},
                {"Bind": "Zelvora.Kernel.IShareService", "To": "Zelvora.Kernel.ShareService", "Options": ["Unheard of"]}]}]
            """);
        ShippedDatabase.Make(_packaged.FullName, Path.Combine(_packaged.FullName, "DB", "game.db"));
        _host = new HeadlessHost(new HostSettings { PackagedFolder = _packaged.FullName });
    }

    /// <summary>
    /// The host is disposed before the folder it was given is deleted.
    /// </summary>
    public void Dispose()
    {
        _host.Dispose();
        _packaged.Delete(recursive: true);
    }

    [Fact]
    public void A_dialogs_button_sends_its_signal()
    {
        var signal = new Signal<int>();
        var heard = new List<int>();
        signal.AddListener(heard.Add);
        new SignalDialogButtonData("Seven", signal, 7).Dispatch();
        // Without a signal there is nothing to send, and dispatching must do no harm.
        new SignalDialogButtonData().Dispatch();
        Assert.Equal([7], heard);
    }

    /// <summary>The first scene is told once, and the contexts know which scene runs.</summary>
    [Fact]
    public void Scenes_tell_the_contexts_when_they_start()
    {
        FrameworkTemplates.Register();
        Recipes.Register("Framework/Config/connection", static () => new TextResource("""{"syncType": "Off"}"""u8.ToArray()));
        Recipes.Register("LumoMainController", static () => new SceneObject("Main controller"));
        // The local application is a copy of the framework's with a SceneManager added, so that
        // the later switch to "Two" goes through it.
        Recipes.Register("LocalFramework/Zelvora_Application", static () =>
            SceneObject.Instantiate(Resources.Load<SceneObject>("Framework/Zelvora_Application")!).Add<SceneManager>().Object);
        SceneHost.Register("Start", static () => new SceneObject("Start").Add<GameInitializer>().openingScene = "One");
        foreach (var name in new[] { "One", "Two" }) SceneHost.Register(name, () => new SceneObject(name).Add<SceneController>().Object.Add<SceneContextBridge>());
        var log = new Lines();
        // Installed only when initialisation is done, because the start leaves the least level at
        // Warning and would hide the informational line this test looks for.
        GameApplication.InitDone += () => (Log.Handler, Log.Least) = (log, LogLevel.Info);
        SceneHost.Load("Start");
        Assert.True(_host.Until(static () => SceneObject.Find("One") is not null, 2));
        // Gives the scene time to start and to pass its name on to the contexts.
        _host.Frames(5);
        var binder = ContextRoot.Current!.MainContext.InjectionBinder;
        Assert.Equal("One", binder.GetInstance<GameStateModel>().CurrentSceneName);
        GameApplication.Instance!.SceneManager.SwitchScene("Two");
        _host.Seconds(1);
        Assert.Equal("Two", binder.GetInstance<GameStateModel>().CurrentSceneName);
        // Sent a second time by hand. The command must not run again, so the log holds one line
        // and it names "One".
        binder.GetInstance<FirstSceneLoadedSignal>().Dispatch("Two");
        Assert.Equal("FirstSceneLoadedCommand: FirstSceneLoadedCommand - Scene name :One", Assert.Single(log.Heard, static line => line.Contains("Scene name :")));
    }

    [Fact]
    public void A_panel_that_goes_while_it_is_open_gives_the_interface_back()
    {
        Start();
        // True asks for the interface to be hidden and false gives it back, one entry for each
        // signal.
        var hidden = new List<bool>();
        ContextRoot.Current!.MainContext.InjectionBinder.GetInstance<InnerPopUpHideHudElementsSignal>().AddListener(hidden.Add);
        InnerPopUpOpenClose open = MakePanel(), closed = MakePanel();
        open.OpenPanel();
        closed.OpenPanel();
        closed.ClosePanel();
        // This panel has already been closed, so destroying it must not send false again.
        SceneObject.DestroyNow(closed.Object);
        Assert.Equal([true, true, false], hidden);
        // This one is still open, so its destruction has to send the missing false.
        SceneObject.DestroyNow(open.Object);
        Assert.Equal([true, true, false, false], hidden);
        static InnerPopUpOpenClose MakePanel() => new SceneObject("Panel").Add<InnerPopUpOpenClose>(static p => p.hideHudElements = true);
    }

    [Fact]
    public void The_start_commands_run_once_and_views_join_their_context()
    {
        Start();
        Assert.NotNull(SceneObject.Find("Main controller"));
        // A second run of the start commands would count another launch.
        Assert.Equal(1, Preferences.GetInt("TimesLaunched"));
        var binder = ContextRoot.Current!.GameRoot.Context.InjectionBinder;
        // The configuration names Intruder for this interface, but the built-in default stays in
        // place.
        Assert.IsType<NullPublishingCrashTools>(binder.GetInstance<ICrashTools>());
        // The class named in the data is a real one, but the unknown option makes the whole
        // binding invalid, so the default remains.
        Assert.IsType<NullShareServiceProvider>(binder.GetInstance<IShareService>());
        Assert.IsType<AppInfoService>(binder.GetInstance<IAppInfo>());
        // The accepted binding isn't a singleton, so each request gives a new object.
        Assert.NotSame(binder.GetInstance<IAppInfo>(), binder.GetInstance<IAppInfo>());

        var view = SceneObject.FindFirst<Listening>()!;
        var called = ContextRoot.Current!.GameRoot.Context.InjectionBinder.GetInstance<Called>();
        called.Dispatch("hello");
        _host.Back();
        // Destruction takes effect with the next frame. After that neither the signal nor the back
        // key may reach the view, though its list can still be read.
        SceneObject.Destroy(view);
        _host.Frames(1);
        called.Dispatch("nobody");
        _host.Back();
        Assert.Equal(["hello", "back"], view.Heard);
    }

    /// <summary>
    /// With no taker all are asked, and "b" was added twice, so it is asked twice. With "b" as
    /// taker the newest, "c", declines, and the first "b" ends the round.
    /// </summary>
    [Theory]
    [InlineData("", "c b b a")]
    [InlineData("b", "c b")]
    public void The_back_key_asks_the_newest_first_until_one_takes_it(string taker, string expected)
    {
        Start();
        var service = ContextRoot.Current!.MainContext.InjectionBinder.GetInstance<IBackButtonService>();
        var heard = new List<string>();
        var listeners = "abc".ToDictionary(static name => name, name => new Asked($"{name}", heard, taker));
        // The question mark has no listener, so null is added there and has to be tolerated.
        foreach (var name in "abb?c") service.AddListener(listeners.GetValueOrDefault(name)!);
        _host.Back();
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void Every_signal_is_bound_and_whatever_is_bound_can_be_made()
    {
        Start();
        var (main, game) = (ContextRoot.Current!.MainContext.InjectionBinder, ContextRoot.Current.GameRoot.Context.InjectionBinder);
        var faults = new List<string>();
        foreach (var type in typeof(MainContext).Assembly.GetTypes().Where(static t => !t.ContainsGenericParameters))
        {
            // An unbound type is a fault only if it is a public, concrete signal. Other unbound
            // types are passed over.
            if (main.GetBinding(type) is null)
            {
                if (type is { IsAbstract: false, IsPublic: true } && type.IsSubclassOf(typeof(BaseSignal))) faults.Add($"{type.Name} is not bound");
                continue;
            }
            try
            {
                // Making the instance also resolves what it depends on. Failures are collected so
                // that one run names them all.
                main.GetInstance(type);
            }
            catch (InjectionException e)
            {
                faults.Add(e.Message);
            }
        }
        Assert.Equal("", string.Join("\n", faults));
        // Each context has a start signal of its own, so starting one doesn't start the other.
        Assert.NotSame(main.GetInstance<StartSignal>(), game.GetInstance<StartSignal>());
        // Interface and class lead to different objects here, while for the synchronisation below
        // both lead to the same one.
        Assert.NotSame(main.GetInstance<IAnalyticsService>(), main.GetInstance<AnalyticsService>());
        Assert.Same(main.GetInstance<ISyncService>(), main.GetInstance<ModelSyncService>());
        Assert.IsType<SocialService>(main.GetInstance<ISocialService>());
    }

    [Fact]
    public void The_game_context_takes_over_a_signal_and_leaves_its_earlier_commands_behind()
    {
        var main = new Context();
        main.Share<Called>();
        // Bound before the game context exists. It must not run once the game has taken over the
        // signal.
        main.CommandBinder.Bind<Called>().To<First>();
        var game = new Context(main);
        game.InjectionBinder.ReBind<Called>().ToSingleton();
        // Once holds for the signal's whole binding and not just for the command before it: "one"
        // runs Second and Third, and "two" runs neither.
        game.CommandBinder.SafeBind<Called>().To<Second>().Once();
        game.CommandBinder.SafeBind<Called>().To<Third>();
        Told.Clear();
        // Taken from the main context, yet the commands bound in the game context are the ones
        // that run.
        main.InjectionBinder.GetInstance<Called>().Dispatch("one");
        main.InjectionBinder.GetInstance<Called>().Dispatch("two");
        Assert.Equal(["Second one", "Third one"], Told);
    }

    /// <summary>
    /// Static because the binder creates the commands and the test has no hold on them. It is
    /// cleared before the signals are sent.
    /// </summary>
    private static readonly List<string> Told = [];

    /// <summary>
    /// The text arrives through the constructor and is the value the signal was dispatched with.
    /// </summary>
    private abstract class Telling(string text) : Command
    {
        public override void Execute() => Told.Add($"{GetType().Name} {text}");
    }

    private sealed class First(string text) : Telling(text);

    private sealed class Second(string text) : Telling(text);

    private sealed class Third(string text) : Telling(text);

    /// <summary>
    /// Brings up the whole application with synchronisation off and returns once the opening scene
    /// is there, at most two seconds of game time later. Tests that use ContextRoot.Current must
    /// call it first.
    /// </summary>
    private void Start()
    {
        FrameworkTemplates.Register();
        Recipes.Register("Framework/Config/connection", static () => new TextResource("""{"syncType": "Off"}"""u8.ToArray()));
        Recipes.Register("LumoMainController", () => new SceneObject("Main controller"));
        SceneHost.Register("Start", () => new SceneObject("Start").Add<GameInitializer>().openingScene = "Opening");
        SceneHost.Register("Opening", () => new SceneObject("Shown").Add<Listening>());
        // Registered before the scene is loaded, so that the game context has the signal when the
        // view asks for it.
        ContextBindings.AddToGame(context => context.InjectionBinder.Bind<Called>().ToSingleton());
        SceneHost.Load("Start");
        Assert.True(_host.Until(() => SceneObject.Find("Shown") is not null, 2));
    }

    /// <summary>Data must not choose which classes run.</summary>
    public sealed class Intruder : ICrashTools
    {
        public void AddBreadCrumb(string crumb) { }

        public void ClearAllBreadCrumbs() { }
    }

    /// <summary>
    /// Keeps each log message in memory, and exceptions as their full text, so that a test can
    /// search them.
    /// </summary>
    private sealed class Lines : ILogHandler
    {
        public List<string> Heard { get; } = [];

        public void Write(LogLevel level, string message, object? context) => Heard.Add(message);

        public void LogException(Exception exception, object? context) => Heard.Add($"{exception}");
    }

    private sealed class Called : Signal<string>;

    private sealed class Asked(string name, List<string> heard, string taker) : IBackButtonListener
    {
        public bool HandleBackButtonPress()
        {
            // Noted before answering, so the list also shows those who were asked and declined.
            heard.Add(name);
            return name == taker;
        }
    }

    /// <summary>
    /// A view that hears a signal and the back key. Both are registered through Listen, which ties
    /// them to the life of the view, so the view has no clean-up code of its own.
    /// </summary>
    private sealed class Listening : GameView, IBackButtonListener
    {
        public readonly List<string> Heard = [];

        [Inject] public Called called = null!;
        [Inject] public IBackButtonService backButton = null!;

        protected override void AddListeners()
        {
            Listen(called, Heard.Add);
            Listen(this);
        }

        public void SubscribeToBackButtonEvent() => backButton.AddListener(this);

        public void UnSubscribeFromBackButtonEvent() => backButton.RemoveListener(this);

        public bool HandleBackButtonPress()
        {
            Heard.Add("back");
            // Takes the key, so listeners added earlier are not asked.
            return true;
        }
    }
}

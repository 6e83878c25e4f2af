/*
 * Checks how modules and services are prepared, found and started, together with tasks, the
 * dispatcher and the task queue on which that work rests. MakeModules builds a container around
 * one module, and Hear notes how a request was answered, so most tests compare the text gathered
 * in _heard. Cake and Nobody play modules that can be prepared or not, Baker and Apprentice play
 * service providers. One test builds a whole application from a recipe and uses its services.
 */
using System.Collections;
using System.Text;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class KernelTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly List<string> _heard = [];

    public void Dispose() => _host.Dispose();

    private string Heard => string.Join(", ", _heard);

    /// <summary>
    /// Both requests share one preparation and get one answer each. A module that failed is never
    /// started, so stopping it later adds nothing either.
    /// </summary>
    [Theory]
    [InlineData(false, "Done Cake, Done Cake, starts")]
    [InlineData(true, "Exception none, Exception none")]
    public void A_module_is_prepared_once_when_somebody_asks_for_it(bool fails, string expected)
    {
        var modules = MakeModules<Cake>(cake => (cake.heard, cake.fails) = (_heard, fails));
        Assert.Null(modules.Get<Nobody>());
        modules.Get<Cake>(Hear);
        modules.Get<Cake>(Hear);
        // Preparation has begun but needs a frame, and the call without a callback returns null
        // and does not wait for it.
        Assert.Null(modules.Get<Cake>());
        _host.Frames(3);
        modules.Start();
        Assert.Equal(expected, Heard);
        Assert.Equal(fails, modules.Get<Cake>() is null);
        modules.Stop();
        // The second Stop must add nothing: "stops" and "ends" are expected once.
        modules.Stop();
        Assert.Equal(fails ? expected : $"{expected}, stops, ends", Heard);
    }

    [Fact]
    public void A_module_that_nobody_needed_before_the_start_is_prepared_and_started_on_the_spot()
    {
        var modules = MakeModules<Cake>(cake => cake.heard = _heard);
        modules.Start();
        // After Start the plain call finishes the preparation by itself, although Cake's
        // initializer yields and no frame is run.
        Assert.NotNull(modules.Get<Cake>());
        Assert.Equal("starts", Heard);

        modules = MakeModules<Cake>(cake => cake.heard = _heard);
        modules.Start();
        modules.Get<Cake>(Hear);
        _host.Frames(3);
        // With a callback the preparation takes frames, and the asker is answered before
        // StartModule runs.
        Assert.Equal("starts, Done Cake, starts", Heard);
    }

    [Fact]
    public void Whoever_asks_for_what_cannot_be_prepared_gets_an_answer()
    {
        MakeModules<Nobody>().Get<Nobody>(Hear);
        // The module before returns no initializer and this one throws while making it; both count
        // as Cancelled and not as Exception.
        MakeModules<Nobody>(static nobody => nobody.fails = true).Get<Nobody>(Hear);
        var resolver = new ServiceResolver(new SceneObject("Factory").Add<TaskFactory>(), 0);
        resolver.AddProvider<NullBackButtonService>(static () => throw new InvalidOperationException("meant to fail"));
        resolver.Get<IBackButtonService>(Hear);
        // No frame has run, so the three answers must come within the calls to Get.
        Assert.Equal("Cancelled none, Cancelled none, Cancelled none", Heard);
        Assert.Null(resolver.Get<IBackButtonService>());
    }

    [Fact]
    public void Providers_are_tried_in_their_order_and_once()
    {
        var resolver = new ServiceResolver(new SceneObject("Factory").Add<TaskFactory>(), 0);
        resolver.AddProvider(new Baker("later", _heard, 5));
        resolver.AddProvider(new Baker("sooner", _heard, 5), -1);
        // Registered by class, so "made", the next factory for a Baker, takes over this place and
        // comes before "last". "later" and "sooner" were added as objects and are not replaced.
        resolver.AddProvider(() => new Baker("replaced", _heard, 0));
        resolver.AddProvider(() => new Apprentice("last", _heard, 0));
        resolver.AddProvider(() => new Baker("made", _heard, 1));
        Assert.Null(resolver.Get<IDispatcher>());
        resolver.Get<IBaker>(Hear);
        // The three Bakers are asked once each and fail, and the first provider that succeeds ends
        // the search.
        Assert.Equal("sooner, later, made, last, Done Apprentice", Heard);
        // Failed providers do not count as active.
        Assert.Same(resolver.Get<IBaker>(), resolver.ActiveProviders.Single());
    }

    [Fact]
    public void An_object_can_be_made_from_any_class_that_fits()
    {
        Assert.IsType<Apprentice>(ReflectiveFactory<IBaker>.CreateProvider(nameof(Apprentice), "by name", _heard, 0));
        // Without a name any class whose constructor fits will do. Baker and Apprentice both fit,
        // so the exact type is left open.
        Assert.NotNull(ReflectiveFactory<IBaker>.CreateProvider(["by parameters", _heard, 0]));
        Assert.Null(ReflectiveFactory<IBaker>.CreateProvider(nameof(Baker), "too few"));
        // FindProvider makes nothing: it returns null until a fitting object exists, as the Cake
        // below does for IModule.
        Assert.Null(ReflectiveFactory<IBaker>.FindProvider());
        var cake = new SceneObject("Cake").Add<Cake>();
        Assert.Same(cake, ReflectiveFactory<IModule>.FindProvider());
        // The factory wants an interface such as IBaker, and a concrete class is refused on first
        // use.
        Assert.Throws<InvalidOperationException>(static () => ReflectiveFactory<Baker>.Implementors);
    }

    /// <summary>
    /// "Tasks" is named in neither document, so it gets Default, or 0 where there is none. A number
    /// in place of a level name comes out as 100, the same as Verbose, and still hides the Critical
    /// from the general folder.
    /// </summary>
    [Theory]
    [InlineData("""{"Default": "Warning", "SceneManager": "Verbose"}""", 100, 500)]
    [InlineData("""{"SceneManager": "Error"}""", 600, 0)]
    [InlineData("""{"SceneManager": 300}""", 100, 0)]
    public void The_more_specific_folder_wins_key_by_key(string document, int sceneManager, int others)
    {
        Register("LocalFramework/Config/logger", document);
        // "Cakes" stands only here, so its 400 shows that the local document hides single keys and
        // not the whole file.
        Register("Framework/Config/logger", """{"SceneManager": "Critical", "Cakes": "Notice"}""");
        GameApplication.LoadLoggerConfig();
        Assert.Equal(
            (sceneManager, others, 400),
            (CoreLogger.GetThreshold("SceneManager"), CoreLogger.GetThreshold("Tasks"), CoreLogger.GetThreshold("Cakes")));
        // The second request must return the same object and not read the document again.
        Assert.Same(GameApplication.GetConfiguration("logger"), GameApplication.GetConfiguration("logger"));

        static void Register(string path, string text) => Recipes.Register(path, () => new TextResource(Encoding.UTF8.GetBytes(text)));
    }

    /// <summary>No provider, no contexts: every service is there all the same, and tells honestly that it does nothing.</summary>
    [Fact]
    public void An_application_can_start_within_one_call()
    {
        Recipes.Register("Framework/Zelvora_Application", () =>
        {
            var root = new SceneObject("Application");
            root.Add<GameApplication>();
            root.Add<Cake>();
            return root;
        });
        IGameApplication application = GameApplication.CreateInstanceSync()!;
        Assert.Same(application, GameApplication.Instance);
        // Cake's initializer yields once, so creating the application has to drive the preparation
        // through to the start without frames.
        Assert.Equal(["starts"], application.ModuleContainer.Get<Cake>()!.heard);
        Assert.Null(application.GeneralDialog.Show(new GeneralDialogData(), true, true, true));
        Assert.Equal((true, "NullModal"), (application.ModalityManager.IsModalPresent, application.ModalityManager.ModalName));
        Assert.Null(application.AssetManager.GetResource<SceneObject>("Cake"));
        // A missing configuration is an object that says it is null, so callers can ask it without
        // checking for a null reference first.
        Assert.True(application.Configuration.GetConfiguration("").IsNull);
        // The notification is kept as pending even though nothing will deliver it.
        Assert.Same(application.NotificationServices.Schedule("title", "body", "", DateTime.UnixEpoch), application.NotificationServices.Pending.Single());
        // Rounded to whole seconds, so a small difference from the length of a frame does not
        // matter.
        application.ApplicationEvents.Resumed += seconds => _heard.Add($"resumed {seconds:0}");
        application.GetComponent<GameApplication>()!.OnAppPause(true);
        _host.Seconds(2);
        application.GetComponent<GameApplication>()!.OnAppPause(false);
        Assert.Equal("resumed 2", Heard);
    }

    [Theory]
    [InlineData(-1, "0 zero, 0 one, 2 three")]
    [InlineData(1, "0 zero, 2 one, 5 three")]
    [InlineData(0, "")]
    public void Posted_actions_run_some_frames_later(int perFrame, string expected)
    {
        var dispatcher = new SceneObject("Dispatcher").Add<ComponentDispatcher>(d => d.actionsPerIteration = perFrame);
        var frame = 0;
        // The text is put together when the action runs, so it holds the frame of the run and not
        // of the post.
        void Post(string name, int delay) => dispatcher.Post(() => _heard.Add($"{frame} {name}"), delay);
        Post("zero", 0);
        // Must not stop the actions after it. With one action per frame it still takes its turn,
        // which is why "one" comes in frame 2.
        dispatcher.Post(() => throw new InvalidOperationException("meant to fail"));
        Post("one", 1);
        Post("three", 3);
        for (; frame < 9; frame++) _host.Frames(1);
        Assert.Equal(expected, Heard);
    }

    [Fact]
    public void Tasks_keep_to_their_kind()
    {
        var factory = new SceneObject("Factory").Add<TaskFactory>(f => f.exceptionHandling = ExceptionHandling.Raise);
        var never = new WaitUntil(static () => false);
        // A timeout of 0 ends the task inside Start, so it is heard first.
        Start("at once", factory.FromAsyncOperation(never), 0);
        Start("late", factory.FromAsyncOperation(never), 1);
        Start("raised", factory.FromEnumerableAction(static () => throw new InvalidOperationException("meant to fail")));
        var wait = factory.GetWaiter(0.5, 2);
        Start("wait", wait);
        wait.Cancel();
        // The waiter has already ended here, so waiting for it is over at once, even with a limit
        // of 0.
        Assert.True(factory.Wait(wait, 0).IsEnded);
        var both = factory.StartWait(factory.NullTask);
        Assert.False(both.IsEnded);
        _host.Seconds(2);
        Assert.True(both.IsEnded);
        Assert.Equal("at once Timeout, raised Exception, wait Done, late Timeout", Heard);
        Assert.Equal(TaskEnding.Timeout, factory.Serialize([factory.NullTask, factory.FromPredicate(static () => false)]).Handle());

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
        // Cancelled before any frame, so only what Start itself has set going can be cleaned up.
        // In a row that is the first piece of work, side by side it is both.
        foreach (var task in tasks) task.Start().Cancel(ending => _heard.Add($"{ending}"));
        _host.Frames(2);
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
    public void A_queue_goes_on_after_a_mistake_and_a_wait_in_vain()
    {
        var queue = new SceneObject("Queue").Add<TaskQueue>();
        // Starting a task that is already queued must not run it twice or upset the queue.
        queue.Enqueue(static () => { }).Start();
        queue.Parallelize(static () => false, 0.5f, "in vain").Done += ending => _heard.Add($"{ending}");
        queue.NullTask.Done += ending => _heard.Add($"{ending} {queue.Count}");
        _host.Frames(2);
        // The finished action has left; the wait in vain and the null task behind it remain until
        // the timeout of 0.5 seconds.
        Assert.Equal(2, queue.Count);
        _host.Seconds(1);
        Assert.Equal("Timeout, Done 1", Heard);

        // From here on it tells in every frame that it has nothing to do, and makes no garbage.
        var idle = 0;
        queue.QueueEmpty += () => idle++;
        _host.Frames(30);
        // Counts this thread only, so the host has to run its frames on the calling thread for the
        // figure to mean anything.
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        _host.Frames(100);
        Assert.Equal((130, 0), (idle, GC.GetAllocatedBytesForCurrentThread() - bytes));
    }

    [Theory]
    [InlineData(null, 0)]
    [InlineData("9000000000", 9000000000)]
    public void A_player_has_a_number(string? stored, long expected)
    {
        if (stored is not null) ZVPreferences.SetValue("playerId", stored);
        Assert.Equal(expected, new PlayerInfoService().NumericalPlayerId);
        // Removed again, so the case without a stored number cannot meet this one.
        ZVPreferences.DeleteKey("playerId");
    }

    [Fact]
    public void A_dialogs_button_sends_its_signal()
    {
        var signal = new Signal<int>();
        signal.AddListener(number => _heard.Add($"{number}"));
        new SignalDialogButtonData("Seven", signal, 7).Dispatch();
        // Without a signal, pressing the button does nothing and must not throw.
        new SignalDialogButtonData().Dispatch();
        Assert.Equal("7", Heard);
    }

    private static ModuleContainer MakeModules<T>(Action<T>? set = null) where T : Component, new()
    {
        var application = new SceneObject("Application").Add<TaskFactory>();
        var module = new SceneObject("Module", application.Object).Add<T>();
        // Runs before the container exists, so the module has its test settings by the time the
        // container can look at it.
        set?.Invoke(module);
        // The module sits on a child of the object that carries the task factory, and must be
        // there before the container is made.
        return new ModuleContainer(application, new ServiceResolver(application, 0));
    }

    private void Hear<T>(TaskEnding ending, T? found) => _heard.Add($"{ending} {found?.GetType().Name ?? "none"}");

    private interface IBaker : IService;

    /// <summary>Its preparation fails, unless <paramref name="faults"/> is 0.</summary>
    private class Baker(string name, List<string> heard, int faults) : IBaker
    {
        public ITask GetInitializer(IServiceResolver resolver)
        {
            // Noted when the provider is asked and not when it is made, so the list shows the
            // order of attempts.
            heard.Add(name);
            return faults == 0 ? resolver.TaskFactory.NullTask : throw new InvalidOperationException("meant to fail");
        }
    }

    /// <summary>
    /// Behaves like Baker, but as a class of its own it keeps a separate place among the providers.
    /// </summary>
    private sealed class Apprentice(string name, List<string> heard, int faults) : Baker(name, heard, faults);

    private sealed class Cake : Module
    {
        /// <summary>
        /// Has a list of its own from the start, so a Cake from the application's recipe, which
        /// gets no settings, can note its start too.
        /// </summary>
        public List<string> heard = [];
        public bool fails;

        protected override IEnumerator ModuleInitializer()
        {
            // Makes the preparation last longer than one call, so that a second request can arrive
            // while it runs.
            yield return null;
            if (fails) throw new InvalidOperationException("meant to fail");
        }

        public override void StartModule() => heard.Add("starts");

        public override void StopModule() => heard.Add("stops");

        public override void Terminate() => heard.Add("ends");
    }

    private sealed class Nobody : Component, IModule
    {
        public bool fails;

        public int Stage => 0;

        /// <summary>
        /// Either way there is no task to run: null says there is nothing to prepare with, and the
        /// throw shows that an error on the way is caught.
        /// </summary>
        public ITask? GetInitializer(IModuleContainer container) => fails ? throw new InvalidOperationException("meant to fail") : null;

        public void StartModule() { }

        public void StopModule() { }

        public void Terminate() { }

        public void UpdateModule(float timeDelta) { }
    }
}

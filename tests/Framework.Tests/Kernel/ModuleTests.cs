/*
 * Checks how modules and services are found, prepared, started and stopped. ModuleContainer finds
 * modules below the application object, prepares them on request or through Init, and runs them
 * between Start and Stop. ServiceResolver picks a provider for a service, and ReflectiveFactory
 * makes objects from classes that fit. Small modules and providers at the end of the class write
 * what happens to them into the shared list _heard, and Hear adds the answers to requests, so the
 * expected strings show the exact order of events.
 */
using System.Collections;
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class ModuleTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly List<string> _heard = [];

    public void Dispose() => _host.Dispose();

    private string Heard => string.Join(", ", _heard);

    [Theory]
    [InlineData(false, "Done Cake, Done Cake, starts")]
    [InlineData(true, "Exception none, Exception none")]
    public void A_module_is_prepared_once_when_somebody_asks_for_it(bool fails, string expected)
    {
        var modules = MakeModules<Cake>(cake => (cake.heard, cake.fails) = (_heard, fails));
        // No such module sits below the application, so there is nothing to prepare.
        Assert.Null(modules.Get<Nobody>());
        modules.Get<Cake>(Hear);
        // The second request joins the preparation already running; both callers are answered, but
        // the module starts once.
        modules.Get<Cake>(Hear);
        // Before the start, asking without a callback doesn't wait: the preparation needs another
        // frame, so there is nothing to return yet.
        Assert.Null(modules.Get<Cake>());
        _host.Frames(3);
        modules.Start();
        Assert.Equal(expected, Heard);
        Assert.Equal(fails, modules.Get<Cake>() is null);
        // Stopping twice must end the module once. One that failed to prepare was never started,
        // so it isn't stopped either.
        modules.Stop();
        modules.Stop();
        Assert.Equal(fails ? expected : $"{expected}, stops, ends", Heard);
    }

    [Fact]
    public void A_module_that_nobody_needed_before_the_start_is_prepared_and_started_on_the_spot()
    {
        var modules = MakeModules<Cake>(cake => cake.heard = _heard);
        modules.Start();
        // After the start the same call blocks until the module is prepared and started, and
        // returns it.
        Assert.NotNull(modules.Get<Cake>());
        Assert.Equal("starts", Heard);

        modules = MakeModules<Cake>(cake => cake.heard = _heard);
        modules.Start();
        // With a callback it is prepared over the coming frames instead. The caller is answered
        // before the module starts, hence Done ahead of the second "starts".
        modules.Get<Cake>(Hear);
        _host.Frames(3);
        Assert.Equal("starts, Done Cake, starts", Heard);
    }

    [Fact]
    public void A_module_that_fails_to_stop_keeps_no_other_from_it()
    {
        var application = new SceneObject("Application").Add<TaskFactory>();
        // Its StopModule throws. It is created ahead of the cake, which must still be stopped and
        // ended.
        new SceneObject("Crumb", application.Object).Add<Crumb>();
        new SceneObject("Cake", application.Object).Add<Cake>(cake => cake.heard = _heard);
        var modules = new ModuleContainer(application, new ServiceResolver(application, 0));
        // The bounds take in all stages, and without a callback the call returns only when the
        // preparation is over.
        modules.Init(int.MinValue, int.MaxValue);
        modules.Start();
        modules.Stop();
        Assert.Equal("starts, stops, ends", Heard);
    }

    /// <summary>
    /// Blocking, the eater asks for the cake from within its own preparation. Otherwise it asks
    /// earlier, while its initializer is being fetched, and Init starts the modules through its
    /// callback. Either way "starts" may be heard only once.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_another_module_asked_for_is_not_prepared_again(bool blocks)
    {
        var application = new SceneObject("Application").Add<TaskFactory>();
        new SceneObject("Eater", application.Object).Add<Eater>(eater => eater.isHungry = !blocks);
        new SceneObject("Cake", application.Object).Add<Cake>(cake => cake.heard = _heard);
        var modules = new ModuleContainer(application, new ServiceResolver(application, 0));
        if (blocks) modules.Init(int.MinValue, int.MaxValue);
        else modules.Init(int.MinValue, int.MaxValue, modules.Start);
        _host.Frames(5);
        if (blocks) modules.Start();
        Assert.Equal((2, "starts"), (modules.Modules.Count(), Heard));
    }

    [Fact]
    public void Whoever_asks_for_what_cannot_be_prepared_gets_an_answer()
    {
        // The module's initializer is null here, and throws in the next line. Both end as
        // cancelled, so no caller is left without an answer.
        MakeModules<Nobody>().Get<Nobody>(Hear);
        MakeModules<Nobody>(static nobody => nobody.fails = true).Get<Nobody>(Hear);
        var resolver = new ServiceResolver(new SceneObject("Factory").Add<TaskFactory>(), 0);
        // A provider that can't even be made is reported in the same way.
        resolver.AddProvider<NullBackButtonService>(static () => throw new InvalidOperationException("meant to fail"));
        resolver.Get<IBackButtonService>(Hear);
        Assert.Equal("Cancelled none, Cancelled none, Cancelled none", Heard);
        Assert.Null(resolver.Get<IBackButtonService>());
    }

    [Fact]
    public void Providers_are_tried_in_their_order_and_once()
    {
        var resolver = new ServiceResolver(new SceneObject("Factory").Add<TaskFactory>(), 0);
        // An instance without an order comes after one with -1. Both are of the same class and
        // both are kept.
        resolver.AddProvider(new Baker("later", _heard, 5));
        resolver.AddProvider(new Baker("sooner", _heard, 5), -1);
        // Never heard: the later factory for the same class takes its place, which is why "made"
        // is tried before "last".
        resolver.AddProvider(() => new Baker("replaced", _heard, 0));
        resolver.AddProvider(() => new Apprentice("last", _heard, 0));
        resolver.AddProvider(() => new Baker("made", _heard, 1));
        Assert.Null(resolver.Get<IDispatcher>());
        resolver.Get<IBaker>(Hear);
        // The first three fail in their preparation and the resolver moves on to the next; only
        // the one that succeeds becomes active.
        Assert.Equal("sooner, later, made, last, Done Apprentice", Heard);
        Assert.Same(resolver.Get<IBaker>(), resolver.ActiveProviders.Single());
    }

    [Fact]
    public void Announced_services_get_their_providers_once()
    {
        var resolver = new ServiceResolver(new SceneObject("Factory").Add<TaskFactory>(), 0);
        // Counts what was newly added: string is no service and the second IOne is a repeat, which
        // leaves 2.
        Assert.Equal(2, resolver.AddServices([typeof(IOne), typeof(ITwo), typeof(string), typeof(IOne)]));
        Assert.False(resolver.AddService(typeof(string)));
        Assert.Equal(1, resolver.AddProviders([new Both()]));
        resolver.StartProviders();
        // One object provides both services, so it must be shared and prepared only once.
        Assert.Same(resolver.Get<IOne>(), resolver.Get<ITwo>());
        Assert.Equal(1, ((Both)resolver.ActiveProviders.Single()).Preparations);
    }

    [Fact]
    public void An_object_can_be_made_from_any_class_that_fits()
    {
        Assert.IsType<Apprentice>(ReflectiveFactory<IBaker>.CreateProvider(nameof(Apprentice), "by name", _heard, 0));
        // Without a class name both Baker and Apprentice fit these parameters, so the test doesn't
        // say which one it gets.
        Assert.NotNull(ReflectiveFactory<IBaker>.CreateProvider(["by parameters", _heard, 0]));
        // No constructor takes a single string, so nothing is made, and nothing is thrown.
        Assert.Null(ReflectiveFactory<IBaker>.CreateProvider(nameof(Baker), "too few"));
        Assert.Null(ReflectiveFactory<IBaker>.FindProvider());
        var cake = new SceneObject("Cake").Add<Cake>();
        // FindProvider looks among what already exists in the scene. There was no baker above, but
        // now there is a cake.
        Assert.Same(cake, ReflectiveFactory<IModule>.FindProvider());
        // Baker is a class, where the calls above use interfaces.
        Assert.Throws<InvalidOperationException>(static () => ReflectiveFactory<Baker>.Implementors);
    }

    /// <summary>No provider, no contexts: every service is there all the same, and tells honestly that it does nothing.</summary>
    [Fact]
    public void An_application_can_start_within_one_call()
    {
        // CreateInstanceSync gets its root object from this recipe, so it has to be registered
        // first.
        Recipes.Register("Framework/Zelvora_Application", () =>
        {
            var root = new SceneObject("Application");
            root.Add<GameApplication>();
            root.Add<Cake>();
            return root;
        });
        IGameApplication application = GameApplication.CreateInstanceSync()!;
        Assert.Same(application, GameApplication.Instance);
        // This cake writes to a list of its own, as nobody gave it the shared one.
        Assert.Equal(["starts"], application.ModuleContainer.Get<Cake>()!.heard);
        Assert.Null(application.GeneralDialog.Show(new GeneralDialogData(), true, true, true));
        Assert.Equal((true, "NullModal"), (application.ModalityManager.IsModalPresent, application.ModalityManager.ModalName));
        Assert.Null(application.AssetManager.GetResource<SceneObject>("Cake"));
        Assert.True(application.Configuration.GetConfiguration("").IsNull);
        Assert.Same(application.NotificationServices.Schedule("title", "body", "", DateTime.UnixEpoch), application.NotificationServices.Pending.Single());
        // The first listener throws, and the second must still be told.
        application.ApplicationEvents.Resumed += static _ => throw new InvalidOperationException("is meant to fail");
        application.ApplicationEvents.Resumed += seconds => _heard.Add($"resumed {seconds:0}");
        application.GetComponent<GameApplication>()!.OnAppPause(true);
        // The time between pausing and resuming is what the listeners receive.
        _host.Seconds(2);
        application.GetComponent<GameApplication>()!.OnAppPause(false);
        Assert.Equal("resumed 2", Heard);
    }

    private static ModuleContainer MakeModules<T>(Action<T>? set = null) where T : Component, new()
    {
        var application = new SceneObject("Application").Add<TaskFactory>();
        var module = new SceneObject("Module", application.Object).Add<T>();
        // Runs before the container exists, so the module is set up by the time anything can
        // prepare it.
        set?.Invoke(module);
        return new ModuleContainer(application, new ServiceResolver(application, 0));
    }

    /// <summary>
    /// Answers without an object are written as "none".
    /// </summary>
    private void Hear<T>(TaskEnding ending, T? found) => _heard.Add($"{ending} {found?.GetType().Name ?? "none"}");

    private interface IBaker : IService;

    /// <summary>Its preparation fails, unless <paramref name="faults"/> is 0.</summary>
    private class Baker(string name, List<string> heard, int faults) : IBaker
    {
        public ITask GetInitializer(IServiceResolver resolver)
        {
            // Noted before the failure, so that attempts which fail can be seen too.
            heard.Add(name);
            return faults == 0 ? resolver.TaskFactory.NullTask : throw new InvalidOperationException("meant to fail");
        }
    }

    private sealed class Apprentice(string name, List<string> heard, int faults) : Baker(name, heard, faults);

    private interface IOne : IService;

    private interface ITwo : IService;

    private sealed class Both : IOne, ITwo
    {
        public int Preparations { get; private set; }

        /// <summary>
        /// The counter sits inside the action, so it counts preparations that ran and not requests
        /// for an initializer.
        /// </summary>
        public ITask GetInitializer(IServiceResolver resolver) => resolver.TaskFactory.FromEnumerableAction(() => EnumerableAction.WrapAction(() => Preparations++));
    }

    private sealed class Cake : Module
    {
        public List<string> heard = [];
        public bool fails;

        protected override IEnumerator ModuleInitializer()
        {
            // Costs a frame, so that a preparation can be caught while it is still under way; a
            // failure comes only after it.
            yield return null;
            if (fails) throw new InvalidOperationException("meant to fail");
        }

        public override void StartModule() => heard.Add("starts");

        public override void StopModule() => heard.Add("stops");

        public override void Terminate() => heard.Add("ends");
    }

    private sealed class Crumb : Module
    {
        protected override IEnumerator ModuleInitializer() => EnumerableAction.NullAction();

        public override void StopModule() => throw new InvalidOperationException("meant to fail");
    }

    private sealed class Eater : Module
    {
        /// <summary>Doesn't wait until it is prepared itself.</summary>
        public bool isHungry;

        public override ITask GetInitializer(IModuleContainer container)
        {
            // Asks while its own initializer is still being fetched, before its preparation has
            // begun.
            if (isHungry) container.Get<Cake>();
            return base.GetInitializer(container);
        }

        protected override IEnumerator ModuleInitializer()
        {
            ModuleContainer.Get<Cake>();
            // Makes the method an iterator, so the cake is asked for only when the preparation
            // runs, not when it is created.
            yield break;
        }
    }

    /// <summary>
    /// Implements IModule directly, so that it can return no initializer at all or throw while
    /// being asked for one.
    /// </summary>
    private sealed class Nobody : Component, IModule
    {
        public bool fails;

        public int Stage => 0;

        public ITask? GetInitializer(IModuleContainer container) => fails ? throw new InvalidOperationException("meant to fail") : null;

        public void StartModule() { }

        public void StopModule() { }

        public void Terminate() { }

        public void UpdateModule(float timeDelta) { }
    }
}

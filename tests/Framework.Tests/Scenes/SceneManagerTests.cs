/*
 * Exercises scene changes from the request to the moment the new scene is visible: plain switches,
 * transitions, queued requests, preloading, additive loading, timeouts, cancelling and failures.
 * The constructor registers an application recipe and four small scenes, then subscribes to the
 * manager's events and writes what it hears into one list. Tests usually open a scene, ask for
 * another, advance the host's clock and compare the list, the active scene and the pending load.
 * Reading the list through Heard also empties it, so each comparison covers only what came since
 * the last one. The last test does without this manager and drives EngineSceneManager instead.
 */
using System.Collections;
using Engine;
using Zelvora.Kernel;
using Zelvora.Scenes;

namespace Zelvora.Tests;

public sealed class SceneManagerTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    /// <summary>
    /// Events in the order they arrived, filled by the handlers below and by the preload actions.
    /// </summary>
    private readonly List<string> _heard = [];
    private readonly GameApplication _application;
    private readonly SceneManager _manager;

    public SceneManagerTests()
    {
        // CreateInstanceSync builds the application from this recipe, so it has to be registered
        // before that call.
        Recipes.Register("Framework/Zelvora_Application", static () =>
        {
            var root = new SceneObject("Application");
            root.Add<GameApplication>();
            // A request for "Start" opens the scene "A", which the first test checks.
            root.Add<SceneManager>().sceneMapping = [new StringPair("Start", "A")];
            return root;
        });
        foreach (var name in new[] { "A", "B", "C" })
            SceneHost.Register(name, () => new SceneObject(name).Add<SceneController>().Object.Add<Stubborn>());
        // The one scene without a controller, for tests where nobody can end the scene or play a
        // transition in it.
        SceneHost.Register("Bare", static () => new SceneObject("Bare"));
        _application = GameApplication.CreateInstanceSync()!;
        _manager = (SceneManager)_application.SceneManager;
        // Whoever fails to hear of something, the scene changes and is uncovered.
        _manager.SceneRequested += Fail;
        _manager.TransitionOutStarted += Fail;
        _manager.TransitionInStarted += Fail;
        // These recorders are added after the handlers that throw, so they hear something only if
        // the manager goes on to the next handler after an exception.
        _manager.SceneRequested += name => _heard.Add($"asked {name}");
        _manager.SceneLoaded += name => _heard.Add($"loaded {name}");
        _manager.TransitionOutStarted += name => _heard.Add($"out of {name}");
        _manager.TransitionOutEnded += name => _heard.Add($"covered {name}");
        _manager.TransitionInStarted += name => _heard.Add($"into {name}");
        _manager.TransitionInEnded += name => _heard.Add($"shown {name}");
    }

    private static void Fail(string name) => throw new InvalidOperationException($"{name} is meant to fail");

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// Reading has a side effect: the list is cleared, so two reads in a row give the text first
    /// and then an empty string.
    /// </summary>
    private string Heard
    {
        get
        {
            var heard = string.Join(", ", _heard);
            _heard.Clear();
            return heard;
        }
    }

    /// <summary>An exit step that may never end.</summary>
    private sealed class Stubborn : SceneExit
    {
        /// <summary>
        /// Must be set before the scene is asked to end, because it is read only when the exit step
        /// is activated.
        /// </summary>
        public bool isStubborn;

        protected override void OnActivate() => _done = !isStubborn;
    }

    /// <summary>
    /// Makes a template inside a Recipes.Build scope. Tests later expect no SceneTransition in the
    /// scenes although the manager still holds its template, so what they count are the copies made
    /// for a change.
    /// </summary>
    private static T Template<T>(Action<T> configure) where T : SceneTransition, new()
    {
        using (Recipes.Build()) return new SceneObject(typeof(T).Name).Add(configure);
    }

    /// <summary>
    /// Brings a test to a settled starting scene and forgets the events on the way. It is called
    /// before a default transition is set, so one second is enough.
    /// </summary>
    private void Open(string scene)
    {
        _manager.SwitchScene(scene);
        _host.Seconds(1);
        _heard.Clear();
    }

    [Fact]
    public void A_transition_covers_the_change_and_goes()
    {
        Open("Start");
        Assert.Equal("A", SceneController.Current!.SceneName);
        _manager.defaultSceneTransition = Template<SceneFadeOutIn>(static t => (t.transitionOutMinimalDuration, t.transitionInMinimalDuration) = (1, 1));
        _manager.SwitchScene("B");
        // The request and the start of the transition are told within the call itself, before any
        // frame has passed.
        Assert.Equal(("asked B, out of A", "B"), (Heard, _manager.PendingLoad));
        _host.Seconds(0.5f);
        // Half of a fade that lasts one second, so the cover is about half opaque and the old
        // scene is still active under it.
        Assert.InRange(Cover(), 0.4f, 0.6f);
        Assert.Equal("A", SceneHost.Active!.Name);
        _host.Seconds(1);
        // At 1.5 seconds the screen has been covered, the scene has changed behind the cover, and
        // uncovering has begun. It ends before 2.5 seconds.
        Assert.Equal("covered A, into B, loaded B", Heard);
        _host.Seconds(1);
        Assert.Equal("shown B", Heard);
        // Neither the transition nor the image it drew may stay behind.
        Assert.Empty(SceneObject.FindAll<SceneTransition>());
        Assert.Empty(SceneObject.FindAll<TextureImage>());
        Assert.Null(_manager.PendingLoad);
    }

    /// <summary>
    /// How opaque the covering image is, from 0 to 1. It throws if no image exists, so it can be
    /// used only while a fade is there.
    /// </summary>
    private static float Cover() => SceneObject.FindFirst<TextureImage>()!.Color.A;

    [Fact]
    public void Requests_wait_for_one_another_and_the_same_one_is_done_at_once()
    {
        _manager.SwitchScene("A");
        _manager.SwitchScene("A");
        // One "loaded A" comes before any frame has passed, and the other follows only when time
        // moves on, so each of the two requests gets its own report.
        Assert.Equal("asked A, asked A, loaded A", Heard);
        _manager.SwitchScene("B");
        _manager.SwitchScene("C");
        // The pending load names the scene asked for last, not the one whose turn is next.
        Assert.Equal("C", _manager.PendingLoad);
        _host.Seconds(2);
        Assert.Equal("asked B, asked C, loaded A, loaded B, loaded C", Heard);
    }

    /// <summary>A scene that doesn't end gets its time, and what covers it goes on over the next.</summary>
    [Fact]
    public void A_scene_that_does_not_end_is_left_after_its_time()
    {
        Open("A");
        // From here on the exit step of A won't finish, and only the manager's patience can end
        // the scene.
        SceneObject.FindFirst<Stubborn>()!.isStubborn = true;
        new SceneObject("Eye").Add<Camera>();
        // The canvas starts without a camera. While the crossfade takes its picture it is given
        // one, and it must lose it afterwards.
        var panel = new SceneObject("Panel").KeepAcrossScenes().Add<Canvas>();
        // Sixty seconds can't pass in this test, so the change near five seconds comes from the
        // limit on the exit. For the same reason no "covered A" is heard.
        _manager.defaultSceneTransition = Template<SceneCrossfade>(static t => (t.transitionOutMinimalDuration, t.transitionInMinimalDuration) = (60, 1));
        _manager.SwitchScene("B");
        // Just before the limit of about five seconds; 0.3 seconds later B must be active.
        _host.Seconds(4.9f);
        // The interface is part of the picture that covers the screen.
        Assert.Equal(("A", true), (SceneHost.Active!.Name, Alive(panel.Camera)));
        _host.Seconds(0.3f);
        Assert.Equal(("B", "asked B, out of A, into B, loaded B", false), (SceneHost.Active!.Name, Heard, Alive(panel.Camera)));
        // Uncovering takes one second from the change, so it is over by now.
        _host.Seconds(1.2f);
        Assert.Equal("shown B", Heard);
        Assert.Empty(SceneObject.FindAll<SceneTransition>());
    }

    /// <summary>
    /// Run with asynchronous and with immediate loading, since a missing scene has to be handled in
    /// both.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_scene_that_does_not_exist_leaves_the_old_one_in_sight(bool isAsync)
    {
        Open("A");
        _manager.asyncLoading = isAsync;
        _manager.defaultSceneTransition = Template<SceneFadeOutIn>(static t => t.transitionInMinimalDuration = 1);
        _manager.SwitchScene("Nowhere");
        _host.Seconds(2);
        Assert.DoesNotContain("loaded", Heard);
        // The failed request must give up its place as pending load, or later ones would wait
        // behind it. The switch to B below proves that they don't.
        Assert.Equal(("A", null), (SceneHost.Active!.Name, _manager.PendingLoad));
        Assert.Empty(SceneObject.FindAll<SceneTransition>());
        _manager.SwitchScene("B");
        _host.Seconds(2);
        Assert.Contains("loaded B", Heard);
    }

    /// <summary>Run on the spot, a loader's failure is its caller's, and not that of all who come after it.</summary>
    [Fact]
    public void A_loader_that_fails_on_the_spot_lets_the_next_one_load()
    {
        Open("Bare");
        // Handle runs the loader to its end in the caller's stack, so the exception arrives here
        // rather than in a callback.
        Assert.Throws<ArgumentException>(() => _manager.GetLoader("Nowhere", null, null).Handle());
        Assert.Null(_manager.PendingLoad);
        _manager.SwitchScene("B");
        _host.Seconds(1);
        Assert.Contains("loaded B", Heard);
    }

    [Fact]
    public void A_loader_whose_time_is_over_uncovers_the_old_scene()
    {
        Open("A");
        SceneObject.FindFirst<Stubborn>()!.isStubborn = true;
        // Starts with a value other than the expected one, so the callback must have been called
        // for the test to pass.
        var ending = TaskEnding.Done;
        // The fade covers the screen after 0.5 seconds, the stubborn exit then blocks until the
        // limit of 2, and uncovering takes another 0.5. The checks at 1.9 and 2.7 seconds lie on
        // both sides of that.
        _manager.GetAdditiveLoader("B", Template<SceneFadeOutIn>(static t => (t.transitionOutMinimalDuration, t.transitionInMinimalDuration) = (0.5f, 0.5f)), null)
            .Start(e => ending = e, 2);
        _host.Seconds(1.9f);
        Assert.InRange(Cover(), 0.9f, 1);
        _host.Seconds(0.8f);
        Assert.Equal((TaskEnding.Timeout, "A", null), (ending, SceneHost.Active!.Name, _manager.PendingLoad));
        Assert.Empty(SceneObject.FindAll<SceneTransition>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Preload_actions_run_in_turn_before_the_scene(bool asyncPreloading)
    {
        // A transition can't play in a scene that nobody controls, and mustn't stay there.
        Open("Bare");
        // A plain transition without settings. Since no controller runs in "Bare", no transition
        // events are expected, and the copy must still be removed.
        _manager.defaultSceneTransition = Template<SceneTransition>(static _ => { });
        _manager.asyncPreloading = asyncPreloading;
        // Each action takes a frame before it writes its line, so "one" before "two" shows that
        // the second waits for the first.
        _manager.SwitchScene("B", [EnumerableAction.Create(() => Work("one")), EnumerableAction.Create(() => Work("two"))]);
        _host.Seconds(1);
        Assert.Equal("asked B, one in Bare, two in Bare, loaded B", Heard);
        Assert.Empty(SceneObject.FindAll<SceneTransition>());
    }

    /// <summary>
    /// Notes the active scene as well, which shows that preloading happens while the old scene is
    /// still there.
    /// </summary>
    private IEnumerator Work(string name)
    {
        yield return null;
        _heard.Add($"{name} in {SceneHost.Active!.Name}");
    }

    [Fact]
    public void A_scene_joins_others_behind_a_transition()
    {
        Open("A");
        // Handed to the loader as something to remove when the new scene joins.
        var superfluous = new SceneObject("Superfluous");
        var transition = Template<SceneFadeOutIn>(static t => (t.transitionOutMinimalDuration, t.transitionInMinimalDuration) = (0.5f, 0.5f));
        var ending = TaskEnding.Exception;
        // The fade takes 0.5 seconds and the last argument adds about as much, so B is still
        // absent at 0.9 seconds and has joined, uncovered, by 2.1.
        new AdditiveSceneLoaderTask(_manager, "B", 0.9f, transition, [superfluous], 0.5f).Start(e => ending = e);
        _host.Seconds(0.9f);
        Assert.Single(SceneHost.Loaded);
        _host.Seconds(1.2f);
        Assert.Equal((TaskEnding.Done, 2, false), (ending, SceneHost.Loaded.Count, Alive(superfluous)));
        _host.Frames(2);
        Assert.Empty(SceneObject.FindAll<SceneTransition>());

        // Cancelled before a frame has passed. The scene must not join, the callback must still be
        // told, and the pending load must be cleared.
        var cancelled = new AdditiveSceneLoaderTask(_manager, "C", 0.9f, null, null, 0);
        cancelled.Start(e => ending = e);
        cancelled.Cancel();
        _host.Seconds(1);
        Assert.Equal((TaskEnding.Cancelled, 2, null), (ending, SceneHost.Loaded.Count, _manager.PendingLoad));
    }

    /// <summary>Whoever gave up waiting takes nobody's place in the queue with him.</summary>
    [Fact]
    public void The_scene_that_was_asked_for_last_stays_though_somebody_before_it_gave_up()
    {
        Open("A");
        _manager.SwitchScene("B", [EnumerableAction.Create(static () => Pause(3))]);
        // C waits behind B, whose preloading takes three seconds, and gives up after one.
        _manager.GetLoader("C", null, null).Start(1);
        _host.Seconds(2);
        // When C withdraws, B becomes the pending load again instead of the entry being emptied.
        Assert.Equal("B", _manager.PendingLoad);
        // Queued behind B, so B loads first and A is the scene that remains.
        _manager.SwitchScene("A");
        _host.Seconds(4);
        Assert.Equal(("A", null), (SceneHost.Active!.Name, _manager.PendingLoad));
        Assert.EndsWith("loaded B, loaded A", Heard);
    }

    /// <summary>
    /// Holds a place in the loading queue for the given game time.
    /// </summary>
    private static IEnumerator Pause(float seconds)
    {
        yield return new WaitSeconds(seconds);
    }

    [Fact]
    public void A_scene_that_does_not_join_in_time_leaves_nothing_over_the_others()
    {
        Open("A");
        var transition = Template<SceneFadeOutIn>(static t => (t.transitionOutMinimalDuration, t.transitionInMinimalDuration) = (2, 0.5f));
        var ending = TaskEnding.Done;
        // The limit of one second ends the loader in the middle of a fade that needs two. What is
        // already drawn has to fade away again, and B must not join.
        new AdditiveSceneLoaderTask(_manager, "B", 0.9f, transition, null, 0).Start(e => ending = e, 1);
        _host.Seconds(3);
        Assert.Equal((TaskEnding.Timeout, 1), (ending, SceneHost.Loaded.Count));
        Assert.Empty(SceneObject.FindAll<SceneTransition>());
        Assert.Empty(SceneObject.FindAll<TextureImage>());
    }

    /// <summary>Many scenes bring others along, which arrive while they are uncovered.</summary>
    [Fact]
    public void An_effect_goes_from_the_camera_though_another_scene_joins_meanwhile()
    {
        Open("A");
        // The camera outlives the change of scenes, so an effect left on it would be seen in the
        // next scene too.
        var camera = new SceneObject("Eye").KeepAcrossScenes().Add<Camera>();
        _manager.defaultSceneTransition = Template<ShaderSceneTransition>(static t =>
            (t.transitionInMinimalDuration, t.material) = (1, new Material("Crossfade")));
        _manager.SwitchScene("B");
        _host.Seconds(0.5f);
        // The uncovering lasts one second and is about half over, so the effect is still attached
        // to the camera.
        Assert.NotNull(camera.Finish);
        SceneHost.Load("Bare", additive: true);
        _host.Seconds(3);
        // Switching the camera off and on gives anything tied to its activation another chance to
        // set the effect again.
        camera.Object.SetActive(false);
        camera.Object.SetActive(true);
        Assert.Null(camera.Finish);
    }

    [Fact]
    public void The_engine_manager_only_passes_requests_on()
    {
        // Made directly and used on its own, without being added to the application.
        var manager = new EngineSceneManager();
        manager.SceneRequested += name => _heard.Add($"asked {name}");
        manager.SceneLoadStarted += name => _heard.Add($"begins {name}");
        manager.SwitchScene("A");
        // Only the request is told at once; the load begins when the host moves on.
        Assert.Equal("asked A", Heard);
        _host.Seconds(0.2f);
        Assert.Equal(("begins A", "A"), (Heard, SceneHost.Active!.Name));
        // The preload action throws, so the load never begins: no "begins B" is heard and A stays
        // active.
        manager.SwitchScene("B", [EnumerableAction.Create(static () => throw new InvalidOperationException("meant to fail"))]);
        _host.Seconds(0.2f);
        Assert.Equal(("asked B", "A"), (Heard, SceneHost.Active!.Name));

        var endings = new List<TaskEnding>();
        // Getting a loader does nothing until Start is called, which the count after 0.2 seconds
        // shows.
        var loader = manager.GetAdditiveLoader("B", null, null);
        _host.Seconds(0.2f);
        Assert.Single(SceneHost.Loaded);
        loader.Start(endings.Add, 10);
        manager.GetAdditiveLoader("Nowhere", null, null).Start(endings.Add, 10);
        _host.Seconds(0.2f);
        // The missing scene was started second but reports first, so neither loader waits for the
        // other here.
        Assert.Equal([TaskEnding.Exception, TaskEnding.Done], endings);
        Assert.Equal(["A", "B"], SceneHost.Loaded.Select(static scene => scene.Name));
    }
}

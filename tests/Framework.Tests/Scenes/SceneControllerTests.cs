/*
 * Checks how a scene comes to life, from its first entry to the camera that looks at it. Each test
 * builds scene objects on a headless host, moves frames or seconds forward by hand and then
 * compares the state with what it expects. The private components stand for parts of a scene: an
 * entry that ends when the test says so, a library that knows one resource, and a load action that
 * takes a fixed time. The host is made first, then the constructor creates the application, and
 * disposing the host ends each test.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Zelvora.Kernel;
using Zelvora.Scenes;

namespace Zelvora.Tests;

public sealed class SceneControllerTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    /// <summary>
    /// No application recipe is registered here, yet an instance comes into being. The first test
    /// relies on it as the current controller while no scene has one.
    /// </summary>
    public SceneControllerTests() => GameApplication.CreateInstanceSync();

    public void Dispose() => _host.Dispose();

    private sealed class Entry : SceneEntry
    {
        /// <summary>
        /// Sets the inherited flag directly, so an entry stays open for as many frames as a test
        /// needs.
        /// </summary>
        public void Finish() => _done = true;
    }

    private sealed class Shelf : Component, IResourceLibrary
    {
        /// <summary>
        /// The cast with "as" gives null when T is not string, so even "cake" is found only by
        /// those who ask for a string.
        /// </summary>
        public T? GetResource<T>(string name, bool isCascading = false) where T : class => name == "cake" ? "sweet" as T : null;
    }

    [Fact]
    public void A_scene_runs_when_all_entries_are_done()
    {
        Assert.Equal(("<Unknown>", true), (SceneController.Current!.SceneName, SceneController.Current.ReadyToUnload));
        var root = new SceneObject("Scene");
        var controller = root.Add<SceneController>();
        root.Add<Shelf>();
        // One entry sits below the controller's object and is not handed over, while the other
        // stands outside it and has to be announced with AddEntry.
        Entry found = new SceneObject("Entry", root).Add<Entry>(), given = new SceneObject("Other").Add<Entry>();
        var started = 0;
        controller.SceneStarted += () => started++;
        Assert.True(controller.AddEntry(given));
        found.Finish();
        _host.Frames(3);
        // The second AddEntry of the same entry is refused. One finished entry is not enough: the
        // scene waits for the other and nothing has started.
        Assert.Equal((false, false, 0), (controller.AddEntry(given), controller.ReadyToRun, started));
        // The shelf already has the cake, but the controller gives out no resources until the
        // scene runs.
        Assert.Null(controller.GetResource<string>("cake"));
        given.Finish();
        _host.Frames(3);
        Assert.Equal((true, 1, "sweet"), (controller.ReadyToRun, started, controller.GetResource<string>("cake")));
        Assert.Null(controller.GetResource<string>("other"));
        Assert.Same(controller, SceneController.Current);
        // With its controller gone, the application takes the place of the current one again.
        SceneObject.DestroyNow(root);
        Assert.Same(GameApplication.Instance, SceneController.Current);
    }

    /// <summary>A loading scene or a developer may hide it for a while.</summary>
    [Fact]
    public void A_scene_that_slept_while_it_began_still_runs()
    {
        var root = new SceneObject("Scene");
        var controller = root.Add<SceneController>();
        var entry = new SceneObject("Entry").Add<Entry>();
        controller.AddEntry(entry);
        // No recipe is registered under this name, and the preloader must still finish or the
        // scene would wait for it.
        var preloader = new SceneObject("Preloader", root).Add<AssetPreloader>(static p => p.resourceNames = ["Nothing"]);
        var started = 0;
        controller.SceneStarted += () => started++;
        _host.Frames(2);
        // The last entry finishes while the whole scene is inactive, so the controller has to
        // notice it after waking up.
        root.SetActive(false);
        entry.Finish();
        _host.Frames(2);
        root.SetActive(true);
        _host.Frames(5);
        Assert.Equal((true, true, 1), (preloader.Done, controller.ReadyToRun, started));
        // Sleeping and waking once more must not announce the start a second time.
        root.SetActive(false);
        root.SetActive(true);
        _host.Frames(5);
        Assert.Equal(1, started);
    }

    private sealed class Action : Component, ISceneLoadAction
    {
        /// <summary>
        /// The predicate stays false, so only the limit of half a second ends the action. Its
        /// Progress of 0 keeps partial steps out of the sum.
        /// </summary>
        Func<IEnumerator> ISceneLoadAction.Action => static () => EnumerableAction.WaitForPredicate(static () => false, 0.5);

        public float Progress => 0;
    }

    [Theory]
    [InlineData("Real", 2)]
    [InlineData("Nowhere", 1)]
    public void A_loading_scene_hides_things_until_the_real_one_is_there(string scene, int expected)
    {
        // "Nowhere" is left unregistered on purpose, which makes the second case a load that
        // fails.
        SceneHost.Register("Real", static () => new SceneObject("Real"));
        SceneHost.Register("Loading", () =>
        {
            new SceneObject("Crowd") { Tag = "crowd" }.Add<Shelf>();
            var loader = new SceneObject("Loader").Add<SceneLoader>();
            (loader.realScene, loader.deactivateByTag, loader.minimumTime) = (scene, ["crowd", ""], 1);
            for (var i = 0; i < 3; i++) loader.Object.Add<Action>();
        });
        SceneHost.Load("Loading");
        // Samples fall at about 0.3, 0.82, 1.34 and 1.86 seconds, while the actions end near 0.5,
        // 1 and 1.5. Three actions and the scene itself make four equal parts, hence 0, 0.25, 0.5
        // and 0.75.
        _host.Seconds(0.3f);
        var loading = SceneObject.FindFirst<SceneLoader>()!;
        var progress = new List<float>();
        for (var i = 0; i < 4; i++)
        {
            progress.Add(loading.Progress);
            // The search passes over inactive objects, so null means that the crowd is still
            // hidden.
            Assert.Null(SceneObject.FindFirst<Shelf>());
            _host.Seconds(0.52f);
        }
        Assert.Equal([0, 0.25f, 0.5f, 0.75f], progress);
        _host.Seconds(1);
        // The real scene joins the loading one, which makes two. If it can't be loaded only one
        // remains, but progress still reaches 1 and the crowd comes back.
        Assert.Equal((1, expected), (loading.Progress, SceneHost.Loaded.Count));
        Assert.NotNull(SceneObject.FindFirst<Shelf>());
    }

    [Fact]
    public void A_scene_camera_keeps_its_distance_from_a_turned_background()
    {
        var wall = new SceneObject("Wall");
        wall.Transform.Position = new Vector3(1, 2, 3);
        // A quarter turn about Y carries the Z axis onto X, so a camera that ignored the wall's
        // rotation would end up in the wrong place.
        wall.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2);
        var eye = new SceneObject("Eye");
        eye.Add<Camera>(static c => c.FieldOfView = 45);
        eye.Add<SceneCamera>(c => (c.background, c.orthographicSize) = (wall, 4));
        _host.Frames(5);
        // About 3.557, which puts the eye near (4.557, 2, 3).
        var distance = 2 * 1366f / 768;
        Assert.True(Vector3.Distance(new Vector3(1 + distance, 2, 3), eye.Transform.Position) < 0.01f, $"{eye.Transform.Position}");
    }
}

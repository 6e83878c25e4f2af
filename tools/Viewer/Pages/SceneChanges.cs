/*
 * Tries out scene switching with two rooms that lead to each other. The start scene registers an
 * application recipe with a scene manager and a bundle source added, then lets GameInitializer
 * open "first", which the mapping turns into the garden. A room asks for its figure to be
 * preloaded and fills itself when its SceneController reports the start. Its buttons set the
 * manager's default transition and then switch scenes. The loading button first leaves its target
 * in a static field, because the loading scene is built without arguments.
 */
using System.Collections;
using System.IO.Compression;
using System.Numerics;
using Engine;
using Lumora.App;
using Lumora.Kit;
using Zelvora.Kernel;
using Zelvora.Scenes;

namespace Viewer;

/// <summary>
/// The framework's own changes of scenes, which the game doesn't use: ./view scene_changes. Two rooms with entry and exit steps, a button
/// for each transition, and a loading scene between them. What stands in the rooms comes from a bundle in a local folder.
/// </summary>
internal static class SceneChanges
{
    private const string Start = "scene_changes", Garden = "scene_changes_garden", Hall = "scene_changes_hall", Loading = "scene_changes_loading";

    /// <summary>
    /// Carries the target from a room's loading button to MakeLoadingScene. It must be written
    /// before the switch; the hall is used if no button has written it yet.
    /// </summary>
    private static string _next = Hall;

    public static void Register()
    {
        SceneHost.Register(Start, static () => new SceneObject("Start").Add<Beginning>());
        // The first argument is the room to go to, not the room being made, which is why garden
        // and hall appear crosswise.
        SceneHost.Register(Garden, static () => MakeRoom(Hall, "#CDE9C4", "garden"));
        SceneHost.Register(Hall, static () => MakeRoom(Garden, "#F6D9C9", "hall"));
        SceneHost.Register(Loading, MakeLoadingScene);
    }

    /// <summary>Gives the application a scene manager and a bundle manager, for this run only.</summary>
    private sealed class Beginning : Component
    {
        /// <summary>
        /// The recipe is registered before the initializer is added, so an application built under
        /// that name from then on has both managers. "first" is a key of sceneMapping here; the
        /// "first" in the catalog is a separate name, for a model.
        /// </summary>
        public override void OnCreated()
        {
            Recipes.Register("LocalFramework/Zelvora_Application", static () =>
            {
                var application = SceneObject.Instantiate(Resources.Load<SceneObject>("Framework/Zelvora_Application")!);
                application.Add<SceneManager>().sceneMapping = [new StringPair("first", Garden)];
                application.Add<FolderAssets>();
                return application;
            });
            Object.Add<GameInitializer>(static i => i.openingScene = "first");
        }
    }

    /// <summary>A folder among the player's data is the server.</summary>
    private sealed class FolderAssets : AssetManager
    {
        private static string Folder => Path.Combine(Host.Settings.DataFolder, "example_server");

        /// <summary>
        /// A file address takes the place of a web address, so the catalog is read from the local
        /// folder.
        /// </summary>
        protected override string CatalogUrl => new Uri(Path.Combine(Folder, "catalog.json")).AbsoluteUri;

        /// <summary>
        /// Writes the catalog and the bundle anew whenever the component is created, replacing what
        /// an earlier run left. The names have to agree: "Rooms/garden" points to "first" in the
        /// catalog, and the model is stored in the archive as first.glb.
        /// </summary>
        public override void OnCreated()
        {
            base.OnCreated();
            Directory.CreateDirectory(Folder);
            File.WriteAllText(Path.Combine(Folder, "catalog.json"), """
                [{ "assetbundle_set": [{ "path": "figures", "asset_set": [
                    { "path": "Rooms/garden", "name": "first" }, { "path": "Rooms/hall", "name": "second" }] }] }]
                """);
            // The two usings close in reverse order: the archive first, which writes its directory
            // into the stream, and then the file. Swapped, the archive couldn't be finished.
            using var file = new FileStream(Path.Combine(Folder, "figures"), FileMode.Create);
            using var package = new ZipArchive(file, ZipArchiveMode.Create);
            package.CreateEntryFromFile(Path.Combine(Resources.Root, "top/decoration_topper_004.glb"), "first.glb");
            package.CreateEntryFromFile(Path.Combine(Resources.Root, "top/decoration_topper_006.glb"), "second.glb");
        }

        /// <summary>
        /// The bundle name is the bare file name: "figures" leads to the archive that OnCreated
        /// wrote.
        /// </summary>
        public override string GetBundleUrl(string bundleName) => new Uri(Path.Combine(Folder, bundleName)).AbsoluteUri;
    }

    /// <summary>
    /// The figure has to be a child of the room object, because Room looks for the SceneController
    /// among its parents and hangs its canvas on the parent.
    /// </summary>
    private static void MakeRoom(string next, string colour, string name)
    {
        var room = new SceneObject(name);
        room.Add<SceneController>();
        // This is the same key with which Room.Fill later fetches the figure.
        room.Add<AssetPreloader>().resourceNames = [$"Rooms/{name}"];
        var ground = new SceneObject("Ground");
        ground.Transform.LocalScale = new Vector3(20);
        ground.Add<MeshRenderer>(r => (r.Mesh, r.SharedMaterials) = (Shapes.Ground, [new Material("Toon") { Color = Color.Hex(colour) }]));
        var eye = new SceneObject("Eye");
        eye.Transform.LookFrom(new Vector3(0, 0.4f, 0.6f), new Vector3(0, 0.06f, 0));
        eye.Add<Camera>().Background = Color.Hex(colour);
        var figure = new SceneObject("Figure", room);
        // Both components share one object: Room puts the model beneath it, so the model shrinks
        // along with it. The canvas belongs to the parent and keeps its size.
        figure.Add<Leaving>();
        figure.Add<Room>(r => (r.next, r.place) = (next, name));
    }

    /// <summary>The exit step: the figure shrinks before the scene goes.</summary>
    private sealed class Leaving : SceneExit
    {
        protected override void OnActivate() => StartRoutine(Shrink());

        /// <summary>
        /// The size falls by 2 a second, so the figure is gone after about half a second, whatever
        /// the frame rate. The loop's last drawn size is still above zero, hence the explicit zero
        /// before the step is marked as done.
        /// </summary>
        private IEnumerator Shrink()
        {
            for (var size = 1f; size > 0; size -= Time.Delta * 2)
            {
                Transform.LocalScale = new Vector3(size);
                yield return null;
            }
            Transform.LocalScale = Vector3.Zero;
            _done = true;
        }
    }

    private sealed class Room : Component
    {
        [Setting] public string next = "", place = "";

        /// <summary>
        /// Holds functions instead of finished transitions, so that a new one is made at each
        /// press. The null of "At once" goes to the manager as it is and means no transition
        /// object.
        /// </summary>
        private static readonly (string Name, Func<SceneTransition?> Make)[] Changes =
        [
            ("Crossfade", static () => Make<SceneCrossfade>(static t => (t.transitionOutMinimalDuration, t.transitionInMinimalDuration) = (0.5f, 1))),
            ("Colour", static () => Make<SceneFadeOutIn>(static t =>
                (t.transitionOutMinimalDuration, t.transitionInMinimalDuration, t.fadeColor) = (0.6f, 0.6f, Color.Hex("#FF8FB1")))),
            ("Shader", static () => Make<ShaderSceneTransition>(static t => (t.transitionInMinimalDuration, t.material) = (1, new Material("Crossfade")))),
            ("At once", static () => null),
        ];

        /// <summary>
        /// Subscribes only; the room is filled when the controller raises the event, not in the
        /// first frame.
        /// </summary>
        public override void OnFirstFrame() => GetInParents<SceneController>()!.SceneStarted += Fill;

        private void Fill()
        {
            var figure = GameApplication.Instance!.AssetManager.GetResource<SceneObject>($"Rooms/{place}");
            // Without a figure the room still gets its title and buttons, so one can always leave
            // it.
            if (figure is not null) SceneObject.Instantiate(figure, Object).Transform.LocalPosition = new Vector3(0, -0.32f, 0);
            var canvas = Ui.Canvas(Object.Parent!);
            Ui.Card(canvas, "card-white", 0, 320, 520, 70);
            Ui.Label(canvas, $"The {place}", 0, 320, 500, 50, 34);
            for (var i = 0; i < Changes.Length; i++)
            {
                // The handler needs a variable of its own per turn. If it used i, a press would
                // find i at 4 after the loop, beyond the last entry.
                var change = Changes[i];
                AddButton(canvas, change.Name, i, () => Leave(change.Make()));
            }
            AddButton(canvas, "Loading", Changes.Length, () =>
            {
                // The target is stored before the switch, since the loading scene reads it while
                // being built. The transition is cleared so that the choice of an earlier button
                // isn't used here.
                _next = next;
                Manager.defaultSceneTransition = null;
                Manager.SwitchScene(Loading);
            });
        }

        private static SceneManager Manager => (SceneManager)GameApplication.Instance!.SceneManager;

        private void Leave(SceneTransition? transition)
        {
            Manager.defaultSceneTransition = transition;
            Manager.SwitchScene(next);
        }

        /// <summary>
        /// Five buttons, places 0 to 4, stand at -400, -200, 0, 200 and 400. The loading button
        /// takes place 4, right after the transitions.
        /// </summary>
        private static void AddButton(SceneObject canvas, string name, int place, Action press)
        {
            var button = Ui.Button<LumoUINormalButton>(canvas, name, "button-primary", (place - 2) * 200, -310, 190, 84);
            Ui.Label(button.Object, name, 0, 3, 170, 50, 28).Color = Color.White;
            button.OnClickEvent += _ => press();
        }

        /// <summary>
        /// The object is created and configured inside the Recipes.Build scope, which closes only
        /// after the finished component has been determined as the result.
        /// </summary>
        private static T Make<T>(Action<T> configure) where T : SceneTransition, new()
        {
            using (Recipes.Build()) return new SceneObject(typeof(T).Name).Add(configure);
        }
    }

    /// <summary>
    /// Reads _next while the scene is built, so a later change doesn't reach this loader. The
    /// pauses are children of the loader, and "figures" is the bundle's name in the catalog.
    /// </summary>
    private static void MakeLoadingScene()
    {
        var loader = new SceneObject("Loader").Add<SceneLoader>();
        (loader.realScene, loader.minimumTime) = (_next, 0.5f);
        for (var i = 0; i < 3; i++) new SceneObject($"Step {i + 1}", loader.Object).Add<Pause>();
        loader.Object.Add<ResourcesLoader>().bundleLists = [new StringListAsset { strings = ["figures"] }];
        loader.Object.Add<Bar>();
    }

    private sealed class Pause : Component, ISceneLoadAction
    {
        public float Progress => 0;

        /// <summary>
        /// The condition never comes true, so only the limit of 0.5 ends the wait.
        /// </summary>
        Func<IEnumerator> ISceneLoadAction.Action => static () => EnumerableAction.WaitForPredicate(static () => false, 0.5);
    }

    private sealed class Bar : Component
    {
        private Image _bar = null!;

        public override void OnFirstFrame()
        {
            var canvas = Ui.Canvas(Object);
            Ui.Picture(canvas, "UI/kit/curtain", 0, 0, 1664, 768);
            Ui.Card(canvas, "card-white", 0, 0, 620, 90);
            _bar = Ui.Card(canvas, "card-mint", 0, 0, 580, 56);
        }

        /// <summary>
        /// Asks the loader for its progress in each frame. At 0.5 the bar is 320 wide and moved by
        /// -130, so its left edge stays at -290, just where it is at the full width of 580.
        /// </summary>
        public override void OnFrame()
        {
            var width = 60 + 520 * Get<SceneLoader>()!.Progress;
            _bar.Rect.Size = new Vector2(width, 56);
            _bar.Rect.AnchoredPosition = new Vector2((width - 580) / 2, 0);
        }
    }
}

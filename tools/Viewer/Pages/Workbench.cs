/*
 * Shows two things: a splash of photographs with a queued task, and a page on which two endless
 * routines run side by side. One routine sends figures through an ObjectPool, the other films the
 * scene and fades between camera positions. The routines share the scene but no variables, so
 * either can be changed alone.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Lumora.Kit;
using Zelvora.Kernel;

namespace Viewer;

/// <summary>
/// The framework's tools for scenes at work. ./view SplashScreen shows pictures while a task runs. ./view Workbench takes figures from a
/// pool and puts them back, and fades from one view to the next: the captured picture before hangs in the corner.
/// </summary>
internal static class Workbench
{
    /// <summary>
    /// The number of spots in the row, not of figures: TakeAndReturn keeps at most two fewer in
    /// use.
    /// </summary>
    private const int Places = 7;

    public static void Register()
    {
        PageScene.Register<Page>("Workbench");
        SceneHost.Register("SplashScreen", static () => new SceneObject("Splash").Add<SplashScreen>(static splash =>
        {
            // Sorting makes the choice of three the same on each run. With fewer photographs there
            // are fewer segments, but a missing folder throws. The files are opened only when the
            // segments are built from this query.
            var photographs = Directory.GetFiles(CardTable.PhotographFolder, "*.jpg").Order().Take(3).Select(static file => PictureFile.Open(file));
            splash.segments = [.. photographs.Select(static p => new SplashScreenSegment(new Sprite(p, new PixelRect(0, 0, p.Width, p.Height)), 1))];
            (splash.cyclic, splash.transition) = (true, new Transition(new Material("Crossfade"), 1.5f));
        }).Object.Add<Work>());
    }

    /// <summary>What the splash waits for.</summary>
    private sealed class Work : Component
    {
        /// <summary>
        /// Work must be on the same object as the splash, because Get looks for it there.
        /// </summary>
        public override void OnFirstFrame() => Get<SplashScreen>()!.Enqueue(Last, "load");

        private static IEnumerator Last()
        {
            yield return new WaitSeconds(30);
        }
    }

    private sealed class Page : Component
    {
        /// <summary>
        /// Oldest figure first, so the one that has stood longest goes back to the pool.
        /// </summary>
        private readonly Queue<SceneObject> _shown = new();
        private ObjectPool _pool = null!;
        private Text _count = null!;

        public override void OnFirstFrame()
        {
            var canvas = Ui.Canvas(Object);
            _count = Ui.Label(canvas, "", -100, -330, 700, 50, 28);
            _pool = new SceneObject("Pool").Add<ObjectPool>();
            var ground = new SceneObject("Ground");
            ground.Transform.LocalScale = new Vector3(20);
            ground.Add<MeshRenderer>(static r => (r.Mesh, r.SharedMaterials) = (Shapes.Ground, [new Material("Toon") { Color = Color.Hex("#F6D9C9") }]));
            var camera = ComponentUtils.CreateComponentObject<Camera>(dontDestroy: false, "Eye");
            StartRoutine(TakeAndReturn());
            StartRoutine(LookAround(camera, Ui.Place(canvas, "Before", 500, -250, 320, 180).Add<TextureImage>()));
        }

        /// <summary>
        /// Places 0 to 6 lie at -0.9 to 0.9, 0.3 apart. After five figures, the oldest is released
        /// before the next is allocated, so the pool can hand it out again and the count of its
        /// children needn't grow with the turns.
        /// </summary>
        private IEnumerator TakeAndReturn()
        {
            var template = Resources.Load<SceneObject>("top/decoration_topper_004")!;
            for (var place = 0; ; place = (place + 1) % Places)
            {
                if (_shown.Count == Places - 2) _pool.Release(_shown.Dequeue());
                yield return new WaitSeconds(0.3);
                _shown.Enqueue(_pool.Allocate(template, new Vector3((place - Places / 2) * 0.3f, -0.2f, 0), Quaternion.Identity));
                _count.Content = $"{_pool.Object.ChildCount} figures were made for {Places} places";
                yield return new WaitSeconds(0.3);
            }
        }

        /// <summary>
        /// The loop doesn't end by itself, so the capture is disposed only when the routine's
        /// iterator is.
        /// </summary>
        private IEnumerator LookAround(Camera camera, TextureImage before)
        {
            using var capture = new CaptureCamera(camera);
            var processor = camera.Object.AddMissingComponent<ShaderProcessor>();
            for (var turn = 0; ; turn++)
            {
                // The picture must be taken before the camera moves, or the fade would run between
                // two equal views.
                capture.Capture();
                before.Source = capture.Texture;
                // The camera's x goes through -1, 0 and 1 and starts again, always looking at the
                // same point.
                camera.Transform.LookFrom(new Vector3(turn % 3 - 1, 0.4f, 1.8f), new Vector3(0, 0.2f, 0));
                var fade = processor.material = new Material("Crossfade");
                fade.SetTexture("_tex1", capture.Texture);
                // _now counts the seconds since the fade began, from 0 to just under 1.5, one step
                // per frame.
                for (var began = Time.Now; Time.Now - began < 1.5;)
                {
                    fade.SetFloat("_now", (float)(Time.Now - began));
                    yield return null;
                }
                // Takes the effect off the camera, so the new view stands alone for a second
                // before the next capture.
                processor.material = null;
                yield return new WaitSeconds(1);
            }
        }
    }
}

/*
 * Checks the splash screen and the start of the application behind it. The first test samples
 * which picture is shown once a second while a queued task runs, and counts Done. The second
 * registers a start scene and an application recipe, loads the scene and lets time pass; SlowStart
 * delays the start, and OnlyModule either lets it succeed or makes it fail.
 */
using System.Collections;
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class SplashTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    /// <summary>
    /// Heights of 8, 9 and 10 let the camera check at the end tell the pictures apart.
    /// </summary>
    private readonly Sprite[] _pictures = [.. Enumerable.Range(0, 3).Select(static i => new Sprite(new Texture(8, 8), new PixelRect(0, 0, 8, 8 + i)))];

    public void Dispose() => _host.Dispose();

    private SplashScreen Make(bool isCyclic, Material? effect) => new SceneObject("Splash").Add<SplashScreen>(s =>
    {
        s.segments = [.. _pictures.Select(static picture => new SplashScreenSegment(picture, 1))];
        (s.cyclic, s.transition) = (isCyclic, new Transition(effect));
    });

    /// <summary>
    /// The four digits are the pictures seen at 0.5, 1.5, 2.5 and 3.5 seconds, the last one the
    /// picture left at the end. Without cycling the last picture stays; with cycling 0 follows 2.
    /// </summary>
    [Theory]
    [InlineData(false, false, "0122 2")]
    [InlineData(true, false, "0120 1")]
    [InlineData(false, true, "0011 2")]
    public void Pictures_follow_each_other_while_tasks_run(bool isCyclic, bool hasEffect, string expected)
    {
        var splash = Make(isCyclic, hasEffect ? new Material("Crossfade") : null);
        var done = 0;
        splash.Done += () => done++;
        var renderer = splash.Object.GetOrAdd<SpriteRenderer>();
        _host.Seconds(0.5f);
        // Without a task there is nothing to finish yet, so Done must stay silent.
        Assert.Equal(0, done);
        splash.Enqueue(() => Last(4.5), "load");
        var shown = "";
        for (var i = 0; i < 4; i++)
        {
            shown += Array.IndexOf(_pictures, renderer.Sprite);
            _host.Seconds(1);
        }
        Assert.Equal(0, done);
        // The task was queued at 0.5 seconds and takes 4.5, so it ends at about 5: after the check
        // above at 4.5 and before this wait is over at 8.5.
        _host.Seconds(4);
        Assert.Equal((expected, 1), ($"{shown} {Array.IndexOf(_pictures, renderer.Sprite)}", done));
        Assert.Equal(renderer.Sprite!.NativeSize.Y / 2, Camera.Main!.OrthographicSize);
    }

    private static IEnumerator Last(double seconds)
    {
        yield return new WaitSeconds(seconds);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_opening_scene_comes_only_after_a_good_start(bool fails)
    {
        Recipes.Register("Framework/Zelvora_Application", () =>
        {
            var application = new SceneObject("Application");
            application.Add<GameApplication>();
            application.Add<OnlyModule>().fails = fails;
            return application;
        });
        SceneHost.Register("Start", () =>
        {
            var start = new SceneObject("Start");
            start.Add<GameInitializer>().openingScene = "Opening";
            start.Add<SlowStart>();
            new SceneObject("Splash", start).Add<SplashScreen>();
        });
        SceneHost.Register("Opening", static () => new SceneObject("Shown"));
        SceneHost.Load("Start");
        _host.Seconds(2);
        // A failed module must leave the opening scene unloaded and ask the host to quit; a good
        // start does the opposite on both counts.
        Assert.Equal(fails, SceneObject.Find("Shown") is null);
        Assert.Equal(fails, Host.QuitAsked);
    }

    private sealed class SlowStart : Component, IApplicationPreInit
    {
        public event Action<bool>? Done;

        public void Init() => StartRoutine(Report());

        private IEnumerator Report()
        {
            yield return new WaitSeconds(0.5);
            // Somebody must have subscribed before Init's wait is over, since invoking an event
            // without subscribers throws.
            Done!(true);
        }
    }

    private sealed class OnlyModule : Module
    {
        [Setting] public bool fails;

        protected override IEnumerator ModuleInitializer()
        {
            // The failure comes a step later, from the running routine and not from the call that
            // creates it.
            yield return null;
            if (fails) throw new InvalidOperationException("meant to fail");
        }

        /// <summary>
        /// Needs the application's Instance to be set before its modules are started.
        /// </summary>
        public override void StartModule() => GameApplication.Instance!.ContextServicesInitDone = true;
    }
}

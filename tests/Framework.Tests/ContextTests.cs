/*
 * Starts a whole application with a ContextRoot, enters a scene with one view and follows that
 * view from joining the context to its end. The view gets its signal and back button service by
 * injection, listens to both and notes what it hears. After it is destroyed the same calls are
 * made again and must leave the notes unchanged.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Zelvora.Tests;

public sealed class ContextTests : IDisposable
{
    private readonly HeadlessHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void The_start_commands_run_once_and_views_join_their_context()
    {
        Recipes.Register("Framework/Zelvora_Application", () =>
        {
            var root = new SceneObject("Application");
            root.Add<GameApplication>();
            root.Add<ContextRoot>();
            return root;
        });
        Recipes.Register("LumoMainController", () => new SceneObject("Main controller"));
        SceneHost.Register("Start", () => new SceneObject("Start").Add<GameInitializer>().openingScene = "Opening");
        SceneHost.Register("Opening", () => new SceneObject("Shown").Add<Listening>());
        // A singleton, so the view and the test get the same signal; with separate instances the
        // dispatch would not reach the view.
        ContextBindings.AddToGame(context => context.InjectionBinder.Bind<Called>().ToSingleton());
        SceneHost.Load("Start");

        Assert.True(_host.Until(() => SceneObject.Find("Shown") is not null, 2));
        Assert.NotNull(SceneObject.Find("Main controller"));
        Assert.Equal(1, Preferences.GetInt("TimesLaunched"));

        var view = SceneObject.FindFirst<Listening>()!;
        var called = ContextRoot.Current!.GameRoot.Context.InjectionBinder.GetInstance<Called>();
        called.Dispatch("hello");
        _host.Back();
        SceneObject.Destroy(view);
        // Gives the destruction a frame to take effect before the calls below.
        _host.Frames(1);
        called.Dispatch("nobody");
        _host.Back();
        Assert.Equal(["hello", "back"], view.Heard);
    }

    private sealed class Called : Signal<string>;

    private sealed class Listening : GameView, IBackButtonListener
    {
        public readonly List<string> Heard = [];

        [Inject] public Called called = null!;
        [Inject] public IBackButtonService backButton = null!;

        protected override void AddListeners()
        {
            called.AddListener(Heard.Add);
            backButton.AddListener(this);
        }

        protected override void RemoveListeners()
        {
            // This method group makes a new delegate, but delegates with the same target and
            // method are equal, so it matches the one added.
            called.RemoveListener(Heard.Add);
            backButton.RemoveListener(this);
        }

        public bool HandleBackButtonPress()
        {
            Heard.Add("back");
            return true;
        }
    }
}

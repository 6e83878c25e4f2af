using System.Numerics;
using Engine;
using Lumora.App;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Lumora.Tests;

/// <summary>The game's foundation, started as for a player, with scenes of the test's own.</summary>
public abstract class StartedGame<TStart> : IDisposable where TStart : LumoStartModule, new()
{
    protected StartedGame(Action registerScenes)
    {
        FrameworkTemplates.Register();
        BrandTemplates.Register();
        Recipes.Register("GameStartModule", () => new SceneObject("Start module").Add<TStart>().Object);
        SceneHost.Register("Start", () => new SceneObject("Start").Add<GameInitializer>().openingScene = "CoverPage");
        SceneHost.Register("Empty", () => { });
        registerScenes();
        SceneHost.Load("Start");
        Assert.True(Player.Until(() => SceneHost.Active?.Name == "CoverPage" && Alive(LumoMainController.Instance), 3));
        Player.Frames(2);
    }

    protected HeadlessHost Player { get; } = new();

    public void Dispose()
    {
        Player.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Tap(SceneObject o) => Player.Tap(InterfaceSpace.ToScreen(o.Transform.Position));
}

/*
 * Starts a playable game for a test without a window: it writes a temporary packaged folder with a
 * table list and a database, runs a headless player on it and loads the Start scene. Derived tests
 * pass a callback that registers their own scenes; it runs before Start loads. They then drive the
 * game through Player and Tap. Dispose ends the player before it deletes the folder the player was
 * given.
 */
using Engine;
using Lumora.App;
using Zelvora.Contexts;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Lumora.Tests;

/// <summary>The game's foundation, started as for a player, with scenes of the test's own.</summary>
public abstract class StartedGame<TStart> : IDisposable where TStart : LumoStartModule, new()
{
    private readonly DirectoryInfo _packaged = Directory.CreateTempSubdirectory("packaged-");

    protected StartedGame(Action registerScenes)
    {
        File.WriteAllText(Path.Combine(_packaged.FullName, "tables.json"), """{"version": 1, "configurations": ["sdk"], "shared": []}""");
        ShippedDatabase.Make(_packaged.FullName, Path.Combine(_packaged.FullName, "DB", "game.db"));
        Player = new HeadlessHost(new HostSettings { PackagedFolder = _packaged.FullName });
        FrameworkTemplates.Register();
        Recipes.Register("Framework/Config/connection", static () => new TextResource("""{"syncType": "Off"}"""u8.ToArray()));
        BrandTemplates.Register();
        Recipes.Register("GameStartModule", () => new SceneObject("Start module").Add<TStart>().Object);
        SceneHost.Register("Start", () => new SceneObject("Start").Add<GameInitializer>().openingScene = "CoverPage");
        SceneHost.Register("Empty", () => { });
        registerScenes();
        SceneHost.Load("Start");
        // Loading takes frames, so both the active scene and a live main controller are awaited;
        // if either is missing, the test fails here.
        Assert.True(Player.Until(() => SceneHost.Active?.Name == "CoverPage" && Alive(LumoMainController.Instance), 3));
        Player.Frames(2);
    }

    protected HeadlessHost Player { get; }

    public void Dispose()
    {
        Player.Dispose();
        _packaged.Delete(recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void Tap(SceneObject o) => Player.Tap(InterfaceSpace.ToScreen(o.Transform.Position));
}

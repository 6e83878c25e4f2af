using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Game.Tests;

/// <summary>The game's managers and records, started over a data folder that outlives each run; scenes are empty.</summary>
public sealed class RunningGame : IDisposable
{
    public static readonly string Content = FindContent();
    private readonly string _data = Directory.CreateTempSubdirectory("confetti-").FullName;

    private readonly int _seed;

    /// <param name="seed">Deals the same weddings again: a test that fails does so at each run.</param>
    public RunningGame(int seed = 1)
    {
        _seed = seed;
        Start();
    }

    public HeadlessHost Player { get; private set; } = null!;

    public static T The<T>() => LumoRoot.GetInstance<T>();

    /// <summary>Ends the program, properly or as by a power cut, and starts it again.</summary>
    public void Restart(bool properly)
    {
        if (properly) Player.Dispose();
        else The<Zelvora.Persistence.IGameDB>().Flush();
        Start();
        // What the game saves, the game must take for possible.
        Assert.Empty(Directory.GetFiles(_data, "*damaged*", SearchOption.AllDirectories));
    }

    private void Start()
    {
        Player = new HeadlessHost(new HostSettings
        {
            DataFolder = _data,
            Seed = _seed,
            ResourcesFolder = Path.Combine(Content, "resources"),
            PackagedFolder = Path.Combine(Content, "packaged"),
        });
        FrameworkTemplates.Register();
        BrandTemplates.Register();
        Recipes.Register("GameStartModule", static () => new SceneObject("GameStartModule").Add<GameStartModule>().Object);
        ContextBindings.AddToGame(static context => context.InjectionBinder.Bind<IDressOffers>().ToValue(new AnyDress()));
        SceneHost.Register("Start", static () => new SceneObject("Start").Add<GameInitializer>().openingScene = "CoverPage");
        SceneHost.Register("Empty", static () => { });
        SceneHost.Register("CoverPage", static () => { });
        SceneHost.Load("Start");
        Assert.True(Player.Until(static () => SceneHost.Active?.Name == "CoverPage" && Alive(LumoMainController.Instance), 3));
        Player.Frames(2);
    }

    public void Dispose()
    {
        Player.Dispose();
        Directory.Delete(_data, recursive: true);
    }

    private static string FindContent()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "content", "resources"))) return Path.Combine(at.FullName, "content");
        throw new DirectoryNotFoundException("content");
    }

    private sealed class AnyDress : IDressOffers
    {
        public IReadOnlyList<string> GetTargetTypeDressItemsList(TaskType type, string category, LumoLockType lockType) =>
            lockType == LumoLockType.Non ? [$"{type}_{category}_001", $"{type}_{category}_002"] : [];
    }
}

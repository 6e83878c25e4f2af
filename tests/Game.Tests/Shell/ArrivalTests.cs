/*
 * Starts the game without a screen and checks how far it gets when its packaged files are whole,
 * torn or missing. Start copies the packaged content into a temporary folder, lets the test damage
 * that copy, runs the Launch scene until the cover page is active and returns the last loading
 * text, or null if the page never came. One test leaves the scene out and runs the content
 * initializer directly as a service. Dispose removes the temporary folder with the copy and the
 * player's data.
 */
using Engine;
using Game.Shell;
using Lumora.App;
using Lumora.Content;
using Zelvora.Contexts;
using Zelvora.Kernel;

namespace Game.Tests;

/// <summary>From the first picture to the cover page, over packaged files that something has happened to.</summary>
public sealed class ArrivalTests : IDisposable
{
    private const string Cup = "rooms/cup";

    /// <summary>
    /// xUnit builds a new instance for each test case, so each case has its own empty folder.
    /// File.Copy in Start relies on this, since it throws when the target already exists.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("confetti-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <returns>What the loading picture told; none when the game never came to its cover page.</returns>
    private string? Start(Action<string> damage, Action inspect)
    {
        var packaged = Path.Combine(_folder, "packaged");
        foreach (var file in Directory.GetFiles(Path.Combine(RunningGame.Content, "packaged"), "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(packaged, Path.GetRelativePath(Path.Combine(RunningGame.Content, "packaged"), file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        // The damage is done before the host exists, so the game meets it on its very first read.
        // The path handed over lies two levels below the packaged root, which is why a test climbs
        // "..", ".." to reach the DB folder.
        damage(Path.Combine(packaged, "_resources", "desktop"));
        using var player = new HeadlessHost(new HostSettings
        {
            DataFolder = Path.Combine(_folder, "data"),
            ResourcesFolder = Path.Combine(RunningGame.Content, "resources"),
            PackagedFolder = packaged,
        });
        FrameworkTemplates.Register();
        BrandTemplates.Register();
        GameTemplates.Register();
        SceneHost.Load("Launch");
        // Keeps the last text seen while waiting, because the loading object need not exist any
        // more once the cover page is active.
        var told = "";
        var arrived = player.Until(() =>
        {
            if (SceneObject.FindFirst<GameAssetPreInitSample>() is { } loading) told = loading._loadingInfo!.Content;
            return SceneHost.Active?.Name == "CoverPage";
        }, 5);
        // Has to run before the return disposes the host, and runs whether or not the cover page
        // was reached.
        inspect();
        return arrived ? told : null;
    }

    [Fact]
    public void Bundles_open_before_the_cover_page() =>
        Assert.Equal("", Start(static _ => { }, static () => Assert.NotNull(ResourceManager.Load<SceneObject>(Cup))));

    [Fact]
    public void A_broken_bundle_is_told_and_the_game_goes_on() => Assert.StartsWith("0: error [load finish [failed].].", Start(
        static resources => File.WriteAllText(Path.Combine(resources, "assetbundle", "office"), "torn"),
        static () => Assert.Null(ResourceManager.Load<SceneObject>(Cup))));

    /// <summary>
    /// A plain file takes the path of the data folder, so no directory can be made there.
    /// </summary>
    [Fact]
    public void Without_a_folder_for_the_player_the_game_can_be_played() =>
        Assert.NotNull(Start(_ => File.WriteAllText(Path.Combine(_folder, "data"), "in the way"), static () => { }));

    [Fact]
    public void Without_its_database_the_game_says_so_and_stays() => Assert.Null(Start(
        static resources => File.Delete(Path.Combine(resources, "..", "..", "DB", "game.db")), AssertTold));

    /// <summary>
    /// The three cases are an empty catalogue, JSON that breaks off inside an array, and no file at
    /// all.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{ \"LocationDatas\": [")]
    [InlineData(null)]
    public void Without_its_catalogue_the_game_says_so_and_stays(string? catalogue) => Assert.Null(Start(
        resources =>
        {
            var file = Path.Combine(resources, "config", "resource_config.json");
            if (catalogue is null) File.Delete(file);
            else File.WriteAllText(file, catalogue);
        },
        AssertTold));

    /// <summary>
    /// The second case names the resources folder where the packaged one belongs: the task must end
    /// with an exception and the cup must not load.
    /// </summary>
    [Theory]
    [InlineData("packaged", TaskEnding.Done)]
    [InlineData("resources", TaskEnding.Exception)]
    public void The_content_can_be_prepared_as_a_service(string packaged, TaskEnding expected)
    {
        using var player = new HeadlessHost(new HostSettings
        {
            DataFolder = Path.Combine(_folder, "data"),
            ResourcesFolder = Path.Combine(RunningGame.Content, "resources"),
            PackagedFolder = Path.Combine(RunningGame.Content, packaged),
        });
        FrameworkTemplates.Register();
        var root = new SceneObject("Start");
        TaskEnding? ending = null;
        root.Add<GameAssetPreInitSample>().GetInitializer(new ServiceResolver(root.Add<TaskFactory>(), 0)).Start(e => ending = e);
        player.Until(() => ending is not null, 5);
        Assert.Equal((expected, expected == TaskEnding.Done), (ending, ResourceManager.Load<SceneObject>(Cup) is not null));
    }

    private static void AssertTold() =>
        Assert.Contains(SceneObject.FindAll<Text>(), static t => t.Content.Contains("install", StringComparison.Ordinal));
}

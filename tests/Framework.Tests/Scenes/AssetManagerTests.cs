using System.IO.Compression;
using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;
using Zelvora.Scenes;

namespace Zelvora.Tests;

public sealed class AssetManagerTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("bundles-").FullName;

    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>The folder takes the servers' place.</summary>
    private sealed class FolderAssets : AssetManager
    {
        public static string folder = "";

        public int Downloads { get; private set; }

        protected override string CatalogUrl => new Uri(Path.Combine(folder, "catalog.json")).AbsoluteUri;

        public override string GetBundleUrl(string bundleName)
        {
            Downloads++;
            return new Uri(Path.Combine(folder, bundleName)).AbsoluteUri;
        }
    }

    private void Pack(string bundle, string asset, string text)
    {
        using var package = ZipFile.Open(Path.Combine(_folder, bundle), ZipArchiveMode.Create);
        using var writer = new StreamWriter(package.CreateEntry($"{asset}.txt").Open());
        writer.Write(text);
    }

    /// <summary>A picture can be several things, and nobody says which before it is used.</summary>
    [Fact]
    public void A_preloaded_picture_is_what_it_is_asked_for_as()
    {
        using (var package = ZipFile.Open(Path.Combine(_folder, "letters"), ZipArchiveMode.Create))
        using (var file = package.CreateEntry("card.png").Open()) file.Write(PngWriter.Encode(new Texture(6, 4)));
        Start(Catalog);
        var preloader = new SceneObject("Scene").Add<AssetPreloader>(static p => p.resourceNames = ["Notes/Invitation"]);
        _host.Frames(60);
        Assert.Equal((6, 4), (preloader.GetResource<Texture>("Notes/Invitation")!.Width, preloader.GetResource<Sprite>("Notes/Invitation")!.Texture.Height));
        Assert.Null(preloader.GetResource<AudioClip>("Notes/Invitation"));
        Assert.Empty(Resources.Missing);
    }

    [Fact]
    public void A_preloader_that_slept_loads_all_the_same()
    {
        Pack("letters", "card", "You are invited");
        Start(Catalog);
        var preloader = new SceneObject("Scene").Add<AssetPreloader>(static p => p.resourceNames = ["Notes/Invitation"]);
        _host.Frames(1);
        preloader.Object.SetActive(false);
        _host.Frames(60);
        preloader.Object.SetActive(true);
        _host.Frames(60);
        Assert.True(preloader.Done);
        Assert.Equal("You are invited", preloader.GetResource<TextResource>("Notes/Invitation")!.Text);
    }

    private FolderAssets Start(string catalog)
    {
        File.WriteAllText(Path.Combine(_folder, "catalog.json"), catalog);
        FolderAssets.folder = _folder;
        Recipes.Register("Notes/Local", static () => new TextResource("local"u8.ToArray()));
        Recipes.Register("Notes/Damaged", static () => new TextResource("built in"u8.ToArray()));
        Recipes.Register("Framework/Zelvora_Application", static () =>
        {
            var root = new SceneObject("Application");
            root.Add<GameApplication>();
            root.Add<FolderAssets>();
            return root;
        });
        new SceneObject("Start").Add<GameInitializer>();
        _host.Frames(60);
        return (FolderAssets)GameApplication.Instance!.AssetManager;
    }

    private const string Catalog = """
        [{ "assetbundle_set": [
            { "path": "letters", "asset_set": [{ "path": "Notes/Invitation", "name": "card" }, { "path": "Notes/Lost", "name": "lost" }] },
            { "path": "broken", "asset_set": [{ "path": "Notes/Damaged", "name": "card" }] }] }]
        """;

    [Fact]
    public void Assets_come_from_bundles_or_else_are_built_in()
    {
        Pack("letters", "card", "You are invited");
        File.WriteAllText(Path.Combine(_folder, "broken"), "no package");
        var assets = Start(Catalog);
        Assert.Null(assets.GetResource<TextResource>("Notes/Invitation"));
        var preloader = new SceneObject("Scene").Add<AssetPreloader>(static p => p.resourceNames =
            ["Notes/Invitation", "Notes/Local", "Notes/Damaged", "Notes/Lost", "Notes/Invitation"]);
        _host.Frames(60);
        Assert.True(preloader.Done);
        Assert.Equal(
            ["You are invited", "local", "built in", null],
            preloader.resourceNames.Take(4).Select(name => preloader.GetResource<TextResource>(name)?.Text));
        Assert.Null(preloader.GetResource<SceneObject>("Notes/Local"));
        Assert.Equal("You are invited", assets.GetResource<TextResource>("Notes/Invitation")!.Text);
        // Three wanted the first bundle at once.
        Assert.Equal(2, assets.Downloads);
        Assert.Empty(Resources.Missing);
    }

    /// <summary>Whoever wants a bundle that is on its way waits for the same download.</summary>
    [Fact]
    public void Servers_are_asked_by_their_addresses()
    {
        Pack("letters", "card", "You are invited");
        using var server = new LoopbackServer { Answer = request => request == "GET /api/assetcatalogs" ? Catalog : null };
        server.Files["/letters.bundle"] = File.ReadAllBytes(Path.Combine(_folder, "letters"));
        var port = new Uri(server.Address).Port;
        var assets = new SceneObject("Assets").Add<AssetManager>(a =>
            a.assetServerAddress = a.bundleServerAddress = new ServerAddress { ip = "127.0.0.1", port = port });
        assets.GetInitializer(new ServiceResolver(assets, 0)).Start();
        Wait(() => assets.CatalogReady);
        var ended = 0;
        assets.StartRoutine(assets.GetResourceCacher(["Notes/Invitation", "Notes/Lost", "Notes/Local"]));
        assets.LoadResource<TextResource>("Notes/Invitation").Start(_ => ended++);
        assets.LoadResource<TextResource>("Notes/Damaged").Start(_ => ended++);
        Wait(() => ended == 2);
        Assert.Equal("You are invited", assets.GetResource<TextResource>("Notes/Invitation")!.Text);
        Assert.Single(server.Asked, static line => line.Contains("letters"));
        Assert.Contains("GET /broken.bundle", server.Asked);
    }

    private void Wait(Func<bool> test)
    {
        for (var began = DateTime.UtcNow; !test() && DateTime.UtcNow - began < TimeSpan.FromSeconds(10); Thread.Sleep(1)) _host.Frames(1);
        Assert.True(test());
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("[]")]
    [InlineData("""[{"assetbundle_set": {"no": "list"}}]""")]
    [InlineData("no list")]
    public void Without_a_catalog_everything_is_built_in(string catalog)
    {
        var assets = Start(catalog);
        Assert.Equal((true, ""), (assets.CatalogReady, assets.GetBundleName("Notes/Invitation")));
        var text = "";
        var task = assets.LoadResource<TextResource>("Notes/Local");
        task.Start(_ => text = task.Result!.Text);
        _host.Frames(5);
        Assert.Equal("local", text);
    }

    [Fact]
    public void The_bundle_that_is_asked_for_least_makes_room()
    {
        var assets = Start(Catalog);
        string[] names = ["one", "two", "three", "four", "five"];
        foreach (var name in names) Pack(name, "card", name);
        foreach (var name in names)
        {
            var got = 0;
            assets.GetBundle(name, bundle => got += bundle is null ? 0 : 1, 0);
            _host.Seconds(1);
            Assert.Equal(1, got);
            if (name != "two") assets.GetBundle(name, 0);
        }
        Assert.Equal(["one", "three", "four", "five"], names.Where(name => assets.GetBundle(name, 0) is not null));
        // From the disk, though the server has gone.
        File.Delete(Path.Combine(_folder, "two"));
        _host.Frames(1);
        ResourceBundle? again = null;
        assets.GetBundle("two", bundle => again = bundle, 0);
        _host.Frames(5);
        Assert.Equal("two", Assert.IsType<TextResource>(again!.Load("card", typeof(object))).Text);
    }
}

/*
 * Checks how bundles and the resources in them are found, opened, counted and closed again, with
 * real files in a temporary folder. The constructor packs the bundles for two places, "packaged"
 * and "server", and gives ResourceManager a configuration that also names damaged, missing and
 * refused ones. A location has to be loaded before its bundles can be, so tests call RunAll or
 * LoadLocation first. Run drives a request frame by frame and returns its error, and Count tells
 * how many hold a bundle.
 */
using System.Globalization;
using System.IO.Compression;
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Lumora.Tests;

/// <summary>Two places with bundles: "shop" needs "base", "cafe" needs "base", and so does "torn", which can't be opened.</summary>
public sealed class BundleTests : IDisposable
{
    /// <summary>
    /// The blank, "#" and "%25" mean something else in an address, so a path that isn't escaped on
    /// the way there and back leads to no file.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("confetti #1 100%25 ").FullName;
    private readonly HeadlessHost _host;

    public BundleTests()
    {
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, "resources")).FullName, "song.txt"), new string('a', 200_000));
        _host = new HeadlessHost(new HostSettings
        {
            DataFolder = Path.Combine(_folder, "data"), PackagedFolder = Path.Combine(_folder, "packaged"), ResourcesFolder = Path.Combine(_folder, "resources"),
            IsDebug = true,
        });
        // Everything that this layer tells has to be told without a mistake.
        LumoDebugSettingsData.Instance.IsResourceLogEnabled = true;
        // Has to be the folder that FileOf uses, or no bundle is found.
        ResourceManager.PlatformDirectory = "desktop";
        // The server's files lie beside; its address is that of the folder.
        ResourceManager.ServerRootUri = ResourceStreamingLocation.RuntimeFullRootUri.Replace("packaged", "server", StringComparison.Ordinal);
        foreach (var place in new[] { "packaged", "server" })
            foreach (var name in new[] { "base", "shop", "cafe", "far" }) Pack(place, name);
        // Not a zip, so it exists but can't be opened. "lost" gets no file at all.
        foreach (var place in new[] { "packaged", "server" }) File.WriteAllText(FileOf(place, "torn"), "torn");
        // Besides the good entries, "shop" needs a bundle that isn't listed, "a/b/shop" lies in
        // two bundles, and the id "here" comes twice. Init has to accept all that.
        Assert.True(ResourceManager.Init("""
            { "LocationDatas": [
              { "Id": "here", "Location": 0, "AssetBundleDatas": [
                { "Id": "shop", "Dependencies": ["nowhere", "base"], "SceneDatas": [{ "SceneName": "Shop" }],
                  "ResourceDatas": [{ "Path": "a/b/shop", "Type": "Engine.TextResource" }] },
                { "Id": "base", "Dependencies": null, "ResourceDatas": [{ "Path": "a/b/shop", "Type": "Engine.TextResource" }] },
                { "Id": "cafe", "Dependencies": ["base"] }, { "Id": "torn", "Dependencies": ["base"] } ] },
              { "Id": "there", "Location": 1, "AssetBundleDatas": [{ "Id": "far", "Dependencies": ["base"] }, { "Id": "lost" }] },
              { "Id": "demand", "Location": 2, "AssetBundleDatas": [{ "Id": "never" }] },
              { "Id": "here", "AssetBundleDatas": [{ "Id": "twin" }] } ] }
            """));
    }

    public void Dispose()
    {
        // The host ends before the folder with its files is deleted.
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private string FileOf(string place, string name) => Path.Combine(_folder, place, "_resources", "desktop", "assetbundle", name);

    private void Pack(string place, string name)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(FileOf(place, name))!);
        // A bundle is a zip with one text, which names its place so that a test can tell where it
        // came from. The writer is declared last and thus closed first; the zip needs its entry
        // finished before it is closed itself.
        using var zip = ZipFile.Open(FileOf(place, name), ZipArchiveMode.Create);
        using var text = new StreamWriter(zip.CreateEntry(name + ".txt").Open());
        text.Write($"{name} in {place}");
    }

    private string Run(LoadRequest? request)
    {
        // A null request means there is nothing to do and counts as success. One that isn't done
        // after 100 steps fails the test instead of hanging it.
        for (var i = 0; i < 100 && request?.MoveNext() == true; i++) _host.Frames(1);
        Assert.NotEqual(false, request?.IsDone);
        return request?.Error ?? "";
    }

    /// <summary>
    /// The locations come first, as their bundles can't be loaded without them.
    /// </summary>
    private string RunAll() =>
        Run(new GroupLoadRequest<string>(ResourceManager.GetAllLocationIds(), ResourceManager.LoadLocationAsync))
        + Run(new GroupLoadRequest<string>(ResourceManager.GetAllAssetBundleIds(), ResourceManager.LoadAssetBundleAsync));

    private static int Count(string bundle) => ResourceManager.GetLoadedAssetBundleHolder(bundle)?.ReferenceCount ?? 0;

    [Fact]
    public void Everything_opens_except_what_is_damaged_missing_or_refused()
    {
        // The numbers are places in the list of ids, from 0. Location 2 is "demand"; bundles 3 and
        // 5 are "torn" and "lost". "never" adds no error of its own.
        Assert.Equal(
            "2: error [this platform NOT be supported.].\n3: error [load finish [failed].].\n5: error [load finish [failed].].\n", RunAll());
        // "base" is held by itself, "shop", "cafe" and "far". "torn" needed it too, but gave it
        // back when it failed.
        Assert.Equal((4, 1, 1, 1, 0), (Count("base"), Count("shop"), Count("cafe"), Count("far"), Count("torn")));
        var far = ResourceManager.GetLoadedAssetBundleHolder("far")!.Entity!;
        Assert.Equal("far in server", ((TextResource)far.Load("far", typeof(TextResource))!).Text);
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 2)]
    public void A_bundle_stays_open_while_another_needs_it(bool atOnce, int held)
    {
        ResourceManager.LoadLocation("here");
        foreach (var name in new[] { "torn", "shop", "cafe" })
            if (atOnce) ResourceManager.LoadAssetBundle(name);
            else Run(ResourceManager.LoadAssetBundleAsync(name));
        // "shop" and "cafe" hold it in both cases; the third hold is its own, which only the
        // loading over several frames adds.
        Assert.Equal(held, Count("base"));
        // Side by side each bundle is also opened for itself.
        if (!atOnce) ResourceManager.UnloadAssetBundle("base");
        // It never opened, so closing it must not take a hold from "base" a second time.
        ResourceManager.UnloadAssetBundle("torn");
        ResourceManager.UnloadAssetBundle("shop");
        Assert.Equal((1, 0, 1), (Count("base"), Count("shop"), Count("cafe")));
        ResourceManager.UnloadAssetBundle("cafe");
        Assert.Equal((0, 0), (Count("base"), Count("cafe")));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_load_that_is_given_up_opens_nothing_and_can_begin_anew(int steps)
    {
        ResourceManager.LoadLocation("here");
        var request = ResourceManager.LoadAssetBundleAsync("shop")!;
        // Asking again during the loading gives the running request, not a second one.
        Assert.Same(request, ResourceManager.LoadAssetBundleAsync("shop"));
        for (var i = 0; i < steps; i++) request.MoveNext();
        ResourceManager.UnloadAssetBundle("shop");
        // A request that was given up still comes to its end, with an error and without an asset.
        Assert.NotEmpty(Run(request));
        Assert.Equal((0, (ResourceBundle?)null), (Count("shop"), request.Asset));
        Assert.Equal("", Run(ResourceManager.LoadAssetBundleAsync("shop")));
        // Nothing may be left over from the first try: "base" is held by itself and "shop" only.
        Assert.Equal((2, 1), (Count("base"), Count("shop")));
    }

    [Fact]
    public void A_bundle_that_the_system_would_have_to_fetch_tells_why_it_does_not_open()
    {
        using var bundle = new AssetBundleHolder("never", [], new ODRLocationHolder("demand"));
        Assert.Equal("this platform NOT be supported.", Run(bundle.LoadAsync()));
        // After the refusal the holder is back at rest, not stuck in loading.
        Assert.False(bundle.IsLoaded || bundle.IsLoading);
    }

    /// <summary>The second one lies in a bundle.</summary>
    [Theory]
    [InlineData("song", 200_000)]
    [InlineData("a/b/shop", 16)]
    public void A_resource_is_read_while_the_game_goes_on(string path, int length)
    {
        RunAll();
        // The file takes some frames, so the first step can be seen with no asset and no progress
        // yet.
        _host.FramesForFiles = 3;
        var later = ResourceManager.LoadAsync<TextResource>(path)!;
        Assert.True(later.MoveNext());
        Assert.Equal((null, 0f), (later.Asset, later.Progress));
        Assert.Equal("", Run(later));
        Assert.Equal((length, 1f), (((TextResource)later.Asset!).Text.Length, later.Progress));
        // A path that is listed nowhere gives a request that fails, not null.
        Assert.NotEmpty(Run(ResourceManager.LoadAsync<TextResource>("nowhere")));
    }

    [Fact]
    public void What_is_listed_comes_from_its_bundle_or_not_at_all()
    {
        // The scene and the text are also built in under the listed names. As long as their bundle
        // is closed they must not step in for it, so all these calls give null.
        SceneHost.Register("Shop", static () => { });
        Recipes.Register("a/b/shop", static () => new TextResource("built in"u8.ToArray()));
        Assert.Null(ResourceManager.Load<TextResource>("a/b/shop"));
        Assert.Null(ResourceManager.LoadAsync<TextResource>("a/b/shop"));
        Assert.Null(ResourceManager.LoadSceneAsync("Shop"));
        Assert.Null(ResourceManager.LoadAssetBundle("shop"));
        RunAll();
        // "base" lists the same path, but "shop" comes first in the configuration and wins.
        Assert.Equal("shop in packaged", ResourceManager.Load<TextResource>("a/b/shop")?.Text);
        var later = ResourceManager.LoadAsync<TextResource>("a/b/shop")!;
        ResourceManager.AsyncHelper.StartRoutine(later);
        _host.Frames(2);
        // Both ways of loading give the same object, not two copies.
        Assert.Same(ResourceManager.Load<TextResource>("a/b/shop"), later.Asset);
        Assert.NotNull(ResourceManager.LoadSceneAsync("Shop"));
    }

    [Theory]
    [InlineData("a>a", "")]
    [InlineData("a>b b>a", "b")]
    [InlineData("a>b b>c c>a,d", "d c b")]
    public void Bundles_that_need_each_other_open_one_after_another(string links, string beforeFirst)
    {
        // "a>b b>c c>a,d" reads: a needs b, b needs c, c needs a and d. What is needed deepest
        // comes first, hence "d c b"; a itself is left out, which also ends the circle.
        var bundles = links.Split(' ').Select(static l => l.Split('>')).ToDictionary(static l => l[0], static l => l[1].Split(',').ToList());
        // Only the last case names d, without telling what it needs; it must be listed to be
        // found.
        bundles.TryAdd("d", []);
        var config = new ConfigData
        {
            LocationDatas = [new LocationData { AssetBundleDatas = [.. bundles.Select(static b => new AssetBundleData { Id = b.Key, Dependencies = b.Value })] }],
        };
        Assert.True(ResourceManager.Init(JsonMapper.ToJson(config)));
        var needed = ResourceManager.GetAssetBundleDependenceDatas(ResourceManager.GetAssetBundleData("a")!);
        Assert.Equal(beforeFirst, string.Join(' ', needed.Select(static d => d.Id)));
    }

    [Fact]
    public void Entries_that_tell_nothing_are_left_out()
    {
        // There is a null in each kind of list, and none may stop the reading or come back as an
        // entry.
        Assert.True(ResourceManager.Init("""
            { "LocationDatas": [null, { "Id": "a", "AssetBundleDatas": [null,
              { "Id": "b", "Dependencies": [null, "c"], "ResourceDatas": [null], "SceneDatas": [null] }, { "Id": "c" }] }] }
            """));
        Assert.Equal(["a"], ResourceManager.GetAllLocationIds());
        Assert.Equal(["c"], ResourceManager.GetAssetBundleDependenceDatas(ResourceManager.GetAssetBundleData("b")!).Select(static d => d.Id));
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("--", "")]
    [InlineData("1-x2", "2: error [x].\n")]
    public void A_group_goes_on_after_failures_and_skips_what_needs_no_work(string items, string error)
    {
        // "-" gives null instead of a request. It is skipped but keeps its place, so in "1-x2" the
        // x fails as number 2, and the group still goes on to the last item.
        var group = new GroupLoadRequest<char>([.. items], static item => item == '-' ? null : new Countdown(item));
        var told = 0;
        group.OnCompleted += _ => told++;
        Assert.Equal(error, Run(group));
        // Whoever subscribes after the end is called at once, so both count. An empty group also
        // ends, with a progress of 1.
        group.OnCompleted += _ => told++;
        Assert.Equal((2, 1f), (told, group.Progress));
    }

    /// <summary>Takes as many steps as it is told; a letter fails.</summary>
    private sealed class Countdown(char steps) : LoadRequest
    {
        private int _left = char.IsDigit(steps) ? int.Parse([steps], CultureInfo.InvariantCulture) : 0;

        protected override float RequestProgress => 0;

        public override void Abort() { }

        /// <summary>
        /// Compares before it counts down: "1" gives false once and then true, and a letter is
        /// through at the first step.
        /// </summary>
        protected override bool LoadTick() => _left-- <= 0;

        /// <summary>
        /// A letter fails only here, after its steps, so the group meets an error at the end of a
        /// load.
        /// </summary>
        protected override bool LoadFinish()
        {
            if (!char.IsDigit(steps)) Error = $"{steps}";
            return !HasError;
        }
    }
}

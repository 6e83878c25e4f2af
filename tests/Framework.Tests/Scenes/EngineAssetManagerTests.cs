using Engine;
using Zelvora.Kernel;
using Zelvora.Scenes;

namespace Zelvora.Tests;

public sealed class EngineAssetManagerTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly EngineAssetManager _assets;

    public EngineAssetManagerTests()
    {
        Recipes.Register("Cards/Card", static () => new SceneObject("Card"));
        Recipes.Register("Cards/Special", static () => new SceneObject("Plain"));
        Recipes.Register("Framework/Cards/Special", static () => new SceneObject("Special"));
        _assets = new EngineAssetManager(new SceneObject("Owner").Add<RoutineFactory>());
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void All_names_are_answered_once_within_the_call()
    {
        var answers = new List<DefaultingDictionary<string, object>>();
        _assets.LoadResources([], answers.Add);
        Assert.Empty(Assert.Single(answers));

        _assets.LoadResources(["Cards/Card", "Cards/None", "Cards/Card"], answers.Add);
        _host.Frames(3);
        Assert.Equal(2, answers.Count);
        Assert.Equal("Card", Assert.IsType<SceneObject>(answers[1]["Cards/Card"]).Name);
        Assert.True(answers[1].TryGetValue("Cards/None", out var none) && none is null);
        Assert.Null(answers[1]["Cards/Other"]);
    }

    [Fact]
    public void Framework_folders_come_first_when_asked_for()
    {
        Assert.Equal("Plain", _assets.GetResource<SceneObject>("Cards/Special")!.Name);
        Assert.Equal("Special", _assets.GetResource<SceneObject>("Cards/Special", true)!.Name);
        Assert.Equal("Card", _assets.GetResource<SceneObject>("Cards/Card", true)!.Name);
        Assert.Empty(Resources.Missing);
    }

    [Fact]
    public void Only_what_is_absent_counts_as_missing()
    {
        Assert.Null(_assets.GetResource<StringListAsset>("Cards/Card"));
        Assert.Empty(Resources.Missing);
        Assert.Null(_assets.GetResource<StringListAsset>("Cards/None"));
        Assert.Single(Resources.Missing);
    }

    [Fact]
    public void A_loader_starts_by_itself_and_reports_each_start_to_all()
    {
        var loader = _assets.LoadResource<SceneObject>("Cards/Card");
        Assert.Equal(("Card", TaskState.Ready, 1f), (loader.Result!.Name, loader.State, loader.Progress));
        var endings = 0;
        loader.Start(_ => endings++);
        Assert.Equal((1, TaskState.Done), (endings, loader.State));
        _host.Frames(2);
        Assert.Equal(2, endings);

        var byPath = new EngineAssetManager.ResourceLoader<SceneObject>("Cards/Card");
        SceneObject? found = null;
        byPath.ResultSet += result => found = result;
        byPath.Start();
        Assert.Equal("Card", found?.Name);
    }
}

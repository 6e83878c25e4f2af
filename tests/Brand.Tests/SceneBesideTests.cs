using Engine;
using Lumora.App;
using Lumora.Kit;

namespace Lumora.Tests;

public sealed class SceneBesideTests() : StartedGame<SceneBesideTests.Scenes>(Register)
{
    private static readonly List<string> Lines = [];
    private static string _fails = "";

    private static readonly LumoSceneModuleData[] Rows =
    [
        new(LumoSceneID.CoverPage, "CoverPage", recipe: static () => new SceneObject("CoverPage").Add<Noting>()),
        new(LumoSceneID.Map, "Map", recipe: static () => new SceneObject("Map").Add<Noting>()),
        new(LumoSceneID.WeddingFlower, "Game", typeof(GameModule), opensBeside: true, recipe: static () =>
        {
            Ui.Button<LumoUINormalButton>(Ui.Canvas(new SceneObject("Game").Add<Noting>().Object), "throw", "", 0, 0, 200, 100);
            Fail("recipe");
        }),
    ];

    private static LumoStartModule Start => LumoMainController.Instance.StartModule;

    private static void Register()
    {
        Lines.Clear();
        _fails = "";
        foreach (var row in Rows) row.Register();
    }

    [Fact]
    public void A_scene_beside_another_has_the_say_until_it_closes()
    {
        Open();
        Assert.Equal((LumoSceneID.WeddingFlower, typeof(GameModule)), (Start.FrontSceneModule!.Data.sceneId, Start.FrontSceneModule.GetType()));
        SceneObject.FindFirst<LumoUINormalButton>()!.OnButtonClick();
        Player.Back();
        var left = new SceneObject("Confetti");
        Start.CloseBeside();
        Player.Frames(5);
        Player.Back();
        Assert.Equal("Game hears throw, Game goes back, Game clears, CoverPage goes back", Take());
        Assert.True(left.IsDestroyed);
        Assert.Equal("CoverPage", SceneHost.Active!.Name);
        Open();
    }

    [Theory]
    [InlineData("recipe")]
    [InlineData("manager")]
    public void One_that_fails_leaves_the_say_to_the_other(string part)
    {
        _fails = part;
        Start.OpenBeside(LumoSceneID.WeddingFlower);
        Player.Frames(8);
        Assert.Equal((LumoSceneID.CoverPage, 1), (Start.FrontSceneModule!.Data.sceneId, SceneHost.Loaded.Count));
        _fails = "";
        Open();
    }

    [Fact]
    public void One_that_is_closed_in_the_moment_it_opens_is_gone()
    {
        Start.OpenBeside(LumoSceneID.WeddingFlower);
        Start.CloseBeside();
        Player.Frames(10);
        Assert.Equal(["CoverPage"], SceneHost.Loaded.Select(static s => s.Name));
        Assert.Equal("CoverPage", Start.FrontSceneModule!.SceneManager!.Name);
        Open();
    }

    private static void Fail(string part)
    {
        if (_fails == part) throw new InvalidOperationException($"{part} is meant to fail");
    }

    [Fact]
    public void A_scene_change_takes_both_away()
    {
        Open();
        LumoMainController.EnterScene(LumoSceneID.Map);
        Assert.True(Player.Until(static () => Start.FrontSceneModule?.Data.sceneId == LumoSceneID.Map && LumoMainController.Instance.TouchEnable, 8));
        Assert.Equal("Game clears, CoverPage clears", Take());
        Assert.Equal(["Map"], SceneHost.Loaded.Select(static s => s.Name));
        Open();
    }

    private void Open()
    {
        Start.OpenBeside(LumoSceneID.WeddingFlower);
        Player.Frames(5);
        Assert.Equal(2, SceneHost.Loaded.Count);
    }

    private static string Take()
    {
        var text = string.Join(", ", Lines);
        Lines.Clear();
        return text;
    }

    public sealed class Scenes : LumoStartModule
    {
        protected override void InitSceneModuleDatas()
        {
            BindValue(new LumoGlobalData());
            BindValue<ILumoAudioData>(new Silence());
            foreach (var row in Rows) AddSceneModuleData(row);
        }
    }

    public sealed class GameModule : LumoSceneModuleBase;

    private sealed class Silence : LumoAudioBaseData
    {
        protected override void InitAudioDatas() { }
    }

    private sealed class Noting : LumoGenericSceneBase
    {
        public Noting() => BackSceneID = LumoSceneID.Spa;

        protected override bool OnButtonClickWithButtonName(LumoUINormalButton button, string pButtonName)
        {
            Lines.Add($"{Name} hears {pButtonName}");
            return true;
        }

        protected override void OnBackButtonClick() => Lines.Add($"{Name} goes back");

        protected override void initScene() => Fail("manager");

        protected override void cleanScene() => Lines.Add($"{Name} clears");
    }
}

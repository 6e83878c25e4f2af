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

    [Fact]
    public void Reports_of_crashes_tell_which_scene_closed_last()
    {
        var (notes, least) = (new List<string>(), Log.Least);
        void Note(string line, string calls, LogLevel level)
        {
            if (line.Split("On scene closing: ") is [_, var scene]) notes.Add(scene);
        }
        Log.Least = LogLevel.Debug;
        Log.Written += Note;
        try
        {
            Open();
            Start.CloseBeside();
            Player.Frames(5);
            LumoMainController.EnterScene(LumoSceneID.Map);
            Player.Seconds(6);
        }
        finally
        {
            Log.Written -= Note;
            Log.Least = least;
        }
        Assert.Equal(["Game", "CoverPage", "Empty"], notes);
    }

    /// <summary>At all moments of a scene change, and with scenes that fail on their way.</summary>
    [Fact]
    public void Whatever_opens_and_closes_in_whatever_order_the_next_scene_can_be_played()
    {
        for (var seed = 0; seed < 60; seed++)
        {
            var random = new Random(seed);
            var steps = new List<string>();
            for (var i = 0; i < 10; i++)
            {
                var step = random.Next(8);
                _fails = random.Next(8) switch { 0 => "recipe", 1 => "manager", _ => "" };
                steps.Add($"{step}{_fails}");
                if (step < 2) LumoMainController.EnterScene(step == 0 ? LumoSceneID.Map : LumoSceneID.CoverPage);
                else if (step == 2) Start.OpenBeside(LumoSceneID.WeddingFlower);
                else if (step == 3) Start.CloseBeside();
                else if (step == 4) LumoMainController.Instance.PauseGame();
                else if (step == 5) LumoMainController.BlockTouch();
                else Player.Seconds(step == 6 ? random.NextDouble() * 4 : 0.05);
            }
            _fails = "";
            Player.Seconds(6);
            LumoMainController.EnterScene(LumoSceneID.Map);
            Player.Seconds(6);
            var shown = $"{string.Join(" ", SceneHost.Loaded.Select(static s => s.Name))}, {Start.FrontSceneModule?.SceneManager?.Name}";
            Assert.True(shown == "Map, Map" && LumoMainController.Instance.TouchEnable && Time.Scale == 1, $"{seed}: {string.Join(" ", steps)}: {shown}");
        }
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

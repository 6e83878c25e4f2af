/*
 * Breaks one named part of a scene change at a time and checks that the player still ends up in an
 * open scene. A test puts the part's name in _fails, and Fail, called from every breakable place,
 * throws where the name matches. Register and Scenes feed the same Rows to the game, one as
 * recipes and the other as module data. Enter then makes the change and waits until touch is
 * allowed again. Weak stands in both scenes, so the parts that run on leaving break in the cover
 * page and those that run on arrival in the map.
 */
using System.Collections;
using Engine;
using Lumora.App;

namespace Lumora.Tests;

/// <summary>Whatever fails in a scene, the player never looks at a closed curtain.</summary>
public sealed class FailingSceneTests() : StartedGame<FailingSceneTests.Scenes>(Register)
{
    private static readonly LumoSceneModuleData[] Rows =
    [
        new(LumoSceneID.CoverPage, "CoverPage", recipe: static () => new SceneObject("CoverPage").Add<Weak>()),
        new(LumoSceneID.Map, "Map", typeof(WeakModule), "Map module", waitInit: true, recipe: static () =>
        {
            new SceneObject("Map").Add<Weak>();
            // Throws after the scene's object exists, so a half-built scene is left behind and has
            // to be replaced.
            Fail("recipe");
        }),
    ];

    /// <summary>
    /// Names the part that throws; the empty text matches none. It is static because the recipes
    /// and the module have no test instance to ask.
    /// </summary>
    private static string _fails = "";

    private static void Register()
    {
        // The field outlives a test, and a case that stopped halfway would otherwise break the
        // start of the next game.
        _fails = "";
        Recipes.Register("Map module", static () =>
        {
            Fail("module's template");
            return new SceneObject("Map module");
        });
        foreach (var row in Rows) row.Register();
    }

    /// <summary>
    /// A module that can't be made leaves the player on the cover page, and a broken recipe leads
    /// to the substitute scene. After any other failure the map is shown all the same.
    /// </summary>
    [Theory]
    [InlineData("module", "CoverPage")]
    [InlineData("module's template", "CoverPage")]
    [InlineData("module's creation")]
    [InlineData("recipe", MissingFiles.SceneName)]
    [InlineData("creation")]
    [InlineData("initScene")]
    [InlineData("initCharacter")]
    [InlineData("initUI")]
    [InlineData("first frame")]
    [InlineData("routine")]
    [InlineData("OnLoadingFinished")]
    [InlineData("OnLoadingStart")]
    [InlineData("PlayEnd")]
    [InlineData("cleanUI")]
    [InlineData("cleanCharacter")]
    [InlineData("cleanScene")]
    [InlineData("Clear")]
    [InlineData("module's cleaning")]
    [InlineData("time stands still")]
    [InlineData("time stops behind the curtain")]
    public void The_curtain_opens_when_this_fails(string part, string shown = "Map")
    {
        _fails = part;
        // The two cases about time throw nothing. They set the time scale to 0, here before the
        // change begins and in initScene while it is under way.
        if (part == "time stands still") Time.Scale = 0;
        Enter(LumoSceneID.Map);
        Assert.Equal(shown, SceneHost.Active!.Name);
        // With nothing failing any more, a trip back and forth shows that the failure left nothing
        // behind to block later changes.
        _fails = "";
        Enter(LumoSceneID.CoverPage);
        Enter(LumoSceneID.Map);
        Assert.Equal("Map", SceneHost.Active!.Name);
    }

    [Theory]
    [InlineData(LumoSceneID.None)]
    [InlineData(LumoSceneID.Map)]
    public void A_module_that_is_refused_bars_no_later_scene(LumoSceneID refused)
    {
        Assert.False(LumoMainController.Instance.StartModule.LoadScene(refused));
        Enter(LumoSceneID.Map);
        Assert.Equal("Map", SceneHost.Active!.Name);
    }

    private void Enter(LumoSceneID scene)
    {
        // Touch must be off before the change begins, since its return is the sign that the change
        // is over. Without this the wait below could end at once.
        LumoMainController.BlockTouch();
        LumoMainController.EnterScene(scene);
        Assert.True(Player.Until(static () => LumoMainController.Instance.TouchEnable, 8));
        Player.Frames(2);
        // Touch may come back a little before the curtain's object is gone, hence the two frames
        // above.
        Assert.Null(SceneObject.FindFirst<LumoSceneSwitchControl>());
    }

    private static void Fail(string part)
    {
        if (_fails == part) throw new InvalidOperationException($"{part} is meant to fail");
    }

    public sealed class Scenes : LumoStartModule
    {
        protected override void InitSceneModuleDatas()
        {
            BindValue(new LumoGlobalData());
            foreach (var row in Rows) AddSceneModuleData(row);
        }
    }

    public sealed class WeakModule : LumoSceneModuleBase
    {
        public override void OnCreated()
        {
            base.OnCreated();
            // Comes after the base call, so the module fails when it is already set up.
            Fail("module's creation");
        }

        /// <summary>
        /// Leaves a binding in place for a failure in InitDatas to strand. CleanSignals has to
        /// remove it before the module can be made afresh.
        /// </summary>
        protected override void InitSignals() => BindValue("bound before the failure");

        protected override void InitDatas() => Fail("module");

        protected override void CleanDatas() => Fail("module's cleaning");

        protected override void CleanSignals() => Unbind<string>();
    }

    private sealed class Weak : LumoGenericSceneBase
    {
        [Inject] public LumoSceneInitFinishSignal Ready { get; set; } = null!;

        protected override void AddListeners() => Fail("creation");

        public override void OnFirstFrame()
        {
            base.OnFirstFrame();
            Fail("first frame");
            StartRoutine(Prepare());
        }

        private IEnumerator Prepare()
        {
            // Moves the failure out of OnFirstFrame into a later step of the routine, where no
            // caller of OnFirstFrame could catch it.
            yield return null;
            Fail("routine");
            // The map is registered with waitInit, so it waits for this signal. When the routine
            // or the first frame fails the signal never comes, and the curtain has to open without
            // it.
            Ready.Dispatch(true);
        }

        protected override void initScene()
        {
            if (_fails == "time stops behind the curtain") Time.Scale = 0;
            Fail("initScene");
        }

        protected override void initCharacter() => Fail("initCharacter");
        protected override void initUI() => Fail("initUI");
        protected override void cleanScene() => Fail("cleanScene");
        protected override void cleanCharacter() => Fail("cleanCharacter");
        protected override void cleanUI() => Fail("cleanUI");
        protected override void PlayEnd() => Fail("PlayEnd");
        protected override void OnLoadingStart(LumoSceneID nextSceneID) => Fail("OnLoadingStart");

        protected override void OnLoadingFinished()
        {
            base.OnLoadingFinished();
            Fail("OnLoadingFinished");
        }

        public override void Clear()
        {
            // Throws before the base call, so the base class's own clearing is skipped in this
            // case.
            Fail("Clear");
            base.Clear();
        }
    }
}

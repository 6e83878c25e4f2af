using Engine;
using Lumora.App;
using Zelvora.Contexts;

namespace Lumora.Tests;

public sealed class SceneSwitchTests() : StartedGame<SceneSwitchTests.TwoScenes>(Register)
{
    private static readonly List<string> Lines = [];

    private static void Register()
    {
        Lines.Clear();
        Recipes.Register("Sounds/tune", static () => new AudioClip("tune", 9));
        foreach (var (name, back) in new[] { ("CoverPage", LumoSceneID.None), ("Map", LumoSceneID.CoverPage) })
            SceneHost.Register(name, () => new SceneObject(name).Add<Noting>().BackSceneID = back);
    }

    [Fact]
    public void A_scene_change_clears_the_old_scene_and_waits_for_the_new_one()
    {
        Assert.Equal("CoverPage inits, CoverPage plays", Take());
        Assert.Equal(1, LumoRoot.GetInstance<LumoGlobalRecordModel>().SessionNumber);
        LumoAudio.PauseAll(true);
        LumoMainController.EnterScene(LumoSceneID.Map);
        LumoMainController.EnterScene(LumoSceneID.Map);
        Player.Seconds(1.7);
        Assert.False(LumoMainController.Instance.TouchEnable);
        Assert.Equal("CoverPage leaves for Map, CoverPage clears", Take());
        Player.Seconds(3);
        Assert.Equal("Map inits", Take());
        LumoRoot.GetInstance<LumoSceneInitFinishSignal>().Dispatch(true);
        Player.Seconds(2.3);
        Assert.Equal("Map plays", Take());
        Assert.True(LumoMainController.Instance.TouchEnable);
        LumoAudio.PlayBgMusic("tune");
        Assert.True(LumoAudio.Instance.Manager.IsClipPlaying("Sounds/tune", SoundLayer.Music));

        Player.Back();
        Assert.True(Player.Until(() => Lines.Contains("CoverPage plays"), 5));
        Assert.Equal(LumoSceneID.Map, LumoRoot.GetInstance<LumoGlobalData>().FrontSceneID);
    }

    [Fact]
    public void A_target_that_does_not_exist_is_refused_before_anything_is_torn_down()
    {
        Take();
        LumoMainController.EnterScene(LumoSceneID.None);
        LumoMainController.EnterScene(LumoSceneID.Spa);
        Player.Seconds(2);
        Assert.Equal("", Take());
        Assert.True(LumoMainController.Instance.TouchEnable);
    }

    [Fact]
    public void A_scene_that_does_not_exist_leaves_the_way_free_for_the_next()
    {
        var start = LumoMainController.Instance.StartModule;
        start.UnloadCurrSceneModule();
        start.StartRoutine(start.LoadSceneAsync(LumoSceneID.Spa));
        start.StartRoutine(start.LoadSceneAsync(LumoSceneID.Map));
        Player.Frames(3);
        Assert.Equal("Map", start.FrontSceneModule?.SceneManager?.Name);
    }

    [Fact]
    public void A_hundred_scene_changes_leave_nothing_behind()
    {
        int Count() => SceneObject.FindAll<Component>(includeInactive: true).Count;
        void GoAndReturn()
        {
            foreach (var target in new[] { LumoSceneID.Map, LumoSceneID.CoverPage })
            {
                Lines.Clear();
                LumoMainController.EnterScene(target);
                if (target == LumoSceneID.Map) Tweens.Call(3, () => LumoRoot.GetInstance<LumoSceneInitFinishSignal>().Dispatch(true));
                Assert.True(Player.Until(() => Lines.Contains($"{target} plays"), 6));
                Player.Frames(2);
            }
        }
        GoAndReturn();
        var before = Count();
        for (var i = 0; i < 50; i++) GoAndReturn();
        Assert.Equal(before, Count());
    }

    private static string Take()
    {
        var text = string.Join(", ", Lines);
        Lines.Clear();
        return text;
    }

    public sealed class TwoScenes : LumoStartModule
    {
        protected override void InitSceneModuleDatas()
        {
            BindValue(new LumoGlobalData());
            AddSceneModuleData(new LumoSceneModuleData(LumoSceneID.CoverPage, "CoverPage"));
            AddSceneModuleData(new LumoSceneModuleData(LumoSceneID.Map, "Map", waitInit: true));
            AddSceneModuleData(new LumoSceneModuleData(LumoSceneID.Spa, "Spa"));
        }
    }

    private sealed class Noting : LumoGenericSceneBase
    {
        protected override void initScene() => Lines.Add($"{Name} inits");

        protected override void PlayStart() => Lines.Add($"{Name} plays");

        protected override void OnLoadingStart(LumoSceneID nextSceneID) => Lines.Add($"{Name} leaves for {nextSceneID}");

        public override void Clear()
        {
            base.Clear();
            Lines.Add($"{Name} clears");
        }
    }
}

using Game.Hub;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;

namespace Game;

/// <summary>Fills the scene table, binds the game's records and adds its modules. The cover page is the first scene.</summary>
public sealed class GameStartModule : LumoStartModule
{
    protected override void InitSceneModuleDatas()
    {
        Row(LumoSceneID.CoverPage);
        Row(LumoSceneID.Map, typeof(MapSceneModule), waitInit: true);
        Row(LumoSceneID.DressUp);
        Row(LumoSceneID.DressUpSecondary);
        Row(LumoSceneID.Spa);
        Row(LumoSceneID.MakeUp);
        Row(LumoSceneID.WeddingPhoto);
        Row(LumoSceneID.WeddingFlower);
        Row(LumoSceneID.WeddingGuessing);
        Row(LumoSceneID.Intro, waitInit: true);
        Row(LumoSceneID.Vowstep);
    }

    private void Row(LumoSceneID scene, Type? module = null, bool waitInit = false) =>
        AddSceneModuleData(new LumoSceneModuleData(scene, scene.ToString(), module, waitInit: waitInit));

    protected override void InitDatas()
    {
        base.InitDatas();
        var globalData = new GameGlobalData();
        BindValue<LumoGlobalData>(globalData);
        BindValue(globalData);
        Bind<GameRoleStateModel>();
        Bind<GameRecordStateModel>();
        Bind<GameSaveModule>();
        Bind<GameCenterRecordModel>();
        Bind<LumoGcGpgsService>();
        BindType<ILumoAudioData, GameAudioData>();
    }

    protected override void InitSubModules()
    {
        base.InitSubModules();
        BindSubModule<LumoAssetModule>();
        BindSubModule<TaskModule>();
        BindSubModule<CoupleModule>();
        BindSubModule<RankPopupModule>();
        BindSubModule<FTUEModule>();
    }

    public override void StartGame()
    {
        base.StartGame();
        LumoRoot.GetInstance<LumoAssetLoadConfigHolderSignal>().Dispatch("");
        LumoRoot.GetInstance<TaskModule>().InitTask();
    }
}

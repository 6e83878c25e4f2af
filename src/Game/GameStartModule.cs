using System.Numerics;
using Engine;
using Game.Hub;
using Game.Jobs;
using Game.Shell;
using Game.Stage;
using Game.Wedding;
using Lumora.App;
using Lumora.Content;

namespace Game;

/// <summary>Binds the game's records and adds its modules.</summary>
public sealed class GameStartModule : LumoStartModule
{
    protected override void InitSceneModuleDatas()
    {
        foreach (var scene in GameScenes.All) AddSceneModuleData(scene);
    }

    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<SaveImageSignal>();
        BindCommand<SaveImageSignal, SaveImageCommand>();
        BindCommand<RequestGeneralLocalNotificationSignal, GameNotificationCommand>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        var globalData = new GameGlobalData();
        BindValue<LumoGlobalData>(globalData);
        BindValue(globalData);
        Bind<GameRoleStateModel>();
        Bind<GameRecordStateModel>();
        Bind<GameSaveModule>();
        Bind<GroupItemStateModel>();
        Bind<GameCenterRecordModel>();
        Bind<GameCenterData>();
        BindType<ILumoAudioData, GameAudioData>();
    }

    protected override void InitSubModules()
    {
        base.InitSubModules();
        BindSubModule<LumoAssetModule>();
        BindSubModule<TaskModule>();
        BindSubModule<CoupleModule>();
        BindSubModule<AlbumModule>();
        BindSubModule<RankPopupModule>();
        BindSubModule<FTUEModule>();
    }

    public override void StartGame()
    {
        base.StartGame();
        var frameRate = Object.GetOrAdd<LumoHudFPS>();
        (frameRate.allowDrag, frameRate.startPos, frameRate.displayRect) = (true, new Vector2(0.01f, 0.2f), new Vector4(10, 10, 75, 50));
        Input.IsMultiTouch = false;
        CurtainFilling.Of = CurtainPictures.For;
        InitRole();
    }

    /// <summary>The wardrobe first: jobs are made from what it holds.</summary>
    private static void InitRole()
    {
        LumoRoot.GetInstance<LumoAssetLoadConfigHolderSignal>().Dispatch("");
        LumoRoot.GetInstance<TaskModule>().InitTask();
    }
}

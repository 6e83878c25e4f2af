using Engine;
using Game.Beauty;
using Game.Debug;
using Game.Hub;
using Game.Jobs;
using Game.Shell;
using Game.Stage;
using Game.Wedding;
using Zelvora.Contexts;

namespace Game;

/// <summary>Makes the game's scenes and templates known. The launch scene comes first: it opens the game.</summary>
public static class GameTemplates
{
    /// <summary>Has its files read before there is a window to show them in.</summary>
    public static void ReadFirstPicture() => LaunchScenes.ReadPictures();

    public static void Register()
    {
        ContextBindings.AddToGame(static context => context.InjectionBinder.Bind<IDressOffers>().To<DressupItemLockTypeTool>().ToSingleton());
        Recipes.Register("GameStartModule", static () => new SceneObject("GameStartModule").Add<GameStartModule>().Object);
        SceneHost.Register("Launch", LaunchScenes.MakeLaunch);
        SceneHost.Register("Start", LaunchScenes.MakeStart);
        SceneHost.Register("Empty", static () => { });
        foreach (var scene in GameScenes.All) scene.Register();
        Recipes.Register(DebugSkipRVPopup.ASSET_PATH, DebugSkipRVPopup.MakeTemplate);
        GuideTemplates.Register();
        GameRateUsPopup.Register();
        LeaveGamePopup.Register();
        OfficeTemplates.Register();
        PreparationTemplates.Register();
        CalendarTemplates.Register();
        RankTemplates.Register();
        MedalTemplates.Register();
        AgeGateTemplates.Register();
        WeddingTemplates.Register();
        CardTemplates.Register();
        AlbumTemplates.Register();
        BeautyTemplates.Register();
        MakeupTemplates.Register();
        DressupTemplates.Register();
        SpaTemplates.Register();
        FittingRoomScene.Register();
        if (Host.Settings.IsDebug) DeveloperTools.Register();
    }
}

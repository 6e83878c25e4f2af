using Game.Beauty;
using Game.Hub;
using Game.Shell;
using Game.Stage;
using Game.Wedding;
using Lumora.App;

namespace Game;

/// <summary>Every scene that the player can enter, declared once. The first one opens the game.</summary>
public static class GameScenes
{
    private static readonly string[] Office = [GameAudioId.office_dressup_music];

    private static readonly string[] Spa = [GameAudioId.spa_music];

    private static readonly string[] Salon = [GameAudioId.salon_music];

    private static readonly string[] Aisle =
        [GameAudioId.music_walkingdowntheaisle_1, GameAudioId.music_walkingdowntheaisle_2, GameAudioId.music_walkingdowntheaisle_3];

    private static readonly string[] Games = [GameAudioId.game_music];

    public static IReadOnlyList<LumoSceneModuleData> All { get; } =
    [
        Row(LumoSceneID.CoverPage, CoverPageScene.Make, Office),
        Row(LumoSceneID.Map, OfficeScene.Make, Office, typeof(MapSceneModule), waitInit: true),
        Row(LumoSceneID.DressUp, DressupScene.Make, Salon, typeof(GameDressUpSceneModule)),
        Row(LumoSceneID.DressUpSecondary, DressupScene.MakeSecondary, Salon, typeof(GameDressUpSceneModule)),
        Row(LumoSceneID.Spa, SpaScene.Make, Spa, typeof(SpaSceneModule)),
        Row(LumoSceneID.MakeUp, MakeupScene.Make, Salon, typeof(MakeupModule)),
        Row(LumoSceneID.WeddingPhoto, WeddingPhotoScene.Make, Games, opensBeside: true),
        Row(LumoSceneID.WeddingFlower, WeddingFlowerScene.Make, Games, opensBeside: true),
        Row(LumoSceneID.WeddingGuessing, WeddingGuessingScene.Make, Games, opensBeside: true),
        Row(LumoSceneID.Intro, IntroScene.Make, Aisle[..1], waitInit: true),
        Row(LumoSceneID.Vowstep, VowstepScene.Make, Aisle, typeof(VowstepModule), waitInit: true),
    ];

    /// <param name="recipe">None for a scene that nobody has built yet; nobody gets there.</param>
    private static LumoSceneModuleData Row(
        LumoSceneID scene, Action? recipe, string[] music, Type? module = null, bool waitInit = false, bool opensBeside = false) =>
        new(scene, scene.ToString(), module, null, waitInit, recipe, music, opensBeside);
}

using Lumora.App;

namespace Game.Stage;

/// <summary>The sounds of buttons. What is heard all the time has variants, so that it never tires.</summary>
public sealed class GameAudioData : LumoAudioBaseData
{
    protected override void InitAudioDatas()
    {
        AddAudioData(LumoAudioID.Button_Click_01, Variants(GameAudioId.general_button, 3));
        AddAudioData(LumoAudioID.Button_Click_02, Variants(GameAudioId.button_click_02, 3));
        AddAudioData(LumoAudioID.Button_Click_03, Variants(GameAudioId.button_click_03, 2));
        AddAudioData(LumoAudioID.Button_Click_04, Variants(GameAudioId.button_click_04, 2));
        AddAudioData(LumoAudioID.Button_Click_05, Variants(GameAudioId.button_click_05, 2));
        AddAudioData(LumoAudioID.Button_Click_06, GameAudioId.camera_flash_07);
        AddAudioData(LumoAudioID.Button_Click_07, GameAudioId.tap_Calendar_or_finish_task_button_05_029);
    }

    private static string[] Variants(string name, int count) => [name, .. Enumerable.Range(2, count - 1).Select(i => $"{name}_{i}")];

    private static readonly string[] UsualMusic = [GameAudioId.office_dressup_music];

    /// <summary>The tracks that fit a scene, as the scene table has them; the office's for a scene that has none.</summary>
    public static IReadOnlyList<string> GetSceneBgMusics(LumoSceneID sceneId) =>
        LumoMainController.Instance.StartModule.GetSceneModuleData(sceneId)?.music is { Count: > 0 } tracks ? tracks : UsualMusic;

    /// <summary>One of them.</summary>
    public static string GetSceneBgMusicID(LumoSceneID sceneId) => Pick.One(GetSceneBgMusics(sceneId));

    /// <summary>As the clip is called.</summary>
    public static string GetBgMusicName(LumoSceneID sceneId) => Path.GetFileName(GetSceneBgMusicID(sceneId));
}

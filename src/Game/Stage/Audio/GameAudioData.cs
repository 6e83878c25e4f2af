using Lumora.App;

namespace Game.Stage;

/// <summary>The sounds of buttons, and the music of scenes.</summary>
public sealed class GameAudioData : LumoAudioBaseData
{
    protected override void InitAudioDatas()
    {
        AddAudioData(LumoAudioID.Button_Click_01, GameAudioId.general_button);
        AddAudioData(LumoAudioID.Button_Click_02, GameAudioId.button_click_02);
        AddAudioData(LumoAudioID.Button_Click_03, GameAudioId.button_click_03);
        AddAudioData(LumoAudioID.Button_Click_04, GameAudioId.button_click_04);
        AddAudioData(LumoAudioID.Button_Click_05, GameAudioId.button_click_05);
        AddAudioData(LumoAudioID.Button_Click_06, GameAudioId.camera_flash_07);
        AddAudioData(LumoAudioID.Button_Click_07, GameAudioId.tap_Calendar_or_finish_task_button_05_029);
    }

    private static readonly string[] UsualMusic = [GameAudioId.office_dressup_music];

    /// <summary>The tracks that fit a scene, as the scene table has them; the office's for a scene that has none.</summary>
    public static IReadOnlyList<string> GetSceneBgMusics(LumoSceneID sceneId) =>
        LumoMainController.Instance.StartModule.GetSceneModuleData(sceneId)?.music is { Count: > 0 } tracks ? tracks : UsualMusic;

    /// <summary>One of them.</summary>
    public static string GetSceneBgMusicID(LumoSceneID sceneId) => Pick.One(GetSceneBgMusics(sceneId));

    /// <summary>As the clip is called.</summary>
    public static string GetBgMusicName(LumoSceneID sceneId) => Path.GetFileName(GetSceneBgMusicID(sceneId));
}

using Lumora.App;

namespace Game.Stage;

/// <summary>The sounds of buttons.</summary>
public sealed class GameAudioData : LumoAudioBaseData
{
    protected override void InitAudioDatas()
    {
        AddAudioData(LumoAudioID.Button_Click_01, "Sfx/Video 1/Common/general_button");
        AddAudioData(LumoAudioID.Button_Click_02, "sound_effect/button_click_02");
        AddAudioData(LumoAudioID.Button_Click_03, "sound_effect/button_click_03");
        AddAudioData(LumoAudioID.Button_Click_04, "sound_effect/button_click_04");
        AddAudioData(LumoAudioID.Button_Click_05, "sound_effect/button_click_05");
        AddAudioData(LumoAudioID.Button_Click_06, "Sfx/Video 2/Dance/camera_flash-0.7");
        AddAudioData(LumoAudioID.Button_Click_07, "Sfx/Video 1/Common/tap_Calendar_or_finish_task_button-0.5+0.29");
    }

    /// <summary>The tracks that fit a scene, as the scene table has them.</summary>
    public static IReadOnlyList<string> GetSceneBgMusics(LumoSceneID sceneId) =>
        LumoMainController.Instance.StartModule.GetSceneModuleData(sceneId)?.music ?? [];
}

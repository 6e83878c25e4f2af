using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>Music from scene to scene: a track that fits the next scene too plays on; otherwise one fades out and the other in.</summary>
public static class SceneMusic
{
    private const float FadeSeconds = 1.8f;

    private static GameSoundControl? Control => Living(GameSoundControl.Instance);

    /// <summary>The player leaves for another scene.</summary>
    public static void Leave(LumoSceneID next)
    {
        if (Control is { m_BgAudioSource: not null } control && !Fits(control, next)) control.PlayDown(FadeSeconds);
    }

    public static void Enter(LumoSceneID scene)
    {
        if (Control is { m_BgAudioSource.IsPlaying: true } playing && Fits(playing, scene))
        {
            playing.ResetVolume();
            return;
        }
        if (GameAudioData.GetSceneBgMusicID(scene) is not { Length: > 0 } track) return;
        LumoAudio.PlayBgMusic(track);
        var control = Control ?? (GameSoundControl.Instance = LumoMainController.Instance.Object.Add<GameSoundControl>());
        if (control.m_BgAudioSource is null) control.Init(track);
        control.PlayDown(0, 1, FadeSeconds);
    }

    private static bool Fits(GameSoundControl control, LumoSceneID scene) =>
        GameAudioData.GetSceneBgMusics(scene) is not { Count: > 0 } tracks
        || tracks.Any(t => t.EndsWith('/' + control.m_BgAudioSource!.ClipName, StringComparison.Ordinal));
}

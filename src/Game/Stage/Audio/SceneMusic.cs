using Engine;
using Lumora.App;

namespace Game.Stage;

/// <summary>
/// Music from scene to scene: a track that fits the next scene too plays on; otherwise one fades out and the other in. A room's tune goes
/// on where it was when the player is back within a minute.
/// </summary>
public static class SceneMusic
{
    private const float FadeSeconds = 1.8f;
    private const double RememberedSeconds = 60;

    /// <summary>By the names of the clips: where each tune was, and when.</summary>
    private static readonly Dictionary<string, (float Position, double At)> Left = [];

    static SceneMusic() => Host.OnReset(Left.Clear);

    private static GameSoundControl? Control => Living(GameSoundControl.Instance);

    /// <summary>The player leaves for another scene.</summary>
    public static void Leave(LumoSceneID next)
    {
        if (Control is { audio: not null } control && !Fits(control, next)) control.FadeTo(0, FadeSeconds);
    }

    public static void Enter(LumoSceneID scene)
    {
        if (Control?.audio is { } source) Log.Debug($"audioSource.isPlaying:{source.IsPlaying} audioSource.mute:{source.IsMuted}");
        if (Control is { audio: { IsPlaying: true, IsMuted: false } } playing && Fits(playing, scene))
        {
            playing.ResetVolume();
            return;
        }
        var track = GameAudioData.GetSceneBgMusicID(scene);
        if (Control is { audio: { IsPlaying: true } old }) Left[old.ClipName] = (old.Position, Time.RealNow);
        LumoAudio.PlayBgMusic(track, PlaceIn(track, scene));
        InitSoundControl(track).PlayDown(0, 1, FadeSeconds);
    }

    /// <summary>The first scene with music makes the one that fades it, for the whole run.</summary>
    private static GameSoundControl InitSoundControl(string track)
    {
        var control = Control ?? (GameSoundControl.Instance = LumoMainController.Instance.Object.Add<GameSoundControl>());
        if (control.audio is null) control.Init(track);
        return control;
    }

    /// <summary>The wedding's walks are written for the kiss and always begin anew; only a scene that has several has them.</summary>
    private static float PlaceIn(string track, LumoSceneID scene) =>
        GameAudioData.GetSceneBgMusics(scene).Count == 1 && Left.TryGetValue(Path.GetFileName(track), out var left)
        && Time.RealNow - left.At < RememberedSeconds ? left.Position : 0;

    private static bool Fits(GameSoundControl control, LumoSceneID scene) =>
        GameAudioData.GetSceneBgMusics(scene).Any(t => t.EndsWith('/' + control.audio!.ClipName, StringComparison.Ordinal));
}

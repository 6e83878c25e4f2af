using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>Fades the music of a scene in and out. Without music nothing happens.</summary>
public sealed class GameSoundControl : Component
{
    private Tween? _fade;

    static GameSoundControl() => Host.OnReset(static () => Instance = null);

    /// <summary>Set by the first scene that has music.</summary>
    public static GameSoundControl? Instance { get; set; }

    /// <summary>The source that plays the music; all tracks of a run land on it.</summary>
    public AudioSource? audio { get; private set; }

    /// <summary>The source's volume when it was found.</summary>
    public float DefaultVolume { get; private set; }

    public void Init(string bgmPath)
    {
        var name = bgmPath[(bgmPath.LastIndexOf('/') + 1)..];
        audio = SceneObject.FindFirst<SoundManagerPlayer>()?.Object.GetAllInChildren<AudioSource>().Find(s => s.ClipName == name);
        DefaultVolume = audio?.Volume ?? 0;
    }

    /// <param name="volume">Share of the default volume.</param>
    public void SetVolume(float volume)
    {
        _fade?.Cancel();
        Apply(volume);
    }

    public void ResetVolume() => SetVolume(1);

    public void PlayDown(float time) => PlayDown(1, 0, time);

    public void PlayDown(float from, float to, float time)
    {
        SetVolume(from);
        _fade = Tweens.Value(from, to, time, Apply, this);
    }

    private void Apply(float volume) => audio?.Volume = DefaultVolume * volume;
}

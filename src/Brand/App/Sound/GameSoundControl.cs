using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>Fades the music of a scene in and out. Without music nothing happens.</summary>
public sealed class GameSoundControl : Component
{
    private Tween? _fade;

    /// <summary>How loud it is, as a share of the default volume.</summary>
    private float _volume = 1;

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

    /// <summary>From how loud it is now: softer music doesn't swell before it goes.</summary>
    /// <param name="volume">Share of the default volume.</param>
    /// <param name="time">In seconds.</param>
    public void FadeTo(float volume, float time) => PlayDown(_volume, volume, time);

    private void Apply(float volume)
    {
        _volume = volume;
        audio?.Volume = DefaultVolume * volume;
    }
}

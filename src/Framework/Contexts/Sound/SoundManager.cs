using Engine;
using Zelvora.Kernel;
using Zelvora.Persistence;

namespace Zelvora.Contexts;

/// <summary>
/// Plays sounds by name on two layers. A layer can be muted, which is stored, and paused, which is not; both hold for what starts
/// later too. Names come as lists, of which one is drawn each time.
/// </summary>
public sealed class SoundManager
{
    private static readonly SoundLayer[] Layers = Enum.GetValues<SoundLayer>();

    private readonly HashSet<SoundLayer> _paused = [];
    private readonly AudioMixer _mixer;
    private readonly SoundManagerPlayer _player;

    public SoundManager()
    {
        _mixer = GameApplication.LoadFrameworkResource<AudioMixer>("ZVMasterMixer") ?? new AudioMixer(Enum.GetNames<SoundLayer>());
        foreach (var layer in Layers) GroupOf(layer).Volume = Preferences.GetInt(MuteKey(layer)) == 1 ? 0 : 1;
        var o = new SceneObject("SoundManagerPlayer");
        o.KeepAcrossScenes();
        _player = o.Add<SoundManagerPlayer>();
        (KeptSettings.Sound, KeptSettings.Music) = (Kept(SoundLayer.Main), Kept(SoundLayer.Music));
    }

    [Inject] public SoundManagerReadySignal soundManagerReadySignal = null!;

    [PostConstruct]
    public void Init() => soundManagerReadySignal.Dispatch();

    /// <summary>For sources on objects of the scene that are to be muted with a layer.</summary>
    public AudioGroup GroupOf(SoundLayer layer) => _mixer.Find(layer.ToString())!;

    /// <param name="from">Seconds after the beginning, for music that goes on.</param>
    public void PlaySound(IReadOnlyList<string> soundList, SoundLayer layer, bool isLooping, float from = 0) =>
        PauseWithLayer(_player.Play(SoundMapping.GetSoundClipPathForEventType(soundList), layer, GroupOf(layer), isLooping, from), layer);

    /// <summary>Loops for some seconds of game time; played again meanwhile, it goes on until the new end.</summary>
    public void PlayTimedSound(IReadOnlyList<string> soundList, SoundLayer layer, float timeToPlay) =>
        PauseWithLayer(_player.PlayTimed(SoundMapping.GetSoundClipPathForEventType(soundList), layer, GroupOf(layer), timeToPlay), layer);

    private void PauseWithLayer(SoundManagerClip clip, SoundLayer layer)
    {
        if (_paused.Contains(layer)) clip.Source.Pause();
    }

    /// <summary>Stops every one of these sounds on the layer.</summary>
    public void StopSound(IReadOnlyList<string> soundList, SoundLayer layer)
    {
        foreach (var name in soundList) _player.StopSound(SoundMapping.GetSoundClipPathForEventType(name), layer);
    }

    public void StopSoundLayer(SoundLayer layer) => _player.StopAllSoundsOnLayer(layer);

    /// <summary>Begins again what the layer played last; a paused layer waits with it.</summary>
    public void StartSoundLayer(SoundLayer layer)
    {
        _player.StartAllSoundsOnLayer(layer);
        if (_paused.Contains(layer)) _player.PauseSoundsOnLayer(layer);
    }

    /// <param name="clipName">With its folder: "Sounds/click".</param>
    /// <param name="layer">Where it was started.</param>
    public bool IsClipPlaying(string clipName, SoundLayer layer) => _player.IsPlaying(clipName, layer);

    public bool IsLayerMuted(SoundLayer layer) => GroupOf(layer).Volume == 0;

    public void MuteSoundLayer(SoundLayer layer) => SetMuted(layer, true);

    public void UnMuteSoundLayer(SoundLayer layer) => SetMuted(layer, false);

    public void MuteAllLayers()
    {
        foreach (var layer in Layers) SetMuted(layer, true);
    }

    public void UnMuteAllLayers()
    {
        foreach (var layer in Layers) SetMuted(layer, false);
    }

    private void SetMuted(SoundLayer layer, bool muted)
    {
        GroupOf(layer).Volume = muted ? 0 : 1;
        Preferences.Set(MuteKey(layer), muted ? 1 : 0);
        Preferences.Save();
    }

    private KeptSetting<bool> Kept(SoundLayer layer) => new(() => !IsLayerMuted(layer), isOn => SetMuted(layer, !isOn));

    private static string MuteKey(SoundLayer layer) => $"soundMute/{layer}";

    public void PauseSoundLayer(SoundLayer layer)
    {
        _paused.Add(layer);
        _player.PauseSoundsOnLayer(layer);
    }

    public void UnPauseSoundLayer(SoundLayer layer)
    {
        _paused.Remove(layer);
        _player.UnPauseSoundsOnLayer(layer);
    }

    public void PauseAllLayers()
    {
        foreach (var layer in Layers) PauseSoundLayer(layer);
    }

    public void UnPauseAllLayers()
    {
        foreach (var layer in Layers) UnPauseSoundLayer(layer);
    }
}

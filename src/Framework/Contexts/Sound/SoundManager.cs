using Engine;
using Zelvora.Persistence;

namespace Zelvora.Contexts;

/// <summary>
/// Plays sounds by name on two layers. A layer can be muted, which is stored, and paused, which is not; both hold for what starts
/// later too. Names come as lists, of which one is drawn each time.
/// </summary>
public sealed class SoundManager
{
    private static readonly SoundLayer[] Layers = Enum.GetValues<SoundLayer>();

    private readonly HashSet<SoundLayer> channelPaused = [];
    private SoundManagerPlayer player = null!;

    [Inject] public SoundManagerReadySignal soundManagerReadySignal = null!;

    [PostConstruct]
    public void Init()
    {
        player = SceneObject.Find(nameof(SoundManagerPlayer))?.Get<SoundManagerPlayer>() ?? MakePlayer();
        foreach (var layer in Layers) Mute(layer, Preferences.GetInt(MuteKey(layer)) == 1);
        (KeptSettings.Sound, KeptSettings.Music) = (Kept(SoundLayer.Main), Kept(SoundLayer.Music));
        soundManagerReadySignal.Dispatch();
    }

    private static SoundManagerPlayer MakePlayer()
    {
        var o = new SceneObject(nameof(SoundManagerPlayer));
        o.KeepAcrossScenes();
        return o.Add<SoundManagerPlayer>();
    }

    /// <summary>For sources on objects of the scene that are to be muted with a layer.</summary>
    public AudioGroup GroupOf(SoundLayer layer) => player.GroupOf(layer);

    /// <param name="soundList">Of which one is drawn.</param>
    /// <param name="layer">Where it sounds.</param>
    /// <param name="isLooping">Or once.</param>
    /// <param name="from">Seconds after the beginning, for music that goes on.</param>
    public void PlaySound(IReadOnlyList<string> soundList, SoundLayer layer, bool isLooping, float from = 0) =>
        PlaySound(Chance.One(soundList), layer, isLooping, from);

    /// <summary>This very one.</summary>
    public void PlaySound(string sound, SoundLayer layer, bool isLooping, float from = 0) =>
        PauseWithLayer(player.PlaySound(SoundMapping.GetSoundClipPathForEventType(sound), layer, isLooping, from), layer);

    /// <summary>Loops for some seconds of game time; played again meanwhile, it goes on until the new end.</summary>
    public void PlayTimedSound(IReadOnlyList<string> soundList, SoundLayer layer, float timeToPlay) =>
        PauseWithLayer(player.PlayTimedSound(SoundMapping.GetSoundClipPathForEventType(soundList), layer, timeToPlay), layer);

    private void PauseWithLayer(SoundManagerClip clip, SoundLayer layer)
    {
        if (channelPaused.Contains(layer)) clip.PauseClip();
    }

    /// <summary>Stops every one of these sounds on the layer.</summary>
    public void StopSound(IReadOnlyList<string> soundList, SoundLayer layer)
    {
        foreach (var name in soundList) player.StopSound(SoundMapping.GetSoundClipPathForEventType(name), layer);
    }

    public void StopSoundLayer(SoundLayer layer) => player.StopAllSoundsOnLayer(layer);

    /// <summary>Begins again what the layer played last; a paused layer waits with it.</summary>
    public void StartSoundLayer(SoundLayer layer)
    {
        player.StartAllSoundsOnLayer(layer);
        if (channelPaused.Contains(layer)) player.PauseSoundsOnLayer(layer);
    }

    /// <param name="clipName">With its folder: "Sounds/click".</param>
    /// <param name="layer">Where it was started.</param>
    public bool IsClipPlaying(string clipName, SoundLayer layer) => player.IsPlaying(clipName, layer);

    public bool IsLayerMuted(SoundLayer layer) => GroupOf(layer).Volume == 0;

    public void MuteSoundLayer(SoundLayer layer) => SetMuted(layer, true);

    public void UnMuteSoundLayer(SoundLayer layer) => SetMuted(layer, false);

    public void MuteAllLayers()
    {
        foreach (var layer in Layers) SetMuted(layer, true);
    }

    /// <param name="alsoPlayTheSoundsOnLayer">Makes no difference: muted sounds went on, and are heard again from where they are.</param>
    public void UnMuteAllLayers(bool alsoPlayTheSoundsOnLayer = true)
    {
        foreach (var layer in Layers) SetMuted(layer, false);
    }

    private void SetMuted(SoundLayer layer, bool muted)
    {
        Mute(layer, muted);
        Preferences.Set(MuteKey(layer), muted ? 1 : 0);
        Preferences.Save();
    }

    private void Mute(SoundLayer layer, bool muted)
    {
        if (muted) player.MuteLayer(layer);
        else player.UnmuteLayer(layer);
    }

    private KeptSetting<bool> Kept(SoundLayer layer) => new(() => !IsLayerMuted(layer), isOn => SetMuted(layer, !isOn));

    private static string MuteKey(SoundLayer layer) => $"soundMute/{layer}";

    public void PauseSoundLayer(SoundLayer layer)
    {
        channelPaused.Add(layer);
        player.PauseSoundsOnLayer(layer);
    }

    public void UnPauseSoundLayer(SoundLayer layer)
    {
        channelPaused.Remove(layer);
        player.UnPauseSoundsOnLayer(layer);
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

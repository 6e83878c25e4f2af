using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// All music and sounds of the game: music on one layer, sounds on the other, and sounds that belong to an object of the scene on
/// the object's own source. Names are paths below "Sounds/".
/// </summary>
public static class LumoAudio
{
    /// <summary>Objects on which a sound was started and not yet stopped.</summary>
    private static readonly HashSet<SceneObject> Targets = [];

    /// <summary>The layers that sound while the switch for everything is on.</summary>
    private static readonly Dictionary<SoundLayer, bool> LayerSwitches = [];

    private static SoundManager? _manager;

    /// <summary>What was muted when the game was hushed; none while it isn't.</summary>
    private static SoundLayer[]? _mutedBefore;

    static LumoAudio() => Host.OnReset(static () =>
    {
        Targets.Clear();
        LayerSwitches.Clear();
        (_manager, _mutedBefore, IsOn) = (null, null, false);
    });

    private static SoundLayer[] Layers { get; } = [SoundLayer.Main, SoundLayer.Music];

    private static ILumoAudioData Data => LumoRoot.GetInstance<ILumoAudioData>();

    private static SoundManager Manager => _manager ??= LumoRoot.GetInstance<SoundManager>();

    /// <summary>The player's switch for everything; switched on at every start.</summary>
    public static bool IsOn { get; private set; }

    public static void SetIsOn(bool value)
    {
        if (IsOn == value) return;
        // The settings mute layers, too: what they did comes back with the switch, unless nothing would sound then.
        if (!value) foreach (var layer in Layers) LayerSwitches[layer] = GetLayerEnable(layer);
        else if (!Layers.Any(GetLayerEnable)) LayerSwitches.Clear();
        IsOn = value;
        Preferences.Set("LumoAudio_ison", value ? 1 : 0);
        ResumeLayerSound();
    }

    /// <summary>Brings both layers in line with the switches.</summary>
    public static void ResumeLayerSound()
    {
        foreach (var layer in Layers) Sound(layer, IsOn && LayerSwitches.GetValueOrDefault(layer, true));
    }

    /// <summary>Whether the layer sounds while the switch for everything is on.</summary>
    public static bool GetLayerEnable(SoundLayer layer) =>
        IsOn && _mutedBefore is null ? !Manager.IsLayerMuted(layer) : LayerSwitches.GetValueOrDefault(layer, true);

    public static void SetLayerEnable(SoundLayer layer, bool isOn)
    {
        LayerSwitches[layer] = isOn;
        Sound(layer, isOn && IsOn);
    }

    private static void Sound(SoundLayer layer, bool isOn)
    {
        if (Manager.IsLayerMuted(layer) != isOn) return;
        if (isOn) Manager.UnMuteSoundLayer(layer);
        else Manager.MuteSoundLayer(layer);
    }

    /// <param name="from">Seconds after its beginning, for a tune that goes on.</param>
    public static void PlayBgMusic(string musicName, float from = 0)
    {
        StopBgMusic();
        Manager.PlaySound([musicName], SoundLayer.Music, isLooping: true, from);
    }

    public static void PlayBgMusic(LumoAudioID audioId) => PlayBgMusic(Data.GetAudioName(audioId));

    public static void StopBgMusic() => Manager.StopSoundLayer(SoundLayer.Music);

    public static void PauseBgMusic(bool pause) => PauseLayer(SoundLayer.Music, pause);

    public static void PlaySound(string soundName, bool loop = false)
    {
        if (soundName.Length > 0) Manager.PlaySound([soundName], SoundLayer.Main, loop);
    }

    public static void PlaySound(LumoAudioID audioId, bool loop = false)
    {
        if (audioId != LumoAudioID.None) PlaySound(Data.GetAudioName(audioId), loop);
    }

    public static void StopSound() => Manager.StopSoundLayer(SoundLayer.Main);

    public static void StopSound(string soundName) => Manager.StopSound([soundName], SoundLayer.Main);

    /// <summary>Whichever of the id's sounds plays.</summary>
    public static void StopSound(LumoAudioID audioId) => Manager.StopSound(Data.GetAudioNames(audioId), SoundLayer.Main);

    public static void PauseSound(bool pause) => PauseLayer(SoundLayer.Main, pause);

    public static void PlayOnTarget(SceneObject? target, LumoAudioID audioId, bool loop = false) => PlayOnTarget(target, Data.GetAudioName(audioId), loop);

    /// <summary>Plays on the object's own source, which is added when it has none. Nothing starts while sounds are muted.</summary>
    public static void PlayOnTarget(SceneObject? target, string soundName, bool loop = false)
    {
        if (!Alive(target) || soundName.Length == 0 || Resources.Load<AudioClip>($"Sounds/{soundName}") is not { } clip) return;
        if (Manager.IsLayerMuted(SoundLayer.Main)) return;
        target.GetOrAdd<AudioSource>().Clip = clip;
        PlayTargetSound(target, loop);
    }

    public static void StopOnTarget(SceneObject? target)
    {
        StopTargetSound(target);
        if (Alive(target) && target.Get<AudioSource>() is { } source) source.Clip = null;
    }

    /// <summary>Plays the clip that the object's source holds.</summary>
    public static void PlayTargetSound(SceneObject? target, bool loop)
    {
        if (Manager.IsLayerMuted(SoundLayer.Main) || !Alive(target) || target.Get<AudioSource>() is not { } source) return;
        (source.Group, source.Loops) = (Manager.GroupOf(SoundLayer.Main), loop);
        source.Play();
        Targets.RemoveWhere(static t => !Alive(t));
        Targets.Add(target);
    }

    /// <summary>Works whatever is muted, or the sound would be back later.</summary>
    public static void StopTargetSound(SceneObject? target)
    {
        if (!Alive(target)) return;
        target.Get<AudioSource>()?.Stop();
        Targets.Remove(target);
    }

    public static void PauseOnTarget(SceneObject? target, bool pause)
    {
        if (!Alive(target) || target.Get<AudioSource>() is not { } source) return;
        if (pause) source.Pause();
        else source.Resume();
    }

    public static void MuteOnTarget(SceneObject? target, bool mute)
    {
        if (Alive(target)) target.Get<AudioSource>()?.IsMuted = mute;
    }

    public static void StopOnAllTargets()
    {
        foreach (var target in Targets.ToList()) StopOnTarget(target);
    }

    public static void PauseOnAllTargets(bool pause)
    {
        foreach (var target in Targets) PauseOnTarget(target, pause);
    }

    public static void MuteOnAllTargets(bool mute)
    {
        foreach (var target in Targets) MuteOnTarget(target, mute);
    }

    public static void StopAll()
    {
        StopBgMusic();
        StopSound();
        StopOnAllTargets();
    }

    public static void PauseAll(bool pause)
    {
        PauseBgMusic(pause);
        PauseSound(pause);
        PauseOnAllTargets(pause);
    }

    /// <summary>Sounds of objects go with their layer.</summary>
    public static void MuteAll(bool mute)
    {
        if (mute) Manager.MuteAllLayers();
        else Manager.UnMuteAllLayers();
    }

    /// <summary>Silences everything for a while. Afterwards each layer is as the player had it.</summary>
    public static void Hush(bool hush)
    {
        if (hush == (_mutedBefore is not null)) return;
        var muted = _mutedBefore ?? [.. Enum.GetValues<SoundLayer>().Where(Manager.IsLayerMuted)];
        _mutedBefore = hush ? muted : null;
        MuteAll(hush);
        if (hush) return;
        foreach (var layer in muted) Manager.MuteSoundLayer(layer);
    }

    private static void PauseLayer(SoundLayer layer, bool pause)
    {
        if (pause) Manager.PauseSoundLayer(layer);
        else Manager.UnPauseSoundLayer(layer);
    }
}

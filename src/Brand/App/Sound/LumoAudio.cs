using Engine;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>
/// All music and sounds of the game: music on one layer, sounds on the other, and sounds that belong to an object of the scene on
/// the object's own source. Names are paths below "Sounds/"; a sound with variants never tires, see <see cref="SoundVariants"/>. What
/// belongs to the layers' switches is asked of the <see cref="Instance"/>.
/// </summary>
public sealed class LumoAudio
{
    private static readonly SoundLayer[] Layers = [SoundLayer.Main, SoundLayer.Music];

    private static LumoAudio? _instance;

    /// <summary>Objects on which a sound was started and not yet stopped.</summary>
    private readonly HashSet<SceneObject> m_TargetSet = [];

    private readonly SoundVariants _variants = new();

    /// <summary>The layers that sound while the switch for everything is on.</summary>
    private readonly Dictionary<SoundLayer, bool> m_LayerSwitchDict = [];

    private SoundManager? m_Manager;
    private ILumoAudioData? m_Data;
    private bool m_IsOn;

    /// <summary>What stays muted when the game is no longer hushed; none while it isn't.</summary>
    private HashSet<SoundLayer>? _mutedBefore;

    static LumoAudio() => Host.OnReset(static () => _instance = null);

    /// <summary>Whatever sounded in a scene that has ended must not keep it in memory.</summary>
    private LumoAudio() => SceneHost.SceneLoaded += _ => m_TargetSet.RemoveWhere(static t => !Alive(t));

    public static LumoAudio Instance => _instance ??= new LumoAudio();

    public SoundManager Manager => m_Manager ??= LumoRoot.GetInstance<SoundManager>();

    public ILumoAudioData Data => m_Data ??= LumoRoot.GetInstance<ILumoAudioData>();

    /// <summary>What <see cref="SetBGVolume"/> acts on, for a game that hands its music over here.</summary>
    public SoundManagerClip? BGClip { get; set; }

    /// <summary>The player's switch for everything; switched on at every start.</summary>
    public static bool IsOn => Instance.m_IsOn;

    public static void SetIsOn(bool value) => Instance.SetSoundSwitch(value);

    public void SetBGVolume(float volume) => BGClip?.Source.Volume = volume;

    public void SetSoundSwitch(bool isOn)
    {
        if (m_IsOn == isOn) return;
        // The settings mute layers, too: what they did comes back with the switch, unless nothing would sound then.
        if (!isOn) foreach (var layer in Layers) m_LayerSwitchDict[layer] = GetLayerEnable(layer);
        else if (!Layers.Any(GetLayerEnable)) m_LayerSwitchDict.Clear();
        m_IsOn = isOn;
        Preferences.Set("LumoAudio_ison", isOn ? 1 : 0);
        ResumeLayerSound();
    }

    /// <summary>Brings both layers in line with the switches.</summary>
    public void ResumeLayerSound()
    {
        foreach (var layer in Layers) Sound(layer, m_IsOn && m_LayerSwitchDict.GetValueOrDefault(layer, true));
    }

    /// <summary>Whether the layer sounds while the switch for everything is on.</summary>
    public bool GetLayerEnable(SoundLayer layer) =>
        m_IsOn ? !IsMuted(layer) : m_LayerSwitchDict.GetValueOrDefault(layer, true);

    private bool IsMuted(SoundLayer layer) => _mutedBefore?.Contains(layer) ?? Manager.IsLayerMuted(layer);

    public void SetLayerEnable(SoundLayer layer, bool isOn)
    {
        m_LayerSwitchDict[layer] = isOn;
        Sound(layer, isOn && m_IsOn);
    }

    /// <summary>Silences everything for a while. Afterwards each layer is as the player had it.</summary>
    public void Hush(bool hush)
    {
        if (hush == (_mutedBefore is not null)) return;
        var muted = _mutedBefore ?? [.. Enum.GetValues<SoundLayer>().Where(Manager.IsLayerMuted)];
        _mutedBefore = hush ? muted : null;
        MuteAll(hush);
        if (hush) return;
        foreach (var layer in muted) Manager.MuteSoundLayer(layer);
    }

    private void Sound(SoundLayer layer, bool isOn)
    {
        if (IsMuted(layer) != isOn) return;
        if (_mutedBefore is { } muted) _ = isOn ? muted.Remove(layer) : muted.Add(layer);
        else if (isOn) Manager.UnMuteSoundLayer(layer);
        else Manager.MuteSoundLayer(layer);
    }

    /// <param name="from">Seconds after its beginning, for a tune that goes on.</param>
    public static void PlayBgMusic(string musicName, float from = 0)
    {
        StopBgMusic();
        Instance.Manager.PlaySound([musicName], SoundLayer.Music, isLooping: true, from);
    }

    public static void PlayBgMusic(LumoAudioID audioId) => PlayBgMusic(Instance.Data.GetAudioName(audioId));

    public static void StopBgMusic() => Instance.Manager.StopSoundLayer(SoundLayer.Music);

    public static void PauseBgMusic(bool pause) => PauseLayer(SoundLayer.Music, pause);

    public static void PlaySound(string soundName, bool loop = false)
    {
        if (soundName.Length == 0 || (!loop && !Instance._variants.TryBegin(soundName))) return;
        Instance.Manager.PlaySound(Instance._variants.Next(soundName), SoundLayer.Main, loop);
    }

    public static void PlaySound(LumoAudioID audioId, bool loop = false)
    {
        if (audioId != LumoAudioID.None) PlaySound(Instance.Data.GetAudioName(audioId), loop);
    }

    public static void StopSound() => Instance.Manager.StopSoundLayer(SoundLayer.Main);

    /// <summary>Whichever of its variants plays.</summary>
    public static void StopSound(string soundName) => Instance.Manager.StopSound(Instance._variants.All(soundName), SoundLayer.Main);

    /// <summary>Whichever of the id's sounds plays.</summary>
    public static void StopSound(LumoAudioID audioId)
    {
        foreach (var name in Instance.Data.GetAudioNames(audioId)) StopSound(name);
    }

    public static void PauseSound(bool pause) => PauseLayer(SoundLayer.Main, pause);

    public static void PlayOnTarget(SceneObject? target, LumoAudioID audioId, bool loop = false) => PlayOnTarget(target, Instance.Data.GetAudioName(audioId), loop);

    /// <summary>Plays on the object's own source, which is added when it has none. Nothing starts while sounds are muted.</summary>
    public static void PlayOnTarget(SceneObject? target, string soundName, bool loop = false)
    {
        if (!Alive(target) || soundName.Length == 0) return;
        if (Resources.Load<AudioClip>(SoundMapping.GetSoundClipPathForEventType(Instance._variants.Next(soundName))) is not { } clip) return;
        if (Instance.Manager.IsLayerMuted(SoundLayer.Main)) return;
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
        if (Instance.Manager.IsLayerMuted(SoundLayer.Main) || !Alive(target) || target.Get<AudioSource>() is not { } source) return;
        (source.Group, source.Loops) = (Instance.Manager.GroupOf(SoundLayer.Main), loop);
        source.Play();
        Instance.m_TargetSet.Add(target);
    }

    /// <summary>Works whatever is muted, or the sound would be back later.</summary>
    public static void StopTargetSound(SceneObject? target)
    {
        if (!Alive(target)) return;
        target.Get<AudioSource>()?.Stop();
        Instance.m_TargetSet.Remove(target);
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
        foreach (var target in Instance.m_TargetSet.ToList()) StopOnTarget(target);
    }

    public static void PauseOnAllTargets(bool pause)
    {
        foreach (var target in Instance.m_TargetSet) PauseOnTarget(target, pause);
    }

    public static void MuteOnAllTargets(bool mute)
    {
        foreach (var target in Instance.m_TargetSet) MuteOnTarget(target, mute);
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
        if (mute) Instance.Manager.MuteAllLayers();
        else Instance.Manager.UnMuteAllLayers();
    }

    private static void PauseLayer(SoundLayer layer, bool pause)
    {
        if (pause) Instance.Manager.PauseSoundLayer(layer);
        else Instance.Manager.UnPauseSoundLayer(layer);
    }
}

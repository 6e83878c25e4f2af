using Engine;
using Zelvora.Kernel;

namespace Zelvora.Contexts;

/// <summary>Owns the sources of both layers, on an object that survives scene loads. The first free one is used again, so music lands on the same source each time.</summary>
public sealed class SoundManagerPlayer : Component
{
    private readonly Dictionary<SoundLayer, List<SoundManagerClip>> layers = new() { [SoundLayer.Music] = [], [SoundLayer.Main] = [] };

    /// <summary>At most one for each path.</summary>
    private readonly List<SoundManagerClip> continuosLooping = [];

    private readonly AudioMixer masterMixer =
        FrameworkResources.Load<AudioMixer>("ZVMasterMixer") ?? new AudioMixer(Enum.GetNames<SoundLayer>());

    /// <param name="clipName">The whole path, as everywhere here.</param>
    /// <param name="layer">Where it sounds.</param>
    /// <param name="isLooping">Or once.</param>
    /// <param name="from">Seconds after the beginning.</param>
    public SoundManagerClip PlaySound(string clipName, SoundLayer layer, bool isLooping, float from = 0)
    {
        var clip = FindFreeAudioSource(layer, clipName);
        continuosLooping.Remove(clip);
        clip.AudioClipPath = clipName;
        clip.LoadSoundClip();
        clip.UnmuteClip();
        clip.Source.Loops = isLooping;
        clip.Source.Play(from);
        return clip;
    }

    /// <summary>A loop that runs already only gets a new end.</summary>
    public SoundManagerClip PlayTimedSound(string clipName, SoundLayer layer, float timeToPlay)
    {
        var clip = continuosLooping.Find(c => c.AudioClipPath == clipName && !c.IsFree);
        if (clip is null) continuosLooping.Add(clip = PlaySound(clipName, layer, isLooping: true));
        clip.PlayUntil = Time.Now + timeToPlay;
        return clip;
    }

    public void StopSound(string clipName, SoundLayer layer)
    {
        foreach (var clip in layers[layer])
            if (clip.AudioClipPath == clipName) clip.Source.Stop();
    }

    public void StopAllSoundsOnLayer(SoundLayer layer)
    {
        foreach (var clip in layers[layer]) clip.Source.Stop();
    }

    /// <summary>Each source begins the clip again that it played last.</summary>
    public void StartAllSoundsOnLayer(SoundLayer layer)
    {
        foreach (var clip in layers[layer]) clip.Source.Play();
    }

    public void PauseSoundsOnLayer(SoundLayer layer)
    {
        foreach (var clip in layers[layer]) clip.PauseClip();
    }

    public void UnPauseSoundsOnLayer(SoundLayer layer)
    {
        foreach (var clip in layers[layer]) clip.UnPauseClip();
    }

    /// <summary>Silences the whole group: also what starts later, and sources on objects of the scene that belong to it.</summary>
    public void MuteLayer(SoundLayer layer) => GroupOf(layer).Volume = 0;

    /// <summary>Also those that were muted one by one.</summary>
    public void UnmuteLayer(SoundLayer layer)
    {
        GroupOf(layer).Volume = 1;
        foreach (var clip in layers[layer]) clip.UnmuteClip();
    }

    public bool IsPlaying(string clipName, SoundLayer layer) => layers[layer].Exists(clip => clip.AudioClipPath == clipName && clip.Source.IsPlaying);

    public AudioGroup GroupOf(SoundLayer layer) => masterMixer.Find(layer.ToString())!;

    /// <summary>The group for a new source.</summary>
    public AudioGroup SetAudioGroup(SoundLayer layer)
    {
        var group = GroupOf(layer);
        Log.Info($"SetAudioGroup to: {group.Name}");
        return group;
    }

    /// <summary>When all are busy, a clip that plays already starts again instead of sounding twice.</summary>
    public SoundManagerClip FindFreeAudioSource(SoundLayer layer, string clipName)
    {
        var clips = layers[layer];
        if ((clips.Find(static c => c.IsFree) ?? LastOf(clips, clipName)) is { } found) return found;
        var made = new SoundManagerClip(Object.Add<AudioSource>(source => source.Group = SetAudioGroup(layer)));
        clips.Add(made);
        return made;
    }

    private static SoundManagerClip? LastOf(List<SoundManagerClip> clips, string clipName) => clips.FindLast(c => c.AudioClipPath == clipName);

    public override void OnFrame() => RemoveExpiredContinuosClips();

    /// <summary>Timed loops end here; a paused one waits.</summary>
    public void RemoveExpiredContinuosClips()
    {
        for (var i = continuosLooping.Count - 1; i >= 0; i--)
        {
            var clip = continuosLooping[i];
            if (clip.IsPaused || (clip.Source.IsPlaying && clip.PlayUntil >= Time.Now)) continue;
            clip.Source.Stop();
            // Whoever starts its layer again hears it once: nobody would end the loop.
            clip.Source.Loops = false;
            continuosLooping.RemoveAt(i);
        }
    }
}

using Engine;

namespace Zelvora.Contexts;

/// <summary>Owns the sources of both layers, on an object that survives scene loads. The first free one is used again, so music lands on the same source each time.</summary>
public sealed class SoundManagerPlayer : Component
{
    private readonly Dictionary<SoundLayer, List<SoundManagerClip>> _layers = new() { [SoundLayer.Music] = [], [SoundLayer.Main] = [] };
    private readonly List<SoundManagerClip> _timedLoops = [];

    public SoundManagerClip Play(string path, SoundLayer layer, AudioGroup group, bool isLooping, float from = 0)
    {
        var clip = FindFreeAudioSource(layer, group, path);
        _timedLoops.Remove(clip);
        clip.AudioClipPath = path;
        (clip.Source.Clip, clip.Source.Loops) = (Resources.Load<AudioClip>(path), isLooping);
        clip.Source.Play(from);
        return clip;
    }

    /// <summary>A loop that runs already only gets a new end.</summary>
    public SoundManagerClip PlayTimed(string path, SoundLayer layer, AudioGroup group, float seconds)
    {
        var clip = _timedLoops.Find(c => c.AudioClipPath == path);
        if (clip is null) _timedLoops.Add(clip = Play(path, layer, group, isLooping: true));
        clip.PlayUntil = Time.Now + seconds;
        return clip;
    }

    public void StopSound(string clipName, SoundLayer layer)
    {
        foreach (var clip in _layers[layer])
            if (clip.AudioClipPath == clipName) clip.Source.Stop();
    }

    public void StopAllSoundsOnLayer(SoundLayer layer)
    {
        foreach (var clip in _layers[layer]) clip.Source.Stop();
    }

    /// <summary>Each source begins the clip again that it played last.</summary>
    public void StartAllSoundsOnLayer(SoundLayer layer)
    {
        foreach (var clip in _layers[layer]) clip.Source.Play();
    }

    public void PauseSoundsOnLayer(SoundLayer layer)
    {
        foreach (var clip in _layers[layer]) clip.Source.Pause();
    }

    public void UnPauseSoundsOnLayer(SoundLayer layer)
    {
        foreach (var clip in _layers[layer]) clip.Source.Resume();
    }

    public bool IsPlaying(string clipName, SoundLayer layer) =>
        _layers[layer].Exists(clip => clip.AudioClipPath == clipName && clip.Source.IsPlaying);

    /// <summary>When all are busy, a clip that plays already starts again instead of sounding twice.</summary>
    private SoundManagerClip FindFreeAudioSource(SoundLayer layer, AudioGroup group, string path)
    {
        var clips = _layers[layer];
        if ((clips.Find(c => c.IsFree) ?? clips.FindLast(c => c.AudioClipPath == path)) is { } found) return found;
        var made = new SoundManagerClip(Object.Add<AudioSource>(source => source.Group = group));
        clips.Add(made);
        return made;
    }

    /// <summary>Timed loops end here; a paused one waits.</summary>
    public override void OnFrame()
    {
        for (var i = _timedLoops.Count - 1; i >= 0; i--)
        {
            var clip = _timedLoops[i];
            if (clip.Source.IsPaused || (clip.Source.IsPlaying && clip.PlayUntil >= Time.Now)) continue;
            clip.Source.Stop();
            _timedLoops.RemoveAt(i);
        }
    }
}

namespace Engine;

/// <summary>
/// Plays one clip at a time. Whether it plays is told by the clock, also where there is no sound device. Deactivating its object ends
/// the sound.
/// </summary>
public sealed class AudioSource : Component
{
    private int _voice;
    private double _end, _left;
    private float _heard;
    private bool _isPaused, _isLoop;

    [Setting] public AudioClip? Clip { get; set; }

    /// <summary>The clip's file name without folder; empty without one.</summary>
    public string ClipName => Clip?.Name ?? "";

    /// <summary>Counts from the next <see cref="Play"/> on.</summary>
    [Setting] public bool Loops { get; set; }

    [Setting] public bool IsMuted { get; set; }

    /// <summary>0 to 1.</summary>
    [Setting] public float Volume { get; set; } = 1;

    [Setting] public bool PlaysOnActivation { get; set; }

    [Setting] public AudioGroup? Group { get; set; }

    /// <summary>For tools: any source begins to play this.</summary>
    public static event Action<AudioClip>? Started;

    /// <summary>False while paused.</summary>
    public bool IsPlaying => _voice != 0 && !_isPaused && (_isLoop || AudioClock.Now < _end);

    public bool IsPaused => _voice != 0 && _isPaused;

    /// <summary>How far it has come, in seconds; 0 when nothing plays.</summary>
    public float Position =>
        _voice == 0 || Clip is not { Length: > 0 } ? 0 : (float)(Math.Max(0, Clip.Length - (_isPaused ? _left : _end - AudioClock.Now)) % Clip.Length);

    private float Loudness => IsMuted ? 0 : Math.Clamp(Volume, 0, 1) * (Group?.Volume ?? 1);

    /// <summary>Starts the clip; what was playing ends.</summary>
    /// <param name="from">Seconds after its beginning; for music.</param>
    public void Play(float from = 0)
    {
        Stop();
        if (Clip is null || !IsActiveAndEnabled) return;
        _heard = Loudness;
        _isLoop = Loops;
        _voice = Host.Platform.Audio.Start(Clip, _isLoop, _heard, from);
        _end = AudioClock.Now + Clip.Length - from;
        _isPaused = false;
        AudioSources.Add(this);
        Started?.Invoke(Clip);
    }

    public void Stop()
    {
        if (_voice == 0) return;
        Host.Platform.Audio.Stop(_voice);
        Forget();
    }

    private void Forget()
    {
        (_voice, _isPaused) = (0, false);
        AudioSources.Remove(this);
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        (_isPaused, _left) = (true, _end - AudioClock.Now);
        Host.Platform.Audio.SetPaused(_voice, true);
    }

    /// <summary>Goes on after <see cref="Pause"/>; does nothing otherwise.</summary>
    public void Resume()
    {
        if (!IsPaused) return;
        (_isPaused, _end) = (false, AudioClock.Now + _left);
        Host.Platform.Audio.SetPaused(_voice, false);
    }

    public override void OnActivated()
    {
        if (PlaysOnActivation) Play();
    }

    public override void OnDeactivated() => Stop();

    internal void Refresh()
    {
        // The device ends it by itself, and later than the clock when a slow disk has let it wait for its file.
        if (!_isPaused && !IsPlaying) Forget();
        else if (Loudness != _heard) Host.Platform.Audio.SetVolume(_voice, _heard = Loudness);
    }
}

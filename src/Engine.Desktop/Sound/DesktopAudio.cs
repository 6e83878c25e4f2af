using System.Collections.Concurrent;
using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Plays sounds on a thread of its own, which alone talks to the sound device: opening it, decoding and refilling music never make
/// the game wait, and a slow frame leaves no gap in the music. Without a device it does nothing.
/// </summary>
internal sealed class DesktopAudio : IAudioDevice, IDisposable
{
    /// <summary>A third of a second of music, twice: clearing memory up stops this thread, too, and on an old laptop that takes a while.</summary>
    private const int PieceFrames = 16384;

    private readonly ConcurrentQueue<Order> _orders = new();
    private readonly AutoResetEvent _wake = new(false);
    private readonly Thread _thread;
    private readonly Dictionary<int, IVoice> _voices = [];
    private readonly List<int> _ended = [], _held = [];
    private readonly Dictionary<AudioClip, Samples> _sounds = [];
    private volatile bool _isClosing;
    private int _lastVoice;

    private enum Deed
    {
        Start, StartLoop, Volume, Pause, Resume, Stop, PauseAll, ResumeAll,
    }

    private readonly record struct Order(Deed Deed, int Voice, float Volume = 0, AudioClip? Clip = null, float From = 0);

    public DesktopAudio() => _thread = new Thread(Work) { IsBackground = true, Name = "Sound", Priority = ThreadPriority.AboveNormal };

    /// <summary>Until then sounds that have been started wait.</summary>
    public void Open() => _thread.Start();

    public int Start(AudioClip clip, bool loops, float volume, float from)
    {
        Give(new Order(loops ? Deed.StartLoop : Deed.Start, ++_lastVoice, volume, clip, from));
        return _lastVoice;
    }

    public void SetVolume(int voice, float volume) => Give(new Order(Deed.Volume, voice, volume));

    public void SetPaused(int voice, bool paused) => Give(new Order(paused ? Deed.Pause : Deed.Resume, voice));

    public void Stop(int voice) => Give(new Order(Deed.Stop, voice));

    public void PauseAll(bool paused) => Give(new Order(paused ? Deed.PauseAll : Deed.ResumeAll, 0));

    public void Dispose()
    {
        _isClosing = true;
        _wake.Set();
        if (_thread.IsAlive) _thread.Join(TimeSpan.FromSeconds(2));
    }

    private void Give(Order order)
    {
        _orders.Enqueue(order);
        _wake.Set();
    }

    private void Work()
    {
        LinuxSound.Prepare();
        Raylib.InitAudioDevice();
        Raylib.SetAudioStreamBufferSizeDefault(PieceFrames);
        var hasDevice = Raylib.IsAudioDeviceReady();
        if (!hasDevice) Log.Debug("There is no sound device: sounds play silently");
        while (!_isClosing)
        {
            _wake.WaitOne(hasDevice && _voices.Count > 0 ? 15 : 500);
            while (_orders.TryDequeue(out var order))
                if (hasDevice) Carry(order);
            foreach (var (number, voice) in _voices)
                if (!Refill(voice)) _ended.Add(number);
            foreach (var number in _ended) End(number);
            _ended.Clear();
            ForgetIdle();
        }
        foreach (var voice in _voices.Values) voice.End();
        foreach (var samples in _sounds.Values) Raylib.UnloadSound(samples.Sound);
        if (hasDevice) Raylib.CloseAudioDevice();
    }

    /// <summary>Its file may be out of reach by now, and an error that left this thread would end the game.</summary>
    private static bool Refill(IVoice voice)
    {
        try
        {
            return voice.Refill();
        }
        catch (Exception e)
        {
            Log.Error($"A sound ends before its time: {e.Message}");
            return false;
        }
    }

    private void Carry(Order order)
    {
        try
        {
            if (order.Deed is Deed.Start or Deed.StartLoop) _voices[order.Voice] = Begin(order);
            else if (order.Deed == Deed.PauseAll) HoldAll();
            else if (order.Deed == Deed.ResumeAll) ReleaseAll();
            else if (order.Deed == Deed.Stop) End(order.Voice);
            else if (_voices.TryGetValue(order.Voice, out var voice))
            {
                if (order.Deed == Deed.Volume) voice.SetVolume(order.Volume);
                else voice.SetPaused(order.Deed == Deed.Pause);
            }
        }
        catch (Exception e)
        {
            Log.Error($"A sound can't be played: {e.Message}");
        }
    }

    private void HoldAll()
    {
        foreach (var (number, voice) in _voices)
        {
            if (voice.IsPaused) continue;
            voice.SetPaused(true);
            _held.Add(number);
        }
    }

    private void ReleaseAll()
    {
        foreach (var number in _held)
            if (_voices.TryGetValue(number, out var voice)) voice.SetPaused(false);
        _held.Clear();
    }

    private void End(int number)
    {
        if (_voices.Remove(number, out var voice)) voice.End();
    }

    /// <summary>Music is decoded while it plays, short clips once.</summary>
    private IVoice Begin(Order order)
    {
        var (clip, loops, volume) = (order.Clip!, order.Deed == Deed.StartLoop, order.Volume);
        var isMusic = (loops || clip.Length > 10) && clip.File.EndsWith(".ogg", StringComparison.OrdinalIgnoreCase);
        if (isMusic) return new StreamedVoice(new MusicReader(clip.File, loops, order.From), PieceFrames, volume);
        if (!_sounds.TryGetValue(clip, out var samples)) _sounds.Add(clip, samples = new Samples(clip.File));
        return new ShortVoice(samples, loops, volume);
    }

    private void ForgetIdle()
    {
        foreach (var (clip, samples) in _sounds)
        {
            if (!samples.IsIdle) continue;
            Raylib.UnloadSound(samples.Sound);
            _sounds.Remove(clip);
        }
    }
}

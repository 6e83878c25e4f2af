using Raylib_cs;

namespace Engine.Desktop;

/// <summary>
/// Decodes a clip while it plays, half a buffer at a time. The library would do that, too, but it makes the sound device wait
/// meanwhile, which an old laptop lets everybody hear.
/// </summary>
internal sealed unsafe class StreamedVoice : IVoice
{
    private readonly MusicReader _reader;
    private readonly AudioStream _stream;
    private readonly float[] _piece;
    private int _silentPieces;

    /// <param name="reader">Goes with this voice.</param>
    /// <param name="pieceFrames">Half of the device's buffer.</param>
    /// <param name="volume">0 to 1.</param>
    public StreamedVoice(MusicReader reader, int pieceFrames, float volume)
    {
        _reader = reader;
        _piece = new float[pieceFrames * reader.Channels];
        _stream = Raylib.LoadAudioStream((uint)reader.Rate, 32, (uint)reader.Channels);
        SetVolume(volume);
        GiveNext();
        Raylib.PlayAudioStream(_stream);
    }

    public bool IsPaused { get; private set; }

    public bool Refill()
    {
        while (!IsPaused && Raylib.IsAudioStreamProcessed(_stream))
        {
            // Both halves of the buffer may still hold the end of the clip.
            if (_reader.HasEnded && ++_silentPieces > 2) return false;
            GiveNext();
        }
        return true;
    }

    private void GiveNext()
    {
        _reader.Read(_piece);
        fixed (float* samples = _piece) Raylib.UpdateAudioStream(_stream, samples, _piece.Length / _reader.Channels);
    }

    public void SetVolume(float volume) => Raylib.SetAudioStreamVolume(_stream, volume * Speakers.VolumeOf(_reader.Channels));

    public void SetPaused(bool paused)
    {
        IsPaused = paused;
        if (paused) Raylib.PauseAudioStream(_stream);
        else Raylib.ResumeAudioStream(_stream);
    }

    public void End()
    {
        Raylib.UnloadAudioStream(_stream);
        _reader.Dispose();
    }
}

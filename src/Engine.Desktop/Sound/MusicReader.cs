using NVorbis;

namespace Engine.Desktop;

/// <summary>Decodes an Ogg file piece by piece; a loop goes on without a gap, and after the end comes silence.</summary>
internal sealed class MusicReader : IDisposable
{
    private readonly string _path;
    private readonly bool _loops;
    private VorbisReader _file;

    /// <param name="path">The file's full name.</param>
    /// <param name="loops">Whether it begins anew at its end.</param>
    /// <param name="from">Seconds after its beginning, more or less.</param>
    public MusicReader(string path, bool loops, float from)
    {
        (_path, _loops, _file) = (path, loops, Open(path));
        if (from > 0 && _file.TotalTime.TotalSeconds > from) _file.SeekTo(TimeSpan.FromSeconds(from));
    }

    public int Rate => _file.SampleRate;

    public int Channels => _file.Channels;

    public bool HasEnded { get; private set; }

    /// <summary>Fills all of it.</summary>
    public void Read(float[] piece)
    {
        for (var filled = 0; filled < piece.Length;)
        {
            var count = HasEnded ? 0 : _file.ReadSamples(piece, filled, piece.Length - filled);
            filled += count;
            if (count > 0) continue;
            if (_loops && !HasEnded && _file.TotalSamples > 0) BeginAnew();
            else
            {
                HasEnded = true;
                Array.Clear(piece, filled, piece.Length - filled);
                return;
            }
        }
    }

    private static VorbisReader Open(string path) => new(Resources.OpenFile(path), closeOnDispose: true);

    /// <summary>Going back in an open file can lose the first samples, which is heard as a click.</summary>
    private void BeginAnew()
    {
        var ended = _file;
        _file = Open(_path);
        ended.Dispose();
    }

    public void Dispose() => _file.Dispose();
}

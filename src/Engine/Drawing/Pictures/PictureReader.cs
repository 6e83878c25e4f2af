using System.Threading.Tasks;

namespace Engine;

/// <summary>Decodes the pixels of a picture when they are asked for; large ones begin at once on another thread, so that a screen full of them is ready together.</summary>
internal sealed class PictureReader
{
    private const int LargePixels = 1 << 17;

    private readonly Func<byte[]> _file;
    private Task<byte[]>? _ahead;

    public PictureReader(Func<byte[]> file, int pixels)
    {
        _file = file;
        if (pixels >= LargePixels) _ahead = Task.Run(Decode);
    }

    public byte[] Read() => Interlocked.Exchange(ref _ahead, null)?.GetAwaiter().GetResult() ?? Decode();

    private byte[] Decode() => PictureFile.Decode(_file()).Pixels;
}
